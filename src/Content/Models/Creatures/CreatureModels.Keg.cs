/*
 * Builds a hopping powder barrel with a face, a lid and a lit fuse on first use, and keeps it for
 * later reads. Face, hoops and stars belong to the body. Lid, fuse and spark form the cap, so they
 * move together when the cap does. The two feet are the remaining parts, both drawn by one local
 * function.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>A barrel of powder on two feet. The fuse on its lid burns already.</summary>
    public static Figure PowderKeg => field ??= MakePowderKeg();

    /// <summary>
    /// The face looks along +z. The three stars go to yaw 90, 180 and 270, so a fourth would land
    /// at 360, on the face. They lie at 0.34, nearly the widest radius of the barrel, 0.345, which
    /// is reached at their height of 0.32.
    /// </summary>
    private static Figure MakePowderKeg()
    {
        const string Staves = "#f2743c", Pale = "#ffe9c0";
        // The same left and right, so it needs no mirroring. The sole is at -0.12 under a body at
        // 0.13, which leaves it 0.01 above the ground.
        void Foot(MeshBuilder b) => b.Paint("#5b3a2c").At(0, -0.06f, 0.05f).Box(0.18f, 0.12f, 0.27f, 0.045f, 0.85f, 0.8f);
        return new Figure("Powder keg") { Movements = Moves.Hopper }
            .With("body", "", 0, 0.13f, 0, b =>
            {
                // A strong grain for the wood alone, lowered before hoops and face are drawn.
                b.Grain = 0.12f;
                b.Paint(Staves, 0.2f).Lathe(12, (0.25f, 0), (0.33f, 0.16f), (0.345f, 0.32f), (0.33f, 0.48f), (0.26f, 0.62f));
                b.Grain = 0.04f;
                // The radius is chosen for the barrel at that height, and the hoop swells by 0.012
                // in its middle to stand out. A new height needs a new radius.
                foreach (var (y, radius) in ((float, float)[])[(0.07f, 0.3f), (0.5f, 0.325f)])
                    b.Paint("#ffdca0", 0.5f).At(0, y).Lathe(12, (radius, 0), (radius + 0.012f, 0.035f), (radius, 0.07f));
                // a white star, so that it is known from behind too
                for (var side = 0; side < 3; side++)
                    b.Group(0, 0.32f, 0, 0, 90 + side * 90, 0, 1, q => q.Paint(Pale).At(0, 0, 0.34f)
                        .Ridge(0.03f, (0, -0.03f), (0, 0.03f), (0, -0.14f), (0.05f, -0.05f), (0.14f, 0), (0.05f, 0.05f),
                            (0, 0.14f), (-0.05f, 0.05f), (-0.14f, 0), (-0.05f, -0.05f)));
                b.Both(q =>
                {
                    q.Paint(Pale).At(0.115f, 0.36f, 0.32f, -4, 18).Ball(0.085f, 0.095f, 0.04f, 8, 4);
                    // Slightly nearer the middle than the white and further forward, so it shows
                    // in front and looks a little inwards.
                    q.Paint(Dark).At(0.1f, 0.35f, 0.358f, 0, 16).Ball(0.034f, 0.05f, 0.02f, 6, 3);
                    q.Paint("#7a2c1e").At(0.12f, 0.47f, 0.31f, -12, 18, 26).Box(0.16f, 0.045f, 0.06f, 0.012f);
                });
                b.Paint(Dark).At(0, 0.21f, 0.335f).Box(0.2f, 0.06f, 0.04f, 0.015f);
                // Teeth 0.036 wide, 0.06 apart, leave dark gaps of 0.024. They end at z 0.362, in
                // front of the mouth at 0.355.
                for (var tooth = -1; tooth <= 1; tooth++)
                    b.Paint(Pale).At(tooth * 0.06f, 0.215f, 0.352f).Box(0.036f, 0.05f, 0.02f, 0.006f);
            })
            .With("cap", "body", 0, 0.62f, 0, b =>
            {
                // The cap is attached at 0.62, where the barrel ends, and is 0.01 narrower than
                // its opening.
                b.Paint("#8a4a30").Lathe(12, (0.25f, 0), (0.25f, 0.035f));
                b.Paint(Iron, 0.6f).At(0, 0.035f).Lathe(8, (0.085f, 0), (0.07f, 0.05f));
                b.Paint("#f0e0c0").At()
                    .Tube(5, (0, 0.06f, 0, 0.032f), (0.05f, 0.2f, 0.02f, 0.03f), (0.16f, 0.24f, 0.06f, 0.028f), (0.22f, 0.34f, 0.08f, 0.026f));
                // The spark covers the end of the fuse at (0.22, 0.34, 0.08), and the flame rises
                // from it. Move all three together.
                b.Paint("#ffd24a", 0, 1).At(0.225f, 0.37f, 0.08f).Ball(0.075f, 0.075f, 0.075f, 7, 4);
                b.Paint("#ff7a1e", 0, 1).At(0.225f, 0.39f, 0.08f).Lathe(5, (0.06f, 0), (0, 0.17f));
            })
            .With("legL", "body", 0.14f, 0, 0, Foot)
            .With("legR", "body", -0.14f, 0, 0, Foot);
    }
}
