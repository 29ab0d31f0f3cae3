/*
 * Builds the spider on first read and keeps it: a body part first, then eight legs that name it as
 * their parent. One leg shape, drawn towards +x, serves for all of them through a turn and a
 * mirror.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Spider => field ??= MakeSpider();

    private static Figure MakeSpider()
    {
        const string Shell = "#3d3566", PaleShell = "#5b4f96", Flame = "#ff8a3a";
        var m = new Figure("Spider") { Movements = Moves.Crawler };
        m.With("body", "", 0, 0.38f, 0, b =>
        {
            b.Roundness = 0.2f;
            b.Paint(PaleShell, 0.4f).At(0, 0, 0.12f).Ball(0.22f, 0.17f, 0.24f, 8, 5);
            b.Paint(Shell, 0.5f).At(0, 0.13f, -0.36f, 18).Ball(0.37f, 0.33f, 0.42f, 10, 6);
            b.Roundness = 0;
            b.Paint(Flame, 0.2f, 0.45f).At(0, 0.47f, -0.38f, 20).Ridge(0.05f, (0, -0.04f), (0, 0.04f), (0, -0.02f), (0.1f, -0.12f),
                (0.07f, 0), (0.1f, 0.12f), (0, 0.03f), (-0.1f, 0.12f), (-0.07f, 0), (-0.1f, -0.12f));
            b.Group(0, 0.445f, -0.4f, -72, 0, 0, 1, q => q.Paint(Flame, 0.2f, 0.5f)
                .Slab(0.05f, 0.015f, (0, -0.16f), (0.1f, -0.03f), (0.045f, 0), (0.1f, 0.14f), (-0.1f, 0.14f), (-0.045f, 0),
                (-0.1f, -0.03f)));
            b.Both(q =>
            {
                // One Paint covers three eyes, and Both doubles them to six.
                q.Paint("#ff4b3c", 0.3f, 0.9f).At(0.065f, 0.07f, 0.325f).Ball(0.05f, 0.05f, 0.03f, 6, 4);
                q.At(0.14f, 0.1f, 0.27f).Ball(0.032f, 0.032f, 0.025f, 6, 3);
                q.At(0.04f, 0.135f, 0.28f).Ball(0.026f, 0.026f, 0.02f, 6, 3);
                // At 165 degrees the fang is nearly upside down, so its tip points down and
                // slightly forward.
                q.Paint("#f3e4c0").At(0.06f, -0.07f, 0.33f, 165).Lathe(5, (0.035f, 0), (0, 0.13f));
            });
        });
        // Even i gives a left leg and odd i a right one, while k counts pairs from front to back.
        // k = 0 to 3 turns them by -51, -17, 17 and 51 degrees, so i = 5 is legR2 at 17.
        for (var i = 0; i < 8; i++)
        {
            int k = i / 2;
            bool l = i % 2 == 0;
            float a = (k - 1.5f) * 34;
            var mir = Matrix4x4.CreateScale(l ? 1 : -1, 1, 1);
            // The mirror has to stay outside the turn: it then flips the turn as well, and both
            // sides fan out alike. Swapped, the right front leg would point backwards.
            m.With((l ? "legL" : "legR") + k, "body", (l ? 1 : -1) * 0.15f, 0, 0.13f - k * 0.07f, b => b.Group(mir, q => q.Group(0, 0,
                0, 0, a, 0, 1, w =>
            {
                w.Paint(Shell).At().Tube(5, (0, 0, 0, 0.05f), (0.3f, 0.27f, 0, 0.05f), (0.36f, 0.28f, 0, 0.045f));
                w.Paint(PaleShell).At().Tube(5, (0.34f, 0.29f, 0, 0.05f), (0.58f, -0.05f, 0, 0.035f));
                // The tip ends at -0.38, the body's height, and so touches the ground.
                w.Paint(Flame).At().Tube(5, (0.57f, -0.03f, 0, 0.036f), (0.66f, -0.38f, 0, 0));
            })));
        }
        return m;
    }
}
