namespace Quendal.Content;

/// <summary>A chest of the shop or the season. Its lid is half a barrel, so that one can look into it.</summary>
internal sealed class TownChest
{
    public static readonly Pose ThrownOpen = new("lid x-105");

    public static readonly TownChest
        Wooden = new("Wooden chest", "#9a6238", "#5f6684"),
        Iron = new("Iron chest", "#2f66b8", Paints.Steel),
        Gilded = new("Gilded chest", "#b5382f", "#e8a62e"),
        Royal = new("Royal chest", "#6a34b0", "#e8a62e"),
        Magic = new("Magic chest", "#1c2a6e", "#3fc4d8");

    private const float Yaw = 24;

    private TownChest(string name, string wood, string trim)
    {
        Figure = new Figure(name) { Movements = Moves.Lid }
            .With("body", "", 0, 0, 0, b => Body(b, wood, trim), 0.8f, 1)
            .With("lid", "body", 0, 0.455f, -0.29f, b => Lid(b, wood, trim), 0.95f, 1.05f);
        Picture = new Portrait(Figure) { Yaw = Yaw }.Inked(name, StillLife.TileInk);
        Emptied = new Portrait(Figure) { Yaw = Yaw, Pose = ThrownOpen }.Inked($"{name}, emptied", StillLife.TileInk);
        Opening = [.. new[] { 0, -24, -68, -105 }.Select(WithLidAt)];
    }

    /// <summary>Knows the clips "idle", "hit" and "open".</summary>
    public Figure Figure { get; }

    /// <summary>Shut, and as large as fits: for tiles and cards.</summary>
    public Sprite Picture { get; }

    public Sprite Emptied { get; }

    /// <summary>From shut to wide open. The body stands in the same place in all of them, so one can follow the other.</summary>
    public IReadOnlyList<Sprite> Opening { get; }

    /// <summary>The chest that a product is; null for what is no chest.</summary>
    public static TownChest? Of(int productId) => productId switch
    {
        107 or 1021 or 1100 => Wooden,
        108 or 1022 or 1101 => Iron,
        1023 or 1102 => Gilded,
        1103 or 1112 => Royal,
        _ => null,
    };

    private Sprite WithLidAt(int turn) =>
        new Portrait(Figure) { Pose = new Pose(FormattableString.Invariant($"lid x{turn}")), Yaw = Yaw, Centre = new Vector3(0, 0.5f, -0.08f), Size = 1.42f }
            .Inked($"{Figure.Name}, lid at {turn}");

    private static void Body(MeshBuilder b, string wood, string trim)
    {
        for (var i = 0; i < 3; i++)
            b.Paint(wood).At(0, 0.08f + i * 0.14f).Box(0.88f, 0.135f, 0.56f, 0.02f);
        b.Both(q => q.Paint(trim, 0.5f).At(0.38f, 0.22f).Box(0.14f, 0.45f, 0.6f, 0.025f));
        b.Paint(trim, 0.5f).At(0, 0.425f).Box(0.93f, 0.06f, 0.61f, 0.02f).At(0, 0.33f, 0.3f).Box(0.2f, 0.22f, 0.06f, 0.025f);
        b.Paint(Paints.Dark).At(0, 0.44f).Box(0.8f, 0.04f, 0.48f, 0).At(0, 0.32f, 0.33f).Box(0.045f, 0.1f, 0.015f, 0.004f);
    }

    private static void Lid(MeshBuilder b, string wood, string trim)
    {
        b.Paint(wood).At(0, 0, 0.29f, 0, 90).Slab(0.86f, 0.015f, Arch(0.28f));
        b.Both(q => q.Paint(trim, 0.5f).At(0.38f, 0, 0.29f, 0, 90).Slab(0.14f, 0.02f, Arch(0.31f)));
        b.Paint(trim, 0.5f).At(0, 0.025f, 0.29f).Box(0.93f, 0.055f, 0.62f, 0.02f);
        b.Paint(Color.Hex(wood).Rgb * 0.6f).At(0, 0.005f, 0.29f).Box(0.78f, 0.04f, 0.48f, 0);
    }

    private static (float, float)[] Arch(float radius) =>
        [.. Enumerable.Range(0, 7).Select(i => (MathF.Cos(i * MathF.PI / 6) * radius, MathF.Sin(i * MathF.PI / 6) * radius))];
}
