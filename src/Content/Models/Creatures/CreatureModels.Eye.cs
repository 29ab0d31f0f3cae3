/*
 * Builds a winged eyeball on first use and keeps that one Figure for later reads. Eye, lids, horns
 * and tail are drawn into a single body part, so they move as one, and only the two wings are
 * parts of their own. A local function draws the left wing, and the right one is its mirror image.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>A flying eye, which the mine has kept to watch those who work there.</summary>
    public static Figure Overseer => field ??= MakeOverseer();

    private static Figure MakeOverseer()
    {
        const string Lid = "#c86a3c", Skin = "#8a3c3c", Iris = "#ffb02e";
        // Drawn flat in x and y for the +x side, then pitched by -66 degrees to lie nearly level.
        void Wing(MeshBuilder b) => b.Group(0, 0, 0, -66, 0, 14, 1, q =>
        {
            q.Paint(Skin).At(0, 0.02f).Slab(0.03f, 0.01f,
                (0, -0.12f), (0.2f, -0.28f), (0.32f, -0.16f), (0.48f, -0.24f), (0.56f, -0.06f), (0.76f, -0.04f), (0.66f, 0.22f), (0.34f, 0.34f), (0, 0.12f));
            // Follows the upper edge of the slab, so a change to that outline needs the same
            // change here. The last radius of 0 ends it in a point.
            q.Paint(Lid, 0.2f).At().Tube(5, (0, 0.1f, 0, 0.045f), (0.34f, 0.35f, 0, 0.038f), (0.67f, 0.23f, 0, 0.028f), (0.78f, -0.05f, 0, 0));
            // The two struts end in the notches of the lower edge, at about (0.32, -0.16) and
            // (0.56, -0.06).
            foreach (var (x, y) in ((float, float)[])[(0.33f, -0.16f), (0.57f, -0.06f)])
                q.Paint(Lid, 0.2f).At().Tube(4, (0.3f, 0.32f, 0, 0.026f), (x, y, 0, 0.012f));
        });
        return new Figure("Overseer") { Movements = Moves.Flyer }
            .With("body", "", 0, 1.05f, 0, b =>
            {
                b.Roundness = 0.5f;
                b.Grain = 0.02f;
                b.Paint("#fff4e0", 0.7f).Ball(0.35f, 0.35f, 0.35f, 13, 9);
                // Shifted back, this shell ends at z 0.21 in front, where the white reaches 0.35,
                // and covers the white behind.
                b.Paint(Skin, 0.2f).At(0, -0.03f, -0.1f).Ball(0.35f, 0.33f, 0.31f, 12, 7);
                b.Roundness = 0;
                // it looks up a little, or nobody would see from above that it looks at all
                b.Group(0, 0, 0, -38, 0, 0, 1, q =>
                {
                    q.Paint(Iris, 0.4f, 0.55f).At(0, 0, 0.285f, 90).Lathe(12, (0.225f, 0), (0.2f, 0.04f), (0.13f, 0.07f));
                    // The 0.55 narrows the pupil to a slit. It starts at 0.358, just before the
                    // iris, which ends at 0.285 + 0.07 = 0.355.
                    q.Paint(Dark, 0.9f).At(0, 0, 0.358f, 90).Lathe(8, 0.55f, 1, (0.14f, 0), (0.1f, 0.014f));
                    q.Paint("#ffffff", 0.5f, 0.9f).At(0.075f, 0.09f, 0.372f).Ball(0.035f, 0.035f, 0.012f, 6, 3);
                });
                b.Paint(Lid, 0.2f).At(0, 0.05f, -0.06f, -52).Lathe(12, (0.385f, 0), (0.375f, 0.1f), (0.27f, 0.25f), (0, 0.32f));
                // Squaring the index treats both sides alike: horns 2 and -2 sit at height 0.37 -
                // 0.14 = 0.23, are 0.14 long and lean 36 degrees outwards, while the middle one is
                // 0.2 long and upright.
                for (var horn = -2; horn <= 2; horn++)
                    b.Paint(Bone, 0.3f).At(horn * 0.14f, 0.37f - horn * horn * 0.035f, -0.05f - horn * horn * 0.01f, 4, 0, horn * -18)
                        .Lathe(5, (0.05f, 0), (0, 0.2f - MathF.Abs(horn) * 0.03f));
                b.Paint(Skin).At()
                    .Tube(5, (0, -0.16f, -0.26f, 0.1f), (0.03f, -0.3f, -0.46f, 0.06f), (-0.03f, -0.36f, -0.64f, 0.035f), (0.03f, -0.28f, -0.78f, 0));
            }, 0.82f, 1.1f)
            .With("wingL", "body", 0.3f, 0.12f, -0.06f, Wing)
            .With("wingR", "body", -0.3f, 0.12f, -0.06f, b => b.Mirrored(Wing));
    }
}
