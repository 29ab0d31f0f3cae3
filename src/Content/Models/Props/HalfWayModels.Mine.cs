/*
 * Builds the set pieces of a mine, a lift with its wheel, a furnace and a clump of mushrooms, from
 * simple solids on a MeshBuilder. Each property makes its Figure at the first read and hands out
 * the same one afterwards. Within a figure Paint sets the look, At the place, and the calls after
 * them add shapes, so their order matters. The wheel is built round its own origin, and LiftAxle
 * gives the point where it hangs on the cage.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What the near workings have in their deepest pit besides the crystal: a run meets one of four.</summary>
internal static partial class HalfWayModels
{
    /// <summary>In front of the cage, where its wheel hangs.</summary>
    public static readonly Vector3 LiftAxle = new(0, 5, -0.5f);

    /// <summary>The cage that takes a whole shift down at once. It has stopped between two floors.</summary>
    public static Figure Lift => field ??= Figure.Solid("Lift", b =>
    {
        const string Paint = "#3c8c8c";
        b.Both(side =>
        {
            // The legs lean inwards: x goes from 2.7 to 1.5 and z shrinks to 0.4 of itself, -1.3
            // to -0.52, so that their heads meet the beam at 5.1, which reaches 1.7 to each side.
            foreach (var z in (float[])[-1.3f, 1.1f])
                side.Paint(Timber).At().Tube(4, (2.7f, -3.4f, z, 0.24f), (1.5f, 5.1f, z * 0.4f, 0.18f));
            // The bars follow the lean of the legs: x is 2.19 at height 0.1 and 1.86 at 2.6.
            foreach (var y in (float[])[0.1f, 2.6f])
                side.Paint("#6e4c34").At(2.2f - y * 0.13f, y).Box(0.16f, 0.2f, 2.2f, 0.02f);
            side.Paint(Iron, 0.5f).At(1.3f, 1.2f, -0.9f).Box(0.16f, 2.6f, 0.16f, 0.02f).At(1.3f, 1.2f, 0.9f).Box(0.16f, 2.6f, 0.16f, 0.02f);
            side.Paint(Paint).At(1.3f, 0.45f).Box(0.1f, 0.9f, 1.8f, 0.02f);
            side.Paint("#ffd070", 0, 1).At(0.75f, 1.95f, 0.6f).Ball(0.18f, 0.24f, 0.18f, 6, 4);
        });
        b.Paint("#6e4c34").At(0, -0.1f).Box(2.9f, 0.22f, 2.1f, 0.03f).At(0, 5.1f, 0.2f).Box(3.4f, 0.3f, 0.4f, 0.03f);
        b.Paint(Paint).At(0, 0.42f, -0.95f).Box(2.5f, 0.84f, 0.08f, 0.02f).At(0, 2.6f).Box(3, 0.24f, 2.2f, 0.04f)
            .At(0, 2.95f).Box(2.4f, 0.5f, 1.7f, 0.04f, 0.2f, 0.2f);
        b.Paint("#2c2830").At(0, 1.2f, -0.98f).Box(2.4f, 1.6f, 0.04f, 0);
        b.Paint(Iron, 0.5f).At().Tube(4, (0, 3.1f, 0, 0.07f), (0, 5.1f, 0, 0.07f));
        for (var bar = -2; bar <= 2; bar++)
            b.Paint(Iron, 0.5f).At(bar * 0.5f, 0.45f, 0.98f).Box(0.07f, 0.9f, 0.07f, 0);
        b.Paint(Brass, 0.7f).At(0, 0.92f, 0.98f).Box(2.6f, 0.1f, 0.12f, 0.02f);
    });

    public static Figure LiftWheel => field ??= Figure.Solid("Wheel of the lift", b =>
    {
        b.Paint(Iron, 0.6f).Ring(1.25f, 1.25f, 0.15f, 20, 5);
        for (var spoke = 0; spoke < 4; spoke++)
            b.Paint(Timber).At(0, 0, 0, 0, 0, spoke * 45).Box(2.4f, 0.15f, 0.13f, 0.02f);
        b.Paint(Brass, 0.8f).At(0, 0, -0.16f, 90).Lathe(8, (0.32f, -0.1f), (0.32f, 0.1f), (0, 0.18f));
    });

    /// <summary>All ore of the workings went through it. It has been fed since, but nobody says with what.</summary>
    public static Figure Furnace => field ??= Figure.Solid("Furnace", b =>
    {
        // Hides the Stone of Paints within this figure.
        const string Stone = "#5c5a68";
        var first = b.Count;
        b.Paint(Stone).At(0, -0.4f).Lathe(12, (2.4f, -2), (2.3f, 0.3f), (2.15f, 0.4f), (2, 1.6f), (1.5f, 2.8f), (0.8f, 3.5f),
            (0.75f, 4.2f), (0.95f, 4.3f), (0.6f, 4.3f));
        // Called while only the stone body is there. The brass and the glowing mouth come later
        // and so keep their own colours.
        b.Shade(0.65f, 1.15f, first);
        // Each radius is a little more than the wall's at that height, or the band would vanish in
        // it: at 1.3 the wall has 1.96 and the band 1.98.
        foreach (var (y, radius) in ((float, float)[])[(0.15f, 2.2f), (1.3f, 1.98f), (2.5f, 1.42f)])
            b.Paint(Brass, 0.6f).At(0, y, 0, 90).Ring(radius, radius, 0.1f, 18, 4);
        b.Paint("#3c3a48").At(0, 0.75f, 1.98f).Slab(0.3f, 0.04f, (-0.95f, -0.85f), (0.95f, -0.85f), (0.95f, 0.3f), (0.5f, 0.85f),
            (-0.5f, 0.85f), (-0.95f, 0.3f));
        // The fire stands at z 2.15, before the dark frame at 1.98, and the bars at 2.22 stand
        // before both.
        b.Paint("#ffb040", 0, 1).At(0, 0.7f, 2.15f).Slab(0.04f, 0, (-0.7f, -0.65f), (0.7f, -0.65f), (0.7f, 0.2f), (0.35f, 0.6f), (-0.35f, 0.6f), (-0.7f, 0.2f));
        for (var bar = -1; bar <= 1; bar++)
            b.Paint(Iron, 0.5f).At(bar * 0.36f, 0.65f, 2.22f).Box(0.08f, 1.3f, 0.06f, 0);
        b.Both(side =>
        {
            side.Paint("#a8704c", 0.7f).At().Tube(7, (1.5f, 2.2f, 0, 0.3f), (2.6f, 2.7f, 0, 0.28f), (3, 1.8f, 0, 0.28f), (3, -2, 0, 0.28f));
            side.Paint(Brass, 0.8f).At(2.98f, 0.9f).Lathe(8, (0.4f, 0), (0.4f, 0.2f)).At(2.98f, -0.6f).Lathe(8, (0.4f, 0), (0.4f, 0.2f));
            side.Paint("#ffd890", 0, 1).At(1.1f, 2.05f, 1.22f, 60, 40).Lathe(8, (0.2f, -0.04f), (0.2f, 0.04f));
        });
    });

    /// <summary>They have never seen the sun, and do not miss it.</summary>
    public static Figure Mushrooms => field ??= Figure.Solid("Mushrooms", b =>
    {
        (float X, float Z, float Lean, float Height, float Cap)[] all =
            [(0, 0, 3, 2.7f, 1.75f), (-1.7f, 0.3f, 15, 1.5f, 1), (1.75f, 0.2f, -14, 1.8f, 1.1f), (0.8f, 1.3f, -8, 0.8f, 0.65f), (-0.8f, 1.4f, 9, 0.6f, 0.5f)];
        b.Paint("#4a4658").At(0, -0.3f).Lathe(9, (2.3f, -1.8f), (2.4f, -0.2f), (1.8f, 0.15f), (0, 0.25f));
        // The group has its origin at the foot, so the lean turns a mushroom about the spot where
        // it grows.
        foreach (var (x, z, lean, height, cap) in all)
            b.Group(x, -0.2f, z, 0, 0, lean, 1, one =>
            {
                one.Roundness = 0.6f;
                one.Paint("#a8b4a8").At().Lathe(9, (cap * 0.26f, 0), (cap * 0.17f, height * 0.4f), (cap * 0.2f, height));
                // A flat glowing ring just below the rim of the cap, so the light comes from
                // underneath.
                one.Paint("#7cf0d0", 0.2f, 0.75f).At(0, height - 0.06f).Lathe(12, (cap * 0.2f, 0), (cap * 0.97f, 0));
                one.Paint("#2c5c74", 0.4f, 0.06f).At(0, height).Lathe(12, (cap, 0), (cap * 0.94f, cap * 0.2f), (cap * 0.6f, cap * 0.48f), (0, cap * 0.6f));
                // Roundness holds until it is changed, so it is put back before the spots.
                one.Roundness = 0;
                for (var spot = 0; spot < 7; spot++)
                {
                    // A step of 2.4 radians, about 137.5 degrees, keeps spots from lining up.
                    // Adding x starts each mushroom at another angle.
                    var (sin, cos) = MathF.SinCos(spot * 2.4f + x);
                    var aside = cap * (0.25f + 0.09f * spot);
                    one.Paint("#c8ffe8", 0, 0.9f).At(sin * aside, height + cap * (0.6f - 0.065f * spot), cos * aside)
                        .Ball(cap * 0.1f, cap * 0.06f, cap * 0.1f, 6, 3);
                }
            });
    });
}
