/*
 * Describes three dungeon shops as data. Each shop is a list of collections made of Slot rows,
 * which name goods and a price but no currency; Shop supplies the currency and turns the rows into
 * offers through Slot.PaidIn. Vault writes its rows out, while Night and Proving fill a shared
 * pattern with the goods that change from one collection to the next.
 */
using Quendal.Data;
using Quendal.Online;

namespace Quendal.Content;

/// <summary>The shops of the challenge dungeons: three collections each, one a day, paid in what that dungeon brings.</summary>
/// <remarks>
/// A visit brings about 12 seals, 33 marks or 21 tokens: one or two things of a collection. The gilded key takes three visits.
/// Longer nights bring far more marks.
/// </remarks>
internal static class DungeonShopTable
{
    private const int VaultSeal = 61, ProvingToken = 62, Coupon = ProductID.SkinCoins, PlainKey = ProductID.KeyChestCommon;
    private const int RedPotion = 910001, BrownPotion = 910002, BluePotion = 910003, BlackPotion = 910004, GreenPotion = 910005, GildedPotion = 910006;
    private const int Broth = 910101, Pie = 910102, Cheese = 910103, Cake = 910104;
    private const int IronOre = 900101, SilverOre = 900102, LampOre = 900103;
    private const int AshWood = 900111, BlackOak = 900112, SingingWood = 900113;
    private const int PlainHide = 900121, ThickHide = 900122, MurkHide = 900123;

    /// <summary>
    /// Each row reads product, count, price, times: the first Broth row is 1 Broth for 2 seals,
    /// with Times 3. Taking the whole first collection costs 6 + 6 + 6 + 5 + 12 + 12 = 47 seals,
    /// about four visits.
    /// </summary>
    private static readonly DungeonShopData Vault = Shop(1, "shop/vault", Pictures.Vault, VaultSeal,
    [
        [new(Broth, 1, 2, 3), new(Pie, 1, 3, 2), new(RedPotion, 1, 3, 2), new(BluePotion, 1, 5), new(Coupon, 5, 6, 2), new(PlainKey, 1, 12)],
        [new(Broth, 1, 2, 3), new(Cheese, 1, 4, 2), new(BrownPotion, 1, 3, 2), new(BlackPotion, 1, 5), new(Coupon, 5, 6, 2), new(PlainKey, 1, 12)],
        [new(Pie, 1, 3, 3), new(Cake, 1, 6), new(GreenPotion, 1, 5, 2), new(GildedPotion, 1, 8), new(Coupon, 10, 11), new(PlainKey, 1, 12)],
    ]);

    private static readonly DungeonShopData Night = Shop(2, "shop/night", Pictures.LongNight, ProductID.SurvivorPerkCurrency,
    [
        Upgrades(ProductID.MeleeWeaponInsignia, ProductID.ArmorInsignia, ProductID.RingInsignia),
        Upgrades(ProductID.RangedWeaponInsignia, ProductID.HelmetInsignia, ProductID.AmuletInsignia),
        Upgrades(ProductID.MeleeWeaponInsignia, ProductID.BootsInsignia, ProductID.RingInsignia),
    ]);

    private static readonly DungeonShopData Proving = Shop(3, "shop/proving", Pictures.ProvingFloor, ProvingToken,
    [
        Materials(SilverOre, LampOre),
        Materials(BlackOak, SingingWood),
        Materials(ThickHide, MurkHide),
    ]);

    /// <summary>
    /// Must stay below the three shops: static fields are initialised in the order of the text, and
    /// higher up this list would hold nulls.
    /// </summary>
    public static readonly DungeonShopDataStorage Storage = new([Vault, Night, Proving]);

    /// <summary>
    /// The single large stack of shards is the better bargain: 60 for 20 marks, against 24 marks
    /// for three stacks of 20.
    /// </summary>
    private static Slot[] Upgrades(int weapon, int armour, int trinket) =>
    [
        new(ProductID.HeroSoulShard, 20, 8, 3),
        new(ProductID.HeroSoulShard, 60, 20),
        new(weapon, 10, 10, 3),
        new(armour, 10, 8, 3),
        new(trinket, 10, 8, 3),
        new(ProductID.KeyChestEpic, 1, 45),
    ];

    /// <summary>
    /// A full collection costs 6 + 6 + 6 + 8 + 8 + 12 = 46 tokens, a little over two visits.
    /// </summary>
    private static Slot[] Materials(int better, int best) =>
    [
        new(IronOre, 10, 2, 3),
        new(AshWood, 10, 2, 3),
        new(PlainHide, 10, 2, 3),
        new(better, 5, 4, 2),
        new(best, 3, 8),
        new(ProductID.RespecItemCurrency, 1, 12),
    ];

    /// <summary>
    /// The one currency argument feeds both Currencies and every price, so the two cannot disagree.
    /// </summary>
    private static DungeonShopData Shop(int id, string title, Sprite header, int currency, Slot[][] collections) => new()
    {
        ShopID = id,
        Title = title,
        Header = header,
        Interval = ShopOfferCollectionLimitInterval.PerDay,
        MaxResets = 3,
        ResetPrices = [new(ProductID.Gems, 15)],
        Currencies = [currency],
        GeneratorType = GeneratorType.CyclicList,
        OfferCollections = [.. collections.Select(slots => new ShopOfferCollectionData([.. slots.Select(slot => slot.PaidIn(currency))]))],
    };

    /// <summary>
    /// Times is 1 when a row leaves it out.
    /// </summary>
    private readonly record struct Slot(int Product, int Count, int Price, int Times = 1)
    {
        public ShopOfferCollectionEntryData PaidIn(int currency) => new(new(Product, Count), new(currency, Price), Times);
    }
}
