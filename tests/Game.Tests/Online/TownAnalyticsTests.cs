/*
 * Buys, resets and rates in the town's shops and then compares the names and values of the events
 * written to the analytics file. The same visit is made after a fresh start and after a reload of
 * the app, where a listener left over from before would show as a doubled event.
 */
using Game.Tests.Town;
using Playing;
using Quendal.Content;
using Quendal.Data;
using Quendal.Online;
using Quendal.UI;
using static Game.Tests.Online.AnalyticsFile;

namespace Game.Tests.Online;

/// <summary>What a visit to the real town's shops writes into the analytics file.</summary>
public sealed class TownAnalyticsTests() : RealShop(Past.Veteran)
{
    private readonly AnalyticsFile _file = new();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_purchase_and_the_rating_after_it_is_told_once(bool afterReload)
    {
        if (afterReload)
        {
            QuendalApp.ReloadApp();
            Host.Step();
            WaitFor(GameScenes.MainMenu);
            Dismiss();
        }
        GoToShop();
        Get<QuendalRemoteConfig>().RateApp.Value!.Enabled = true;
        // Reading the new events here discards those of the start, so the later read holds only
        // this visit.
        _file.NewEvents();

        // Read before buying, because the reset that follows may put another offer into the slot.
        var price = Slots[5]._controller.Price.Value!.Count;
        Buy(Slots[5]._paymentPriceController);
        Pay(World.First<DailyShopSectionView>()!._paymentPriceController);
        Buy(PriceOf(ShopCatalogue.Gems[1])!);
        Wait(0.7f);
        Click("Star 5");
        Click("ui/rate");
        Screen<DungeonShopController>().Open(Get<DungeonShops>().GetShop(1)!);
        Wait(0.8f);
        Give(Slots[0]._controller.Price.Value!.ProductID, 40);
        Buy(Slots[0]._paymentPriceController);
        Pay(World.First<DungeonShopView>()!._resetPrice);

        var events = _file.NewEvents();
        Assert.Equal(
            "DailyShopOfferPurchase custom_ad_impression DailyShopOfferReset InAppPayment RateAppResult RateApp DungeonShop_1_OfferPurchase "
            + "DungeonShop_1_OfferReset",
            Names(events));
        // The indices follow the order of names above: 0 is the daily purchase, 3 the payment, 4
        // and 5 the rating.
        Assert.Equal((0, 5, price, 2), (events[0]["Page"], events[0]["Slot"], events[0]["Price"], events[0]["Currency"]));
        Assert.Equal("ad_platform ad_source ad_unit_name ad_format currency value", string.Join(' ', events[1].Values.Keys));
        Assert.Equal(("Gems_1", "Rate", 5), (events[3].Values["purchaseId"].GetString(), events[4].Values["result"].GetString(), events[5]["value"]));
    }

    private protected override void BeforeStart() => Host.Set(Setting, Name);
}
