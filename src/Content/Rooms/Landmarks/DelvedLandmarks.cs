/*
 * Makes two landmarks, a hooped heart and a hanging nest, each from a solid figure and an About
 * lambda that adds light and smoke or a slowly turning part. The figures are built when first read
 * and then shared through their properties' backing fields. The nest is split in two: Gallows
 * stands still, while WovenNest turns in a child object below its rope.
 */
using static Quendal.Content.LandmarkAir;
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What stands where the deep is neither rock nor water.</summary>
internal static class DelvedLandmarks
{
    private const string Bone = "#d8c8a4", Rope = "#c9ae7c", Timber = "#7e583c", Stone = "#7c6c90";

    private const float Clearing = 2.6f;

    private static readonly Color Pale = "#e4d0f0", Amber = "#ffb860", Lamplight = "#ffd8a0";

    /// <summary>They have put hoops round it and pipes into it. It still keeps the boilers warm.</summary>
    public static Landmark Heart(float x, float z) => new(() => HoopedHeart, new Vector2(x, z), 180, Clearing, Pale)
    {
        About = () => new SceneObject { Children = { Shine(2.2f, Amber, 4.2f), Smoke(0.75f, 4.3f, -0.2f) } },
    };

    /// <summary>Woven of whatever was lost in the dark. Somebody is at home, and turns it towards the light.</summary>
    public static Landmark Nest(float x, float z) => new(() => Gallows, new Vector2(x, z), 180, Clearing, Lamplight)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(0, 0.5f, -0.3f),
            Children = { new SceneObject { Components = { new Model(WovenNest), new Spin { Speed = new Vector3(0, 14, 0) } } } },
        },
    };

    private static Figure HoopedHeart => field ??= Figure.Solid("Hooped heart", b =>
    {
        const string flesh = "#a05c78";
        b.Paint(Stone).At(0, -0.1f).Lathe(9, (1.7f, 0), (1.5f, 0.5f), (1.1f, 0.6f));
        b.Roundness = 0.5f;
        // The extra 1 and 0.85 flatten the body from front to back. The hoops, with their factor
        // of 0.88, and the veins, with 1.1 against 1.28, are flattened to match.
        b.Paint(flesh, 0.4f).At(0, 0.35f, 0, 0, 0, 8).Lathe(12, 1, 0.85f, (0, 0), (0.6f, 0.4f), (1.15f, 1.3f), (1.3f, 2), (1.05f, 2.6f), (0, 2.9f));
        // No Paint here: the builder keeps the last one, so the two lobes are flesh as well.
        b.At(-0.62f, 2.75f, 0.1f).Ball(0.72f, 0.62f, 0.7f, 9, 6).At(0.6f, 2.7f, 0).Ball(0.66f, 0.56f, 0.66f, 9, 6);
        b.Paint("#7c4468", 0.4f).At().Tube(8, (-0.4f, 2.9f, 0, 0.34f), (-0.5f, 3.7f, 0, 0.32f), (-1, 4.1f, -0.1f, 0.3f), (-1.7f, 3.9f, -0.2f, 0.28f));
        // Paint and placement both carry over from the tube above. This pipe ends at (0.75, 4.2,
        // -0.1), close to the numbers Heart gives its smoke.
        b.Tube(8, (0.45f, 2.9f, 0, 0.3f), (0.6f, 3.7f, -0.1f, 0.28f), (0.75f, 4.2f, -0.1f, 0.3f));
        b.Roundness = 0;
        foreach (var (height, radius) in ((float, float)[])[(0.9f, 1.08f), (1.6f, 1.36f)])
            b.Paint(Iron, 0.5f).At(0, height + 0.3f, 0, 90, 0, 6).Ring(radius, radius * 0.88f, 0.1f, 18, 4);
        for (var vein = 0; vein < 6; vein++)
        {
            // Six veins spread from -1.4 to 1.4 radians, so they cover only the +Z half of the
            // heart. The bend below shifts them by 0.1 to alternate sides.
            var (sin, cos) = MathF.SinCos(vein * 0.56f - 1.4f);
            var bend = vein % 2 * 0.2f - 0.1f;
            b.Paint("#ffc468", 0, 1).At().Tube(3, (0.3f * sin, 3.1f, 0.3f * cos, 0.03f), (0.95f * sin + bend, 2.85f, 0.85f * cos, 0.06f),
                (1.28f * sin, 2.3f, 1.1f * cos, 0.05f), (1.26f * sin + bend, 1.9f, 1.08f * cos, 0));
        }

        b.Both(side => side.Paint(Bone).At().Tube(6, (1.7f, -0.2f, 0.2f, 0.24f), (1.95f, 1.3f, 0.2f, 0.2f), (1.6f, 2.6f, 0.3f, 0.13f), (1, 3.3f, 0.4f, 0)));
    });

    private static Figure Gallows => field ??= Figure.Solid("Nest gallows", b =>
    {
        b.Both(side => side.Paint(Timber).At().Tube(5, (2.1f, -2, -0.3f, 0.16f), (0.2f, 4.9f, -0.1f, 0.12f)));
        // The rope ends at 3.2, and the nest reaches 0.5 + 2.8 = 3.3 once Nest has raised it, so
        // the end is hidden in its tip.
        b.Paint(Rope).At(0, 4.45f).Ball(0.3f, 0.26f, 0.3f, 7, 4).At().Tube(4, (0, 4.5f, 0, 0.07f), (0, 3.2f, 0.25f, 0.07f));
    });

    private static Figure WovenNest => field ??= Figure.Solid("Woven nest", b =>
    {
        (float Radius, float Height)[] outline =
            [(0.3f, -0.9f), (0.85f, -0.55f), (1.22f, 0), (1.32f, 0.55f), (1.2f, 1.15f), (0.9f, 1.7f), (0.5f, 2.2f), (0.12f, 2.8f)];
        // Each band runs from one outline point to the next, so there must be at least one point
        // more than there are cloths: eight for these seven. A further cloth alone would read past
        // the end.
        string[] cloths = ["#c87c3c", "#2c9088", "#d8c08c", "#a84474", "#5c6cb8", "#c87c3c", "#2c9088"];
        for (var band = 0; band < cloths.Length; band++)
            b.Paint(cloths[band]).At(0, 0, 0, 0, band * 11).Lathe(12, outline[band], outline[band + 1]);
        for (var rope = 0; rope < 6; rope++)
        {
            var (sin, cos) = MathF.SinCos(rope * MathF.Tau / 6);
            // Each rope lies 0.03 outside the cloth and moves sideways by 0.05 a point, which
            // makes it wind. The first goes from (0, -0.9, 0.33) to (0.35, 2.8, 0.15).
            b.Paint(Rope).At().Tube(3, [.. outline.Select((point, i) =>
                (sin * (point.Radius + 0.03f) + cos * 0.05f * i, point.Height, cos * (point.Radius + 0.03f) - sin * 0.05f * i, 0.045f))]);
        }

        // Two openings back to back, so that one comes round every half turn of the nest.
        foreach (var yaw in (float[])[0, 180])
            b.Group(0, 0.55f, 0, 0, yaw, 0, 1, door =>
            {
                // A lathe needs 90 degrees to face outwards and a ring needs none, so 84 here and
                // -6 below are the same lean.
                door.Paint("#ffe0a0", 0, 1).At(0, 0, 1.24f, 84).Lathe(10, (0.5f, 0), (0.5f, 0.06f));
                door.Paint(Rope).At(0, 0, 1.3f, -6).Ring(0.54f, 0.54f, 0.1f, 12, 4);
            });
    });
}
