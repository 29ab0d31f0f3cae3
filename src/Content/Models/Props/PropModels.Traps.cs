/*
 * Builds the models of traps, hazards and moving machines, with the debris and floor marks that go
 * with them. Each property makes its Figure on first read and then keeps returning it. Spikes and
 * Thorns carry Moves.Trap and a part called "spikes" for their clips; the others are solid. Some
 * models are halves of one thing, such as foot and blade, pole and sock, or mill and drum, and
 * their measures have to be changed together. Scattered pieces are not random: their places come
 * from the loop index, often by steps of 2.4 radians, about 137.5 degrees, which keeps them from
 * lining up in rows.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class PropModels
{
    /// <summary>
    /// The distance between neighbours in the square of spikes, whose outer rows therefore stand at
    /// -0.38 and 0.38.
    /// </summary>
    public const float SpikesApart = 0.38f;

    /// <summary>All traps have an edge in this dull brass. Red on the floor tells of a blow that is coming, and a trap at rest strikes nobody.</summary>
    private const string Edge = "#94805a";

    /// <summary>Nine in a square, without their plate. They lie in the floor until their clips raise them.</summary>
    public static Figure Spikes => field ??= new Figure("Spikes") { Movements = Moves.Trap }.With("spikes", "", 0, 0, 0, b =>
    {
        for (var i = 0; i < 9; i++)
        {
            // The remainder gives the column and the quotient the row, both moved to run from -1
            // to 1. Spike 4 is thus at the centre, and spike 5, in column 1 and row 0, at (0.38,
            // 0).
            var (x, z) = ((i % 3 - 1) * SpikesApart, (i / 3 - 1) * SpikesApart);
            b.Paint("#d9e2f2", 0.9f).At(x, 0, z).Lathe(4, (0.11f, 0), (0.06f, 0.46f));
            // The red tip starts at the height and radius where the shaft stops, 0.46 and 0.06,
            // and ends in a point at 0.72. Change the shaft's upper end and this has to follow, or
            // a step shows between them.
            b.Paint("#ff5a48", 0.3f, 0.3f).At(x, 0.46f, z).Lathe(4, (0.06f, 0), (0, 0.26f));
        }
    }, 0.85f, 1.08f);

    /// <summary>
    /// Measured along x, across the way over the bridge's row of boards.
    /// </summary>
    public const float PlankLength = 1.8f;

    /// <summary>Those of one cell of a bridge.</summary>
    public static Figure BridgePlanks => field ??= Figure.Solid("Bridge planks", b =>
    {
        // The boards lie at z -0.6, -0.2, 0.2 and 0.6. Being 0.36 deep on a pitch of 0.4, they
        // leave gaps of 0.04, and turns of -1, 0, 1 and -1 degrees keep them from looking ruled.
        // BrokenPlanks uses the same four rows for its holes.
        for (var i = 0; i < 4; i++)
            b.Paint(i % 2 == 0 ? "#7a5c42" : "#86664a").At(0, -0.03f, 0.4f * i - 0.6f, 0, i % 3 - 1).Box(PlankLength, 0.11f, 0.36f, 0.025f);
    });

    /// <summary>
    /// A figure of its own, so it can stay still while SwingingBlade turns. Both are built around
    /// the same upright axis, and the arm's height of 0.5 lies within the iron post.
    /// </summary>
    public static Figure BladeFoot => field ??= Figure.Solid("Blade's foot", b =>
    {
        b.Paint("#4f4860").Lathe(10, (0.34f, 0), (0.34f, 0.08f), (0.28f, 0.12f));
        b.Paint(Edge).At(0, 0.07f).Lathe(10, (0.35f, 0), (0.35f, 0.035f));
        b.Paint(Iron, 0.6f).Lathe(8, (0.13f, 0.1f), (0.1f, 0.5f), (0.15f, 0.55f), (0.1f, 0.64f));
    });

    /// <summary>A blade on an arm that sweeps around the <see cref="BladeFoot"/>.</summary>
    public static Figure SwingingBlade => field ??= Figure.Solid("Swinging blade", b =>
    {
        // The arm runs through the axis: a short end at z -0.4 carries the iron weight, the long
        // end at z 1 the blade.
        b.Paint(Wood).At().Tube(6, (0, 0.5f, -0.4f, 0.08f), (0, 0.5f, 1, 0.06f));
        b.Paint(Iron, 0.6f).At(0, 0.5f, -0.45f).Ball(0.16f, 0.16f, 0.16f, 7, 4);
        // Eight teeth, 45 degrees apart, are laid flat around the blade's centre at z 1.02. Their
        // farthest corner, (0.2, 0.48), is 0.52 from that centre, so the blade reaches about 1.54
        // from the axis it sweeps around.
        for (var tooth = 0; tooth < 8; tooth++)
            b.Paint("#dbe6f7", 1).At(0, 0.55f, 1.02f, 90, tooth * 45).Slab(0.04f, 0.01f, (-0.17f, 0.05f), (0.14f, 0.05f), (0.2f, 0.48f), (-0.14f, 0.33f));
        b.Paint(Edge, 0.4f).At(0, 0.55f, 1.02f).Lathe(8, (0.17f, -0.06f), (0.17f, 0.06f));
    });

    /// <summary>Hooked, with red tips; they lie below their <see cref="Brambles"/> until their clips raise them.</summary>
    public static Figure Thorns => field ??= new Figure("Thorns") { Movements = Moves.Trap }.With("spikes", "", 0, 0, 0, b =>
    {
        for (var i = 0; i < 8; i++)
        {
            // The square root spreads the thorns evenly over the ground instead of crowding them
            // in the middle: the first is 0.10 from the centre and the last 0.44. Adding 0.4 keeps
            // the first off the exact centre.
            var far = 0.16f * MathF.Sqrt(i + 0.4f);
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // The yaw repeats the angle of the thorn's place, in degrees instead of radians. The
            // scale runs through 0.85, 0.95 and 1.05, so neighbours differ in height.
            b.Group(sin * far, 0, cos * far, 0, i * 137, 0, 0.85f + i % 3 * 0.1f, q =>
            {
                q.Paint("#8c5a3a").At().Tube(5, (0, -0.05f, 0, 0.1f), (0.07f, 0.26f, 0, 0.075f), (0.02f, 0.52f, 0, 0.05f));
                // Begins at 0.5, a little below the stem's end at 0.52, and is slightly thicker
                // there, so the red closes over the stem without a gap. The last radius of 0 makes
                // the point.
                q.Paint("#ff5a48", 0.3f, 0.3f).At().Tube(5, (0.02f, 0.5f, 0, 0.052f), (-0.07f, 0.64f, 0, 0.032f), (-0.2f, 0.72f, 0, 0));
            });
        }
    }, 0.85f, 1.08f);

    /// <summary>Roots in a ring, with withered berries.</summary>
    public static Figure Brambles => field ??= Figure.Solid("Brambles", b =>
    {
        b.Grain = 0.1f;
        b.Paint("#2a2018").Lathe(14, (0.76f, 0), (0.7f, 0.018f));
        for (var root = 0; root < 9; root++)
        {
            // Nine steps of 0.7 radians come to 6.3, just over a full turn, so the roots close the
            // ring. The yaw below advances by 40 degrees a root, which is the same step, and so
            // each root keeps its slant to the ring.
            var (x, z) = (0.62f * MathF.Sin(root * 0.7f), 0.62f * MathF.Cos(root * 0.7f));
            b.Paint(root % 2 == 0 ? "#7a4a34" : "#5c3a2c").At(x, 0, z, 0, root * 40 + 64)
                .Tube(4, (-0.38f, -0.03f, 0, 0.05f), (0, 0.02f, 0.07f, 0.06f), (0.4f, -0.03f, -0.05f, 0.03f));
            b.Paint(Edge, 0.6f, 0.25f).At(x * 1.1f, 0.05f, z * 1.1f).Ball(0.062f, 0.055f, 0.062f, 5, 2);
        }
    });

    /// <summary>
    /// Radius of the middle of the chalk line. The patch and pebbles inside do not derive from it,
    /// so a much smaller value would run the line through them.
    /// </summary>
    public const float ChalkRadius = 1.12f;

    /// <summary>Where stones will fall, the miners have drawn a ring.</summary>
    public static Figure ChalkRing => field ??= Figure.Solid("Chalk ring", b =>
    {
        b.Grain = 0.14f;
        b.Paint("#2e2830").Lathe(12, (0.9f, 0), (0.86f, 0.012f));
        b.Paint("#a89e90").At(0, 0, 0, 90).Ring(ChalkRadius, ChalkRadius, 0.034f, 22, 4);
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // Pebble 0 lies at the very centre, as the root of 0 is 0, and pebble 8 at 0.76, still
            // on the dark patch of 0.86. Sizes repeat every four: 0.1, 0.135, 0.17 and 0.205.
            var (far, size) = (0.27f * MathF.Sqrt(i), 0.1f + i % 4 * 0.035f);
            b.Paint(i % 2 == 0 ? "#8d8078" : "#6f645f").At(sin * far, size * 0.3f, cos * far, i * 31, i * 77).Box(size * 1.3f, size, size, 0.02f, 0.8f, 0.8f);
        }
    });

    /// <summary>Where stones fall on a stage, each of a cell's four boards has broken off elsewhere, and the water shows.</summary>
    public static Figure BrokenPlanks => field ??= Figure.Solid("Broken planks", b =>
    {
        (float From, float To)[] gaps = [(-0.42f, 0.3f), (-0.7f, 0.52f), (-0.56f, 0.72f), (-0.24f, 0.46f)];
        for (var board = 0; board < gaps.Length; board++)
        {
            // A gap is given by its two ends along x, and the water is a box centred between them.
            // Board 0 runs from -0.42 to 0.3, which gives a box 0.72 wide at x -0.06 and z -0.6.
            // From must stay below To, or the width turns negative.
            var ((from, to), z) = (gaps[board], board * 0.4f - 0.6f);
            b.Paint("#0e2a3a").At((from + to) / 2, 0.006f, z).Box(to - from, 0.008f, 0.4f, 0);
            for (var splinter = 0; splinter < 6; splinter++)
            {
                // Three splinters grow from each end of the gap, and shifting them by half their
                // length keeps their outer ends on its edge. Lengths go from 0.09 to 0.29, so two
                // opposite ones take at most 0.58 and cannot meet in the narrowest gap of 0.70.
                // Keep that in mind when changing a gap.
                var (length, isLeft) = (0.09f + (board + splinter * 2) % 5 * 0.05f, splinter < 3);
                b.Paint(splinter % 2 == 0 ? "#c09a68" : "#8c6a4c").At(isLeft ? from + length / 2 : to - length / 2, 0.012f, z + (splinter % 3 - 1) * 0.125f)
                    .Box(length, 0.012f, 0.115f, 0);
            }
        }

        // Loose boards lie at 0.024, above the splinters at 0.012 and the water at 0.006, so the
        // layers stay in order where they cross.
        foreach (var (x, z, yaw) in ((float, float, float)[])[(0.06f, -0.22f, 28), (-0.16f, 0.3f, -40), (0.4f, 0.16f, 74)])
            b.Paint("#a8845a").At(x, 0.024f, z, 0, yaw).Box(0.5f, 0.02f, 0.12f, 0);
        foreach (var (x, z, size) in ((float, float, float)[])[(0.78f, -0.5f, 0.15f), (-0.82f, 0.1f, 0.18f), (0.62f, 0.66f, 0.12f), (-0.5f, -0.66f, 0.13f)])
            b.Paint("#8d8078").At(x, size * 0.3f, z, x * 50, z * 200).Box(size * 1.3f, size, size, 0.02f, 0.8f, 0.8f);
    });

    public static Figure FallenStones => field ??= Figure.Solid("Fallen stones", b =>
    {
        b.Grain = 0.13f;
        (float X, float Z, float Size)[] stones =
            [(0, 0, 0.62f), (0.52f, 0.2f, 0.42f), (-0.5f, 0.28f, 0.46f), (0.16f, -0.56f, 0.4f), (-0.4f, -0.42f, 0.36f), (0.1f, 0.62f, 0.34f)];
        // Turns are worked out from the place, so each stone lies differently yet the same in
        // every build, and moving one also turns it. The stone at (0.52, 0.2) is pitched 26
        // degrees and yawed 40 + 46.8. Centres at 0.4 of the size, less than half, sink the stones
        // slightly into the floor. The middle stone, with x 0, takes the darker colour.
        foreach (var (x, z, size) in stones)
            b.Paint(x > 0 ? "#a3958a" : "#8a7d78").At(x, size * 0.4f, z, x * 50, z * 200 + x * 90).Box(size * 1.2f, size, size, 0.07f, 0.78f, 0.8f);
    });

    /// <summary>As long as it is apart from the next one, with its worn tread at the origin.</summary>
    public const float StairLength = 1.5f;

    /// <summary>One of the steps that Mother Drill cut out of the rock, and lost.</summary>
    public static Figure Stair => field ??= Figure.Solid("Stair", b =>
    {
        b.Grain = 0.12f;
        // Half of 0.22 below the origin, so the top face is at height 0 and whoever stands on the
        // stair stands at its origin. The darker block beneath starts at -0.15, inside this slab,
        // and leaves no slit.
        b.Paint("#6e6258").At(0, -0.11f).Box(StairLength, 0.22f, 1.9f, 0.05f);
        b.Paint("#463c3e").At(0, -0.9f).Box(StairLength - 0.12f, 1.5f, 1.74f, 0.05f, 0.94f, 0.94f);
        b.Paint("#7e7266").At(0.1f, 0.005f, 0.05f).Box(0.8f, 0.03f, 1, 0.01f);
        b.Paint("#b8863c", 0.5f).At(StairLength / 2 - 0.08f, 0.005f).Box(0.1f, 0.04f, 1.9f, 0.01f);
    });

    /// <summary>A king's crown as high as a man. It stands on its rim, to roll along z.</summary>
    public static Figure RollingCrown => field ??= Figure.Solid("Rolling crown", b => b.Group(0, 0, 0, 0, 0, 90, 1, crown =>
    {
        // The crown is modelled upright around y, and the group's roll of 90 degrees lays that
        // axis along x, which lets it roll along z. The profile ends at the point where it began,
        // so the band is closed and has an inner wall.
        crown.Paint("#e8a838", 0.9f, 0.15f).At(0, -0.42f).Lathe(16, (0.78f, 0.06f), (0.95f, 0), (1, 0.1f), (0.95f, 0.5f), (0.8f, 0.5f), (0.78f, 0.06f));
        crown.Paint("#5c1c38").At(0, -0.3f).Lathe(14, (0, 0), (0.8f, 0.02f), (0.78f, 0.14f), (0, 0.2f));
        for (var point = 0; point < 8; point++)
            crown.Group(0, 0.02f, 0, 0, point * 45, 0, 1, spike =>
            {
                // Leans outwards by 24 degrees. With a length of 0.62 its tip comes to height 0.57
                // and 1.12 from the axis, which is where the jewel on the next line is put; a new
                // lean or length needs a new place for the jewel.
                spike.Paint("#e8a838", 0.9f, 0.15f).At(0, 0, 0.87f, 24).Lathe(4, (0.26f, 0), (0, 0.62f));
                spike.Paint(point % 2 == 0 ? "#ff5a7a" : "#8fe0ff", 0.9f, 0.5f).At(0, 0.56f, 1.13f).Ball(0.13f, 0.13f, 0.13f, 6, 4)
                    .At(0, -0.18f, 0.97f).Ball(0.11f, 0.13f, 0.06f, 6, 4);
            });
    }));

    /// <summary>A lamp of the great clock, with a ring about it. It glows red, as whatever hurts does: gold and white are the hero's.</summary>
    public static Figure ClockSphere => field ??= Figure.Solid("Clock's sphere", b =>
    {
        b.Paint("#f01018", 0.3f, 0.8f).Ball(0.42f, 0.42f, 0.42f, 12, 8);
        b.Paint("#3a1020", 0.8f, 0.1f).At(0, 0, 0, 70, 0, 14).Ring(0.68f, 0.68f, 0.07f, 20, 5);
        // The lower cap is the upper one upside down: its radii are listed in reverse and its
        // heights counted from the other end, 0.16 - 0.06 = 0.1. They end at 0.56 and -0.56.
        b.At(0, 0.4f).Lathe(8, (0.16f, 0), (0.2f, 0.06f), (0.05f, 0.16f)).At(0, -0.56f).Lathe(8, (0.05f, 0), (0.2f, 0.1f), (0.16f, 0.16f));
    });

    /// <summary>The mouth of a hot pipe. It is round and striped in the colour of its own warning, as nothing else in the floor is.</summary>
    public static Figure SteamVent => field ??= Figure.Solid("Steam vent", b =>
    {
        b.Paint(Edge).At(0, 0.03f).Lathe(16, (0.52f, -0.04f), (0.5f, 0.05f));
        for (var i = 0; i < 8; i++)
            b.Paint(i % 2 == 0 ? "#e4e0d4" : "#3a3148").At(0, 0.06f, 0, 0, i * 45 + 22).Box(0.18f, 0.05f, 0.86f, 0.01f);
        // The profile climbs the outside, crosses the top and goes back down within, which leaves
        // a hollow mouth for the pale glow below.
        b.Paint(Iron, 0.6f).At(0, 0.07f).Lathe(10, (0.28f, 0), (0.3f, 0.06f), (0.22f, 0.12f), (0.17f, 0.12f), (0.15f, 0.04f));
        b.Paint("#a8d8ff", 0, 0.7f).At(0, 0.08f).Lathe(9, (0.16f, 0), (0.16f, 0.05f));
        // Each bar crosses the whole mouth, so four of them give eight spokes. Their ends, 0.18
        // from the middle, are sunk in the collar.
        for (var i = 0; i < 4; i++)
            b.Paint("#3a3148", 0.4f).At(0, 0.17f, 0, 0, i * 45).Box(0.36f, 0.03f, 0.035f, 0.008f);
    }, 0.85f, 1.05f);

    /// <summary>A pipe's end with its valve, as high as a hero's chest.</summary>
    public static Figure SteamPipe => field ??= Figure.Solid("Steam pipe", b =>
    {
        b.Paint(Iron, 0.6f).At().Lathe(10, (0.24f, 0), (0.24f, 0.08f), (0.16f, 0.1f), (0.16f, 0.46f));
        b.Paint("#8a6a4c", 0.7f).At(0, 0.5f).Ball(0.22f, 0.22f, 0.22f, 9, 6);
        b.Paint(Iron, 0.7f).At(0, 0.5f, 0.08f, 90).Lathe(10, (0.15f, 0), (0.15f, 0.2f), (0.23f, 0.22f), (0.23f, 0.3f), (0.15f, 0.3f));
        // Pitched by 90 degrees, a lathe's height runs along +z. The nozzle thus ends at 0.08 +
        // 0.3 = 0.38, and the dark disc at 0.385 lies just before it, so the opening is not hidden
        // by the metal. SweepingPipe does the same with 0.68 and 0.685.
        b.Paint(Dark).At(0, 0.5f, 0.385f, 90).Lathe(9, (0.14f, 0), (0.13f, 0.01f));
        b.Paint(Edge, 0.4f).At(0, 0.78f, 0, 90).Ring(0.19f, 0.19f, 0.035f, 12, 5);
        b.Paint(Edge, 0.4f).At(0, 0.78f).Box(0.36f, 0.035f, 0.045f, 0.01f).At(0, 0.78f, 0, 0, 90).Box(0.36f, 0.035f, 0.045f, 0.01f);
        b.Paint(Iron, 0.6f).At(0, 0.66f).Lathe(7, (0.04f, 0), (0.04f, 0.14f));
    });

    /// <summary>It turns on its foot, and is as high as a man: shots do not get past it.</summary>
    public static Figure SweepingPipe => field ??= Figure.Solid("Sweeping pipe", b =>
    {
        b.Paint(Iron, 0.6f).At().Lathe(10, (0.5f, 0), (0.5f, 0.1f), (0.36f, 0.16f), (0.3f, 1.5f), (0.38f, 1.56f), (0.38f, 1.7f), (0.16f, 1.86f));
        // The post narrows upwards, so the upper band is the smaller one; each still stands out
        // from the metal behind it.
        b.Paint(Edge, 0.4f).At(0, 0.4f).Lathe(10, (0.37f, 0), (0.37f, 0.07f)).At(0, 1.2f).Lathe(10, (0.35f, 0), (0.35f, 0.07f));
        b.Paint("#8a6a4c", 0.7f).At(0, 0.8f, 0.24f, 90).Lathe(10, (0.2f, 0), (0.17f, 0.3f), (0.25f, 0.34f), (0.25f, 0.44f), (0.17f, 0.44f));
        b.Paint(Dark).At(0, 0.8f, 0.685f, 90).Lathe(9, (0.16f, 0), (0.15f, 0.01f));
        b.Paint(Edge, 0.4f).At(0, 1.86f).Ring(0.22f, 0.22f, 0.04f, 12, 5);
    });

    /// <summary>
    /// The foot is 0.9 below the origin and the top at 2. The hoop at 1.72 has the radius of the
    /// WindSock's open end, 0.3, and faces along z as the sock does.
    /// </summary>
    public static Figure SockPole => field ??= Figure.Solid("Pole of a wind sock", b => b
        .Paint(Iron, 0.5f).At(0, -0.9f).Lathe(6, (0.08f, 0), (0.06f, 2.75f), (0, 2.9f)).At(0, 1.72f).Ring(0.3f, 0.3f, 0.05f, 12, 4));

    /// <summary>Blown out along +z, from where it hangs.</summary>
    public static Figure WindSock => field ??= Figure.Solid("Wind sock", b =>
    {
        const int Bands = 4;
        const float Length = 0.36f;
        // Every band starts with the radius the one before ended with, from 0.3 down to 0.14 over
        // a length of 1.44. More than six bands would bring the end radius below zero.
        for (var band = 0; band < Bands; band++)
            b.Paint(band % 2 == 0 ? "#f4ead4" : "#4c8cd8", 0, 0.35f).At(0, 0, band * Length, 90)
                .Lathe(9, (0.3f - band * 0.04f, 0), (0.26f - band * 0.04f, Length));
    });

    /// <summary>A stone head that spits darts.</summary>
    public static Figure DartTurret => field ??= Figure.Solid("Dart turret", b =>
    {
        b.Paint(DarkStone).At(0, 0.12f).Box(0.66f, 0.24f, 0.6f, 0.05f);
        b.Paint(Stone).At(0, 0.52f).Box(0.52f, 0.6f, 0.48f, 0.07f, 0.9f, 0.9f);
        b.Paint(PaleStone).At(0, 0.86f).Box(0.6f, 0.14f, 0.56f, 0.04f);
        b.Paint(Edge).At(0, 0.77f).Box(0.52f, 0.05f, 0.5f, 0.01f);
        b.Both(q =>
        {
            q.Paint("#ff5a3c", 0, 1).At(0.12f, 0.64f, 0.232f, -6).Box(0.1f, 0.06f, 0.02f, 0.01f);
            q.Paint(DarkStone).At(0.125f, 0.71f, 0.24f, 8, 0, 16).Box(0.18f, 0.055f, 0.08f, 0.015f);
        });
        // The face looks along +z. The lathe is pitched to open that way, and its last, smaller
        // radius turns the lip inwards to form the muzzle.
        b.Paint(Dark).At(0, 0.43f, 0.235f, 90).Lathe(8, (0.1f, 0), (0.13f, 0.03f), (0.07f, 0.035f));
        b.Paint(Gold, 0.7f).At(0, 0.43f, 0.25f, 0).Ring(0.12f, 0.12f, 0.025f, 10, 5);
    });

    /// <summary>Its axis is x, through the origin.</summary>
    public static Figure RollingTrunk => field ??= Figure.Solid("Rolling trunk", b => b.Group(0, 0, 0, 0, 0, 90, 1, q =>
    {
        q.Grain = 0.09f;
        // Built upright from -0.8 to 0.8 and laid along x by the group's roll of 90 degrees, so
        // heights in here are places along the trunk.
        q.Paint("#8a5f42").At(0, -0.8f).Lathe(10, (0.4f, 0), (0.42f, 0.36f), (0.4f, 0.8f), (0.42f, 1.24f), (0.4f, 1.6f));
        q.Grain = 0.04f;
        for (var end = -1; end <= 1; end += 2)
        {
            q.Paint("#e2b57c").At(0, end * 0.8f).Lathe(10, (0.36f, -0.015f), (0.36f, 0.015f));
            q.Paint("#b98a5a").At(0, end * 0.8f).Lathe(9, (0.22f, -0.02f), (0.22f, 0.02f));
            q.Paint(Edge).At(0, end * 0.62f).Lathe(10, (0.43f, -0.07f), (0.43f, 0.07f));
        }
        // Spikes climb the trunk from -0.45 to 0.45 while turning 2.4 radians each, so they wind
        // around it. They start at 0.36, inside the bark, and end in a point at 0.6.
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            q.Paint("#d9e2f2", 0.8f).At().Tube(5, (sin * 0.36f, -0.45f + i * 0.1f, cos * 0.36f, 0.05f), (sin * 0.6f, -0.45f + i * 0.1f, cos * 0.6f, 0));
        }
    }), 0.7f);

    /// <summary>Alike from both ends: it goes either way. Its rails are part of the floor.</summary>
    public static Figure RunawayCart => field ??= Figure.Solid("Runaway cart", b =>
    {
        LoadedCart(b, Edge);
        // Both only mirrors left and right, so the two ends along z need a loop of their own.
        for (var end = -1; end <= 1; end += 2)
        {
            b.Paint(Iron, 0.6f).At(0, 0.42f, end * 0.56f).Box(0.26f, 0.24f, 0.08f, 0.02f);
            b.Paint("#ff5a3c", 0, 1).At(0, 0.42f, end * 0.6f).Ball(0.1f, 0.1f, 0.06f, 8, 4);
        }
    });

    /// <summary>Its planks and its piece of the track, flat on the floor.</summary>
    public static Figure Turntable => field ??= Figure.Solid("Turntable", b =>
    {
        const float Radius = 3.2f, Plank = 0.44f;
        // Boards are cut to the circle: the length at x is the chord, 2 * sqrt(3.2² - x²), about
        // 6.4 near the middle and 2.33 at the first board, x -2.98. Stopping before the radius
        // keeps the root from going negative. Rounding x / Plank gives consecutive whole numbers,
        // and comparing the remainder with 0 works for negative ones too, so the two browns
        // alternate.
        for (var x = Plank / 2 - Radius; x < Radius; x += Plank)
            b.Paint(MathF.Round(x / Plank) % 2 == 0 ? "#5c4030" : "#6a4a36").At(x, 0.0138f)
                .Box(Plank - 0.04f, 0.04f, 2 * MathF.Sqrt(Radius * Radius - x * x), 0);
        // Heights of 0.0138 for boards, 0.0142 for the mark and 0.0144 for rails differ just
        // enough that no two tops share a plane.
        b.Both(q => q.Paint("#9aa0b4", 0.5f).At(0.55f, 0.0144f).Box(0.1f, 0.04f, 2 * Radius - 0.1f, 0));
        b.Paint("#f5b93c", 0.5f).At(0, 0.0142f, Radius - 0.55f).Box(0.7f, 0.04f, 0.18f, 0);
    });

    /// <summary>Where the <see cref="OreMill"/> smokes.</summary>
    public static readonly Vector3 MillChimney = new(-0.45f, 1.87f, 0);

    /// <summary>Alike from both ends, with a lamp, a chimney and room for a <see cref="MillDrum"/> before and behind.</summary>
    public static Figure OreMill => field ??= Figure.Solid("Ore mill", b =>
    {
        // The beams' inner faces are at x 0.94 and -0.94. A MillDrum is 1.84 long, which leaves it
        // 0.02 at each end.
        b.Both(q =>
        {
            q.Paint(Edge, 0.4f).At(1, 0.62f).Box(0.12f, 0.3f, 2.1f, 0.04f);
            q.Paint(Iron, 0.6f).At(1.02f, 0.5f, 0.8f, 0, 0, 90).Lathe(9, (0.16f, -0.07f), (0.16f, 0.07f));
            q.At(1.02f, 0.5f, -0.8f, 0, 0, 90).Lathe(9, (0.16f, -0.07f), (0.16f, 0.07f));
        });
        b.Paint("#54607c", 0.5f).At(0, 0.95f, 0, 0, 0, 90).Lathe(12, (0, -0.86f), (0.44f, -0.8f), (0.46f, 0), (0.44f, 0.8f), (0, 0.86f));
        b.Paint(Gold, 0.8f);
        foreach (var x in (float[])[-0.55f, 0, 0.55f])
            b.At(x, 0.95f, 0, 0, 0, 90).Lathe(12, (0.475f, -0.05f), (0.475f, 0.05f));
        b.Paint(Iron, 0.5f).At(MillChimney.X, 1.3f).Lathe(9, (0.15f, 0), (0.13f, 0.4f), (0.2f, 0.46f), (0.2f, 0.56f));
        // Only X is read from MillChimney. Its height has to be matched by hand: this disc ends at
        // 1.865 + 0.005 = 1.87, the Y given there, so a taller chimney means changing both.
        b.Paint(Dark).At(MillChimney.X, 1.865f).Lathe(8, (0.15f, 0), (0.14f, 0.005f));
        b.Paint("#ff5a3c", 0, 1).At(0.45f, 1.46f).Ball(0.13f, 0.13f, 0.13f, 8, 5);
    });

    /// <summary>Its axis is x, through the origin.</summary>
    public static Figure MillDrum => field ??= Figure.Solid("Mill drum", b => b.Group(0, 0, 0, 0, 0, 90, 1, q =>
    {
        q.Paint("#8a94ac", 0.6f).At(0, -0.92f).Lathe(12, (0, 0), (0.42f, 0), (0.42f, 1.84f), (0, 1.84f));
        for (var tooth = 0; tooth < 30; tooth++)
        {
            // Five rings of six teeth: the quotient picks the ring, the remainder the place in it.
            // Each ring is turned 0.5 radians further, nearly half the 1.05 between teeth, so
            // teeth stand before the gaps of the next ring. Tooth 13 is in ring 2, place 1, at
            // height 0 and angle 2.05.
            var (ring, (sin, cos)) = (tooth / 6, MathF.SinCos(tooth % 6 * MathF.Tau / 6 + tooth / 6 * 0.5f));
            q.Paint("#e4ebf8", 0.9f).At(0, -0.74f + ring * 0.37f).Tube(4, (sin * 0.4f, 0, cos * 0.4f, 0.11f), (sin * 0.6f, 0, cos * 0.6f, 0.01f));
        }
    }), 0.7f);

    public static Figure Coals => field ??= Figure.Solid("Coals", b =>
    {
        const int Pieces = 46;
        b.Grain = 0.12f;
        // Each smaller disc begins at the height where the larger one ends, 0.026 and then 0.028,
        // so the glow grows towards the middle without surfaces in one plane.
        b.Paint("#1c1218").Lathe(18, (1, 0), (0.97f, 0.026f)).Paint("#8c2c10", 0, 0.5f).Lathe(14, (0.8f, 0.026f), (0.78f, 0.028f));
        b.Paint("#c84c14", 0, 0.6f).Lathe(12, (0.5f, 0.028f), (0.48f, 0.03f));
        for (var i = 0; i < Pieces; i++)
        {
            // hot in the middle, ashes at the rim
            var (far, size) = (0.93f * MathF.Sqrt((i + 0.5f) / Pieces), 0.12f + i % 4 * 0.03f);
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // Pieces 31 to 45 lie beyond 0.76 and are grey without glow. Nearer in, the index
            // decides: every third piece is dark, and the other two kinds glow.
            var (tone, glow) = far > 0.76f ? ("#3c3238", 0f) : i % 3 == 0 ? ("#2c1c1e", 0f) : i % 3 == 1 ? ("#f0641c", 0.55f) : ("#8c2c14", 0.45f);
            b.Paint(tone, 0, glow).At(sin * far, 0.02f, cos * far, i * 31, i * 77).Box(size * 1.2f, size * 0.7f, size, 0.02f, 0.8f, 0.8f);
        }
    });

    /// <summary>Knee-high, with red tops, on bare earth.</summary>
    public static Figure Nettles => field ??= Figure.Solid("Nettles", b =>
    {
        b.Grain = 0.12f;
        b.Paint("#2c2618").Lathe(18, (1.06f, 0), (1, 0.016f));
        for (var i = 0; i < 20; i++)
        {
            // Plants farther out are shorter, from 0.55 near the middle to 0.32 at the rim, which
            // gives the patch a dome shape.
            var (far, height) = (0.2f * MathF.Sqrt(i + 0.3f), 0.55f - 0.012f * i);
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            b.Group(sin * far, 0, cos * far, sin * 9, i * 67, cos * 9, 1, q =>
            {
                q.Paint(Edge).At().Tube(4, (0, 0, 0, 0.022f), (0, height, 0, 0.012f));
                // Leaves sit at a third, two thirds and the full height. Adding 90 degrees for
                // either side sets the two of a pair opposite each other, and the pair's own 90
                // crosses it with the next. They shorten upwards: 0.33, 0.28, 0.23.
                for (var pair = 1; pair <= 3; pair++)
                    for (var side = -1; side <= 1; side += 2)
                        q.Paint(pair == 3 ? "#d8563c" : i % 2 == 0 ? "#6f9a3a" : "#557c32").At(0, height * pair / 3, 0, 66, pair * 90 + side * 90)
                            .FaceFrom(Vector3.UnitZ, default, new(0.12f, 0.11f, 0), new(0, 0.38f - 0.05f * pair, 0), new(-0.12f, 0.11f, 0));
            });
        }
    });

    /// <summary>From the tree that all lantern plants have their light from.</summary>
    public static Figure RipeLantern => field ??= Figure.Solid("Ripe lantern", ForestLand.Husk);

    /// <summary>A ring of candles that has come down with its chain. It is bent and in pieces: a whole ring on the floor is a warning.</summary>
    public static Figure FallenLamp => field ??= Figure.Solid("Fallen lamp", b =>
    {
        b.Paint("#1c1618").At().Lathe(9, 1.1f, 0.8f, (0.62f, 0), (0.5f, 0.012f));
        (float, float, float, float, float, float)[] rings = [(-0.2f, 0.12f, 20, 24, 0, 150), (0.24f, -0.3f, 205, -14, 0, 100)];
        // The last two values are the angles where an arc starts and ends. With 150 and 100
        // degrees neither comes near a full ring.
        foreach (var (x, z, yaw, tilt, from, to) in rings)
            b.Group(x, 0.12f, z, tilt, yaw, 0, 1, arc =>
            {
                arc.Paint(Iron, 0.4f).At(0, 0, 0, 90).Ring(0.62f, 0.5f, 0.08f, 12, 5, from, to);
                arc.At().Tube(4, (0, 0.02f, 0, 0.04f), (0.3f, 0.12f, 0.1f, 0.035f), (0.56f, 0.02f, 0.02f, 0.03f));
            });
        b.Paint(Gold, 0.5f).At(0.1f, 0.1f, 0, 70, 30).Lathe(8, (0.05f, -0.2f), (0.2f, -0.06f), (0.16f, 0.1f), (0.04f, 0.26f));
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var far = 0.3f + 0.08f * i;
            b.Paint("#d8ccb0").At(sin * far, 0.05f, cos * far, 90, i * 67).Lathe(6, (0.05f, 0), (0.045f, 0.12f + i % 3 * 0.06f));
            // Swapping sine and cosine, with one sign changed, puts the scrap a quarter turn from
            // the candle of the same round, at the same distance.
            b.Paint("#c8a060", 0.8f).At(cos * far, 0.02f, -sin * far, 0, i * 40, 12).Box(0.14f, 0.02f, 0.07f + i % 2 * 0.05f, 0, 0.4f, 0.7f);
        }
        // Every other link is pitched by 90 degrees, as links of a real chain are, while the row
        // sinks from 0.1 to 0.04 and sways along z.
        for (var link = 0; link < 7; link++)
            b.Paint(Iron, 0.4f).At(0.2f + link * 0.11f, 0.1f - link * 0.01f, 0.1f + 0.12f * MathF.Sin(link * 1.3f), link % 2 * 90, link * 20)
                .Ring(0.075f, 0.05f, 0.02f, 8, 4);
    });

    public static Figure Tar => field ??= Figure.Solid("Tar", b =>
    {
        b.Grain = 0;
        b.Paint("#4a3c44", 0.3f).Lathe(32, (1.06f, 0), (1, 0.026f));
        b.Paint("#120e18", 1).Lathe(32, (0.95f, 0.026f), (0.9f, 0.033f));
        // Makes the round pool uneven: x swells and shrinks three times around by up to 8 percent,
        // z five times by up to 7. Both are worked out from the old point, so neither sees the
        // other's change. It comes before the bubbles are added, and those are listed near enough
        // to the middle to stay on the shiny part.
        b.Warp(p => p with
        {
            X = p.X * (1 + 0.08f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 3)),
            Z = p.Z * (1 + 0.07f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 5 + 1)),
        });
        (float X, float Z, float Size)[] bubbles = [(0.3f, 0.2f, 0.12f), (-0.4f, 0.1f, 0.09f), (0, -0.45f, 0.1f), (-0.2f, 0.5f, 0.06f)];
        foreach (var (x, z, size) in bubbles)
            b.Paint("#4c4060", 0.9f).At(x, 0.02f, z).Ball(size, size * 0.7f, size, 7, 4);
    }, 0.9f, 1.1f);
}
