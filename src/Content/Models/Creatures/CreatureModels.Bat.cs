/*
 * Builds the bat on the first read of Bat and hands out that same figure afterwards. MakeBat draws
 * the body with its face and feet, then hangs two wings on it by the parent name "body". Both
 * wings come from one local function, which the right side runs mirrored. Sizes are set by hand,
 * so shapes that touch must be moved together.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Bat => field ??= MakeBat();

    private static Figure MakeBat()
    {
        const string Fur = "#8b4bd0", DarkFur = "#55298f", Skin = "#c25ad0";
        var m = new Figure("Bat") { Movements = Moves.Flyer };
        m.With("body", "", 0, 1f, 0, b =>
        {
            // Roundness stays on the builder until it is set again, so it goes back to 0 after the
            // fur ball.
            b.Roundness = 0.3f;
            b.Paint(Fur).Ball(0.25f, 0.235f, 0.23f, 9, 6);
            b.Roundness = 0;
            b.Paint("#d79be8").At(0, -0.07f, 0.11f).Ball(0.155f, 0.14f, 0.14f, 8, 4);
            b.Both(q =>
            {
                q.Paint(Fur).At(0.15f, 0.22f, 0, 0, -10, -18).Ridge(0.09f, (0, -0.02f), (0, 0.12f), (-0.09f, -0.06f), (0.09f, -0.06f),
                    (0.07f, 0.12f), (0.02f, 0.28f), (-0.07f, 0.1f));
                q.Paint("#ff9fc0").At(0.15f, 0.235f, 0.035f, 0, -10, -18).Ridge(0.05f, (0, 0), (0, 0.09f), (-0.045f, -0.01f),
                    (0.045f, -0.01f), (0.01f, 0.18f));
                q.Paint("#ffe14a", 0, 0.9f).At(0.09f, 0.05f, 0.205f, 0, 14).Ball(0.06f, 0.07f, 0.03f, 7, 4);
                // The eye's front is near z 0.205 + 0.03 = 0.235, where the pupil has its centre,
                // so about half of the pupil stands out.
                q.Paint(Dark).At(0.08f, 0.045f, 0.235f).Ball(0.02f, 0.045f, 0.015f, 5, 3);
                q.Paint("#ffffff").At(0.045f, -0.1f, 0.235f, 180).Lathe(4, (0.02f, 0), (0, 0.06f));
                q.Paint(DarkFur).At(0.07f, -0.24f, 0.03f, 20).Box(0.05f, 0.08f, 0.05f, 0.015f);
            });
            b.Both(q => q.Paint(DarkFur).At(0.09f, 0.125f, 0.215f, 0, 0, 22).Box(0.11f, 0.03f, 0.04f, 0.01f));
        });
        void Wing(MeshBuilder b)
        {
            b.Paint(Skin);
            Vector3[] p = [new(0, 0.05f, 0), new(0.3f, 0.22f, -0.03f), new(0.66f, 0.17f, -0.06f), new(0.86f, -0.06f, -0.08f), new(0.62f,
                -0.05f, -0.05f), new(0.52f, -0.2f, -0.04f), new(0.36f, -0.1f, -0.02f), new(0.22f, -0.24f, -0.01f), new(0, -0.1f, 0)];
            // The fan's centre has z 0.03 while the outline's points have z 0 or less, which keeps
            // the skin from being flat.
            var c = new Vector3(0.25f, 0.03f, 0.03f);
            // Nine points give eight panels; the last point is not joined to the first, as that
            // open edge lies at the body.
            for (var i = 0; i < p.Length - 1; i++)
            {
                b.Paint(i % 2 == 0 ? Skin : "#a848bd");
                b.Face(c, p[i + 1], p[i]);
                // The same triangle with its corners in reverse order, so that the thin skin has a
                // face towards either side.
                b.Face(c, p[i], p[i + 1]);
            }
            // The bones repeat corners 1, 2, 3, 5 and 7 of the outline as plain numbers, so a
            // change there has to be made here too.
            b.Paint(DarkFur).At().Tube(5, (0, 0.03f, 0, 0.035f), (0.3f, 0.22f, -0.03f, 0.034f), (0.66f, 0.17f, -0.06f, 0.024f),
                (0.86f, -0.06f, -0.08f, 0));
            b.Tube(4, (0.3f, 0.22f, -0.03f, 0.025f), (0.52f, -0.2f, -0.04f, 0));
            b.Tube(4, (0.3f, 0.22f, -0.03f, 0.025f), (0.22f, -0.24f, -0.01f, 0));
            b.Paint("#ffffff").At(0.3f, 0.24f, -0.03f).Lathe(4, (0.022f, 0), (0, 0.07f));
        }
        m.With("wingL", "body", 0.17f, 0.05f, -0.05f, Wing);
        m.With("wingR", "body", -0.17f, 0.05f, -0.05f, b => b.Mirrored(Wing));
        return m;
    }
}
