namespace Quendal.Content;

/// <summary>The magic chest on its stone, between crystals that shine when it is full, and the place where gifts are put aside.</summary>
internal static partial class Pictures
{
    public static readonly Sprite MagicChestEmpty = StillLife.Of("Magic chest, empty", 22,
        b => Shrine(b, "#5a5a8c", 0).Stand(TownChest.Magic.Figure, 0, 0, pose: TownChest.ThrownOpen), StillLife.PropInk);

    public static readonly Sprite MagicChestFull = StillLife.Of("Magic chest, full", 22, b => Shrine(b, "#c060ff", 0.5f)
        .Filled(TownChest.Magic, PickupModels.Coin)
        .Heap(PickupModels.Gem, -0.2f, 0.2f, 1, 0.42f, 0.58f)
        .Heap(PickupModels.Gem, 0.22f, 0.14f, 1, 0.38f, 0.62f), StillLife.PropInk);

    /// <summary>Somebody was quicker than the next gift.</summary>
    public static readonly Sprite EmptyTable = StillLife.Of("Empty table", 14, b => b
        .Stand(PropModels.Crate, 0, 0, 24)
        .Stand(TownspeopleModels.Cat, 0, 0, -20, 1.5f, 0.72f));

    private static MeshBuilder Shrine(MeshBuilder b, string crystal, float glow)
    {
        b.Paint(Paints.DarkStone).At(0, -0.13f).Lathe(9, 1, 0.85f, (0.76f, 0), (0.78f, 0.08f), (0.72f, 0.13f));
        return b.Paint(crystal, 0.8f, glow).Both(q =>
        {
            q.At(0.57f, -0.02f, 0.02f, 0, 0, -12).Lathe(5, (0.06f, 0), (0.095f, 0.4f), (0, 0.58f));
            q.At(0.56f, -0.02f, 0.22f, 14, 0, -24).Lathe(5, (0.05f, 0), (0.07f, 0.18f), (0, 0.3f));
        });
    }
}
