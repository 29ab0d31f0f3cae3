/*
 * Builds a round flyer that is mostly mouth, on first use, and keeps it for later reads. It has no
 * head part: face, teeth and feet are drawn into the body and move with it. The wings are the only
 * other parts, drawn by one local function and mirrored for the right side.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>All belly and mouth between two wings that are too small for it: it lives on light, and is always hungry.</summary>
    public static Figure Gloomwing => field ??= MakeGloomwing();

    private static Figure MakeGloomwing()
    {
        const string Skin = "#ff9438", Belly = "#ffc878", Wings = "#b8324a", Throat = "#fff0a0";
        // Drawn flat in x and y for the +x side, then pitched by -62 degrees to lie nearly level
        // and rolled to lift the tip.
        void Wing(MeshBuilder b) => b.Group(0, 0, 0, -62, 0, 14, 1, q =>
        {
            q.Paint(Wings).At(0, 0.02f).Slab(0.035f, 0.012f,
                (0, -0.1f), (0.14f, -0.2f), (0.24f, -0.1f), (0.38f, -0.14f), (0.46f, 0.02f), (0.56f, 0.08f), (0.44f, 0.26f), (0.2f, 0.26f), (0, 0.1f));
            // Traces the upper edge of the slab above from root to tip, so the two sets of points
            // must change together.
            q.Paint(Skin).At().Tube(5, (0, 0.08f, 0, 0.045f), (0.22f, 0.28f, 0, 0.036f), (0.45f, 0.26f, 0, 0.026f), (0.57f, 0.07f, 0, 0));
        });
        return new Figure("Gloomwing") { Movements = Moves.Flyer }
            .With("body", "", 0, 0.95f, 0, b =>
            {
                b.Roundness = 0.5f;
                b.Paint(Skin, 0.3f).Ball(0.38f, 0.35f, 0.37f, 13, 9);
                // Lower and further forward than the skin ball, so it shows only there: it reaches
                // z 0.4 against 0.37, and y -0.39 against -0.35.
                b.Paint(Belly, 0.4f).At(0, -0.1f, 0.06f).Ball(0.345f, 0.29f, 0.34f, 12, 7);
                b.Roundness = 0;
                // the mouth looks up, where the camera is
                b.Group(0, 0.06f, 0.02f, -42, 0, 0, 1, q =>
                {
                    q.Paint(Skin, 0.3f).At(0, 0, 0.33f, 90).Ring(0.2f, 0.15f, 0.05f, 14, 5);
                    // Slightly smaller than the lip ring, 0.18 by 0.135 within 0.2 by 0.15, so its
                    // edge stays hidden behind the lip.
                    q.Paint(Throat, 0.2f, 0.9f).At(0, 0, 0.325f).Ball(0.18f, 0.135f, 0.03f, 12, 4);
                    // The step of 2 skips 0 and leaves one pair above and one below.
                    for (var tooth = -1; tooth <= 1; tooth += 2)
                    {
                        // Turned by 180 degrees to point down, from 0.13 to 0.03. The lower teeth
                        // rise to -0.04, which keeps the mouth open.
                        q.Paint(Bone, 0.3f).At(tooth * 0.08f, 0.13f, 0.36f, 180).Lathe(5, (0.035f, 0), (0, 0.1f));
                        q.Paint(Bone, 0.3f).At(tooth * 0.11f, -0.12f, 0.36f).Lathe(5, (0.03f, 0), (0, 0.08f));
                    }
                });
                b.Both(q =>
                {
                    q.Paint("#ffffff", 0.5f).At(0.17f, 0.33f, 0.07f).Ball(0.095f, 0.1f, 0.09f, 9, 5);
                    // Set higher and further forward than the white, so the gaze goes up.
                    q.Paint(Dark, 0.9f).At(0.18f, 0.37f, 0.135f).Ball(0.045f, 0.055f, 0.035f, 7, 4);
                    q.Paint(Wings).At(0.12f, -0.37f, 0.05f).Ball(0.07f, 0.05f, 0.1f, 7, 4);
                });
            }, 0.82f, 1.1f)
            .With("wingL", "body", 0.32f, 0.12f, -0.08f, Wing)
            .With("wingR", "body", -0.32f, 0.12f, -0.08f, b => b.Mirrored(Wing));
    }
}
