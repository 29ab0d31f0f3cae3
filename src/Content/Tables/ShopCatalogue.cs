/*
 * Builds the shop's offers once, as static fields, and gathers them in the storage at the end.
 * Fields are initialised in the order they are written, so an offer that refers to another, as the
 * thanks do to the starter pack, has to stand below it. The small helpers at the bottom each make
 * one way to pay and mark it available; an offer may carry several. The store's product list takes
 * its names and kinds from these same objects, so an offer sold for money needs an entry there as
 * well.
 */
using Quendal.Data;
using Quendal.Online;

namespace Quendal.Content;

/// <summary>
/// Everything the shop sells. What an offer gives stands in the sheet of product packs, prices in money in <see cref="StoreProducts"/>.
/// Whatever costs money waits in the shop until somebody looks for it. What shows itself is a gift: the thanks for a first purchase, and the
/// <see cref="GuildParcels"/>.
/// </summary>
internal static class ShopCatalogue
{
    /// <summary>
    /// These stand above the offers because the offers hand them to their banners while the class
    /// is being initialised; further down, they would still have their default value at that
    /// moment.
    /// </summary>
    private static readonly Color WarmLight = "#ffd0a0", ColdLight = "#a0e0ff";

    /// <summary>
    /// The one constant serves both as the offer's ID and as its name in the store. As Consumable
    /// is not set, StoreProducts lists the pack as a non-consumable. The thanks hold a reference to
    /// this very object, not to its ID.
    /// </summary>
    public static readonly ShopOffer StarterPack = new()
    {
        ID = ShopOffer.StarterPackID,
        LootpackID = 460,
        Title = "shop/starter_pack",
        Description = "shop/starter_pack_description",
        Banner = BundleCards.Banner(Pictures.StarterPack, WarmLight),
        Provider = ShopOffer.BundlesProviderID,
        Priority = 3,
        xValue = 3,
        Promotable = true,
        GreetsUntilViews = 0,
        PromotionPriority = 3,
        TimeLimitInHours = 48,
        BelowAccountLevel = 25,
        IsDungeonOffer = true,
        DungeonID = 3,
        IAP = InStore(ShopOffer.StarterPackID),
    };

    /// <summary>
    /// The ID is spelled twice, for the offer and for the store; StoreProducts uses the second,
    /// also in small letters as "deep_pack". Unlike the starter pack, it sets neither a time limit
    /// nor an account level.
    /// </summary>
    public static readonly ShopOffer DeepPack = new()
    {
        ID = "Deep_pack",
        LootpackID = 461,
        Title = "shop/deep_pack",
        Description = "shop/deep_pack_description",
        Banner = BundleCards.Banner(Pictures.DeepPack, ColdLight),
        Provider = ShopOffer.BundlesProviderID,
        Priority = 2,
        xValue = 2,
        Promotable = true,
        GreetsUntilViews = 0,
        PromotionPriority = 2,
        IsDungeonOffer = true,
        DungeonID = 5,
        IAP = InStore("Deep_pack"),
    };

    /// <summary>
    /// Tied to account level 21 as a level-up offer, where the two packs above are tied to a
    /// dungeon. The four bundles have different priorities, from 1 here to 4 for the thanks.
    /// </summary>
    public static readonly ShopOffer GuildPack = new()
    {
        ID = "Guild_pack",
        LootpackID = 462,
        Title = "shop/guild_pack",
        Description = "shop/guild_pack_description",
        Banner = BundleCards.Banner(Pictures.GuildPack, WarmLight),
        Provider = ShopOffer.BundlesProviderID,
        Priority = 1,
        xValue = 2,
        Promotable = true,
        GreetsUntilViews = 0,
        PromotionPriority = 1,
        IsLevelUpOffer = true,
        AccountLevel = 21,
        IAP = InStore("Guild_pack"),
    };

    /// <summary>Costs nothing: it names no product of the store.</summary>
    public static readonly ShopOffer Thanks = new()
    {
        ID = "Thanks",
        LootpackID = 463,
        Title = "shop/thanks",
        Description = "shop/thanks_description",
        Banner = BundleCards.Banner(Pictures.Thanks, WarmLight),
        Thumbnail = BundleCards.Thumbnail(Pictures.Thanks, Tones.Yes),
        CustomFullDetail = OfferDetailWindow.Parcel,
        Provider = ShopOffer.BundlesProviderID,
        Priority = 4,
        Promotable = true,
        GreetsUntilViews = 1,
        PromotionPriority = 4,
        IsAnotherPurchasedOffer = true,
        AnotherPurchasedOffer = StarterPack,
        IAP = InStore(""),
    };

    /// <summary>
    /// Sizes 0 to 4. StoreProducts prices them by index, so a shorter range would make its
    /// initialisation throw, and a further heap would have no price there. A sixth heap would also
    /// take loot pack 464 + 5 = 469, which the first heap of coins uses.
    /// </summary>
    public static readonly ShopOffer[] Gems = [.. Enumerable.Range(0, 5).Select(GemHeap)];

    /// <summary>The free heap is worth two runs of a beginner, so it comes once a week: coins are earned in the dungeons.</summary>
    public static readonly ShopOffer[] Coins =
    [
        CoinHeap(0, advert: ForAdvert(AdPlacement.ShopCoins, 1, ShopOfferLimitInterval.PerWeek)),
        CoinHeap(1, gems: For(ProductID.Gems, 75)),
        CoinHeap(2, gems: For(ProductID.Gems, 180)),
    ];

    /// <summary>The shop's one gift, which its tab is marked for; the next one of the week asks for a notice.</summary>
    public static readonly ShopOffer WoodenChest = new()
    {
        ID = "Wooden_chest",
        Consumable = true,
        ProductID = 1021,
        LootpackID = 472,
        Title = "shop/wooden_chest",
        Description = "items/wooden_chest_description",
        TellsOdds = true,
        Image = TownChest.Wooden.Picture,
        Banner = BundleCards.Banner(TownChest.Wooden.Picture, WarmLight, margin: 56),
        CustomFullDetail = OfferDetailWindow.Chest(1021),
        Gift = new() { IsAvailable = true, CountPerLimit = 1, LimitInterval = ShopOfferLimitInterval.PerWeek },
        Ads = ForAdvert(AdPlacement.ShopWoodenChest, 1, ShopOfferLimitInterval.Next8Hours),
        PrimaryProduct = For(ProductID.Gems, 20),
    };

    /// <summary>
    /// Carries two product payments, 40 gems and one common key, but no gift or advert. The number
    /// 1022 stands both in ProductID and in the detail window's argument; change them together.
    /// </summary>
    public static readonly ShopOffer IronChest = new()
    {
        ID = "Iron_chest",
        Consumable = true,
        ProductID = 1022,
        LootpackID = 473,
        Title = "shop/iron_chest",
        Description = "items/iron_chest_description",
        TellsOdds = true,
        Image = TownChest.Iron.Picture,
        Banner = BundleCards.Banner(TownChest.Iron.Picture, WarmLight, margin: 56),
        CustomFullDetail = OfferDetailWindow.Chest(1022),
        PrimaryProduct = For(ProductID.Gems, 40),
        SecondaryProduct = For(ProductID.KeyChestCommon, 1),
    };

    /// <summary>
    /// Built like the iron chest, with 120 gems and an epic key as its payments. Here too the
    /// product number is given twice.
    /// </summary>
    public static readonly ShopOffer GildedChest = new()
    {
        ID = "Gilded_chest",
        Consumable = true,
        ProductID = 1023,
        LootpackID = 474,
        Title = "shop/gilded_chest",
        Description = "items/gilded_chest_description",
        TellsOdds = true,
        Image = TownChest.Gilded.Picture,
        Banner = BundleCards.Banner(TownChest.Gilded.Picture, WarmLight, margin: 56),
        CustomFullDetail = OfferDetailWindow.Chest(1023),
        PrimaryProduct = For(ProductID.Gems, 120),
        SecondaryProduct = For(ProductID.KeyChestEpic, 1),
    };

    /// <summary>
    /// Has an advert once a day beside its price of 25 gems. The tone is passed as a function, so
    /// it is read when that function is called and not while the catalogue is built.
    /// </summary>
    public static readonly ShopOffer HeroCoupons = new()
    {
        ID = "Hero_coupons",
        Consumable = true,
        LootpackID = 475,
        Title = "shop/hero_coupons",
        Description = "items/hero_coupon_description",
        Image = SheetIcons.Product(ProductID.SkinCoins),
        Banner = BundleCards.Banner(SheetIcons.Product(ProductID.SkinCoins), WarmLight, margin: 56),
        CustomFullDetail = OfferDetailWindow.Ware(() => Tones.Ribbon),
        Ads = ForAdvert(AdPlacement.ShopHeroCoupon, 1, ShopOfferLimitInterval.PerDay),
        PrimaryProduct = For(ProductID.Gems, 25),
    };

    /// <summary>
    /// Paid in gems alone. The icon of product 63 serves as both image and banner, so a change of
    /// product has to be made in both places.
    /// </summary>
    public static readonly ShopOffer GuildPass = new()
    {
        ID = "Guild_pass",
        Consumable = true,
        LootpackID = 476,
        Title = "shop/guild_pass",
        Description = "items/guild_pass_description",
        Image = SheetIcons.Product(63),
        Banner = BundleCards.Banner(SheetIcons.Product(63), WarmLight, margin: 56),
        CustomFullDetail = OfferDetailWindow.Ware(() => Tones.Teal),
        PrimaryProduct = For(ProductID.Gems, 30),
    };

    /// <summary>
    /// Names no loot pack. It is marked consumable, so StoreProducts lists it as something that can
    /// be bought again, unlike the packs and the offer without notices.
    /// </summary>
    public static readonly ShopOffer SeasonPass = new()
    {
        ID = ShopOffer.SeasonPassID,
        Consumable = true,
        Title = "shop/season_pass",
        Description = "shop/season_pass_description",
        Banner = BundleCards.Banner(Pictures.SeasonPass, WarmLight),
        CustomFullDetail = OfferDetailWindow.SeasonPass,
        IsSeasonOffer = true,
        IAP = InStore(ShopOffer.SeasonPassID),
    };

    /// <summary>
    /// Not consumable, so StoreProducts lists it as a lasting purchase. It names no loot pack
    /// either; the three text entries list what it brings.
    /// </summary>
    public static readonly ShopOffer NoAds = new()
    {
        ID = "No_ads",
        Title = "shop/no_ads",
        Description = "shop/no_ads_description",
        ContentTextEntries = ["shop/no_ads_rooms", "shop/no_ads_rewards", "shop/no_ads_bonus"],
        Banner = BundleCards.Banner(Pictures.NoNotices, ColdLight),
        CustomFullDetail = OfferDetailWindow.ForMoney(Tones.Other),
        IAP = InStore("No_ads"),
    };

    /// <summary>
    /// Has to stay below the offers it lists: one declared further down would still be null here,
    /// and spreading a null array throws. A new offer has to be added here too, as a field alone
    /// does not put it into the storage.
    /// </summary>
    public static readonly ShopOffersStorage Storage = new()
    {
        Offers =
        [
            StarterPack, DeepPack, GuildPack, Thanks, .. Gems, .. Coins, WoodenChest, IronChest, GildedChest, HeroCoupons, GuildPass, SeasonPass, NoAds,
            .. GuildParcels.All, .. Surplus.All,
        ],
    };

    /// <summary>
    /// The size numbers everything: 2 gives the ID and store name "Gems_2", loot pack 466 and the
    /// third picture. The text for a first purchase begins with size 1.
    /// </summary>
    private static ShopOffer GemHeap(int size) => new()
    {
        ID = $"Gems_{size}",
        Consumable = true,
        LootpackID = 464 + size,
        Title = $"shop/gems_{size}",
        Image = Pictures.Gems[size],
        FirstPurchaseInfo = size > 0 ? "shop/first_purchase" : "",
        IAP = InStore($"Gems_{size}"),
    };

    /// <summary>
    /// A payment left out becomes a new object that is not marked available, rather than null.
    /// Sizes 0 to 2 take the loot packs 469 to 471; a fourth heap would run into 472, the wooden
    /// chest's.
    /// </summary>
    private static ShopOffer CoinHeap(int size, ShopOfferAdsPaymentMethod? advert = null, ShopOfferProductPaymentMethod? gems = null) => new()
    {
        ID = $"Coins_{size}",
        Consumable = true,
        LootpackID = 469 + size,
        Title = $"shop/coins_{size}",
        Image = Pictures.Coins[size],
        Ads = advert ?? new(),
        PrimaryProduct = gems ?? new(),
    };

    /// <summary>
    /// StoreProducts reads this ID back from the offer and derives the store's name from it.
    /// </summary>
    private static ShopOfferIAPPaymentMethod InStore(string id) => new() { IsAvailable = true, IAPID = id };

    /// <summary>
    /// Sets no limit on how often one may pay; the offers in Surplus build their payment themselves
    /// because they need one.
    /// </summary>
    private static ShopOfferProductPaymentMethod For(int productID, int count) => new() { IsAvailable = true, ProductStack = new(productID, count) };

    /// <summary>
    /// The count holds for one interval: 1 with PerDay means one advert a day.
    /// </summary>
    private static ShopOfferAdsPaymentMethod ForAdvert(string placement, int times, ShopOfferLimitInterval interval) =>
        new() { IsAvailable = true, PlacementID = placement, CountPerLimit = times, LimitInterval = interval };
}
