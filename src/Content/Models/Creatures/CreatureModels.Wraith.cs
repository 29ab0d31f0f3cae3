/*
 * Builds the hooded ghost on the first read of Wraith and keeps it. MakeWraith adds head and arms
 * to the body one by one; it drops what With returns, so the parts must land in m, which goes back
 * to the caller. Arm is drawn for the left and mirrored for the right.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Wraith => field ??= MakeWraith();

    private static Figure MakeWraith()
    {
        const string Robe = "#3b4c8f", DarkRobe = "#232c5e", Ghost = "#7df0ff";
        var m = new Figure("Wraith") { Movements = Moves.Ghost };
        m.With("body", "", 0, 0.32f, 0, b =>
        {
            b.Paint(Robe).At(0, 0).Lathe(10, 1, 0.85f, (0.19f, 0), (0.27f, 0.2f), (0.3f, 0.48f), (0.27f, 0.72f), (0.12f, 0.85f));
            // Ten rags, 36 degrees apart, break up the hem. Their 0.17 is 0.2 * 0.85, the robe's
            // own flattening. The longest tip hangs at 0.32 + 0.14 - 0.44 = 0.02, just off the
            // ground.
            for (var i = 0; i < 10; i++)
            {
                float a = (i + 0.5f) * MathF.Tau / 10;
                b.Paint(i % 2 == 0 ? Robe : DarkRobe).At(MathF.Cos(a) * 0.2f, 0.14f, MathF.Sin(a) * 0.17f, 0, 90 - a * 57.3f)
                    .Ridge(0.05f, (0, -0.14f), (0, 0.06f), (0, -0.3f - (i % 3) * 0.07f), (0.075f, -0.05f), (0.075f, 0.08f), (-0.075f, 0.08f),
                    (-0.075f, -0.05f));
            }
            b.Paint(Ghost, 0.3f, 0.8f).At(0, 0.55f, 0.25f).Ball(0.05f, 0.06f, 0.03f, 6, 4);
            b.Paint("#c9a24a", 0.6f).At(0, 0.55f, 0.235f).Ring(0.07f, 0.08f, 0.018f, 8, 4);
            b.Paint(DarkRobe).At(0, 0.76f).Lathe(10, 1, 0.85f, (0.31f, -0.08f), (0.33f, 0), (0.18f, 0.11f));
        }, 0.45f, 1.12f);
        m.With("head", "body", 0, 0.82f, 0.03f, b =>
        {
            b.Paint(Robe).At(0, 0.22f, -0.03f).Ball(0.285f, 0.29f, 0.28f, 10, 6);
            b.At(0, 0.44f, -0.15f, -58).Lathe(8, (0.19f, 0), (0.1f, 0.15f), (0, 0.32f));
            // It comes 0.02 further forward than the hood, 0.27 against 0.25, and so looks like
            // its opening; the eyes lie in front of it again.
            b.Paint("#0d1024").At(0, 0.19f, 0.07f).Ball(0.21f, 0.205f, 0.2f, 9, 5);
            b.Paint("#5468b8").At(0, 0.2f, 0.155f, -4).Ring(0.205f, 0.21f, 0.04f, 11, 5);
            b.Both(q => q.Paint(Ghost, 0, 1).At(0.08f, 0.21f, 0.255f, 0, 0, -14).Ball(0.05f, 0.032f, 0.03f, 7, 4));
        });
        void Arm(MeshBuilder b)
        {
            b.Paint(Robe).At(0, 0, 0, -60, 0, 10).Lathe(8, (0.15f, -0.4f), (0.1f, -0.18f), (0.085f, 0.03f));
            // The sleeve's mouth, 0.4 down an axis tilted by 60 degrees, lies near y -0.2, z 0.35.
            // This disc closes it there with the same tilt.
            b.Paint("#0d1024").At(0, -0.2f, 0.335f, -60, 0, 10).Lathe(8, (0.1f, -0.01f), (0.1f, 0));
            b.Paint(Ghost, 0.2f, 0.65f).At(0.02f, -0.22f, 0.4f).Ball(0.065f, 0.055f, 0.075f, 7, 4);
            for (var i = -1; i <= 1; i++)
                b.At(0.02f + i * 0.045f, -0.25f, 0.45f, 110, i * 14).Lathe(4, (0.02f, 0), (0, 0.12f));
        }
        m.With("armL", "body", 0.27f, 0.68f, 0, Arm);
        m.With("armR", "body", -0.27f, 0.68f, 0, b => b.Mirrored(Arm));
        return m;
    }
}
