/*
 * Runs the shop service on a test account whose clock the tests move by hand. The constructor
 * takes the account's own shop; Sell replaces it with a new service over chosen offers, and from
 * then on Buy and Bundles work on that one, since they read the same _shop field. Buy turns the
 * callback of a purchase into a plain result by running the host until the answer is there. Time
 * has to be moved through the host, and the list of bundles is refreshed either by an explicit
 * UpdateBundles or by the shop itself, which some tests check by leaving that call out.
 */
using Game.Tests.Meta;
using Quendal.Content;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Game.Tests.Online;

/// <summary>Paying for offers, their limits, and the bundles that come and go. The clock starts on a Wednesday at ten.</summary>
public sealed class ShopServiceTests : IDisposable
{
    private static readonly ShopOfferFreePaymentMethod Free = new() { IsAvailable = true };

    private readonly Account _account = new();
    private readonly FakeSeason _season = new();
    private ShopService _shop;

    public ShopServiceTests() => _shop = _account.Get<ShopService>();

    private TestHost Host => _account.Host;

    private string[] Bundles => [.. _shop.BundlesProvider.Bundles.Value.Select(offer => offer.ID)];

    public void Dispose() => _account.Dispose();

    /// <summary>
    /// The minutes count from the first purchase. From ten o'clock 14 * 60 reach midnight, where
    /// the daily limit ends, and six more days reach the start of the next Wednesday, where the
    /// weekly one does.
    /// </summary>
    [Theory]
    [InlineData(ShopOfferLimitInterval.PerWeek, 6 * 24 * 60 + 14 * 60)]
    [InlineData(ShopOfferLimitInterval.PerDay, 14 * 60)]
    [InlineData(ShopOfferLimitInterval.Next24Hours, 24 * 60)]
    [InlineData(ShopOfferLimitInterval.Next8Hours, 8 * 60)]
    [InlineData(ShopOfferLimitInterval.Next6Hours, 5 * 60)]
    [InlineData(ShopOfferLimitInterval.Next5Minutes, 5)]
    public void A_limit_holds_until_its_interval_is_over(ShopOfferLimitInterval interval, int minutes)
    {
        var gift = new ShopOffer { ID = "Gift", Gift = new() { IsAvailable = true, CountPerLimit = 2, LimitInterval = interval } };
        Buy(gift, PayType.Gift);
        Host.Sleep(TimeSpan.FromMinutes(1));
        Assert.Equal(1, _shop.GetAvailablePurchaseCount(gift, PayType.Gift));
        Buy(gift, PayType.Gift);

        // One minute has passed already, so this leaves exactly one: with 5 minutes, 1 + 3 are
        // over. The second purchase came a minute after the first and must not have moved the end.
        // The two minutes slept below then pass it.
        Host.Sleep(TimeSpan.FromMinutes(minutes - 2));
        Assert.False(_shop.IsAvailablePurchase(gift, PayType.Gift));
        Assert.Equal(1, (_shop.GetEndOfLimitInterval(gift, PayType.Gift) - Host.UtcNow).TotalMinutes, 0.1);
        Host.Sleep(TimeSpan.FromMinutes(2));
        Assert.Equal(2, _shop.GetAvailablePurchaseCount(gift, PayType.Gift));
    }

    [Fact]
    public void A_price_is_taken_only_when_it_is_owned_and_offered()
    {
        var chest = ShopCatalogue.IronChest;
        List<PayType> told = [];
        _shop.OnPurchased += (_, payType) => told.Add(payType);
        _account.Products.AddProduct(ProductID.Gems, 79);
        _account.Products.AddProduct(ProductID.KeyChestCommon, 1);

        const PayType gems = PayType.PrimaryProduct, key = PayType.SecondaryProduct;
        PayType[] tried = [PayType.Gift, PayType.Ads, (PayType)7, key, key, gems, gems];
        // The purchases run one by one in this order, and each changes what the next can pay with.
        // The three ways that the chest does not offer are refused, the single key pays once, and
        // 79 gems pay the price of 40 once, leaving 39.
        Assert.Equal([false, false, false, true, false, true, false], tried.Select(payType => Buy(chest, payType)));
        Assert.Equal([key, gems], told);
        Assert.Equal((39, 0), (_account.Products.GetProductCount(ProductID.Gems), _account.Products.GetProductCount(ProductID.KeyChestCommon)));
        // Records are kept under the offer's ID and the way of paying, joined by a dot, so the
        // purchase with the key is not counted here.
        Assert.Equal(1, _shop.Interactions["Iron_chest.PrimaryProduct"].TotalPurchasesCount);
        // Availability looks at the offer and its limit only, while CanPurchase also asks for the
        // price: 39 gems are one too few.
        Assert.Equal((true, false), (_shop.IsAvailablePurchase(chest, PayType.PrimaryProduct), _shop.CanPurchase(chest, PayType.PrimaryProduct)));
    }

    [Fact]
    public void What_the_store_knows_from_an_earlier_installation_counts_as_bought()
    {
        Assert.True(Buy(ShopCatalogue.DeepPack, PayType.IAP));
        // The new shop starts without records but shares the account's store controller, so the
        // count of 1 can only come from what the store remembers.
        Sell(ShopCatalogue.DeepPack, ShopCatalogue.GuildPack);
        Assert.Equal((1, 0), (Purchases(ShopCatalogue.DeepPack), Purchases(ShopCatalogue.GuildPack)));

        int Purchases(ShopOffer offer) => _shop.GetMainInteraction(offer).TotalPurchasesCount;
    }

    [Fact]
    public void Bundles_come_with_their_conditions_and_go_when_bought()
    {
        _account.FinishDungeon(1);
        _shop.BundlesProvider.UpdateBundles();
        Assert.Empty(Bundles);
        _account.FinishDungeon(2);
        _shop.BundlesProvider.UpdateBundles();
        Assert.Equal(["Starter_pack", "Traders_crate"], Bundles);

        _account.FinishDungeon(4);
        // No UpdateBundles follows, so the purchase itself has to refresh the list. That also
        // brings in what the fourth dungeon has unlocked.
        Buy(ShopCatalogue.StarterPack, PayType.IAP);
        Assert.Equal(["Thanks", "Deep_pack", "Workings_parcel", "Traders_crate"], Bundles);
        Buy(ShopCatalogue.Thanks, PayType.IAP);
        Assert.Equal(["Deep_pack", "Workings_parcel", "Traders_crate"], Bundles);
    }

    [Theory]
    [InlineData(24, true)]
    [InlineData(25, false)]
    public void A_starter_pack_is_for_those_who_start(int level, bool isOffered)
    {
        // The level is raised to one below the given number before the dungeons are finished: to
        // 23 where the pack is offered, to 24 where it is not.
        while (_account.Levels.CurrentLevel < level - 1)
            _account.Levels.LevelUp();
        _account.FinishDungeon(1);
        _account.FinishDungeon(2);
        _shop.BundlesProvider.UpdateBundles();
        Assert.Equal(isOffered, Bundles.Contains("Starter_pack"));
    }

    [Fact]
    public void A_bundle_runs_out_by_itself_and_comes_back_only_if_it_can_be_bought_again()
    {
        var again = new ShopOffer { ID = "Again", Provider = 1, Consumable = true, TimeLimitInHours = 2, Gift = Free };
        Sell(
            new() { ID = "Lasting", Provider = 1, Priority = 9, Gift = Free },
            new() { ID = "Event", Provider = 1, IsEventOffer = true, Gift = Free },
            again,
            new() { ID = "Once", Provider = 1, Priority = 1, TimeLimitInHours = 1, Gift = Free });
        // The event offer stays out although it is free. Lasting comes last in spite of its
        // priority of 9, behind the two that have a time limit.
        Assert.Equal(["Once", "Again", "Lasting"], Bundles);

        Sleep(TimeSpan.FromHours(1));
        Assert.Equal(["Again", "Lasting"], Bundles);
        Sleep(TimeSpan.FromHours(1));
        Assert.Equal(["Again", "Lasting"], Bundles);
        // Two hours are over, which was the whole of its first period. It is still listed because
        // it is consumable and began a new period, so a full two hours remain.
        Assert.Equal(2, (_shop.ExpireAt(again, _shop.GetMainInteraction(again)) - Host.UtcNow).TotalHours, 0.01);
    }

    [Fact]
    public void A_bundle_of_the_season_is_offered_once_in_each()
    {
        var offer = new ShopOffer { ID = "Seasonal", Provider = 1, Consumable = true, IsSeasonOffer = true, Gift = Free };
        Sell(offer);
        Assert.Empty(Bundles);
        // The shop has to follow the season by itself, as nothing here refreshes the bundles after
        // Begin. Being consumable does not let the offer return within the same season; only the
        // next one brings it back.
        _season.Begin();
        Assert.Single(Bundles);
        Buy(offer, PayType.Gift);
        Assert.Empty(Bundles);
        _season.Begin();
        Assert.Single(Bundles);
    }

    [Fact]
    public void The_best_three_are_promoted_but_not_within_four_hours_of_being_seen()
    {
        var picture = new Template("Picture", () => new SceneObject());
        ShopOffer[] offers =
        [
            new() { ID = "A", Provider = 1, Promotable = true, PromotionPriority = 1, Thumbnail = picture },
            new() { ID = "B", Provider = 1, Promotable = true, PromotionPriority = 2 },
            new() { ID = "C", Provider = 1, Promotable = true, PromotionPriority = 3 },
            new() { ID = "D", Provider = 1, Promotable = true, PromotionPriority = 4, Thumbnail = picture },
            new() { ID = "E", Provider = 1, PromotionPriority = 5, Thumbnail = picture },
        ];
        Sell(offers);
        var promoter = new PromoteShopOfferService(_shop.BundlesProvider, _account.Get<TimeService>(), _shop);
        // Highest promotion priority first, and three at most. E has the highest of all but is not
        // promotable, so it never appears.
        Assert.Equal("DCB", Promoted(after: 0));
        _shop.MarkAsViewed(offers[3]);
        // D was seen 239 minutes ago, one short of four hours, so A moves up into the three. Two
        // minutes later, at 241, D is back in front.
        Assert.Equal("CBA", Promoted(after: 239));
        // Thumbnails follow another rule: D keeps its place although it was just seen, and B and C
        // are missing because they have no picture.
        Assert.Equal("DA", string.Concat(promoter.Thumbnails.Value));
        Assert.Equal("DCB", Promoted(after: 2));

        string Promoted(int after)
        {
            Host.Sleep(TimeSpan.FromMinutes(after));
            _shop.BundlesProvider.UpdateBundles();
            return string.Concat(promoter.Offers.Value);
        }
    }

    [Fact]
    public void The_catalogue_sells_only_what_exists_and_gives_nothing_away_without_end()
    {
        var offers = ShopCatalogue.Storage.Offers;
        var store = _account.Get<BaseIAPController>();
        Assert.Distinct(offers.Select(offer => offer.ID));
        Assert.All(offers, offer =>
        {
            // Every offer needs a loot pack in the design data except these two, which must not
            // have one.
            Assert.Equal(offer != ShopCatalogue.NoAds && offer != ShopCatalogue.SeasonPass, Account.Design.ProductPacks.ContainsKey(offer.LootpackID));
            Assert.NotEqual(ShopService.NoLimit, _shop.GetAvailablePurchaseCount(offer, PayType.Ads));
            Assert.NotEqual(ShopService.NoLimit, _shop.GetAvailablePurchaseCount(offer, PayType.Gift));
            // An offer for money without a store identifier is accepted only as a lasting bundle
            // of provider 1. Any other identifier has to be one that the store can sell.
            if (offer.IAP.IsAvailable)
                Assert.True(offer.IAP.IAPID == "" ? offer is { Consumable: false, Provider: 1 } : store.CanPurchase(offer.IAP.IAPID));
        });
    }

    /// <summary>From here on the shop is one with these offers and no records.</summary>
    private void Sell(params ShopOffer[] offers)
    {
        _shop = new ShopService(
            new ShopOffersStorage { Offers = [.. offers] },
            _account.Products,
            _account.Get<TimeService>(),
            _account.Get<NoAdsService>(),
            _season,
            _account.Get<BaseIAPController>(),
            []);
        _shop.BundlesProvider.UpdateBundles();
    }

    /// <summary>
    /// Null means that no answer has come yet, which keeps a refusal, false, apart from waiting.
    /// </summary>
    private bool Buy(ShopOffer offer, PayType payType)
    {
        bool? bought = null;
        _shop.Buy(offer, payType, result => bought = result);
        Host.Until(() => bought is not null);
        return bought!.Value;
    }

    /// <summary>
    /// The two frames after the jump give the shop the chance to notice the new time, since the
    /// callers do not refresh the bundles themselves.
    /// </summary>
    private void Sleep(TimeSpan time)
    {
        Host.Sleep(time);
        Host.Step(2);
    }
}
