using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class PropModels
{
    public const float SpikesApart = 0.38f;

    /// <summary>All traps have an edge in this red.</summary>
    private const string Warning = "#b04a3a";

    /// <summary>Nine in a square, without their plate. They lie in the floor until their clips raise them.</summary>
    public static Figure Spikes => field ??= new Figure("Spikes") { Movements = Moves.Trap }.With("spikes", "", 0, 0, 0, b =>
    {
        for (var i = 0; i < 9; i++)
        {
            var (x, z) = ((i % 3 - 1) * SpikesApart, (i / 3 - 1) * SpikesApart);
            b.Paint("#d9e2f2", 0.9f).At(x, 0, z).Lathe(4, (0.11f, 0), (0.06f, 0.46f));
            b.Paint("#ff5a48", 0.3f, 0.3f).At(x, 0.46f, z).Lathe(4, (0.06f, 0), (0, 0.26f));
        }
    }, 0.85f, 1.08f);

    public static Figure BladeFoot => field ??= Figure.Solid("Blade's foot", b =>
    {
        b.Paint("#4f4860").Lathe(10, (0.34f, 0), (0.34f, 0.08f), (0.28f, 0.12f));
        b.Paint(Warning).At(0, 0.07f).Lathe(10, (0.35f, 0), (0.35f, 0.035f));
        b.Paint(Iron, 0.6f).Lathe(8, (0.13f, 0.1f), (0.1f, 0.5f), (0.15f, 0.55f), (0.1f, 0.64f));
    });

    /// <summary>A blade on an arm that sweeps around the <see cref="BladeFoot"/>.</summary>
    public static Figure SwingingBlade => field ??= Figure.Solid("Swinging blade", b =>
    {
        b.Paint(Wood).At().Tube(6, (0, 0.5f, -0.4f, 0.08f), (0, 0.5f, 1, 0.06f));
        b.Paint(Iron, 0.6f).At(0, 0.5f, -0.45f).Ball(0.16f, 0.16f, 0.16f, 7, 4);
        for (var tooth = 0; tooth < 8; tooth++)
            b.Paint("#dbe6f7", 1).At(0, 0.55f, 1.02f, 90, tooth * 45).Slab(0.04f, 0.01f, (-0.17f, 0.05f), (0.14f, 0.05f), (0.2f, 0.48f), (-0.14f, 0.33f));
        b.Paint(Warning, 0.4f).At(0, 0.55f, 1.02f).Lathe(8, (0.17f, -0.06f), (0.17f, 0.06f));
    });

    /// <summary>A mouth in the floor that breathes fire.</summary>
    public static Figure FlameJet => field ??= Figure.Solid("Flame jet", b =>
    {
        Plate(b, 0.8f);
        b.Paint(Iron, 0.6f).At(0, 0.07f).Lathe(10, (0.28f, 0), (0.3f, 0.06f), (0.22f, 0.12f), (0.17f, 0.12f), (0.15f, 0.04f));
        b.Paint("#ff7a1e", 0, 1).At(0, 0.08f).Lathe(9, (0.16f, 0), (0.16f, 0.05f));
        for (var i = 0; i < 4; i++)
            b.Paint("#3a3148", 0.4f).At(0, 0.17f, 0, 0, i * 45).Box(0.36f, 0.03f, 0.035f, 0.008f);
    }, 0.85f, 1.05f);

    /// <summary>A stone head that spits darts.</summary>
    public static Figure DartTurret => field ??= Figure.Solid("Dart turret", b =>
    {
        b.Paint(DarkStone).At(0, 0.12f).Box(0.66f, 0.24f, 0.6f, 0.05f);
        b.Paint(Stone).At(0, 0.52f).Box(0.52f, 0.6f, 0.48f, 0.07f, 0.9f, 0.9f);
        b.Paint(PaleStone).At(0, 0.86f).Box(0.6f, 0.14f, 0.56f, 0.04f);
        b.Paint(Warning).At(0, 0.77f).Box(0.52f, 0.05f, 0.5f, 0.01f);
        b.Both(q =>
        {
            q.Paint("#ff5a3c", 0, 1).At(0.12f, 0.64f, 0.232f, -6).Box(0.1f, 0.06f, 0.02f, 0.01f);
            q.Paint(DarkStone).At(0.125f, 0.71f, 0.24f, 8, 0, 16).Box(0.18f, 0.055f, 0.08f, 0.015f);
        });
        b.Paint(Dark).At(0, 0.43f, 0.235f, 90).Lathe(8, (0.1f, 0), (0.13f, 0.03f), (0.07f, 0.035f));
        b.Paint(Gold, 0.7f).At(0, 0.43f, 0.25f, 0).Ring(0.12f, 0.12f, 0.025f, 10, 5);
    });

    /// <summary>Its axis is x, through the origin.</summary>
    public static Figure RollingTrunk => field ??= Figure.Solid("Rolling trunk", b => b.Group(0, 0, 0, 0, 0, 90, 1, q =>
    {
        q.Grain = 0.09f;
        q.Paint("#8a5f42").At(0, -1.1f).Lathe(10, (0.4f, 0), (0.42f, 0.5f), (0.4f, 1.1f), (0.42f, 1.7f), (0.4f, 2.2f));
        q.Grain = 0.04f;
        for (var end = -1; end <= 1; end += 2)
        {
            q.Paint("#e2b57c").At(0, end * 1.1f).Lathe(10, (0.36f, -0.015f), (0.36f, 0.015f));
            q.Paint("#b98a5a").At(0, end * 1.1f).Lathe(9, (0.22f, -0.02f), (0.22f, 0.02f));
            q.Paint(Warning).At(0, end * 0.9f).Lathe(10, (0.43f, -0.07f), (0.43f, 0.07f));
        }
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            q.Paint("#d9e2f2", 0.8f).At().Tube(5, (sin * 0.36f, -0.7f + i * 0.155f, cos * 0.36f, 0.05f), (sin * 0.6f, -0.7f + i * 0.155f, cos * 0.6f, 0));
        }
    }), 0.7f);

    public static Figure Tar => field ??= Figure.Solid("Tar", b =>
    {
        b.Grain = 0;
        b.Paint("#4a3c44", 0.3f).Lathe(32, (1.06f, 0), (1, 0.026f));
        b.Paint("#120e18", 1).Lathe(32, (0.95f, 0.026f), (0.9f, 0.033f));
        b.Warp(p => p with
        {
            X = p.X * (1 + 0.08f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 3)),
            Z = p.Z * (1 + 0.07f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 5 + 1)),
        });
        (float X, float Z, float Size)[] bubbles = [(0.3f, 0.2f, 0.12f), (-0.4f, 0.1f, 0.09f), (0, -0.45f, 0.1f), (-0.2f, 0.5f, 0.06f)];
        foreach (var (x, z, size) in bubbles)
            b.Paint("#4c4060", 0.9f).At(x, 0.02f, z).Ball(size, size * 0.7f, size, 7, 4);
    }, 0.9f, 1.1f);

    private static void Plate(MeshBuilder b, float side)
    {
        b.Paint("#4f4860").At(0, 0.03f).Box(side, 0.07f, side, 0.02f);
        b.Paint(Warning).At(0, 0.05f).Box(side - 0.1f, 0.05f, side - 0.1f, 0.012f);
        b.Paint("#3a3348").At(0, 0.06f).Box(side - 0.22f, 0.05f, side - 0.22f, 0.01f);
    }
}
