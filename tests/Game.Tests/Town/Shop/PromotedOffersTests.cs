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
    public void Nothing_for_sale_ever_greets_him_but_the_thanks_for_a_purchase_do_once()
    {
        Assert.False(IsGreeted());
        Win(6);
        Assert.False(IsGreeted());

        BuyStarterPack();
        ComeBack(TimeSpan.FromHours(5), dismiss: false);
        Assert.True(IsGreeted());
        Assert.Equal([ShopCatalogue.Thanks], Get<PromoteShopOfferService>().Offers.Value);
        Back();
        ComeBack(TimeSpan.FromDays(2), dismiss: false);
        Assert.False(IsGreeted());
    }

    [Fact]
    public void The_greeting_goes_on_when_its_only_offer_is_taken()
    {
        Dismiss();
        BuyStarterPack();
        ComeBack(TimeSpan.FromHours(5), dismiss: false);
        Assert.True(IsGreeted());
        Get<QuendalRemoteConfig>().RateApp.Value!.Enabled = true;
        var greeting = Screen<MainMenuOnLoadedHandler>();
        Pay(PriceOf(ShopCatalogue.Thanks)!);
        Assert.Equal([MainMenuWindows.Rewards], Manager.OpenedWindows.Select(window => window.ID));
        Manager.Close(MainMenuWindows.Rewards);
        Assert.Equal((false, true), (greeting.LoadCycleDone, greeting.IAPOfferBoughtDuringLoadCycle));
        Wait(0.6f);
        Dismiss();
        Assert.True(greeting.LoadCycleDone);
    }

    [Fact]
    public void Nothing_for_sale_stands_beside_the_gate_but_the_first_purchase_is_thanked_for_there()
    {
        Win(6);
        Dismiss();
        Assert.Empty(Thumbnails);
        BuyStarterPack();
        Click("ui/page_world");
        Wait(0.4f);

        Assert.True(Assert.Single(Thumbnails)._claimParent.Active);
        var record = Shop.GetShopOfferInteraction(ShopCatalogue.Thanks, PayType.IAP);
        Click(Assert.Single(Thumbnails));
        Assert.Equal((MainMenuWindows.ShopOfferDetail, 1), (Focused, record.TotalViewsCount));
        Buy(PriceOf(ShopCatalogue.Thanks)!);
        Assert.False(Manager.IsOpen(MainMenuWindows.ShopOfferDetail));
        Assert.Equal(5, Count(ProductID.SkinCoins));
        Assert.Empty(Thumbnails);
    }

    private void BuyStarterPack()
    {
        GoToShop();
        Buy(PriceOf(ShopCatalogue.StarterPack)!);
        Dismiss();
    }

    private void Win(int dungeons)
    {
        foreach (var dungeon in Get<DungeonService>().GetDungeonsInMenu().Take(dungeons))
            Get<DungeonService>().SetReachedRoom(dungeon.ID, 0, 99);
        ComeBack(TimeSpan.FromHours(5), dismiss: false);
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
