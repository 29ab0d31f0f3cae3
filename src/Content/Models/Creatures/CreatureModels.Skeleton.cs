/*
 * Builds the skeleton on first read and keeps it for later readers. MakeSkeleton describes hips,
 * ribs, skull and limbs as callbacks of a Biped, and the limbs go through the local BoneOf, which
 * draws one bone as two knobs with a shaft between. Colour is a running state of the builder: a
 * Paint holds for the shapes that follow until the next one, and many shapes here rely on that, so
 * inserting a Paint can recolour its neighbours.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Skeleton => field ??= MakeSkeleton();

    private static Figure MakeSkeleton()
    {
        // Draws a bone from y0 up to y1; y0 must be the lower end, because the shaft's height is
        // y1 - y0. The shaft thins to 0.8 of r halfway and the knobs are 1.75 times as wide: 0.030
        // and 0.067 for r = 0.038. It leaves Bone as the current colour, which the hand and the
        // foot drawn after it depend on.
        void BoneOf(MeshBuilder b, float y0, float y1, float r = 0.038f)
        {
            b.Paint(Bone).At(0, y0).Ball(r * 1.75f, r * 1.3f, r * 1.6f, 6, 3);
            b.At(0, y1).Ball(r * 1.75f, r * 1.3f, r * 1.6f, 6, 3);
            b.At(0, y0).Lathe(5, (r, 0), (r * 0.8f, (y1 - y0) * 0.5f), (r, y1 - y0));
        }
        return new Biped("Skeleton")
        {
            Hip = 0.5f,
            Torso = 0.5f,
            Shoulder = 0.25f,
            Arm = 0.215f,
            LegGap = 0.11f,
            Neck = 0.03f,
            Hips = b =>
            {
                b.Paint(Bone).At(0, 0).Box(0.25f, 0.1f, 0.16f, 0.04f, 1.15f);
                b.Paint("#6e4a8e").At(0, -0.09f, 0.085f, 6).Ridge(0.03f, (0, -0.08f), (0, 0.06f), (-0.12f, 0.1f), (-0.12f, -0.08f),
                    (-0.05f, -0.15f), (0, -0.1f), (0.06f, -0.19f), (0.12f, -0.08f), (0.12f, 0.1f));
                // The rear cloth takes its colour from the front one and tilts the other way, -6
                // against 6 degrees, so the two flare apart at the bottom.
                b.At(0, -0.06f, -0.085f, -6).Ridge(0.03f, (0, -0.08f), (0, 0.06f), (-0.12f, 0.1f), (-0.12f, -0.12f), (-0.03f, -0.09f),
                    (0.04f, -0.18f), (0.12f, -0.06f), (0.12f, 0.1f));
                b.Paint(DarkLeather).At(0, 0.045f).Lathe(7, 1, 0.7f, (0.15f, -0.03f), (0.15f, 0.03f));
            },
            Body = b =>
            {
                b.Paint("#cdbf9f").At(0, 0.02f, -0.03f).Lathe(6, (0.045f, 0), (0.045f, 0.46f));
                b.Paint("#4b3350").At(0, 0.32f, 0).Ball(0.13f, 0.13f, 0.09f, 7, 4);
                b.Paint(Bone);
                float[] w = [0.145f, 0.185f, 0.205f, 0.19f];
                // The ribs climb from 0.145 to 0.385 in steps of 0.08. An angle near 90 lays each
                // ring flat, and going from 84 to 93 degrees changes the slant from rib to rib.
                // The loop count must match the four widths in w.
                for (var i = 0; i < 4; i++)
                    b.At(0, 0.145f + i * 0.08f, 0, 84 + i * 3).Ring(w[i], w[i] * 0.78f, 0.031f, 10, 5);
                b.At(0, 0.28f, 0.145f).Box(0.06f, 0.24f, 0.035f, 0.015f);
                b.Both(q => q.Paint(Bone).At(0.13f, 0.45f, 0, 0, 0, 80).Lathe(5, (0.035f, -0.11f), (0.035f, 0.1f)));
            },
            Head = b =>
            {
                b.Roundness = 0.2f;
                b.Paint(Bone).At(0, 0.275f, -0.005f).Ball(0.245f, 0.225f, 0.245f, 9, 6);
                b.Roundness = 0;
                b.At(0, 0.13f, 0.085f).Box(0.27f, 0.12f, 0.22f, 0.045f, 1.15f);
                b.Paint("#e2d4b4").At(0, 0.035f, 0.075f, 10).Box(0.215f, 0.085f, 0.2f, 0.03f, 1.1f);
                b.Paint("#2a1830").At(0, 0.082f, 0.155f).Box(0.18f, 0.022f, 0.07f, 0.004f);
                // Teeth 0.032 wide stand 0.042 apart, so the dark slot behind them shows through
                // gaps of 0.01.
                for (var i = -2; i <= 2; i++)
                    b.Paint("#fff6e0").At(i * 0.042f, 0.098f, 0.196f).Box(0.032f, 0.05f, 0.03f, 0.007f);
                b.Both(q =>
                {
                    q.Paint("#2a1830").At(0.098f, 0.235f, 0.2f, 0, 16).Ball(0.075f, 0.082f, 0.05f, 7, 4);
                    q.Paint("#ff5a3c", 0, 1).At(0.09f, 0.235f, 0.245f).Ball(0.028f, 0.03f, 0.02f, 6, 3);
                });
                b.Paint("#2a1830").At(0, 0.155f, 0.2f).Ridge(0.04f, (0, -0.01f), (0, 0.01f), (-0.03f, -0.02f), (0.03f, -0.02f), (0, 0.04f));
            },
            UpperArm = b => BoneOf(b, -0.2f, 0),
            Forearm = b =>
            {
                BoneOf(b, -0.17f, -0.02f, 0.035f);
                b.At(0, -0.215f, 0.01f).Box(0.09f, 0.1f, 0.09f, 0.025f);
            },
            Leg = b =>
            {
                BoneOf(b, -0.4f, -0.03f, 0.042f);
                // The foot ends at -0.455 - 0.0425, just short of -0.5, which fits the Hip of 0.5;
                // lengthening the leg means changing both.
                b.At(0, -0.455f, 0.05f).Box(0.12f, 0.085f, 0.26f, 0.03f, 0.8f, 0.8f);
            },
        }.Build();
    }
}
