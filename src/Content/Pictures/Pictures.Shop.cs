/*
 * Composes what the shop shows: ladders of gems and coins, packs, parcels and passes. Riches makes
 * both ladders from one set of arrangements, so a change there alters gems and coins alike, while
 * the other pictures are arranged one by one. They stand on no island, and all of them go through
 * StillLife.Of, which turns the scene and makes it as large as fits; moving one model outwards
 * therefore shrinks the rest.
 */
namespace Quendal.Content;

/// <summary>The town's large pictures, for showcases and banners. This part: what the shop sells.</summary>
internal static partial class Pictures
{
    /// <summary>More with every step: a handful, a bag, a box, a cart, a hoard.</summary>
    public static readonly IReadOnlyList<Sprite> Gems = Riches(PickupModels.Gem), Coins = Riches(PickupModels.Coin);

    /// <summary>
    /// The scale of 0.85 goes to the group inside Filled, so chest and gems shrink together and the
    /// gems stay in the chest.
    /// </summary>
    public static readonly Sprite StarterPack = StillLife.Of("Starter pack", 20, b => b
        .Stand(HeroModels.Delver, 0.42f, -0.1f, -32, pose: "armL z140; foreL z20; armR z-14; head z-6")
        .Filled(TownChest.Iron, PickupModels.Gem, -0.42f, 0.3f, 0, 0.85f)
        .Heap(PickupModels.Gem, 0.1f, 0.75f, 4, 0.36f));

    /// <summary>
    /// Stand can turn a model only by yaw. The pick also leans by -18 degrees and floats at 0.8,
    /// hence the Group round it.
    /// </summary>
    public static readonly Sprite DeepPack = StillLife.Of("Deep pack", 20, b => b
        .Stand(PropModels.EpicVein, -0.3f, -0.6f, -10, 1.35f)
        .Group(0.3f, 0.8f, -0.25f, 0, -20, -18, 1.05f, place => place.Stand(WeaponModels.Pick, 0, 0))
        .Filled(TownChest.Gilded, PickupModels.Gem, 0.25f, 0.35f, -32, 0.9f)
        .Heap(PickupModels.Gem, -0.45f, 0.45f, 7, 0.36f));

    /// <summary>
    /// FullSack always builds at the origin, so the Group is what moves the sack and shrinks it,
    /// together with its gems, to 0.62.
    /// </summary>
    public static readonly Sprite GuildPack = StillLife.Of("Guild pack", 20, b => b
        .Stand(HeroModels.Bellringer, -0.05f, -0.35f, -20, pose: "armL z135; foreL z20; armR z-135; foreR z-20")
        .Stand(PropModels.MaterialCrate, 0.6f, -0.3f, -15, 0.85f)
        .Filled(TownChest.Royal, PickupModels.Gem, -0.55f, 0.45f, 0, 0.75f)
        .Group(0.35f, 0, 0.45f, 0, 0, 0, 0.62f, place => FullSack(place, PickupModels.Gem)));

    /// <summary>
    /// This chest stays shut, because Stand is given no pose; Filled is what throws a lid open.
    /// </summary>
    public static readonly Sprite Thanks = StillLife.Of("Thanks", 24, b => b
        .Stand(PropModels.Present, 0.2f, -0.15f)
        .Stand(TownChest.Wooden.Figure, -0.5f, 0.42f, 5, 0.58f));

    public static readonly Sprite WorkingsParcel = StillLife.Of("Workings parcel", 24, b => b
        .Stand(PropModels.EpicVein, -0.42f, -0.5f, -10, 0.95f)
        .Stand(PropModels.Present, 0.22f, 0)
        .Heap(PickupModels.Coin, -0.4f, 0.5f, 5, 0.36f));

    public static readonly Sprite CourtParcel = StillLife.Of("Court parcel", 24, b => b
        .Stand(PropModels.Present, -0.3f, -0.2f)
        .Stand(TownChest.Iron.Figure, 0.45f, 0.35f, -30, 0.66f)
        .Heap(PickupModels.Coin, -0.2f, 0.68f, 5, 0.36f));

    public static readonly Sprite AgainParcel = StillLife.Of("Again parcel", 24, b => b
        .Stand(PropModels.LitGreatLamp, -0.5f, -0.45f, 0, 0.55f)
        .Stand(PropModels.Present, 0.3f, 0.1f));
    public static readonly Sprite ServiceParcel = StillLife.Of("Service parcel", 20, b => b
        .Stand(HeroModels.Bellringer, -0.42f, -0.3f, -25, 0.9f, pose: "armL z135; foreL z20; armR z-14; head z-6")
        .Stand(PropModels.Present, 0.42f, 0.2f, 0, 0.9f));

    public static readonly Sprite MonthParcel = StillLife.Of("Month parcel", 24, b => b
        .Stand(PropModels.LampPost, -0.62f, -0.35f, 0, 0.7f)
        .Stand(PropModels.Present, 0.15f, 0));

    public static readonly Sprite TradersCrate = StillLife.Of("Traders crate", 20, b => b
        .Stand(PropModels.MaterialCrate, -0.4f, -0.3f, 15)
        .Stand(TownChest.Iron.Figure, 0.35f, 0.3f, -20, 0.85f));

    public static readonly Sprite SeasonPass = StillLife.Of("Season pass", 14, b => b
        .Group(0, 0.85f, -0.2f, 0, 0, 12, 1.15f, place => place.Stand(PropModels.Pass, 0, 0))
        .Stand(TownChest.Royal.Figure, 0.42f, 0.25f, -42, 0.7f)
        .Heap(PickupModels.Coin, -0.45f, 0.2f, 8, 0.42f)
        .Heap(PickupModels.Gem, -0.1f, 0.45f, 3, 0.4f));

    public static readonly Sprite NoNotices = StillLife.Of("No notices", 14, b => b
        .Stand(PropModels.BarredNotice, 0, 0, y: 0.75f)
        .Heap(PickupModels.Coin, -0.52f, 0.3f, 6, 0.42f)
        .Heap(PickupModels.Coin, 0.56f, 0.3f, 4, 0.42f));

    /// <summary>
    /// The heap starts at 0.53, the height of the sack's mouth at scale 1. Resize the sack through
    /// a Group round this call, or the pieces no longer meet it.
    /// </summary>
    private static MeshBuilder FullSack(MeshBuilder b, Figure piece) => b.Stand(PropModels.Sack, 0, 0).Heap(piece, 0, 0.02f, 8, 0.36f, 0.53f);

    /// <summary>
    /// Gives the same five amounts for whichever pickup it gets, in rising order. The order is part
    /// of the result, since the pictures are told apart by their place in the list.
    /// </summary>
    private static Sprite[] Riches(Figure piece)
    {
        // The pieces add up to 3, 11, 28, 38 and 52; box and hoard get 28 of theirs from Filled. A
        // heap of one has no spread, so the handful is three single pieces lying exactly where
        // they are put.
        return
        [
            Of("handful", b => b.Heap(piece, 0, -0.1f, 1, 0.62f, 0.08f).Heap(piece, -0.2f, 0.08f, 1, 0.45f).Heap(piece, 0.16f, 0.16f, 1, 0.4f)),
            Of("bag", b => FullSack(b, piece).Heap(piece, 0.38f, 0.38f, 3, 0.36f)),
            Of("box", b => b.Filled(TownChest.Wooden, piece)),
            Of("cart", b => b.Stand(PropModels.Cart, 0, 0, 90)
                .Heap(piece, -0.26f, 0.26f, 11, 0.44f, 0.64f)
                .Heap(piece, 0.26f, 0.26f, 11, 0.44f, 0.64f)
                .Heap(piece, 0, 0, 16, 0.48f, 0.76f)),
            Of("hoard", b => b.Filled(TownChest.Royal, piece, scale: 1.15f)
                .Heap(piece, -0.52f, 0.4f, 9, 0.36f)
                .Heap(piece, 0.42f, 0.5f, 11, 0.36f)
                .Heap(piece, -0.08f, 0.6f, 4, 0.34f)),
        ];

        // Joins the pickup's name and the amount, which keeps the names of the two ladders apart,
        // and draws the line at PropInk, 0.018 of the side instead of the usual 0.012.
        Sprite Of(string amount, Action<MeshBuilder> build) => StillLife.Of($"{piece.Name} {amount}", 20, build, StillLife.PropInk);
    }
}
