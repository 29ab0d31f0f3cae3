/*
 * Makes two diggers from one biped builder, each on the first read of its property. They differ in
 * colours and in a flag that hangs a row of bombs on the belt. The builder gives the biped its
 * measures and one drawing per limb, each in that limb's own space, so lengths in the drawings
 * have to agree with the measures. Movements are not set here.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class CreatureModels
{
    public static Figure Picker => field ??= Mole("Picker", new("#d2b8f6", "#7d68a2", "#ffc4b4", "#ffe9bd", "#fff0a0"));

    public static Figure Fusekeeper => field ??= Mole("Fusekeeper", new("#d98a78", "#7e4450", "#ffd0aa", "#f0602a", "#ffb03a"), bombs: true);

    /// <summary>A digger with large hands, hardly any eyes, and a lamp on its helmet.</summary>
    private static Figure Mole(string name, CreatureLook look, bool bombs = false) => new Biped(name)
    {
        Hip = 0.32f,
        Torso = 0.44f,
        Shoulder = 0.27f,
        ShoulderHeight = 0.31f,
        Arm = 0.17f,
        LegGap = 0.13f,
        Neck = 0.06f,
        Hips = b =>
        {
            b.Paint("#5b4636").At(0, -0.06f).Lathe(9, 1, 0.9f, (0.27f, -0.06f), (0.28f, 0.05f), (0.25f, 0.13f));
            b.Paint(DarkLeather).At(0, 0.06f).Lathe(9, 1, 0.9f, (0.262f, -0.03f), (0.27f, 0), (0.262f, 0.03f));
            // The flag is part of the loop's condition, so without bombs the body is never
            // entered.
            for (var i = 0; bombs && i < 4; i++)
            {
                // The angles are -1.2, -0.4, 0.4 and 1.2 radians, an even row across the front
                // that leaves the back free.
                var (sin, cos) = MathF.SinCos(i * 0.8f - 1.2f);
                // 0.28 sideways but 0.26 forward, because the hips are flattened from front to
                // back.
                b.Paint("#3a3148", 0.6f).At(sin * 0.28f, 0.02f, cos * 0.26f).Ball(0.07f, 0.07f, 0.07f, 7, 4);
                b.Paint(look.Glow, 0, 0.9f).At(sin * 0.28f, 0.1f, cos * 0.26f).Ball(0.024f, 0.03f, 0.024f, 5, 3);
            }
        },
        Body = b =>
        {
            b.Paint(look.Main).At(0, 0, -0.01f).Lathe(9, 1, 0.92f, (0.24f, 0), (0.29f, 0.14f), (0.27f, 0.3f), (0.15f, 0.42f));
            // The cloth is scaled a little wider than the fur, 1.04 by 0.95 against 1 by 0.92, so
            // the fur does not poke through.
            b.Paint(look.Accent).At(0, 0.03f, -0.005f).Lathe(9, 1.04f, 0.95f, (0.255f, 0), (0.285f, 0.12f), (0.24f, 0.17f));
            b.Both(q => q.Paint(look.Accent).At(0.13f, 0.24f, 0.225f, -14).Box(0.07f, 0.2f, 0.03f, 0.01f));
        },
        Head = b =>
        {
            b.Roundness = 0.25f;
            b.Paint(look.Main).At(0, 0.14f, 0.02f).Ball(0.235f, 0.2f, 0.215f, 9, 6);
            b.Roundness = 0;
            // Turned by 80 degrees, the snout points forward and slightly up, and ends close to
            // the nose at z 0.35.
            b.Paint(look.Main).At(0, 0.09f, 0.17f, 80).Lathe(8, (0.13f, 0), (0.1f, 0.11f), (0.06f, 0.17f));
            b.Paint(look.Light).At(0, 0.125f, 0.35f).Ball(0.07f, 0.062f, 0.06f, 7, 4);
            b.Paint("#ffffff").At(0, 0.02f, 0.26f, 8).Box(0.07f, 0.07f, 0.025f, 0.008f);
            b.Both(q =>
            {
                q.Paint(Iron, 0.5f).At(0.1f, 0.2f, 0.19f, 80, 20).Lathe(8, (0.075f, 0), (0.07f, 0.05f));
                // The lens has the same two angles as its rim and lies about 0.047 along that
                // direction, near the rim's front at 0.05. Turn or move both together.
                q.Paint(look.Glow, 0.6f, 0.7f).At(0.112f, 0.207f, 0.235f, 80, 20).Lathe(8, (0.052f, 0), (0.05f, 0.012f));
            });
            b.Paint(look.Accent, 0.4f).At(0, 0.235f, -0.01f, -6)
                .Lathe(10, 1, 1.04f, (0.29f, -0.02f), (0.295f, 0), (0.24f, 0.04f), (0.2f, 0.12f), (0.1f, 0.18f), (0, 0.19f));
            b.Paint(Iron, 0.6f).At(0, 0.32f, 0.185f, 76).Lathe(8, (0.085f, 0), (0.095f, 0.07f));
            // Moved 0.07 along the lamp's own axis, the depth of its housing, so the light closes
            // the front.
            b.Paint(look.Glow, 0, 1).At(0, 0.342f, 0.252f, 76).Lathe(8, (0.075f, 0), (0.06f, 0.02f));
        },
        UpperArm = b => b.Paint(look.Main).At(0, -0.17f).Lathe(7, (0.07f, 0), (0.085f, 0.1f), (0.07f, 0.19f)),
        Forearm = b =>
        {
            b.Paint(look.Dark).At(0, -0.13f).Lathe(7, (0.085f, 0), (0.075f, 0.14f));
            b.Paint(look.Light).At(0, -0.185f, 0.01f).Box(0.17f, 0.12f, 0.15f, 0.045f);
            // Three claws, at x -0.05, 0 and 0.05; the turn of 150 degrees points them down and
            // forward.
            for (var i = -1; i <= 1; i++)
                b.Paint(Bone).At(i * 0.05f, -0.23f, 0.05f, 150).Lathe(4, (0.024f, 0), (0, 0.09f));
        },
        Leg = b =>
        {
            b.Paint("#5b4636").At(0, -0.16f).Lathe(7, (0.09f, -0.04f), (0.1f, 0.17f));
            // The sole is at -0.26 - 0.06 = -0.32, which agrees with Hip.
            b.Paint(DarkLeather).At(0, -0.26f, 0.04f).Box(0.19f, 0.12f, 0.28f, 0.045f, 0.9f, 0.8f);
        },
    }.Build();
}
