using System.Collections;
using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.Content;

/// <summary>
/// The notices that stand for adverts, and the play money of the store. Whoever has this game has paid for it, so it comes without them; the settings bring
/// both back for those who like the jokes.
/// </summary>
internal static class GuildNotices
{
    private const string Wanted = "GuildNotices";

    private static bool _isOptional;

    static GuildNotices() => Statics.OnReset(() => _isOptional = false);

    /// <summary>Play money is gone from the town with them; the town asks once in each visit.</summary>
    public static bool AreOn
    {
        get => !_isOptional || Preferences.Int(Wanted) != 0;
        set
        {
            Preferences.Set(Wanted, value ? 1 : 0);
            if (DIContainer.Application is not { } services)
                return;
            services.Get<NoAdsService>()?.SetActiveState(!value);
            services.Get<SeasonService>()?.SellsPass = value;
            Instruct(services);
            services.Get<ShopService>()?.BundlesProvider.UpdateBundles();
        }
    }

    /// <summary>
    /// Time presses among them: a lamp that burns down before the hero has got up, chests and offers with a clock, gifts and quests that are lost with
    /// their day. Without them everything waits for the player.
    /// </summary>
    public static bool BringClocks => AreOn;

    /// <summary>With them the town sells coins, gems, parcels and the season's pass. Without them all of that comes from the dungeons.</summary>
    public static bool BringMoney => AreOn;

    /// <summary>The executable calls it before the game begins.</summary>
    public static void MakeOptional() => _isOptional = true;

    private static void Instruct(DIContainer shops)
    {
        shops.Get<ShopService>()?.TakesMoney = BringMoney;
        shops.Get<DailyShopService>()?.OffersProvider.TakesAdverts = AreOn;
    }

    /// <summary>The step after the one that asks whether the game free of notices was bought.</summary>
    internal sealed class TakeDown : BaseWorkflowComponent
    {
        public override IEnumerator IE_Execute()
        {
            if (AreOn || Workflow.DIContainer.Get<NoAdsService>() is not { } service)
                yield break;
            service.SetActiveState(true);
            service.SetDisableIntersticial(true);
        }
    }

    /// <summary>The step after the one that opens the shop.</summary>
    internal sealed class PutMoneyAway : BaseWorkflowComponent
    {
        public override IEnumerator IE_Execute()
        {
            Instruct(Workflow.DIContainer);
            yield break;
        }
    }
}
