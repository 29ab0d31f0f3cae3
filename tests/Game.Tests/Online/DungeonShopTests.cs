/*
 * Checks the shops that belong to dungeons: when their offers are renewed, which collection comes
 * next, what resets cost and how far a slot can be bought. Most tests build a small shop through
 * Open, with three equal collections of two slots, and move the account's clock or purse. The
 * saved data can be passed back to Open, which stands for a later session. The last test reads the
 * real shop table instead and holds it against the dungeons.
 */
using System.Globalization;
using Game.Tests.Meta;
using Quendal.Content;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Interval = Quendal.Online.ShopOfferCollectionLimitInterval;

namespace Game.Tests.Online;

public sealed class DungeonShopTests : IDisposable
{
    private readonly Account _account = new();

    public void Dispose() => _account.Dispose();

    /// <summary>
    /// The end is the next boundary of the calendar, not the start plus a length. Weeks turn on
    /// Monday at midnight, so Sunday evening has three hours left. A time right on a boundary
    /// belongs to the interval that begins there: 06:00 ends at 12:00.
    /// </summary>
    [Theory]
    [InlineData(Interval.PerWeek, "2025-01-19 21:00", "2025-01-20 00:00")]
    [InlineData(Interval.PerWeek, "2025-01-20 00:30", "2025-01-27 00:00")]
    [InlineData(Interval.PerWeek, "0001-01-01 00:00", "0001-01-08 00:00")]
    [InlineData(Interval.PerDay, "2025-01-31 00:00", "2025-02-01 00:00")]
    [InlineData(Interval.Per12Hours, "2025-01-15 12:00", "2025-01-16 00:00")]
    [InlineData(Interval.Per6Hours, "2025-01-15 05:59", "2025-01-15 06:00")]
    [InlineData(Interval.Per6Hours, "2025-01-15 06:00", "2025-01-15 12:00")]
    public void Intervals_end_with_the_calendar(Interval interval, string time, string end) => Assert.Equal(
        DateTime.Parse(end, CultureInfo.InvariantCulture),
        DungeonShopService.GetEndOfLimitInterval(interval, DateTime.Parse(time, CultureInfo.InvariantCulture)));

    /// <summary>
    /// Each digit is the collection's index after one more reset. A list goes 1, 2 and stays at 2;
    /// a cyclic one goes 1, 2, 0, 1. A saved 7 counts as the last index, 2, so the cycle goes on
    /// with 0; the remainder of 7 by 3 would have led to 2.
    /// </summary>
    [Theory]
    [InlineData(GeneratorType.List, 0, "1222")]
    [InlineData(GeneratorType.CyclicList, 0, "1201")]
    [InlineData(GeneratorType.List, 7, "2222")]
    [InlineData(GeneratorType.CyclicList, 7, "0120")]
    public void Collections_follow_each_other(GeneratorType type, int saved, string expected)
    {
        var shop = Open(Interval.Unlimited, type, new DungeonShopSaveData { OffersCollectionIndex = saved });
        Assert.Equal(expected, string.Concat(expected.Select(_ =>
        {
            shop.Reset(byUser: false);
            return shop.OffersProvider.CurrentCollectionIndex;
        })));
    }

    [Fact]
    public void Paid_resets_grow_dearer_and_come_back_with_one_automatic_reset()
    {
        var shop = Open(Interval.PerDay, GeneratorType.CyclicList);
        var resets = 0;
        shop.OnChanged += () => resets++;
        // Without gems the reset is refused, and no change is announced.
        shop.Reset(byUser: true);
        Assert.Equal((0, false), (resets, shop.CanReset.Value));
        _account.Products.AddProduct(ProductID.Gems, 100);
        // The prices are 10, 20 and then 20 again, as the last one in the list repeats. That takes
        // 50 of the 100 gems, and the fourth try fails at MaxResets.
        for (var i = 0; i < 4; i++)
            shop.Reset(byUser: true);
        Assert.Equal((3, 50), (resets, _account.Products.GetProductCount(ProductID.Gems)));

        // Fifteen hours cross midnight once. That gives a single automatic reset, after which the
        // count is 0 and the price 10 again.
        _account.Host.Sleep(TimeSpan.FromHours(15));
        _account.Host.Step(2);
        Assert.Equal((4, 0, 10), (resets, shop.CurrentResetCount.Value, shop.ResetPrice.Value!.Count));
    }

    /// <summary>
    /// The account's clock starts between one and three hours before a twelve-hour boundary. After
    /// one hour the saved purchase still counts; after three the boundary has passed and the
    /// reopened shop begins anew.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 0)]
    public void A_saved_shop_is_renewed_only_when_its_interval_has_ended_meanwhile(int hours, int purchases)
    {
        var shop = Open(Interval.Per12Hours, GeneratorType.CyclicList);
        shop.Buy(shop.OffersProvider.Offers.Value[0], null);
        var saved = shop.GetSaveData();
        _account.Host.Sleep(TimeSpan.FromHours(hours));
        Assert.Equal(purchases, Open(Interval.Per12Hours, GeneratorType.CyclicList, saved).OffersProvider.Offers.Value[0].PurchasedCount.Value);
    }

    /// <summary>
    /// The first slot stops at its limit of 2. The second has a limit of 0, which means none, so
    /// the purse decides: 1000 coins pay for three at 300 and leave 100.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 3)]
    public void A_slot_sells_until_its_limit_or_the_purse_ends(int slot, int sold)
    {
        var shop = Open(Interval.Unlimited, GeneratorType.List);
        var bought = 0;
        for (var i = 0; i < 5; i++)
            shop.Buy(shop.OffersProvider.Offers.Value[slot], done => bought += done ? 1 : 0);
        Assert.Equal((sold, 1000 - sold * 300), (bought, _account.Products.GetProductCount(ProductID.Coins)));
    }

    [Fact]
    public void Every_dungeon_has_its_shop_and_that_sells_plain_products_for_a_price()
    {
        // Both sequences must agree in order too, so the table has to list its shops by rising ID
        // and without duplicates. A negative ID means a dungeon without a shop.
        Assert.Equal(
            Account.Design.Dungeons.Values.Select(dungeon => dungeon.ShopID).Where(id => id >= 0).Distinct().Order(),
            DungeonShopTable.Storage.ShopData.Select(shop => shop.ShopID));
        Assert.All(DungeonShopTable.Storage.ShopData.SelectMany(shop => shop.OfferCollections).SelectMany(collection => collection.Entries), entry =>
        {
            List<ProductStack> content = [];
            // An entry that unpacks to itself alone is a plain product; a pack would give other or
            // more products.
            _account.Products.GenerateProductContent(entry.Item.ToStack(), content, ItemRarity.Common, ItemRarity.Common);
            Assert.Equal(entry.Item.ProductID, Assert.Single(content).ProductID);
            Assert.True(entry.Price.Count > 0);
        });
    }

    /// <summary>
    /// The three collections are the same object, so only the index tells them apart. Both slots
    /// cost 300 coins and differ in their limit alone.
    /// </summary>
    private DungeonShopService Open(Interval interval, GeneratorType type, DungeonShopSaveData? saved = null)
    {
        var (shards, price) = (new OfferItemStack(ProductID.HeroSoulShard, 5), new OfferItemStack(ProductID.Coins, 300));
        var collection = new ShopOfferCollectionData([new(shards, price, BuyMaxCount: 2), new(shards, price, BuyMaxCount: 0)]);
        var data = new DungeonShopData
        {
            ShopID = 9,
            Interval = interval,
            GeneratorType = type,
            MaxResets = 3,
            ResetPrices = [new(ProductID.Gems, 10), new(ProductID.Gems, 20)],
            OfferCollections = [collection, collection, collection],
        };
        return new DungeonShopService(data, saved, _account.Products, _account.Get<TimeService>(), _account.Get<ItemService>());
    }
}
