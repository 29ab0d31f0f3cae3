/*
 * Makes the gatepost boss on first read as a biped whose torso is a stack of stone blocks and
 * whose forearms are pieces of an iron gate. The limb drawings use their own spaces, so their
 * lengths go with the measures set above them. A helper draws the glowing cracks for one side and
 * is called four times with the body turned by quarter turns; the front gets fewer, to leave room
 * for the face.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    private const string Soot = "#37324c", Basalt = "#4d4768", Slate = "#645d82", Ember = "#ff9a2c";

    /// <summary>A boss: a stone gatepost with half a gate.</summary>
    public static Figure Gatepost => field ??= new Biped("Gatepost")
    {
        Movements = Moves.Gate,
        Hip = 0.34f,
        Torso = 1.22f,
        Shoulder = 0.46f,
        ShoulderHeight = 0.78f,
        Arm = 0.34f,
        LegGap = 0.2f,
        Neck = 0,
        Hips = b => b.Paint(Soot).At(0, -0.02f).Box(0.78f, 0.26f, 0.66f, 0.06f, 0.92f, 0.92f),
        Body = b =>
        {
            // The blocks are 0.35 high at steps of 0.36, so a joint of 0.01 stays open. They
            // shrink by 0.03 and are turned by -3, 0 and 3 degrees, so the stack looks roughly
            // laid.
            for (var i = 0; i < 3; i++)
                b.Paint(i % 2 == 0 ? Basalt : Slate).At((i - 1) * 0.012f, 0.24f + i * 0.36f, 0, 0, (i - 1) * 3)
                    .Box(0.68f - i * 0.03f, 0.35f, 0.58f - i * 0.03f, 0.06f);
            b.Both(q =>
            {
                q.Paint(Dark).At(0.155f, 0.78f, 0.275f, 0, 0, -10).Box(0.17f, 0.12f, 0.04f, 0.03f);
                q.Paint("#ffd84a", 0, 1).At(0.145f, 0.775f, 0.3f).Box(0.075f, 0.065f, 0.02f, 0.012f);
                // The tilt of 16 degrees lowers the inner end of the brow, which gives a frown
                // once it is mirrored.
                q.Paint(Soot).At(0.16f, 0.88f, 0.3f, 14, 0, 16).Box(0.24f, 0.08f, 0.1f, 0.025f);
            });
            b.Paint(Dark).At(0, 0.54f, 0.29f)
                .Slab(0.04f, 0.01f, (-0.2f, 0.03f), (-0.1f, -0.06f), (0, -0.01f), (0.1f, -0.06f), (0.2f, 0.03f), (0.1f, 0.05f), (-0.1f, 0.05f));
            // The post is wider than deep: the lowest block's half sizes are 0.34 and 0.29. So the
            // front and back sides (0 and 2) use 0.285 and the flanks 0.335, and the cracks lie
            // just in the surface.
            for (var side = 0; side < 4; side++)
                b.Group(0, 0, 0, 0, side * 90, 0, 1, q => Cracks(q, side % 2 == 0 ? 0.285f : 0.335f, face: side == 0));
            b.Paint("#69b04a").At(-0.2f, 1.12f, 0.12f, 0, 20).Box(0.26f, 0.05f, 0.28f, 0.02f);
            // Drawn without a Paint, so this patch has the same green as the one above.
            b.At(0.25f, 0.2f, 0.27f, 0, 0, 8).Box(0.16f, 0.2f, 0.05f, 0.02f);
        },
        Head = b =>
        {
            b.Paint(Slate).At(0, -0.04f).Box(0.86f, 0.16f, 0.76f, 0.05f);
            b.Paint(Basalt).At(0, 0.1f).Box(0.6f, 0.16f, 0.54f, 0.05f, 0.55f, 0.55f);
            b.Paint(Ember, 0, 1).At().Tube(4, (-0.42f, 0.04f, 0.2f, 0.014f), (-0.3f, 0.04f, 0.28f, 0.026f), (-0.12f, 0.04f, 0.3f, 0.02f));
            b.At().Tube(4, (0.4f, 0.04f, -0.34f, 0.014f), (0.33f, 0.04f, -0.18f, 0.026f), (0.37f, 0.04f, -0.08f, 0.016f));
            b.Paint(Gold, 0.7f, 0.5f).At(0, 0.29f).Ball(0.15f, 0.15f, 0.15f, 9, 6);
            b.Paint("#69b04a").At(0.26f, 0.05f, 0.1f, 0, 12).Box(0.26f, 0.04f, 0.4f, 0.015f);
        },
        UpperArm = b =>
        {
            b.Paint(Iron, 0.7f).At(0.04f, 0).Ball(0.15f, 0.15f, 0.15f, 8, 5);
            // The arm ends at -0.34, the length given as Arm, where the forearm takes over.
            b.Paint(Iron, 0.6f).At().Tube(6, (0.02f, 0, 0, 0.06f), (0.05f, -0.18f, 0, 0.055f), (0, -0.34f, 0, 0.055f));
        },
        Forearm = b =>
        {
            // half a gate, bars and all
            for (var i = -1; i <= 1; i++)
            {
                b.Paint(Iron, 0.6f).At(0, -0.5f, i * 0.13f).Lathe(5, (0.034f, 0), (0.034f, 0.52f));
                // Turned upside down, the cone runs from the bar's lower end at -0.5 to a point at
                // -0.64.
                b.Paint(Gold, 0.8f).At(0, -0.5f, i * 0.13f, 180).Lathe(5, (0.055f, 0), (0, 0.14f));
            }
            b.Paint("#8b95b5", 0.6f).At(0, -0.08f).Box(0.09f, 0.08f, 0.42f, 0.02f);
            b.At(0, -0.4f).Box(0.09f, 0.08f, 0.42f, 0.02f);
        },
        Leg = b =>
        {
            b.Paint(Soot).At(0, -0.1f).Box(0.24f, 0.24f, 0.26f, 0.05f);
            b.Paint(Basalt).At(0, -0.26f, 0.05f).Box(0.31f, 0.17f, 0.42f, 0.055f, 0.9f, 0.85f);
        },
    }.Build();

    /// <summary>Glowing cracks in the stone, on the side <paramref name="z"/> metres from the post's middle.</summary>
    private static void Cracks(MeshBuilder b, float z, bool face)
    {
        b.Paint(Ember, 0, 1).At().Tube(4, (-0.26f, 0.08f, z, 0.014f), (-0.12f, 0.22f, z, 0.03f), (-0.18f, 0.33f, z, 0.026f), (-0.04f, 0.46f, z, 0.016f));
        // Starts at the first crack's second point, so it reads as a branch of it.
        b.At().Tube(4, (-0.12f, 0.22f, z, 0.026f), (0.04f, 0.17f, z, 0.022f), (0.1f, 0.08f, z, 0.012f));
        // Goes on from the first crack's end at (-0.04, 0.46) up to 1.05. On the front it would
        // cross the mouth at 0.54 and the eyes at 0.78.
        if (!face)
            b.At().Tube(4, (-0.04f, 0.46f, z, 0.018f), (0.12f, 0.62f, z, 0.03f), (0.02f, 0.8f, z, 0.026f), (0.16f, 1.05f, z, 0.012f));
    }
}
