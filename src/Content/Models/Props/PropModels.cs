/*
 * Builds the common furnishings of rooms: containers, explosives and lights. As elsewhere in this
 * class, a figure is made when first read and then reused. Torch and Brazier both get their fire
 * from Flame, which draws into the group it is given, so the group decides lean and size. Grain is
 * switched between parts where wood and metal differ, and holds until it is set again.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What stands in rooms.</summary>
internal static partial class PropModels
{
    public static Figure Crate => field ??= Figure.Solid("Crate", b =>
    {
        // Lists the corners of an upright rectangle, anticlockwise as seen from +z. It draws
        // through b and not the group's q, so it counts on both reaching the same builder while
        // the group is open.
        void Face(float x0, float x1, float y0, float y1, float z) => b.Face(new(x0, y0, z), new(x1, y0, z), new(x1, y1, z), new(x0,
            y1, z));
        // Turns 0 to 3 are the sides, and turn 4 is pitched by -90 degrees to become the top;
        // there is no underside. The lambda reads s itself, which a for loop shares between
        // rounds, so it relies on Group running it at once.
        for (var s = 0; s < 5; s++)
            b.Group(0, 0.36f, 0, s == 4 ? -90 : 0, s < 4 ? s * 90 : 0, 0, 1, q =>
        {
            q.Paint("#6f452a").At();
            Face(-0.33f, 0.33f, -0.33f, 0.33f, 0.318f);
            for (var i = 0; i < 4; i++)
            {
                q.Paint(i % 2 == 0 ? "#c58a50" : "#b57a44");
                // Boards 0.135 high repeat every 0.152. The gaps of 0.017 show the darker panel,
                // which lies 0.012 behind.
                Face(-0.3f, 0.3f, -0.3f + i * 0.152f, -0.165f + i * 0.152f, 0.33f);
            }
            if (s < 4)
                q.Paint("#e0a565").At(0, 0, 0.337f, 0, 0, 45).Box(0.11f, 0.78f, 0.035f, 0);
        });
        // Each turn adds one post, at the right end of its side, so four turns fill the four
        // corners without doubling any.
        for (var s = 0; s < 4; s++)
            b.Group(0, 0.36f, 0, 0, s * 90, 0, 1, q =>
        {
            q.Paint("#d0935a").At(0, 0.315f, 0.32f).Box(0.74f, 0.11f, 0.1f, 0.02f);
            q.Paint("#c2854c").At(0, -0.315f, 0.32f).Box(0.74f, 0.11f, 0.1f, 0);
            q.Paint("#d89b60").At(0.315f, 0, 0.32f).Box(0.1f, 0.53f, 0.1f, 0.018f, 1, 1, false);
        });
    });

    public static Figure Barrel => field ??= Figure.Solid("Barrel", b =>
    {
        b.Grain = 0.1f;
        b.Paint("#b0703a").Lathe(12, (0.25f, 0), (0.315f, 0.18f), (0.335f, 0.38f), (0.315f, 0.58f), (0.25f, 0.76f));
        b.Grain = 0.03f;
        // The hoops' radii follow the bulge of the staves, widening below and narrowing above, and
        // stay slightly larger than the wood so that they are not swallowed by it.
        b.Paint("#6a7188", 0.7f).At(0, 0.13f).Lathe(12, (0.302f, 0), (0.322f, 0.07f));
        b.At(0, 0.56f).Lathe(12, (0.328f, 0), (0.308f, 0.07f));
        b.Paint("#d29655").At(0, 0.7f).Lathe(12, (0.262f, 0), (0.262f, 0.07f), (0.21f, 0.075f), (0.21f, 0.055f));
        b.Paint("#8a5a34").At(0, 0.7f).Lathe(12, (0.2f, 0), (0.2f, 0.055f));
    });

    /// <summary>Redder and rounder than a barrel, with a fuse on its lid. It has neither face nor feet, unlike the kegs of the mine.</summary>
    public static Figure PowderKeg => field ??= Figure.Solid("Powder barrel", b =>
    {
        const string Pale = "#ffe9c0";
        b.Grain = 0.1f;
        b.Paint("#a83a2c").Lathe(12, (0.33f, 0), (0.42f, 0.2f), (0.44f, 0.42f), (0.42f, 0.64f), (0.33f, 0.84f));
        b.Grain = 0.03f;
        b.Paint("#4a4654", 0.7f).At(0, 0.14f).Lathe(12, (0.4f, 0), (0.425f, 0.08f)).At(0, 0.62f).Lathe(12, (0.432f, 0), (0.405f, 0.08f));
        b.Paint("#c8643c").At(0, 0.78f).Lathe(12, (0.345f, 0), (0.345f, 0.07f), (0.29f, 0.075f), (0.29f, 0.05f));
        b.Paint("#2a2230").At(0, 0.78f).Lathe(12, (0.285f, 0), (0.285f, 0.05f), (0, 0.09f));
        for (var side = 0; side < 4; side++)
            b.Group(0, 0.42f, 0, 0, side * 90, 0, 1, q => q.Paint(Pale).At(0, 0, 0.435f)
                .Ridge(0.03f, (0, -0.04f), (0, 0.04f), (0, -0.17f), (0.06f, -0.06f), (0.17f, 0), (0.06f, 0.06f),
                    (0, 0.17f), (-0.06f, 0.06f), (-0.17f, 0), (-0.06f, -0.06f)));
        // The fuse starts at 0.84, under the lid's peak of 0.87, so it seems to come out of the
        // wood. The spark is placed by hand at its end and has to move with it.
        b.Paint("#f0e0c0").At().Tube(5, (0, 0.84f, 0, 0.035f), (0.06f, 1, 0.02f, 0.032f), (0.18f, 1.03f, 0.06f, 0.03f), (0.26f, 1.15f, 0.08f, 0.028f));
        b.Paint("#ffb03a", 0, 1).At(0.265f, 1.18f, 0.08f).Ball(0.06f, 0.06f, 0.06f, 7, 4);
    });

    /// <summary>Round and black, with a hot belt and a fuse: nobody takes it for a gift.</summary>
    public static Figure LitBomb => field ??= Figure.Solid("Lit bomb", b =>
    {
        b.Paint("#2c2838", 0.6f).Ball(0.4f, 0.4f, 0.4f, 14, 9);
        // The belt's edges, at radius 0.39, are just inside the ball and its middle, at 0.415,
        // outside, so it rises from the surface without a visible border.
        b.Paint("#ff6a1e", 0, 1).At(0, -0.04f).Lathe(14, (0.39f, 0), (0.415f, 0.04f), (0.39f, 0.08f));
        b.Paint("#8a8498", 0.6f).At(0, 0.34f).Lathe(8, (0.15f, 0), (0.15f, 0.12f), (0.1f, 0.12f));
        b.Paint("#f0e0c0").At().Tube(5, (0, 0.44f, 0, 0.035f), (0.05f, 0.54f, 0.02f, 0.033f), (0, 0.62f, 0, 0.03f));
    });

    public static Figure Torch => field ??= Figure.Solid("Torch", b =>
    {
        b.Paint(Iron, 0.5f).At(0, 0.72f, 0.03f).Box(0.16f, 0.26f, 0.06f, 0.02f);
        b.At(0, 0.74f, 0.1f, 20).Box(0.05f, 0.05f, 0.2f, 0.01f);
        b.Group(0, 0.62f, 0.16f, 14, 0, 0, 1, q =>
        {
            q.Paint(Wood).Lathe(6, (0.032f, 0), (0.045f, 0.34f));
            q.Paint(Iron, 0.6f).At(0, 0.3f).Lathe(7, (0.05f, 0), (0.095f, 0.09f), (0.1f, 0.13f));
            Flame(q.At(0, 0.41f), 0.41f);
        });
    }, 0.85f, 1.05f);

    public static Figure Brazier => field ??= Figure.Solid("Brazier", b =>
    {
        b.Paint(Iron, 0.5f).At(0, 0).Lathe(8, (0.2f, 0), (0.17f, 0.06f), (0.06f, 0.12f), (0.06f, 0.46f), (0.12f, 0.52f));
        b.Paint("#8189a5", 0.6f).At(0, 0.5f).Lathe(9, (0.12f, 0), (0.27f, 0.13f), (0.285f, 0.2f), (0.24f, 0.2f));
        b.Paint("#ff7a1e", 0, 1).At(0, 0.64f).Lathe(9, (0.235f, 0), (0.22f, 0.04f));
        // With a scale of 1.5, the flame's 0.4 becomes 0.6, and it burns from the embers up to
        // 1.26.
        b.Group(0, 0.66f, 0, 0, 0, 0, 1.5f, q => Flame(q, 0));
    }, 0.85f, 1.05f);

    /// <summary>
    /// Draws three tongues, each smaller and paler than the last. Every one is moved further along
    /// +z, so their fronts lie at about 0.105, 0.12 and 0.13 and the inner colours are seen from
    /// that side instead of being hidden. The base height y is a parameter because each At sets the
    /// place anew.
    /// </summary>
    private static void Flame(MeshBuilder q, float y)
    {
        q.Paint("#ff7a1e", 0, 1).At(0, y).Lathe(6, (0.05f, -0.02f), (0.105f, 0.08f), (0.06f, 0.24f), (0, 0.4f));
        q.Paint("#ffc93a", 0, 1).At(0.03f, y, 0.045f, 0, 0, -8).Lathe(5, (0.04f, -0.01f), (0.075f, 0.07f), (0.03f, 0.18f), (0, 0.28f));
        q.Paint("#fff3b0", 0, 1).At(-0.01f, y, 0.085f).Lathe(5, (0.02f, 0), (0.045f, 0.06f), (0, 0.16f));
    }
}
