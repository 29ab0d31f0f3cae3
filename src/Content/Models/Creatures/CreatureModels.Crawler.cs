/*
 * Builds two creatures from one shape, Crawler, which differ in name and colours; each is made on
 * first use and kept. Crawler draws the body with its face and thorns, then adds six legs to it in
 * a loop. A change to the shape therefore shows on both.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Thornling => field ??= Crawler("Thornling", new("#f2e08a", "#a8783c", "#fff0c0", "#e8602c", "#ffe14a"));

    public static Figure Grit => field ??= Crawler("Grit", new("#f4ead8", "#9a8478", "#fff6e0", "#6ab4ff", "#8ff0ff"));

    /// <summary>Six legs under a back full of thorns.</summary>
    private static Figure Crawler(string name, CreatureLook look)
    {
        var crawler = new Figure(name) { Movements = Moves.Crawler }.With("body", "", 0, 0.28f, 0, b =>
        {
            b.Roundness = 0.3f;
            b.Paint(look.Main, 0.2f).At(0, 0.03f, -0.08f).Ball(0.31f, 0.24f, 0.36f, 9, 6);
            b.Paint(look.Light).At(0, -0.06f, -0.03f).Ball(0.27f, 0.16f, 0.34f, 8, 4);
            b.Paint(look.Dark).At(0, 0.02f, 0.27f).Ball(0.2f, 0.17f, 0.17f, 8, 5);
            b.Roundness = 0;
            b.Both(q =>
            {
                q.Paint(look.Glow, 0, 0.85f).At(0.085f, 0.07f, 0.405f, -10, 18).Ball(0.062f, 0.066f, 0.03f, 7, 4);
                q.Paint(Dark).At(0.08f, 0.068f, 0.435f).Ball(0.024f, 0.04f, 0.014f, 5, 3);
                q.Paint(look.Dark).At(0.09f, 0.145f, 0.4f, 8, 0, 22).Box(0.13f, 0.035f, 0.06f, 0.012f);
                q.Paint(Bone).At(0.055f, -0.08f, 0.4f, 100, 0, 18).Lathe(5, (0.032f, 0), (0, 0.14f));
            });
            (float X, float Z)[] thorns = [(0, 0.14f), (0.15f, 0.04f), (-0.15f, 0.04f), (0, -0.08f), (0.17f, -0.18f), (-0.17f, -0.18f), (0, -0.3f)];
            // Stands each thorn on the back by solving the body's ellipsoid for its height: 0.1
            // and 0.13 are about 0.31 and 0.36 squared, and -0.08 is its centre. For (0.17, -0.18)
            // this gives 0.23 * sqrt(0.634) + 0.01 = 0.19, a little under the surface. A thorn
            // placed outside the ellipse would make the root NaN.
            foreach (var (x, z) in thorns)
            {
                var height = 0.23f * MathF.Sqrt(1 - x * x / 0.1f - (z + 0.08f) * (z + 0.08f) / 0.13f) + 0.01f;
                // Thorns lean further back towards the tail, from -7 degrees at z 0.14 to -47 at
                // -0.3, and outwards with x.
                b.Paint(look.Accent, 0.3f).At(x, height, z, z * 90 - 20, 0, -x * 170).Lathe(5, (0.058f, -0.02f), (0.03f, 0.1f), (0, 0.21f));
            }
        });
        for (var i = 0; i < 6; i++)
        {
            // Counts left, right, left, right over pairs 0 to 2, front to back. These are fresh in
            // each pass, so the functions below keep their own values, which the shared i would
            // not give them.
            var (side, pair) = (i % 2 == 0 ? 1 : -1, i / 2);
            // Pairs are turned by -38, 0 and 38 degrees, which spreads the front legs forwards and
            // the hind legs back.
            void Leg(MeshBuilder b) => b.Group(0, 0, 0, 0, (pair - 1) * 38, 0, 1, q =>
            {
                q.Paint(look.Dark).At().Tube(5, (0, 0, 0, 0.05f), (0.2f, 0.13f, 0, 0.048f), (0.25f, 0.12f, 0, 0.04f));
                // Starts inside the end of the upper tube to close the knee. Its point at -0.27
                // nearly reaches the ground, 0.28 below the body.
                q.Paint(look.Accent).At().Tube(5, (0.23f, 0.13f, 0, 0.044f), (0.36f, -0.27f, 0, 0));
            });
            crawler.With((side > 0 ? "legL" : "legR") + pair, "body", side * 0.2f, 0, 0.14f - pair * 0.16f, b =>
            {
                if (side > 0)
                    Leg(b);
                else
                    b.Mirrored(Leg);
            });
        }
        return crawler;
    }
}
