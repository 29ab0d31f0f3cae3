/*
 * Builds Rootboar once, on first use, as a body with a head and four legs hung on it. One local
 * function draws the leg for the four corners. It needs no mirroring, because its shapes are
 * centred on x 0. The face is drawn for one side and repeated by Both.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>A boar: all shoulders and tusks, with roots for bristles.</summary>
    public static Figure Rootboar => field ??= MakeRootboar();

    private static Figure MakeRootboar()
    {
        const string Bark = "#e8965a", DarkBark = "#9a5638", Snout = "#ffc8a8", Leaf = "#7fb23c";
        void Leg(MeshBuilder b)
        {
            b.Paint(Bark).At(0, -0.16f).Lathe(7, (0.085f, 0), (0.13f, 0.2f));
            // The hoof's sole is at -0.29 - 0.15 / 2 = -0.365, and the legs hang at 0.55 - 0.18 =
            // 0.37, so the boar stands 0.005 above the ground. Change these numbers together.
            b.Paint(DarkBark).At(0, -0.29f, 0.015f).Box(0.17f, 0.15f, 0.2f, 0.04f, 0.9f, 0.85f);
        }
        return new Figure("Rootboar") { Movements = Moves.Beast }
            .With("body", "", 0, 0.55f, 0, b =>
            {
                b.Roundness = 0.25f;
                b.Paint(Bark).At(0, 0.08f, 0.1f).Ball(0.43f, 0.41f, 0.42f, 10, 6);
                // No Paint here: the hindquarters take the bark colour from the line before.
                b.At(0, -0.01f, -0.3f).Ball(0.35f, 0.32f, 0.38f, 9, 6);
                b.Roundness = 0;
                b.Paint("#c48a58").At(0, -0.18f, -0.05f).Ball(0.33f, 0.2f, 0.5f, 8, 4);
                // Seven leaves run from z 0.36 back to -0.54. They sink from 0.46 to 0.46 - 36 *
                // 0.006 = 0.244 with the falling back, and shrink from 0.31 to 0.19.
                for (var i = 0; i < 7; i++)
                {
                    float z = 0.36f - i * 0.15f, height = 0.46f - i * i * 0.006f;
                    // i % 2 - 0.5 is -0.5 or 0.5, so the leaves stand 0.04 to either side in turn
                    // and lean 15 degrees that way or the other.
                    b.Paint(i % 2 == 0 ? Leaf : "#a5c94c").At((i % 2 - 0.5f) * 0.08f, height - 0.04f, z, -38, 0, (i % 2 - 0.5f) * 30)
                        .Ridge(0.06f, (0, 0), (0, 0.14f), (-0.075f, 0), (0.075f, 0), (0.06f, 0.14f), (0, 0.31f - i * 0.02f), (-0.06f, 0.14f));
                }
                b.Paint(DarkBark).At()
                    .Tube(5, (0, 0.08f, -0.64f, 0.04f), (0.06f, 0.22f, -0.74f, 0.032f), (0.14f, 0.24f, -0.72f, 0.02f), (0.14f, 0.16f, -0.68f, 0));
            })
            .With("head", "body", 0, 0.02f, 0.42f, b =>
            {
                b.Paint(Bark).At(0, 0, 0.1f).Box(0.44f, 0.4f, 0.4f, 0.1f, 0.85f, 0.9f);
                // Turned by 90 degrees, the lathe's height runs forwards: the snout ends at z 0.3
                // + 0.17 = 0.47, and the nostrils at 0.475 sit on that end.
                b.Paint(Snout).At(0, -0.08f, 0.3f, 90).Lathe(8, 1, 0.85f, (0.15f, 0), (0.16f, 0.14f), (0.13f, 0.17f));
                b.Both(q =>
                {
                    q.Paint(Dark).At(0.055f, -0.07f, 0.475f).Box(0.04f, 0.06f, 0.02f, 0.008f);
                    q.Paint("#ffd23c", 0, 1).At(0.12f, 0.08f, 0.3f, 0, 14, -14).Box(0.09f, 0.055f, 0.03f, 0.01f);
                    q.Paint(DarkBark).At(0.13f, 0.14f, 0.295f, 14, 0, 16).Box(0.17f, 0.05f, 0.07f, 0.015f);
                    // The fourth number of a point is the tube's radius; 0 at the end makes the
                    // tusk pointed.
                    q.Paint("#fff3d6", 0.4f).At()
                        .Tube(6, (0.14f, -0.14f, 0.32f, 0.055f), (0.26f, -0.13f, 0.44f, 0.05f), (0.3f, 0.05f, 0.52f, 0.03f), (0.26f, 0.2f, 0.52f, 0));
                    q.Paint(DarkBark).At(0.2f, 0.16f, 0.02f, -10, 0, -36).Ridge(0.07f, (0, 0), (0, 0.08f), (-0.08f, 0), (0.08f, 0), (0, 0.22f));
                });
            })
            .With("legL0", "body", 0.24f, -0.18f, 0.22f, Leg).With("legR0", "body", -0.24f, -0.18f, 0.22f, Leg)
            .With("legL1", "body", 0.2f, -0.18f, -0.4f, Leg).With("legR1", "body", -0.2f, -0.18f, -0.4f, Leg);
    }
}
