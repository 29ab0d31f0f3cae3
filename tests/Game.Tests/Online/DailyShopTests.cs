/*
 * Checks the daily shop on a test account: what a roll of six offers may contain, what the offers
 * cost, how often the player can reset them and what a purchase reports. The constructor has the
 * shop fill its first offers, and Offers reads the current list afresh at each use, since a new
 * roll can replace it. Slots matter by position: the first is the one for an advert, the last the
 * one for gems. Rolls are random, so those tests repeat them many times and check ranges.
 */
using Game.Tests.Meta;
using Quendal.Content;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Game.Tests.Online;

public sealed class DailyShopTests : IDisposable
{
    private readonly Account _account = new();

    public DailyShopTests() => Shop.TryUpdateOffers();

    private DailyShopService Shop => _account.Get<DailyShopService>();

    private List<DailyShopOffer> Offers => Shop.OffersProvider.Offers.Value;

    public void Dispose() => _account.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(99)]
    public void Every_roll_has_one_offer_for_an_advert_and_five_with_a_price(int level)
    {
        // The cap at MaxLevel lets the loop end when 99 is more than the account can reach.
        while (_account.Levels.CurrentLevel < Math.Min(level, _account.Levels.MaxLevel))
            _account.Levels.LevelUp();
        var inCoins = 0;
        for (var roll = 0; roll < 120; roll++)
        {
            // The argument runs from 0 to 5 again and again. For 0 to 2 the last slot may start at
            // Uncommon, for 3 to 5 it must be at least Rare, as checked below.
            Shop.OffersProvider.UpdateOffers(roll % 6);
            var contents = Offers.ConvertAll(offer => offer.Content.Value);
            Assert.Equal([false, true, true, true, true, true], Offers.Select(offer => offer.Price.Value is { Count: > 0 }));
            Assert.Distinct(contents.Take(3).Select(content => _account.Products.GetProductData(content.ProductID)!.ProductType));
            Assert.InRange(contents[5].Rarity, roll % 6 < 3 ? ItemRarity.Uncommon : ItemRarity.Rare, ItemRarity.Epic);
            // The gem price follows from the rarity alone: its numeric value picks the entry, so
            // the value must lie between 0 and 3.
            Assert.Equivalent(new ProductStack(ProductID.Gems, new[] { 40, 75, 200, 400 }[(int)contents[5].Rarity]), Offers[5].Price.Value);
            Assert.All(Offers.Where(offer => offer.Price.Value?.ProductID == ProductID.Coins), offer =>
            {
                Assert.Equal(0, offer.Price.Value!.Count % 500);
                Assert.False(_account.Products.IsHeroCard(offer.Content.Value.ProductID));
            });
            inCoins += Offers[3].Price.Value!.ProductID == ProductID.Coins ? 1 : 0;
        }
        // The fourth slot should cost coins in a third to two thirds of the 120 rolls, which
        // leaves chance enough room.
        Assert.InRange(inCoins, 40, 80);
    }

    /// <summary>An evening brings about four times what a usual run does.</summary>
    [Theory]
    [InlineData(0, 1500)]
    [InlineData(7, 2500)]
    [InlineData(40, 8000)]
    public void Without_adverts_an_evening_pays_for_anything_that_lies_there_for_coins_at_a_price_not_far_from_what_the_trader_pays(int level, int evening)
    {
        while (_account.Levels.CurrentLevel < level)
            _account.Levels.LevelUp();
        // With adverts off, the first slot must have a price in coins as well.
        Shop.OffersProvider.TakesAdverts = false;
        for (var run = 0; run < 100; run++)
        {
            Shop.Restock();
            Assert.Distinct(Offers.Select(offer => offer.Content.Value.ProductID));
            Assert.Equal(ProductID.Coins, Offers[0].Price.Value?.ProductID);
            foreach (var offer in Offers.Where(offer => offer.Price.Value!.ProductID == ProductID.Coins))
            {
                Assert.InRange(offer.Price.Value!.Count, 50, evening);
                // Compares prices for a single piece. If the trader pays 500 for a heap of 10, a
                // piece is worth 50 and may cost 50 to 200 here; below 1 a player could buy here
                // and sell there at a profit.
                if (Surplus.All.FirstOrDefault(heap => heap.PrimaryProduct.ProductStack.ProductID == offer.Content.Value.ProductID) is { } bought)
                    Assert.InRange(offer.Price.Value.Count / (float)offer.Content.Value.Count / PaidFor(bought), 1, 4);
            }
        }

        float PaidFor(ShopOffer heap) =>
            _account.Get<GameDesignDatabase>().ProductPacks[heap.LootpackID].Content[0].Minimum / (float)heap.PrimaryProduct.ProductStack.Count;
    }

    [Fact]
    public void Two_resets_cost_an_advert_and_three_cost_gems_until_the_next_day()
    {
        _account.Get<NoAdsService>().SetActiveState(true);
        List<int> told = [];
        DailyShopService.OnResetOffer += told.Add;
        // The account has no gems yet, so the third reset is refused and only 0 and 1 are told.
        Resets(3);
        Assert.Equal([0, 1], told);
        _account.Products.AddProduct(ProductID.Gems, 100);
        // Three of these four succeed and cost 60 of the 100 gems together; the fourth meets the
        // daily limit.
        Resets(4);
        Assert.Equal([0, 1, 2, 3, 4], told);
        Assert.Equal((40, false), (_account.Products.GetProductCount(ProductID.Gems), Shop.ResetIsAvailable.Value));

        // The same list object must survive an update on the same day; a day later a new one takes
        // its place and the count starts again at 0.
        var yesterdays = Offers;
        Shop.TryUpdateOffers();
        Assert.Same(yesterdays, Offers);
        _account.Host.Sleep(TimeSpan.FromDays(1));
        _account.Host.Step(2);
        Assert.NotSame(yesterdays, Offers);
        Assert.Equal((0, true), (Shop.CurrentResetCount.Value, Shop.ResetIsAvailable.Value));

        void Resets(int times)
        {
            for (var i = 0; i < times; i++)
                Shop.Reset();
        }
    }

    [Fact]
    public void A_purchase_reports_its_slot_and_price()
    {
        List<(int, int, int)> told = [];
        DailyShopService.OnBought += (_, slot, price, currency) => told.Add((slot, price, currency));
        var price = Offers[5].Price.Value!;
        // Refused for want of gems and therefore not told. The next try has exactly the price in
        // the purse, which leaves 0 at the end.
        Shop.Buy(Offers[5], null);
        _account.Products.AddProduct(price);
        Shop.Buy(Offers[5], null);
        Assert.Equal(1, Shop.GetVideoOffersCount());
        Shop.Buy(Offers[0], null);
        _account.Host.Step(2);
        Assert.Equal("Daily_Offers_First_Slot", _account.Host.Adverts.Showing?.Placement);
        // The advert's offer is reported only after the advert has gone, with a price of 0.
        _account.Host.Until(() => _account.Host.Adverts.Showing is null);

        Assert.Equal([(5, price.Count, 2), (0, 0, 0)], told);
        Assert.Equal((0, 0), (Shop.GetVideoOffersCount(), _account.Products.GetProductCount(ProductID.Gems)));
    }
}
