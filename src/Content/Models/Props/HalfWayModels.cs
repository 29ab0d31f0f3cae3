/*
 * Builds the landmarks of the wood, the mine, the deep, the court and the road on a MeshBuilder,
 * and holds the colours and the foliage helper that the class shares. Each property makes its
 * Figure at the first read and keeps it. The builder carries state from call to call: Paint, At,
 * Grain and Roundness hold until they are set again, and shapes without a Paint of their own take
 * the last one. A figure notes Count before a group of shapes and hands it to Shade or Recolour,
 * which then work on what came after it.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What stands half way to each boss: it tells how deep one has come, and what the place once was.</summary>
internal static partial class HalfWayModels
{
    private const string Masonry = "#7c7480", Bark = "#5c463e", Timber = "#7e583c", Brass = "#b08a44", Fossil = "#8c9ab0";

    /// <summary>The tree from which all lantern plants of the wood have their light. Its boughs hang over the water.</summary>
    public static Figure LanternTree => field ??= Figure.Solid("Lantern tree", b =>
    {
        b.Paint("#35503c").At().Lathe(10, (2.3f, -0.5f), (2.1f, 0.05f), (1.5f, 0.28f), (0, 0.4f));
        b.Grain = 0.14f;
        b.Paint(Bark).Tube(9, (0, 0, 0, 1.1f), (0.2f, 0.8f, 0, 0.74f), (-0.15f, 1.9f, 0, 0.58f), (0.1f, 2.8f, 0, 0.52f), (0, 3.6f, 0, 0.4f));
        // Eight roots, 45 degrees apart and turned by 12, which dive under the ground and end
        // there in a radius of 0.
        for (var root = 0; root < 8; root++)
            b.Group(0, 0, 0, 0, root * 45 + 12, 0, 1, side => side.Paint(Bark).At()
                .Tube(5, (0, 0.9f, 0.4f, 0.4f), (0, 0.4f, 1.2f, 0.32f), (0.25f, 0.05f, 2.1f, 0.2f), (0.1f, -0.5f, 3, 0)));
        (float Yaw, float Reach, float Husk)[] boughs = [(-88, 4.3f, 1.9f), (88, 4.4f, 1.7f), (-52, 3, 1.5f), (48, 3.1f, 1.6f), (-8, 2.2f, 1.3f)];
        foreach (var (yaw, reach, husk) in boughs)
        {
            // Heavier husks pull the twig lower: a size of 1.9 gives 2.425, one of 1.3 gives
            // 2.575.
            var drop = 2.9f - husk * 0.25f;
            b.Group(0, 0, 0, 0, yaw, 0, 1, bough =>
            {
                bough.Paint(Bark).At().Tube(6, (0, 2.9f, 0.1f, 0.34f), (0, 3.6f, reach * 0.3f, 0.26f), (0, 3.9f, reach * 0.65f, 0.18f),
                    (0, 3.6f, reach * 0.95f, 0.1f), (0, drop, reach, 0.06f));
                // Set down by 0.75 of its size, so that its top and not its middle meets the end
                // of the twig. For size 1.9 the middle comes to 1.0.
                bough.Group(0, drop - 0.75f * husk, reach, 0, 0, 0, husk, ForestLand.Husk);
                // The parabola follows the arch of the bough: 3.85 at 0.6 of the reach, 3.6 at
                // 0.35 and at 0.85.
                foreach (var along in (float[])[0.35f, 0.6f, 0.85f])
                    Leaves(bough, new Vector3(0, 3.85f - (along - 0.6f) * (along - 0.6f) * 4, reach * along), 0.75f);
            });
        }
        foreach (var (x, y, size) in ((float, float, float)[])[(0, 4, 1.2f), (-1, 3.85f, 0.95f), (1.05f, 3.9f, 1)])
            Leaves(b, new Vector3(x, y, 0), size);
    });

    /// <summary>The heart of the seam. Nobody has dared to take it out: everything hangs on it.</summary>
    public static Figure Geode => field ??= Figure.Solid("Geode", b =>
    {
        b.Grain = 0.2f;
        b.Paint("#4a4658").At(0, -0.3f).Lathe(8, (1.9f, -1.2f), (2, -0.2f), (1.5f, 0.25f), (0, 0.4f));
        (float X, float Z, float Ahead, float Aside, float Length, float Radius)[] crystals =
        [
            (0, 0, -3, 3, 5, 0.82f), (-0.95f, 0.2f, 6, 20, 3.7f, 0.6f), (1, 0.15f, 4, -19, 4, 0.62f), (-0.35f, 0.85f, 26, 10, 2.7f, 0.5f),
            (0.6f, 0.8f, 28, -14, 2.3f, 0.46f), (-1.55f, 0.25f, 8, 44, 2.6f, 0.42f), (1.65f, 0.2f, 10, -46, 2.5f, 0.42f), (0.1f, 1.1f, 50, 0, 1.7f, 0.36f),
        ];
        foreach (var (x, z, ahead, aside, length, radius) in crystals)
        {
            // Taken anew for each crystal, because the blend below divides by that crystal's
            // length. One mark for all would recolour the earlier ones again.
            var first = b.Count;
            b.Paint("#e88a1c", 0.8f, 0.55f).At(x, -0.2f, z, ahead, 0, aside)
                .Lathe(6, (radius * 0.75f, 0), (radius, length * 0.35f), (radius * 0.92f, length * 0.78f), (0, length));
            // From half the colour at the foot to a lighter one at full length. The clamp matters
            // since the foot is set at -0.2, which would give a share below 0.
            b.Recolour((at, colour) => Vector3.Lerp(colour * 0.5f, colour + new Vector3(0.16f, 0.2f, 0.12f), Math.Clamp(at.Y / length, 0, 1)), first);
        }
        b.Grain = 0.05f;
        foreach (var side in (float[])[-1, 1])
        {
            b.Paint(Iron, 0.5f).At().Tube(5, (side * 0.8f, 2.3f, 0.3f, 0.07f), (side * 2.2f, 1.1f, 0.5f, 0.07f), (side * 4, 0.3f, 0.7f, 0.07f));
            b.At(0, 2.1f, 0.1f, 90).Ring(1.05f, 0.95f, 0.1f, 14, 5);
            b.Group(side * 3, 0, 0.9f, 0, side * 14, 0, 1, stage =>
            {
                // Planks lie 0.42 apart and are 0.38 wide, so gaps show. The yaw runs from -4 to
                // 4, which makes them look loosely laid.
                for (var plank = 0; plank < 5; plank++)
                    stage.Paint(plank % 2 == 0 ? Timber : "#6e4c34").At((plank - 2) * 0.42f, -0.1f, 0, 0, plank * 2 - 4).Box(0.38f, 0.1f, 1.5f, 0.02f);
                // The length depends on z: rear posts measure 6.2 and front ones 5. Both have
                // their middle at -2.4, so the rear ones end at 0.7 and can carry the rail, while
                // the front ones stop at 0.1 by the planks.
                foreach (var (x, z) in ((float, float)[])[(-0.9f, -0.6f), (0.9f, -0.6f), (-0.9f, 0.6f), (0.9f, 0.6f)])
                    stage.Paint(Timber).At(x, -2.4f, z).Box(0.2f, 5.6f - z, 0.2f, 0.02f);
                stage.Paint(Timber).At(0, 0.35f, -0.62f).Box(2, 0.12f, 0.12f, 0.02f);
            });
        }
    });

    /// <summary>Before its snout.</summary>
    public static readonly Vector3 LeviathanJaw = new(2.5f, 0.7f, 1.3f);

    /// <summary>Something that lived when the deep was a sea. The drill went round it.</summary>
    public static Figure Leviathan => field ??= Figure.Solid("Leviathan", b =>
    {
        b.Grain = 0.08f;
        // Joints 0 to 9 lie flat with a tail of 0. From there it grows to 1 at joint 16, so the
        // joint count and the 9 and 7 below belong together.
        for (var joint = 0; joint < 17; joint++)
        {
            // the tail rises from the water again
            var (x, tail) = (joint * 0.56f - 3.3f, Math.Max(0, joint - 9) / 7f);
            // The square makes the tail rise gently at first. At its tip the size is 0.4, the
            // height 2.05 and z 0.7.
            var (size, y, z, first) = (1 - tail * 0.6f, tail * tail * 2.2f - 0.15f, tail * 0.7f, b.Count);
            b.Paint(Fossil).At(x, y, z, 0, joint * 7, tail * 40).Box(0.46f * size, 0.55f * size, 0.66f * size, 0.12f);
            b.At(x, y + 0.42f * size, z, 0, 0, tail * 40 - 14).Box(0.16f, 0.5f * size, 0.22f, 0.05f, 0.5f, 0.6f);
            // Joints 1 to 9 have ribs, the longest at joint 4 with 1, down to 0.65 at joint 9. The
            // others get 0, which gives the loop below an empty list.
            var rib = joint is > 0 and < 10 ? 1 - MathF.Abs(joint - 4) * 0.07f : 0;
            foreach (var side in rib > 0 ? (float[])[-1, 1] : [])
                b.At().Tube(5, (x, y, side * 0.3f, 0.16f), (x - 0.06f, 0.5f * rib, side * 1.7f * rib, 0.17f), (x - 0.12f, 1.6f * rib, side * 2 * rib, 0.15f),
                    (x - 0.08f, 2.5f * rib, side * 1.5f * rib, 0.12f), (x, 2.9f * rib, side * 0.6f * rib, 0.04f));
            // The mark is read per joint, so each is shaded together with its own ribs.
            b.Shade(0.6f, 1.25f, first);
        }
        b.Group(-4.3f, 0.15f, 0.3f, 8, 62, -6, 1, skull =>
        {
            var first = skull.Count;
            skull.Paint(Fossil).At(0, 0.75f, -0.2f).Box(1.7f, 1.3f, 1.5f, 0.34f, 0.8f, 0.8f).At(0, 0.5f, 1.1f, 7).Box(1.15f, 0.75f, 1.9f, 0.2f, 0.75f, 0.95f);
            skull.At(0, -0.25f, 0.9f, 16).Box(1, 0.26f, 2.1f, 0.1f);
            skull.Both(half =>
            {
                half.Paint(Fossil).At(0.65f, 1.35f, -0.5f, -35, 18).Lathe(6, (0.26f, 0), (0.17f, 0.6f), (0, 1.2f));
                // Turned by 180 so that the points of the teeth look down from the upper jaw.
                for (var tooth = 0; tooth < 4; tooth++)
                    half.Paint("#b0bccc").At(0.42f, 0.2f, 0.75f + tooth * 0.36f, 180).Lathe(5, (0.1f, 0), (0, 0.34f));
                half.Paint("#101828").At(0.72f, 0.95f, 0.35f, 0, 50).Ball(0.3f, 0.27f, 0.14f, 8, 4);
                half.Paint("#58b8ff", 0, 1).At(0.8f, 0.95f, 0.42f).Ball(0.12f, 0.12f, 0.1f, 6, 4);
            });
            skull.Shade(0.6f, 1.2f, first);
        });
    });

    /// <summary>The organ of the sunk court. What the rain plays on it is said to be the last dance.</summary>
    public static Figure Organ => field ??= Figure.Solid("Organ", b => b.Group(0, -0.45f, 0, -3, 0, 6, 1, organ =>
    {
        // From the outer edge to the middle. The index 8 - |i| uses each value on both sides, so
        // nine entries are needed: pipe 0 takes 4, pipes -8 and 8 take 2.7.
        float[] heights = [2.7f, 3, 2.7f, 2.1f, 1.9f, 2.3f, 2.9f, 3.6f, 4];
        organ.Paint(DarkWood).At(0, 0.45f, -0.1f).Box(6.8f, 1.3f, 1.5f, 0.08f);
        organ.Paint(Brass, 0.7f).At(0, 1.12f, -0.05f).Box(7, 0.14f, 1.6f, 0.04f);
        for (var i = -8; i <= 8; i++)
        {
            var (height, radius) = (heights[8 - Math.Abs(i)], 0.15f + heights[8 - Math.Abs(i)] * 0.012f);
            // Even pipes stand 0.18 further forward. The collars in the middle are about 0.44 wide
            // but the pipes only 0.385 apart, so one row would be too tight.
            var depth = i % 2 == 0 ? 0.2f : 0.02f;
            organ.Paint(i % 2 == 0 ? "#d0a24c" : "#b88c40", 0.8f).At(i * 0.385f, 1.1f, depth)
                .Lathe(7, (radius * 0.35f, 0), (radius, 0.4f), (radius, height - 0.1f), (radius * 1.12f, height - 0.06f), (radius * 1.12f, height));
            // A thin dark disc on the rim makes the pipe look open. The mouth in the next call
            // keeps this dark colour.
            organ.Paint("#1c1420").At(i * 0.385f, 1.1f + height, depth).Lathe(7, (radius * 0.85f, 0), (radius * 0.85f, 0.012f));
            organ.At(i * 0.385f, 1.72f, depth + radius * 0.9f).Box(radius * 1.1f, 0.2f, 0.08f, 0);
        }
        foreach (var (x, height) in ((float, float)[])[(-3.35f, 3.6f), (-1.35f, 3.1f), (1.35f, 3.1f), (3.35f, 3.6f)])
        {
            // A box is placed by its middle, so half the height is added to keep the foot at 1.1
            // for either height.
            organ.Paint(Wood).At(x, 1.1f + height / 2, -0.05f).Box(0.24f, height, 0.5f, 0.04f);
            organ.Paint(Gold, 0.8f).At(x, 1.25f + height, -0.05f).Ball(0.2f, 0.24f, 0.2f, 8, 5);
        }
        organ.Paint(Wood).At(0, 0.75f, 0.95f).Box(2.5f, 0.2f, 0.8f, 0.04f).At(0, 1.2f, 0.62f, -16).Box(2.3f, 0.8f, 0.1f, 0.03f);
        // The keys rest on the console: their underside is at 0.85, just where its top is. Nobody
        // can see that side, hence no bottom.
        for (var key = -9; key <= 9; key++)
            organ.Paint(key % 3 == 0 ? "#2b1d2c" : Bone).At(key * 0.12f, 0.88f, 1.05f).Box(0.1f, 0.06f, 0.5f, 0, bottom: false);
        organ.Both(side =>
        {
            side.Paint(Gold, 0.8f).At(1.45f, 0.85f, 1).Lathe(7, (0.2f, 0), (0.05f, 0.1f), (0.05f, 0.5f), (0.17f, 0.56f));
            side.Paint(Bone).At(1.45f, 1.4f, 1).Lathe(6, (0.09f, 0), (0.08f, 0.3f));
            // Stand, candle and flame are stacked: the candle goes from 1.4 to 1.7, where the
            // flame begins.
            side.Paint("#ffd890", 0, 1).At(1.45f, 1.72f, 1).Lathe(6, (0, -0.02f), (0.07f, 0.08f), (0, 0.28f));
        });

        // the roof that fell on it
        organ.Paint("#7c8498").At(-3.9f, 0.1f, 1, -50, 35).Ring(1.5f, 1.9f, 0.3f, 12, 5, 0, 150)
            .At(4.1f, -0.1f, 0.9f, -62, -30).Ring(1.4f, 1.6f, 0.28f, 12, 5, 40, 180);
        organ.At(2.6f, 0.15f, 1.5f, 20, 40, 10).Box(1.1f, 0.5f, 0.7f, 0.1f);
    }));

    /// <summary>Where the rings of the great clock of lamps turn: a claw of old gold on a pillar that ends in nothing.</summary>
    public static Figure SphereStand => field ??= Figure.Solid("Stand of the spheres", b =>
    {
        b.Paint("#383444").At(0, -0.1f).Lathe(10, (0, -4.5f), (0.7f, -2.6f), (1.1f, -0.7f), (1.6f, -0.35f), (1.6f, 0), (1.3f, 0.12f));
        b.Paint(Brass, 0.7f).At(0, -0.02f).Lathe(14, (1.66f, -0.12f), (1.66f, 0.04f), (1.4f, 0.06f));
        // The claws bend back towards the middle and end in points at height 1.
        for (var claw = 0; claw < 5; claw++)
            b.Group(0, 0, 0, 0, claw * 72 + 36, 0, 1, side => side.Paint(Brass, 0.7f).At()
                .Tube(5, (0, 0, 1.2f, 0.16f), (0, 0.45f, 1.25f, 0.13f), (0, 0.8f, 0.85f, 0.09f), (0, 1, 0.35f, 0)));
    });

    /// <summary>The guild's first lamplighter, in stone. The road has grown over him up to the face.</summary>
    public static Figure StoneHead => field ??= Figure.Solid("Stone head", b => b.Group(0, 0.2f, 0, -16, 0, 13, 1, head =>
    {
        var first = head.Count;
        head.Paint(Masonry).At(0, 1.2f, -0.25f).Ball(1.5f, 1.75f, 1.4f, 11, 8);
        head.Paint("#686070").At(0, 1.2f, 0.35f).Ring(1.32f, 1.62f, 0.34f, 16, 6)
            .At(0, 1.5f, -0.6f, -18).Lathe(9, (1.72f, -0.9f), (1.5f, 0.4f), (0.8f, 1.3f), (0, 1.9f));
        head.Paint("#948a92").At(0, 1.05f, 0.55f).Ball(1.02f, 1.3f, 0.75f, 10, 7);
        head.Paint("#8c828c").At(0, 1.05f, 1.28f, -10).Box(0.3f, 0.75f, 0.34f, 0.1f, 0.6f, 0.5f);
        head.At(0, 1.55f, 1.1f, -20).Box(1.35f, 0.2f, 0.34f, 0.08f);
        head.At(0, 0.3f, 1.05f, 20).Box(0.62f, 0.14f, 0.3f, 0.05f);
        head.Both(side => side.Paint("#4c4450").At(0.43f, 1.27f, 1.17f, 0, 18).Box(0.42f, 0.07f, 0.12f, 0.02f));
        head.Paint("#3c3640").At().Tube(4, (0.5f, 2.4f, 0.85f, 0.05f), (0.72f, 1.9f, 1.05f, 0.05f), (0.55f, 1.5f, 1.22f, 0.04f), (0.8f, 0.9f, 1.12f, 0.02f));
        // Before the leaves, because Leaves shades its own work and would otherwise be darkened
        // twice.
        head.Shade(0.65f, 1.12f, first);
        // Moving z back by 0.7 keeps the middle of each patch at 0.05 or less, away from the face,
        // which lies beyond z 1. The patches climb from 0.2 to 2.6.
        for (var patch = 0; patch < 9; patch++)
            Leaves(head, new Vector3(MathF.Sin(patch * 2.4f) * 1.35f, 0.2f + patch * 0.3f, MathF.Cos(patch * 2.4f) * 0.75f - 0.7f), 0.5f, isAutumn: true);
    }));

    /// <summary>His hand still holds the lamp up, and somebody still lights it.</summary>
    public static Figure StoneHand => field ??= Figure.Solid("Stone hand", hand => hand.Group(0, 0, 0, 0, 0, 0, 1.3f, b =>
    {
        var first = b.Count;
        b.Paint(Masonry).At().Tube(9, (-0.3f, -0.4f, -0.2f, 0.85f), (-0.15f, 1, 0, 0.7f), (0, 1.9f, 0, 0.58f));
        b.Paint("#8c828c").At(0, 1.75f).Lathe(9, (0.72f, 0), (0.76f, 0.14f), (0.62f, 0.24f));
        b.Paint(Masonry).At(0, 2.5f, 0, 0, 0, -6).Box(1.25f, 1.1f, 0.62f, 0.2f);
        // Knuckles are 0.31 apart but the tips 0.28, so the fingers close a little as they bend
        // forward.
        for (var finger = 0; finger < 4; finger++)
            b.At().Tube(6, (finger * 0.31f - 0.47f, 2.9f, 0, 0.17f), (finger * 0.31f - 0.5f, 3.45f, 0.15f, 0.17f),
                (finger * 0.3f - 0.46f, 3.6f, 0.6f, 0.15f), (finger * 0.28f - 0.42f, 3.3f, 0.85f, 0.12f));
        b.Tube(6, (0.6f, 2.3f, 0.1f, 0.2f), (0.95f, 2.75f, 0.4f, 0.17f), (0.7f, 3.1f, 0.75f, 0.13f));
        b.Shade(0.65f, 1.12f, first);
        b.Paint(Iron, 0.5f).At(0, 3.05f, 0.62f, 0, 90).Ring(0.3f, 0.34f, 0.06f, 10, 4);
        b.At(0, 2.45f, 0.75f).Lathe(6, (0.55f, 0), (0.12f, 0.34f)).At(0, 1.35f, 0.75f).Lathe(6, (0.42f, 0), (0.46f, 0.12f));
        // The glass fills the space between base and lid, from 1.45 to 2.45. It starts just below
        // the top of the base, at 1.47, so there is no slit.
        b.Paint("#ffc860", 0, 1).At(0, 1.45f, 0.75f).Lathe(6, (0.34f, 0), (0.42f, 0.5f), (0.36f, 1));
        for (var patch = 0; patch < 6; patch++)
            Leaves(b, new Vector3(MathF.Sin(patch * 2.2f) * 0.8f - 0.2f, 0.15f + patch * 0.22f, MathF.Cos(patch * 2.2f) * 0.6f - 0.3f), 0.45f, isAutumn: true);
    }));

    /// <summary>The rings of the great clock of lamps, from the outermost.</summary>
    public static Figure[] Spheres => field ??= [Sphere(2.7f, 6), Sphere(2.1f, 4), Sphere(1.5f, 3)];

    private static Figure Sphere(float radius, int lamps) => Figure.Solid($"Sphere {radius}", b =>
    {
        b.Paint("#c89a4c", 0.8f, 0.15f).Ring(radius, radius, 0.085f, 30, 5);
        for (var lamp = 0; lamp < lamps; lamp++)
        {
            // Lamps are spread evenly. The radius, added as an angle, turns each ring's lamps by
            // another amount, so they do not line up.
            var (sin, cos) = MathF.SinCos(lamp * MathF.Tau / lamps + radius);
            b.Paint(Brass, 0.7f).At(sin * radius, cos * radius).Ball(0.2f, 0.2f, 0.2f, 7, 5);
            // Smaller than the brass ball except along z, where 0.27 against 0.2 lets the light
            // stick out on both faces of the ring.
            b.Paint(lamp % 2 == 0 ? "#ffd890" : "#c890ff", 0, 1).At(sin * radius, cos * radius).Ball(0.15f, 0.15f, 0.27f, 7, 5);
        }
    });

    /// <summary>A lump of foliage, with single leaves that break its outline.</summary>
    private static void Leaves(MeshBuilder b, Vector3 at, float size, bool isAutumn = false)
    {
        const int Count = 11;
        var (dark, light) = isAutumn ? ("#8a6430", "#a87c38") : ("#2c6048", "#4a8450");
        var (first, below) = (b.Count, new Vector3(0, -1, 0));
        // The turn depends on x, so that clumps side by side do not look alike.
        b.Paint(dark).At(at.X, at.Y, at.Z, 8, at.X * 90).Ball(size, size * 0.62f, size, 7, 4);
        for (var leaf = 0; leaf < Count; leaf++)
        {
            // A turn of 137 degrees with the square root of the index spreads the leaves evenly
            // over the clump. The distance runs from 0.19 to 0.88 and stays below 1, which the
            // root in the height below needs.
            var (yaw, far, length) = (leaf * 137 + at.X * 60, MathF.Sqrt((leaf + 0.5f) / Count) * 0.9f, 0.3f + size * 0.42f);
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(yaw));
            // The height follows the dome of the lump. The tilt goes from about -14 for the
            // innermost leaf to 17 for the outermost, so inner leaves point up and outer ones
            // droop. Two faces share the midrib, and their raised sides form a shallow fold.
            b.Paint(leaf % 3 == 0 ? dark : light)
                .At(at.X + sin * size * far, at.Y + size * 0.6f * MathF.Sqrt(1 - far * far), at.Z + cos * size * far, far * 44 - 22, yaw)
                .FaceFrom(below, default, new Vector3(-0.33f, 0.07f, 0.45f) * length, new Vector3(0, 0, length))
                .FaceFrom(below, default, new Vector3(0.33f, 0.07f, 0.45f) * length, new Vector3(0, 0, length));
        }
        // Shades this clump alone, whatever was in the builder before. Paint and place are left as
        // the last leaf had them, so callers set both again before their next shape.
        b.Shade(0.6f, 1.2f, first);
    }
}
