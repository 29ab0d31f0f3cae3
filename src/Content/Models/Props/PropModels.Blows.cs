/*
 * Builds the objects of the boss strikes: bars, roots, a weight, a dish and a slice of cake. Each
 * is made on first read and kept in its property. They are modelled around the origin at unit
 * size, so their measures are also shares of the strike's radius. Rings of parts come from loops
 * over an angle, and solid bodies from turned profiles.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What comes out of the floor or down on it where a boss strikes, as wide as a circle with a radius of one metre.</summary>
internal static partial class PropModels
{
    /// <summary>A bundle of the gatepost's bars.</summary>
    public static Figure GateBars => field ??= Figure.Solid("Gate bars", b =>
    {
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            // Six bars stand in a circle, 1.35 and 1.55 high by turns. The seventh, i = 6, has a
            // distance of 0, which puts it in the middle, and is the tallest.
            var (far, height) = i == 6 ? (0, 1.75f) : (0.62f, 1.35f + i % 2 * 0.2f);
            b.Paint("#39405c", 0.6f).At(sin * far, 0, cos * far).Lathe(6, (0.085f, 0), (0.085f, height));
            b.Paint(Gold, 0.8f, 0.25f).At(sin * far, height, cos * far).Lathe(6, (0.15f, 0), (0.1f, 0.12f), (0, 0.42f));
        }
        // Pitched flat, both hoops run through the outer bars, below the tops of the shortest.
        b.Paint("#8b95b5", 0.6f).At(0, 0.55f, 0, 90).Ring(0.63f, 0.63f, 0.06f, 14, 5);
        b.At(0, 1.1f, 0, 90).Ring(0.63f, 0.63f, 0.06f, 14, 5);
    });

    /// <summary>The hollow keeper's roots, which curl inwards.</summary>
    public static Figure Roots => field ??= Figure.Solid("Roots", b =>
    {
        b.Grain = 0.08f;
        for (var i = 0; i < 7; i++)
        {
            // Sizes go 0.85, 1.05, 1.25 and round again. Seven steps of 51.4 degrees make 359.8,
            // near enough to a full circle.
            var size = 0.85f + i % 3 * 0.2f;
            b.Paint(i % 2 == 0 ? "#a892a8" : "#6a5272").At(0, 0, 0, 0, i * 51.4f, 0, size)
                .Tube(6, (0, -0.1f, 0.66f, 0.17f), (0.05f, 0.45f, 0.78f, 0.14f), (0, 0.95f, 0.6f, 0.1f), (-0.08f, 1.3f, 0.25f, 0.05f), (-0.1f, 1.25f, 0, 0));
            // The thorn takes the same yaw and size as its root; otherwise it would come away from
            // it.
            b.Paint("#c46aff", 0.2f, 0.5f).At(0, 0, 0, 0, i * 51.4f, 0, size).Tube(4, (0.1f, 0.55f, 0.86f, 0.06f), (0.2f, 0.7f, 1.1f, 0));
        }
    });

    /// <summary>A weight for large scales.</summary>
    public static Figure Weight => field ??= Figure.Solid("Weight", b =>
    {
        b.Paint("#3c4258", 0.5f).Lathe(12, (0.78f, 0), (0.86f, 0.08f), (0.7f, 0.9f), (0.42f, 1.08f), (0, 1.1f));
        // The bands are given in the body's own heights and are slightly wider than it there, so a
        // new body profile needs new bands.
        b.Paint("#f5b93c", 0.8f).Lathe(12, (0.85f, 0.14f), (0.84f, 0.28f));
        b.Lathe(12, (0.77f, 0.68f), (0.745f, 0.8f));
        b.Paint("#98a5c4", 0.7f).At(0, 1.32f).Ring(0.3f, 0.3f, 0.09f, 14, 6);
    });

    /// <summary>The steward's main course, under its cover.</summary>
    public static Figure Dish => field ??= Figure.Solid("Dish", b =>
    {
        b.Paint("#8a93ac", 1).Lathe(14, (0.38f, 0), (0.7f, 0.06f), (0.67f, 0.1f), (0.46f, 0.06f));
        b.Paint("#d5deee", 1).Lathe(14, (0.5f, 0.06f), (0.49f, 0.2f), (0.37f, 0.35f), (0.15f, 0.44f), (0, 0.45f));
        b.Paint(Gold, 0.9f).Lathe(14, (0.52f, 0.08f), (0.52f, 0.15f));
        b.At(0, 0.5f).Ball(0.07f, 0.07f, 0.07f, 8, 6);
    });

    /// <summary>The eighth part of a cake whose radius is 1: as flat as a room-wide one has to be.</summary>
    public static Figure CakeSlice => field ??= Figure.Solid("Slice of cake", b =>
    {
        // From the floor up the layers span 0.001 to 0.023, 0.022 to 0.028 and 0.027 to 0.041,
        // each overlapping the next by 0.001. The cherries at 0.055 sink into the top one.
        Layer("#e8b878", 0.012f, 0.022f, 1);
        Layer("#a03050", 0.025f, 0.006f, 0.99f);
        Layer("#fff0e0", 0.034f, 0.014f, 1);
        foreach (var (yaw, far) in (ReadOnlySpan<(float, float)>)[(-13, 0.9f), (0, 0.92f), (13, 0.9f), (-9, 0.62f), (9, 0.62f), (0, 0.36f)])
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(yaw));
            b.Paint("#ff3a5c", 0.8f).At(sin * far, 0.055f, cos * far).Ball(0.026f, 0.022f, 0.026f, 7, 4);
        }

        void Layer(string colour, float height, float thickness, float size)
        {
            // The first point is the tip, held 0.12 from the cake's middle. The other five form
            // the arc at -19, -9.5, 0, 9.5 and 19 degrees: 38 of the 45 degrees of an eighth, so
            // slices laid side by side keep 7 degrees between them.
            Span<(float, float)> outline = stackalloc (float, float)[6];
            outline[0] = (0, 0.12f);
            for (var i = 1; i < 6; i++)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians((i - 3) * 9.5f));
                outline[i] = (sin * size, cos * size);
            }
            // The pitch of 90 lays the outline down, its y becoming z, which is why the cherries
            // use sine for x and cosine for z.
            b.Paint(colour, 0.2f).At(0, height, 0, 90).Slab(thickness, 0.003f, outline);
        }
    });
}
