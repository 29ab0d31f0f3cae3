/*
 * Describes a hulking figure of stone blocks with lava between them and moss on top, using the
 * measures and drawing callbacks of a Biped. Build makes the Figure on first use, and the property
 * keeps it. A local helper draws the glowing cracks on chest and forearm. Many pieces rest on the
 * face of another block, so moving a block means moving what lies on it.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    /// <summary>
    /// Built at the first read and shared by later ones.
    /// </summary>
    public static Figure Golem => field ??= MakeGolem();

    private static Figure MakeGolem()
    {
        const string Rock = "#8d8399", PaleRock = "#b3a9bd", DarkRock = "#665d78", Lava = "#ff8b2a";
        // Draws a glowing bar, 0.2 long before scaling, turned in the plane of the face by rz. The
        // caller must place it on the surface: the chest is 0.29 deep from its middle, so a z of
        // about 0.3 leaves the bar showing, and a much smaller one would bury it.
        void Crack(MeshBuilder b, float x, float y, float z, float rz, float s = 1, float ry = 0) => b.Paint(Lava, 0, 1)
            .At(x, y, z, 0, ry, rz, s).Box(0.04f, 0.2f, 0.03f, 0.012f);
        return new Biped("Golem")
        {
            Hip = 0.5f,
            Torso = 0.7f,
            Shoulder = 0.52f,
            Arm = 0.32f,
            LegGap = 0.2f,
            Neck = 0.12f,
            Hips = b =>
            {
                b.Paint(DarkRock).At(0, -0.02f).Box(0.46f, 0.24f, 0.36f, 0.07f, 1.1f);
                b.Paint(Lava, 0, 0.9f).At(0, 0.12f).Box(0.3f, 0.1f, 0.24f, 0.03f);
            },
            Body = b =>
            {
                b.Paint(Rock).At(0, 0.4f, 0, 6).Box(0.86f, 0.56f, 0.58f, 0.11f, 1.05f, 1f);
                b.Paint(PaleRock).At(-0.16f, 0.7f, -0.04f, 8, 10, 7).Box(0.52f, 0.16f, 0.46f, 0.06f, 0.85f, 0.85f);
                b.Paint(DarkRock).At(0.27f, 0.66f, -0.02f, 5, -14, -10).Box(0.3f, 0.2f, 0.36f, 0.06f, 0.85f, 0.85f);
                b.Paint(DarkRock).At(0, 0.1f, 0.02f).Box(0.54f, 0.16f, 0.4f, 0.05f, 1.15f, 1.1f);
                // Shares the 6 degree pitch of the chest block, so the diamond lies flat on it.
                // The first two points are its crest.
                b.Paint(Lava, 0, 1).At(0, 0.4f, 0.31f, 6).Ridge(0.06f, (0, -0.03f), (0, 0.03f), (0, -0.16f), (0.09f, 0), (0, 0.16f), (-0.09f, 0));
                Crack(b, 0.17f, 0.33f, 0.305f, 40);
                Crack(b, -0.18f, 0.47f, 0.3f, 55, 0.9f);
                Crack(b, 0.23f, 0.47f, 0.3f, -20, 0.6f);
                // Has the angles of the pale slab and lies on its top, at 0.7 + 0.08 = 0.78.
                b.Paint("#69b04a").At(-0.2f, 0.79f, -0.02f, 8, 10, 7).Box(0.36f, 0.045f, 0.33f, 0.02f, 0.85f, 0.85f);
                // There is no Paint here, so the moss green of the line before still applies. It
                // lies on the dark block and shares its angles.
                b.At(0.27f, 0.77f, -0.02f, 5, -14, -10).Box(0.2f, 0.04f, 0.26f, 0.015f);
            },
            Head = b =>
            {
                b.Paint(PaleRock).At(0, 0.1f, 0.1f).Box(0.36f, 0.3f, 0.32f, 0.07f, 0.9f, 0.9f);
                // The brow juts out to z 0.31, past the eyes at 0.277, and ends just above them.
                b.Paint(DarkRock).At(0, 0.185f, 0.27f).Box(0.33f, 0.08f, 0.08f, 0.025f);
                b.Paint(DarkRock).At(0, 0, 0.17f).Box(0.28f, 0.09f, 0.22f, 0.03f);
                b.Both(q => q.Paint("#ffd05a", 0, 1).At(0.085f, 0.115f, 0.262f).Box(0.085f, 0.05f, 0.03f, 0.01f));
                b.Paint("#69b04a").At(0.04f, 0.26f, 0.08f, 0, 12).Box(0.25f, 0.04f, 0.22f, 0.015f);
            },
            UpperArm = b =>
            {
                b.Paint(PaleRock).At(0.06f, 0, 0, 0, 0, -10).Box(0.36f, 0.32f, 0.38f, 0.08f, 0.85f, 0.85f);
                // Glows in the gap under the shoulder block, which ends near -0.16, and reaches
                // down to -0.28 towards the forearm.
                b.Paint(Lava, 0, 0.9f).At(0, -0.2f).Box(0.14f, 0.16f, 0.14f, 0.03f);
                b.Paint("#69b04a").At(0.08f, 0.165f, 0, 0, 8, -10).Box(0.24f, 0.04f, 0.26f, 0.015f);
            },
            Forearm = b =>
            {
                b.Paint(Rock).At(0, -0.16f).Box(0.32f, 0.36f, 0.34f, 0.07f, 0.9f, 0.9f);
                b.Paint(DarkRock).At(0, -0.42f, 0.02f).Box(0.4f, 0.26f, 0.42f, 0.08f, 1, 1);
                // The forearm is 0.17 deep from its middle, so 0.172 puts the crack on its front.
                Crack(b, 0, -0.13f, 0.172f, 30, 0.8f);
            },
            Leg = b =>
            {
                b.Paint(DarkRock).At(0, -0.18f).Box(0.24f, 0.26f, 0.26f, 0.05f);
                // Reaches -0.51, slightly more than Hip, so the feet sink 0.01 into the ground and
                // do not hover.
                b.Paint(Rock).At(0, -0.4f, 0.04f).Box(0.32f, 0.22f, 0.42f, 0.07f, 0.9f, 0.85f);
            },
            ShoulderHeight = 0.5f,
        }.Build();
    }
}
