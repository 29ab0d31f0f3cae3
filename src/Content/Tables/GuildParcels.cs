using Quendal.Data;
using Quendal.Online;

namespace Quendal.Content;

/// <summary>
/// What the town shows unasked: gifts of the guild, and one bargain for coins, which everybody earns. Nothing here costs gems or money. What a parcel holds is
/// worth about a chest.
/// </summary>
internal static class GuildParcels
{
    /// <summary>The player has enough to learn before it opens.</summary>
    private const int FirstDungeonWithParcels = 3;

    /// <summary>For the third dungeon: it opens the fourth.</summary>
    public static readonly ShopOffer Workings = Gift("Workings", 477, Pictures.WorkingsParcel, priority: 8, dungeonID: 4);

    /// <summary>For the fifth dungeon: it opens the last.</summary>
    public static readonly ShopOffer Court = Gift("Court", 478, Pictures.CourtParcel, priority: 9, dungeonID: 6);

    /// <summary>For the first dungeon on Medium: it opens the second one there.</summary>
    public static readonly ShopOffer Again = Gift("Again", 482, Pictures.AgainParcel, priority: 10, dungeonID: 2, difficulty: GameDifficulty.Medium);

    public static readonly ShopOffer Service = Gift("Service", 479, Pictures.ServiceParcel, priority: 7, level: 20);

    /// <summary>A season lasts a month, and gives it once.</summary>
    public static readonly ShopOffer Month = Gift("Month", 480, Pictures.MonthParcel, priority: 6, isMonthly: true);

    /// <summary>A rare piece each week. It waits beside the gate: only gifts greet the player.</summary>
    public static readonly ShopOffer TradersCrate = new()
    {
        ID = "Traders_crate",
        Consumable = true,
        ProductID = 1023,
        LootpackID = 481,
        Title = "shop/traders_crate",
        Description = "shop/traders_crate_description",
        Banner = Banner(Pictures.TradersCrate),
        Thumbnail = BundleCards.Thumbnail(Pictures.TradersCrate, Tones.Ribbon),
        CustomFullDetail = OfferDetailWindow.Crate,
        Provider = ShopOffer.BundlesProviderID,
        Promotable = true,
        GreetsUntilViews = 0,
        PromotionPriority = 1,
        OpenDungeonID = FirstDungeonWithParcels,
        PrimaryProduct = new()
        {
            IsAvailable = true,
            ProductStack = new(ProductID.Coins, 1200),
            CountPerLimit = 1,
            LimitInterval = ShopOfferLimitInterval.PerWeek,
        },
    };

    public static readonly ShopOffer[] All = [Workings, Court, Again, Service, Month, TradersCrate];

    /// <summary>It stays until it is taken.</summary>
    private static ShopOffer Gift(
        string name, int pack, Sprite picture, int priority, int dungeonID = 0, GameDifficulty difficulty = GameDifficulty.Easy, int level = 0,
        bool isMonthly = false) => new()
        {
            ID = $"{name}_parcel",
            Consumable = isMonthly,
            LootpackID = pack,
            Title = $"shop/{name.ToLowerInvariant()}_parcel",
            Description = $"shop/{name.ToLowerInvariant()}_parcel_description",
            Banner = Banner(picture),
            Thumbnail = BundleCards.Thumbnail(picture, Tones.Yes),
            CustomFullDetail = OfferDetailWindow.Parcel,
            Provider = ShopOffer.BundlesProviderID,
            Promotable = true,
            PromotionPriority = priority,
            OpenDungeonID = FirstDungeonWithParcels,
            IsDungeonOffer = dungeonID > 0,
            DungeonID = dungeonID,
            DungeonDifficulty = (int)difficulty,
            IsLevelUpOffer = level > 0,
            AccountLevel = level,
            IsSeasonOffer = isMonthly,
            Gift = new() { IsAvailable = true, CountPerLimit = 1, LimitInterval = ShopOfferLimitInterval.PerDay },
        };

    private static Template Banner(Sprite picture) => BundleCards.Banner(picture, "#ffd0a0");
}
