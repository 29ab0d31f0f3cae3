/*
 * Builds the scenery of the boss arenas as meshes in code. The first read of a property makes its
 * figure through Figure.Solid and keeps it in the backing field, so later reads return the same
 * one. Inside a callback the MeshBuilder carries state from call to call: paint, place and grain
 * hold until they are set again, so the order of the lines is part of the shape. The two towers
 * share Courses for their walls and Ivy for their leaves, while the drill's wheel and its trestle
 * are separate figures that meet at WheelHub.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What stands beside the arenas: it tells what their bosses once were for.</summary>
internal static class LandmarkModels
{
    /// <summary>
    /// Masonry has to stay a hex colour, because Courses parses it with Color.Hex to darken every
    /// other row.
    /// </summary>
    private const string Masonry = "#7c7480", Bark = "#5c463e", Timber = "#7e583c", Brass = "#b08a44", Marble = "#7c8498";

    /// <summary>One tower of the old gate still stands, with a lit window.</summary>
    public static Figure GateTower => field ??= Figure.Solid("Gate tower", b =>
    {
        // Six rows of 0.62 end at 3.72, so the crown at 3.7 sinks 0.02 into the wall. With another
        // count the crown, the dark disc and the merlons have to move too.
        Courses(b, 6);
        b.Paint("#8c8280").At(0, 3.7f).Lathe(9, (1.2f, 0), (1.6f, 0.3f), (1.6f, 0.55f));
        b.Paint("#3c3640").At(0, 4.25f).Lathe(9, (1.2f, 0), (1.2f, 0.02f));
        // The yaws are steps of 40 degrees, nine to the circle; 120 and 280 are left out and show
        // as gaps in the battlements.
        foreach (var yaw in (float[])[0, 40, 80, 160, 200, 240, 320])
            b.Group(0, 4.5f, 0, 0, yaw, 0, 1, merlon => merlon.Paint("#968a88").At(0, 0, 1.35f).Box(0.6f, 0.55f, 0.36f, 0.05f));
        b.Paint("#4c4450").At(0, 2.4f, 1.27f).Box(0.66f, 1.1f, 0.2f, 0.06f);
        b.Paint("#ffb04a", 0, 1).At(0, 2.4f, 1.33f).Box(0.38f, 0.8f, 0.14f, 0.04f);
        Ivy(b, 16, 3.2f);
    });

    /// <summary>Of the other one the foot is left, with stones of the arch around it.</summary>
    public static Figure FallenTower => field ??= Figure.Solid("Fallen tower", b =>
    {
        // Three rows end at 1.86, and the dark disc reaches 1.88, so it lies just above the stone.
        Courses(b, 3);
        b.Paint("#3c3640").At(0, 1.8f).Lathe(9, (1.1f, 0), (1.1f, 0.08f));
        // Adding 100 spreads the pieces from 100 to 260 degrees, with the tallest at 180, away
        // from the +z side. Half the height as the middle keeps each foot at 1.8.
        foreach (var (yaw, height) in ((float, float)[])[(0, 0.5f), (40, 0.9f), (80, 1.3f), (120, 1), (160, 0.4f)])
            b.Group(0, 1.8f, 0, 0, yaw + 100, 0, 1, rest => rest.Paint(Masonry).At(0, height / 2, 1.15f).Box(0.8f, height, 0.4f, 0.06f, 0.8f, 0.9f));
        for (var stone = 0; stone < 6; stone++)
            b.Paint(stone % 2 == 0 ? "#8c8280" : Masonry).At(1.5f - stone * 0.55f, 0.25f, 1.5f + stone % 2 * 0.4f, stone * 13, stone * 50)
                .Box(0.75f, 0.55f, 0.55f, 0.08f);
        Ivy(b, 8, 1.6f);
    });

    /// <summary>The oak in whose hollow the wood's lamps were grown.</summary>
    public static Figure HollowOak => field ??= Figure.Solid("Hollow oak", b =>
    {
        // The coarse grain is for trunk and boughs; it is lowered again before the hollow is made.
        b.Grain = 0.14f;
        b.Paint(Bark).Lathe(11, (2.2f, 0), (1.65f, 0.7f), (1.45f, 2), (1.6f, 3.3f), (1.25f, 3.5f));
        b.Paint("#201418").At(0, 3.5f).Lathe(11, (1.2f, 0), (1.2f, 0.02f));
        for (var i = 0; i < 7; i++)
        {
            // The yaws run from 40 to 322 degrees, which leaves nearly 40 degrees free on either
            // side of +z, where the hollow opens.
            b.Group(0, 0, 0, 0, 40 + i * 47, 0, 1, side =>
            {
                side.Paint(Bark).At().Tube(6, (0, 1.1f, 1.3f, 0.5f), (0.1f, 0.3f, 2.1f, 0.42f), (-0.2f, 0, 3.1f, 0));
                // The two remainders give six different boughs; the seventh, i = 6, repeats the
                // first.
                side.Tube(5, (0, 3, 1.25f, 0.42f), (0.15f, 3.9f + i % 3 * 0.3f, 1.7f + i % 2 * 0.4f, 0.24f),
                    (0.5f, 4.5f + i % 3 * 0.4f, 2.2f + i % 2 * 0.7f, 0));
            });
        }
        b.Grain = 0.04f;
        b.Paint("#7c604c").At(0, 1.5f, 1.55f, -6).Ring(0.75f, 1.05f, 0.2f, 10, 5);
        // Slightly smaller than the ring and tilted like it, so it fills the opening. It reaches z
        // 1.66, and the lamps hang in front of it at 1.72.
        b.Paint("#b85c1c", 0, 0.8f).At(0, 1.5f, 1.5f, -6).Ball(0.72f, 1, 0.16f, 9, 5);
        foreach (var (x, y) in ((float, float)[])[(-0.26f, 1.05f), (0.24f, 1.2f), (0, 1.65f)])
            b.Paint("#ffd890", 0, 1).At(x, y, 1.72f).Lathe(7, (0, -0.22f), (0.2f, 0), (0.14f, 0.18f), (0, 0.26f));
    });

    /// <summary>The scales on which the ore was weighed; one pan was never emptied.</summary>
    public static Figure Scales => field ??= Figure.Solid("Scales", b =>
    {
        b.Paint(DarkStone).At(0, 0.3f).Box(1.7f, 0.6f, 1.5f, 0.1f, 0.8f, 0.8f);
        b.Paint(Timber).At(0, 2.3f).Box(0.5f, 3.8f, 0.5f, 0.05f);
        b.Paint(Brass, 0.7f).At(0, 3.9f, 0.32f, 90).Lathe(10, (0.45f, 0), (0.45f, 0.1f), (0.2f, 0.2f));
        b.At(0, 3.9f, 0.1f, 0, 0, 12).Box(3.8f, 0.24f, 0.24f, 0.05f);
        foreach (var side in (float[])[-1, 1])
        {
            // The beam is rolled by 12 degrees, and 1.75 * tan(12°) is about 0.37. So the end at
            // +x hangs at 4.27 and the one at -x at 3.53; a new roll needs a new 0.37.
            var (x, top) = (side * 1.75f, 3.9f + side * 0.37f);
            for (var chain = 0; chain < 3; chain++)
            {
                var (sin, cos) = MathF.SinCos(chain * MathF.Tau / 3 + 1);
                // The chain ends 2.3 under the beam and 0.8 from the pan's middle. That is the
                // pan's inner rim: its foot is at top - 2.6 and the rim 0.3 above.
                b.Paint(Iron, 0.6f).At().Tube(4, (x, top, 0.1f, 0.04f), (x + sin * 0.8f, top - 2.3f, 0.1f + cos * 0.8f, 0.04f));
            }
            b.Paint(Brass, 0.7f).At(x, top - 2.6f, 0.1f).Lathe(12, (0.4f, 0), (0.9f, 0.26f), (0.95f, 0.32f), (0.8f, 0.3f), (0, 0.16f));
        }
        // The lumps lie only in the pan at -1.75, the lower one. Steps of 2.4 radians, about 137
        // degrees, keep the five from falling on one another.
        for (var lump = 0; lump < 5; lump++)
            b.Paint("#ff9c24", 0.8f, 0.5f).At(-1.75f + MathF.Sin(lump * 2.4f) * 0.35f, 1.1f, 0.1f + MathF.Cos(lump * 2.4f) * 0.35f, lump * 9, 0, 20 - lump * 10)
                .Lathe(5, (0.2f, 0), (0.26f, 0.4f), (0, 0.75f));
    });

    /// <summary>The height of the <see cref="DrillWheel"/>'s middle over its trestle's foot.</summary>
    public const float WheelHub = 2;

    /// <summary>What carries the wheel that drove the drill.</summary>
    public static Figure WheelTrestle => field ??= Figure.Solid("Wheel's trestle", b =>
    {
        // A pitch of 90 lays the axle along z. It runs from -0.7 to 0.85, exactly where the blue
        // cap begins.
        b.Paint(Brass, 0.7f).At(0, WheelHub, -0.7f, 90).Lathe(9, (0.5f, 0), (0.5f, 1.4f), (0.3f, 1.55f));
        b.Paint("#40a0ff", 0.5f, 1).At(0, WheelHub, 0.85f, 90).Lathe(7, (0.24f, 0), (0, 0.2f));
        b.Both(side =>
        {
            // The legs' inner faces are at about 0.31 from the middle, wider than the wheel's rim
            // with its 0.24, so the wheel turns between them. The feet go down to y -3, below the
            // figure's origin.
            foreach (var z in (float[])[-0.55f, 0.55f])
                side.Paint(Timber).At().Tube(4, (2.4f, -3, z, 0.24f), (0.1f, WheelHub, z, 0.22f));
        });
    });

    /// <summary>Its middle is the origin.</summary>
    public static Figure DrillWheel => field ??= Figure.Solid("Drill's wheel", b =>
    {
        const float Radius = 2.1f;
        b.Paint(Iron, 0.6f).Ring(Radius, Radius, 0.24f, 18, 5);
        for (var tooth = 0; tooth < 16; tooth++)
        {
            // The callback reads the loop's own variable, so it relies on Group running it before
            // the next tooth. Sixteen steps of 22.5 degrees close the circle.
            b.Group(0, 0, 0, 0, 0, tooth * 22.5f, 1, wheel =>
            {
                wheel.Paint(Steel, 0.7f).At(0, Radius + 0.32f).Box(0.42f, 0.42f, 0.42f, 0.04f, 0.55f);
                // Every second tooth has a spoke, eight in all. With its middle at half the radius
                // and the radius as its length, it reaches from the hub to the rim.
                if (tooth % 2 == 0)
                    wheel.Paint(Timber).At(0, Radius / 2).Box(0.24f, Radius, 0.24f, 0.03f);
            });
        }
    });

    /// <summary>What all the drilling was for: crystals as tall as houses, with the light of a fire in them.</summary>
    public static Figure HeartOfTheVein => field ??= Figure.Solid("Heart of the vein", b =>
    {
        // Marks where the crystals begin, for the recolouring below.
        var first = b.Count;
        foreach (var (x, z, height, radius, pitch, roll) in ((float, float, float, float, float, float)[])
        [
            (0, 0, 5.8f, 0.74f, 8, -4), (-1.1f, 0.3f, 4.4f, 0.62f, 12, 20), (1.15f, 0.2f, 4.7f, 0.66f, 10, -24), (-0.5f, 1.1f, 3, 0.5f, 32, 8),
            (0.7f, 1.2f, 2.5f, 0.46f, 36, -14), (-1.9f, 0.7f, 2.7f, 0.44f, 24, 42), (1.95f, 0.8f, 2.4f, 0.42f, 26, -46),
        ])
            b.Paint("#ff9a2c", 0.9f, 0.55f).At(x, -0.3f, z, pitch, x * 40, roll)
                .Lathe(6, (radius * 0.7f, 0), (radius, height * 0.3f), (radius * 0.92f, height * 0.74f), (0, height));
        // The new colour depends on height alone and replaces the crystals' paint: dark red at y
        // 0, (0.83, 0.44, 0.21) at 2.5, and the full light orange from 5 up. It has to come before
        // the ring of stones, which keep their own colours.
        b.Recolour((at, colour) => Vector3.Lerp(new Vector3(0.66f, 0.16f, 0.12f), new Vector3(1, 0.72f, 0.3f), Math.Clamp(at.Y / 5, 0, 1)), first);
        for (var stone = 0; stone < 9; stone++)
            b.Group(0, 0, 0.2f, 0, stone * 40, 0, 1, ring => ring.Paint(stone % 2 == 0 ? "#58607a" : "#3a4058")
                .At(0, 0.1f, 2.1f, -28, stone * 30, 12).Box(1.5f, 1 + stone % 3 * 0.4f, 0.9f, 0.14f, 0.7f, 0.7f));
    });

    /// <summary>The throne that the steward still keeps dusted. Its crown leans beside it.</summary>
    public static Figure Throne => field ??= Figure.Solid("Throne", b =>
    {
        // Each step is 0.3 high and rests on the one before; the lowest lies wholly below y 0, and
        // the last ends at 0.45, where the seat begins. Shifting them back makes the treads 0.37
        // deep in front and 0.13 behind.
        for (var step = 0; step < 3; step++)
            b.Paint(step % 2 == 0 ? Marble : "#687084").At(0, step * 0.3f - 0.3f, -step * 0.12f).Box(3.4f - step * 0.5f, 0.3f, 3.2f - step * 0.5f, 0.05f);
        b.Paint(Brass, 0.7f).At(0, 0.85f, -0.2f).Box(1.8f, 0.8f, 1.4f, 0.08f);
        b.At(0, 1.2f, -0.85f).Slab(0.3f, 0.06f, (0.95f, 0), (1.05f, 2.2f), (0, 3.2f), (-1.05f, 2.2f), (-0.95f, 0));
        // The same outline as the back, drawn in, and set far enough forward to stand out of it.
        b.Paint("#8c2844").At(0, 1.35f, -0.68f).Slab(0.14f, 0.05f, (0.66f, 0), (0.72f, 1.9f), (0, 2.6f), (-0.72f, 1.9f), (-0.66f, 0));
        b.At(0, 1.32f, -0.1f).Box(1.35f, 0.22f, 1.15f, 0.08f);
        b.Both(side =>
        {
            side.Paint(Brass, 0.7f).At(0.9f, 1.6f, -0.15f).Box(0.3f, 0.7f, 1.4f, 0.07f);
            side.Paint(Gold, 0.9f).At(0.9f, 2.05f, 0.45f).Ball(0.22f, 0.22f, 0.22f).At(1.05f, 3.5f, -0.85f).Ball(0.2f, 0.2f, 0.2f);
        });
    });

    /// <summary>The bell with which the lowest lamp has been calling, sunk askew into the murk.</summary>
    public static Figure SunkenBell => field ??= Figure.Solid("Sunken bell", b => b.Group(0, -0.4f, 0, -10, 0, -16, 1, bell =>
    {
        bell.Paint("#8c7040", 0.7f).Lathe(14, (1.9f, 0), (1.85f, 0.3f), (1.4f, 0.9f), (1.15f, 2.2f), (0.95f, 2.8f), (0.4f, 3.1f));
        // Both bands are some 0.04 to 0.05 wider than the bell at their height, so they have to
        // follow any change of its profile.
        bell.Paint(Brass, 0.8f).At(0, 0.85f).Lathe(14, (1.48f, 0), (1.42f, 0.16f)).At(0, 2.1f).Lathe(14, (1.22f, 0), (1.19f, 0.16f));
        bell.Paint(Iron, 0.6f).At(0, 3.3f).Ring(0.42f, 0.42f, 0.13f, 10, 5);
        // The drop grows with the square of the link, 0, 0.14, 0.56, 1.26 and 2.24, which bends
        // the chain down in an arc. Every other link is turned by 90 degrees, as in a real chain.
        for (var link = 0; link < 5; link++)
            bell.At(-0.5f - link * 0.5f, 3.5f - link * link * 0.14f, 0, link % 2 * 90, 0, 20 * link).Ring(0.36f, 0.24f, 0.08f, 8, 4);
        // Each z is close to the bell's radius at that y, 1.86 at 0.2 for example, so the glowing
        // line clings to the outside.
        bell.Paint("#d49cff", 0, 1).At().Tube(4, (0.2f, 0.2f, 1.86f, 0.09f), (-0.15f, 0.9f, 1.43f, 0.07f), (0.2f, 1.4f, 1.3f, 0.06f), (0, 2, 1.2f, 0));
    }));

    /// <summary>The round door of the vault, off its hinges: nobody has found a thief who would carry it away.</summary>
    public static Figure VaultDoor => field ??= Figure.Solid("Vault door", b => b.Group(0, 1.9f, 0, -8, 0, 0, 1, door =>
    {
        door.Paint("#8c8498", 0.6f).At(0, 0, -0.4f, 90).Lathe(18, (2, 0), (2.1f, 0.1f), (2.1f, 0.5f), (1.9f, 0.62f));
        door.Paint("#625a70", 0.6f).At(0, 0, 0.2f, 90).Lathe(18, (1.6f, 0), (1.55f, 0.06f), (0.7f, 0.1f));
        door.Paint(Brass, 0.7f).At(0, 0, 0.24f).Ring(1.72f, 1.72f, 0.1f, 20, 5);
        for (var bolt = 0; bolt < 10; bolt++)
        {
            door.Group(0, 0, 0, 0, 0, bolt * 36, 1, rim =>
            {
                // The bolts reach from 1.6 to 2.3, that is 0.2 beyond the door's edge at 2.1.
                rim.Paint(Steel, 0.8f).At(0, 1.95f).Box(0.34f, 0.7f, 0.3f, 0.05f);
                // Five of the ten turns also get a spoke of the hand wheel, from the middle out to
                // 1.1 and so past its ring at 0.75.
                if (bolt % 2 == 0)
                    rim.Paint(Brass, 0.7f).At(0, 0.55f, 0.48f).Box(0.13f, 1.1f, 0.13f, 0.03f);
            });
        }
        door.Paint(Gold, 0.9f).At(0, 0, 0.48f).Ring(0.75f, 0.75f, 0.09f, 14, 5);
        door.At(0, 0, 0.35f, 90).Lathe(9, (0.3f, 0), (0.3f, 0.2f), (0.16f, 0.34f));
    }));

    /// <summary>The lower part of a tower, row by row.</summary>
    private static void Courses(MeshBuilder b, int count)
    {
        for (var row = 0; row < count; row++)
        {
            // Each row is 0.04 narrower than the one below, so the wall tapers.
            var radius = 1.45f - row * 0.04f;
            // A side of the nine-sided row spans 40 degrees, so turning each row by 20 puts its
            // corners over the middles of the sides below. The profile is as high as the row
            // spacing, and its drawn-in ends leave a groove at each joint.
            b.Paint(Color.Hex(Masonry).Rgb * (row % 2 == 0 ? 1 : 0.88f)).At(0, row * 0.62f, 0, 0, row * 20)
                .Lathe(9, (radius - 0.05f, 0), (radius, 0.07f), (radius, 0.55f), (radius - 0.05f, 0.62f));
        }
    }

    /// <summary>
    /// Spreads the leaves evenly upwards from 0.4, for 16 leaves over 3.2 one every 0.2 up to 3.4.
    /// The sine keeps them in a strip between yaw -72 and -28, clear of the window on the +z side.
    /// </summary>
    private static void Ivy(MeshBuilder b, int leaves, float height)
    {
        for (var leaf = 0; leaf < leaves; leaf++)
            b.Group(0, 0.4f + leaf * height / leaves, 0, 0, -50 + MathF.Sin(leaf * 1.7f) * 22, 0, 1, ivy => ivy.Paint(leaf % 2 == 0 ? "#a0602c" : "#80842c")
                .At(0, 0, 1.42f, -20, 0, leaf * 70).Ridge(0.06f, (0, -0.1f), (0, 0.15f), (0, -0.3f), (0.24f, 0), (0, 0.3f), (-0.24f, 0)));
    }
}
