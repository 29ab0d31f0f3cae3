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
            DIContainer.Application?.Get<NoAdsService>()?.SetActiveState(!value);
            if (DIContainer.Application?.Get<ShopService>() is not { } shop)
                return;
            shop.TakesMoney = value;
            shop.BundlesProvider.UpdateBundles();
        }
    }

    /// <summary>The executable calls it before the game begins.</summary>
    public static void MakeOptional() => _isOptional = true;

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
            Workflow.DIContainer.Get<ShopService>()?.TakesMoney = AreOn;
            yield break;
        }
    }
}
