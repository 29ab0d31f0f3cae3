using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>A player for whom the third dungeon, and with it the starter pack, has just opened.</summary>
public sealed class PromotedOffersTests() : RealShop(Past.Beginner with { Dungeons = 2 }, dismiss: false)
{
    private static List<ShopOfferThumbnailView> Thumbnails => [.. World.All<ShopOfferThumbnailView>()];

    [Fact]
    public void The_popup_greets_him_but_not_again_within_four_hours()
    {
        Assert.True(IsGreeted());
        Back();
        ComeBack(TimeSpan.FromHours(3.9), dismiss: false);
        Assert.False(IsGreeted());
        ComeBack(TimeSpan.FromHours(0.2), dismiss: false);
        Assert.True(IsGreeted());
    }

    [Fact]
    public void What_is_bought_leaves_the_popup_and_with_the_last_offer_the_greeting_goes_on()
    {
        Assert.True(IsGreeted());
        Buy(PriceOf(ShopCatalogue.StarterPack)!);
        Assert.Equal((MainMenuWindows.PromoteShopOffers, null), (Focused, PriceOf(ShopCatalogue.StarterPack)));
        Assert.True(Assert.Single(Thumbnails)._claimParent.Active);

        var greeting = Screen<MainMenuOnLoadedHandler>();
        Pay(PriceOf(ShopCatalogue.Thanks)!);
        Assert.Equal([MainMenuWindows.Rewards], Manager.OpenedWindows.Select(window => window.ID));
        Assert.Equal((false, true), (greeting.LoadCycleDone, greeting.IAPOfferBoughtDuringLoadCycle));
        Dismiss();
        Assert.Equal((true, 5), (greeting.LoadCycleDone, Count(ProductID.SkinCoins)));
        Assert.Empty(Thumbnails);
    }

    [Fact]
    public void A_thumbnail_opens_its_offer_which_counts_as_one_view()
    {
        Assert.True(IsGreeted());
        Dismiss();
        var record = Shop.GetShopOfferInteraction(ShopCatalogue.StarterPack, PayType.IAP);
        Click(Assert.Single(Thumbnails));
        Assert.Equal((MainMenuWindows.ShopOfferDetail, 2), (Focused, record.TotalViewsCount));
        Buy(PriceOf(ShopCatalogue.StarterPack)!);
        Assert.False(Manager.IsOpen(MainMenuWindows.ShopOfferDetail));
    }

    [Fact]
    public void The_packs_of_the_deep_and_the_guild_wait_beside_the_gate_and_greet_nobody()
    {
        foreach (var dungeon in Get<DungeonService>().GetDungeonsInMenu())
            Get<DungeonService>().SetReachedRoom(dungeon.ID, 0, 99);
        Dismiss();
        while (Get<UserProfileService>().LevelSystem is { CurrentLevel: < 20 } levels)
            levels.LevelUp();
        ComeBack(TimeSpan.FromHours(5), dismiss: false);
        Assert.True(IsGreeted());
        Assert.Equal([ShopCatalogue.StarterPack], Get<PromoteShopOfferService>().Offers.Value);
        Dismiss();
        Click(Thumbnails[^1]);
        Assert.Equal((3, MainMenuWindows.ShopOfferDetail), (Thumbnails.Count, Focused));
        Assert.True(Shows("Guild Pack"));
    }

    /// <summary>Closes whatever else greets him first.</summary>
    private bool IsGreeted()
    {
        while (Focused != MainMenuWindows.PromoteShopOffers && !Screen<MainMenuOnLoadedHandler>().LoadCycleDone)
        {
            Manager.Close(Manager.FocusedWindow);
            Wait(0.1f);
        }
        Host.Until(() => !KeyGuard.IsUp);
        Wait(0.3f);
        return Focused == MainMenuWindows.PromoteShopOffers;
    }
}
