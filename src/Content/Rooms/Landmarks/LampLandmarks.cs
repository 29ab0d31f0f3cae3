/*
 * Makes the landmarks around the lamp: a fixed solid, built once on first use, and the parts that
 * turn, burn or glow. The solid comes from a private figure property through a lambda, while About
 * makes new scene objects whenever it is run. Turning parts such as the glass, the lens and the
 * splinters are figures of their own, drawn around the origin so that Spin turns them about their
 * middle. Their positions repeat heights from the solids and must be kept in step by hand. The
 * gong has no About and is given Traps.Gong as MakeAlive instead.
 */
using static Quendal.Content.LandmarkAir;
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What has gathered around the lowest lamp. Each stands off the floor, where nothing lies behind it that one has to see.</summary>
internal static class LampLandmarks
{
    private const string Brass = "#b08a44", Marble = "#4a4058";

    /// <summary>
    /// In Size = Size the left side is the landmark's property and the right side this constant.
    /// The chandelier and the gong do not set it, and they also bring clearings of their own, 2.8
    /// and 1.5.
    /// </summary>
    private const float Clearing = 2, Size = 0.74f;

    private static readonly Color Warm = "#ffc46a", Cold = "#8cd0ff", Rose = "#ff8cc0", Violet = "#c890ff";

    /// <summary>It turns, and the light in it runs through.</summary>
    public static Landmark Hourglass(float x, float z) => new(() => HourglassStand, new Vector2(x, z), 180, Clearing, Warm)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 3, 0),
            Components = { new Halo { Color = Warm.Fade(0.4f), Size = 3.4f } },
            Children = { new SceneObject { Components = { new Model(Glass), new Spin { Speed = new Vector3(0, 0, 16) } } } },
        },
    };

    /// <param name="depth">Metres by which it stands lower than the floor: in the middle of a pit its face would hide whoever flies across.</param>
    public static Landmark Clock(float x, float z, float depth = 0) => new(() => ClockFace, new Vector2(x, z), 180, Clearing, Cold)
    {
        Size = Size,
        Depth = depth,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 2.9f, -0.45f),
            Children =
            {
                // so far towards the camera that the face does not cut it in two
                Shine(0, 1.4f, -1.2f, Cold, 4),
                new SceneObject { Components = { new Model(Hand(1.75f)), new Spin { Speed = new Vector3(0, 0, 40) } } },
                new SceneObject { Components = { new Model(Hand(1.15f)), new Spin { Speed = new Vector3(0, 0, 6) } } },
            },
        },
    };

    /// <summary>A ring of candles that was too heavy for its chain.</summary>
    public static Landmark Chandelier(float x, float z) => new(() => FallenChandelier, new Vector2(x, z), 180, 2.8f, Warm)
    {
        About = () => Shine(0, 1.6f, -0.5f, Warm, 3.2f),
    };

    /// <summary>It still shows the way to lamps that have long arrived.</summary>
    public static Landmark Lighthouse(float x, float z) => new(() => LighthouseTower, new Vector2(x, z), 180, Clearing, Rose)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 4.1f, 0),
            Components = { new Halo { Color = Rose.Fade(0.65f), Size = 3.6f } },
            Children = { new SceneObject { Components = { new Model(Lens), new Spin { Speed = new Vector3(0, 70, 0) } } } },
        },
    };

    /// <summary>
    /// Glow and sparks share one object at 2.6, amid the boughs, which leave the trunk between 1.8
    /// and 3.8. Direction points down, so the sparks sink out of the crown.
    /// </summary>
    public static Landmark LampTree(float x, float z) => new(() => Tree, new Vector2(x, z), 180, Clearing, Warm)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 2.6f, -0.6f),
            Components =
            {
                new Halo { Color = Warm.Fade(0.3f), Size = 4 },
                new Particles
                {
                    Loop = true, Rate = 6, Radius = 2, Color = "#ffe0a0", EndColor = "#ffb04400", Direction = -Vector3.UnitY, Spread = 0.5f,
                    Speed = (0.2f, 0.5f), Life = (2.5f, 4), Size = (0.08f, 0.15f), Pull = default, Drag = 0.2f,
                },
            },
        },
    };

    /// <summary>Of the lamplighter in gold nothing else is left.</summary>
    /// <param name="depth">Metres by which it stands lower than the floor.</param>
    public static Landmark GoldenHand(float x, float z, float depth = 0) => new(() => GreatHand, new Vector2(x, z), 180, Clearing, Violet)
    {
        Size = Size,
        Depth = depth,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 3.3f, -0.1f),
            Components = { new Fire { Size = 1.7f, Color = "#8c4ce0" }, new Halo { Color = Violet.Fade(0.22f), Size = 2.6f } },
        },
    };

    /// <summary>What is left of a lamp as large as a house hangs together without it.</summary>
    public static Landmark Shards(float x, float z) => new(() => ShardFoot, new Vector2(x, z), 180, Clearing, Cold)
    {
        Size = Size,
        Depth = 1.3f,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 1.5f, 0),
            Components = { new Halo { Color = Cold.Fade(0.3f), Size = 3.2f } },
            Children = { Shard(0, 0.3f, 1.25f, 14), Shard(-1.2f, -0.1f, 0.9f, -24), Shard(1.15f, 0, 1, 20), Shard(0.5f, -0.7f, 0.5f, -40) },
        },
    };

    /// <summary>Whoever has walked through its sparks knows what the bell at the end will do. It is turned towards where they fly.</summary>
    public static Landmark Gong(float x, float z) => new(() => HangingGong, new Vector2(x, z), 180 + 35 * MathF.Sign(x), 1.5f, Violet)
    {
        MakeAlive = Traps.Gong,
    };

    /// <summary>
    /// Gong turns this figure by the sign of x: 215 degrees for a positive x, 145 for a negative
    /// one and 180 for zero.
    /// </summary>
    private static Figure HangingGong => field ??= Figure.Solid("Gong", b =>
    {
        // Lathe builds around the upright axis; the pitch of 90 turns the disc to face forwards.
        // With its centre at 1.9 and a radius of 1.8 it hangs just clear of the ground.
        b.Paint("#a87c3c", 0.8f).At(0, 1.9f, 0, 90).Lathe(20, (1.75f, -0.12f), (1.8f, 0), (1.45f, 0.1f), (0.6f, 0.14f));
        b.Paint(Brass, 0.9f).At(0, 1.9f, 0.02f).Ring(1.75f, 1.75f, 0.14f, 22, 5);
        b.Paint(Violet.Rgb, 0, 0.9f).At(0, 1.9f, 0.14f).Ring(1.05f, 1.05f, 0.07f, 18, 4);
        b.Paint("#c89c50", 0.9f).At(0, 1.9f, 0.1f, 90).Lathe(12, (0.6f, 0), (0.45f, 0.2f), (0, 0.28f));
        b.Both(side =>
        {
            // Every second link is turned by 90 degrees, as in a real chain. Links are about 0.52
            // high but only 0.42 apart, so they reach into each other. The first one, at 3.5, sits
            // at the gong's edge, and the last hangs at 8.12.
            for (var link = 0; link < 12; link++)
                side.Paint(Iron, 0.6f).At(0.95f, 3.5f + link * 0.42f, 0, 0, link % 2 * 90).Ring(0.14f, 0.26f, 0.06f, 8, 4);
        });
    });

    private static Figure HourglassStand => field ??= Figure.Solid("Hourglass stand", b => b.Both(side =>
    {
        side.Paint(Marble).At(1.75f, 0.2f).Box(0.9f, 0.5f, 1.2f, 0.08f, 0.8f, 0.8f);
        // The bearings at the top lie at height 3, the same as the position of the glass in
        // Hourglass.
        side.Paint(Brass, 0.7f).At(1.75f, 1.7f).Box(0.3f, 3, 0.36f, 0.06f, 0.7f, 0.7f).At(1.6f, 3, 0, 0, 0, 90).Lathe(10, (0.34f, -0.3f), (0.34f, 0.2f));
    }));

    private static Figure Glass => field ??= Figure.Solid("Hourglass", b =>
    {
        // One half is drawn upwards from the waist, then again rolled by 180 degrees. The value of
        // end also picks the colour, so the first half is the bright one and the other the dim
        // one.
        foreach (var end in (float[])[0, 180])
        {
            b.Group(0, 0, 0, 0, 0, end, 1, half =>
            {
                half.Paint(Brass, 0.8f).At(0, 1.95f).Lathe(12, (1.15f, 0), (1.25f, 0.1f), (1.1f, 0.24f));
                half.Paint(end == 0 ? "#ffb850" : "#6a5c90", 0.6f, end == 0 ? 0.9f : 0.35f)
                    .At().Lathe(12, (0.12f, 0), (0.3f, 0.25f), (0.85f, 0.9f), (0.98f, 1.5f), (0.8f, 1.95f));
                for (var rod = 0; rod < 3; rod++)
                {
                    // The three rods stand a third of a turn apart, in radians. At 1.08 from the
                    // axis they stay under the cap, whose radius is 1.15 or more where they enter
                    // it.
                    var (sin, cos) = MathF.SinCos(rod * MathF.Tau / 3 + 0.5f);
                    half.Paint(Brass, 0.7f).At(sin * 1.08f, 0, cos * 1.08f).Lathe(5, (0.09f, 0), (0.09f, 2));
                }
            });
        }
    });

    /// <summary>
    /// The centre of the face is at 2.9, the height Clock gives to the hands. If they differ, the
    /// hands turn about a point beside the middle.
    /// </summary>
    private static Figure ClockFace => field ??= Figure.Solid("Clock", b =>
    {
        b.Paint(Marble).At(0, 0.35f, -0.1f).Box(3.2f, 0.8f, 1.3f, 0.12f, 0.75f, 0.8f);
        b.Paint("#c8dcf4", 0.4f, 0.55f).At(0, 2.9f, 0, 90).Lathe(24, (2.1f, 0), (2.1f, 0.16f));
        b.Paint(Brass, 0.8f).At(0, 2.9f, 0.1f).Ring(2.2f, 2.2f, 0.2f, 24, 5);
        // Marks stand 30 degrees apart. Those at 0, 3, 6 and 9 pass hour % 3 == 0 and are 0.5
        // long, the others 0.26.
        for (var hour = 0; hour < 12; hour++)
            b.Group(0, 2.9f, 0.2f, 0, 0, hour * 30, 1, mark => mark.Paint("#2c2448").At(0, 1.68f).Box(0.14f, hour % 3 == 0 ? 0.5f : 0.26f, 0.06f, 0));
        foreach (var side in (float[])[-1, 1])
            b.Paint(Brass, 0.7f).At(side * 1.9f, 4.6f).Lathe(6, (0.12f, 0), (0.26f, 0.3f), (0, 0.9f));
    });

    /// <summary>
    /// The whole chandelier is drawn level inside one tilted group, so the numbers below need not
    /// know about the slant of its fall.
    /// </summary>
    private static Figure FallenChandelier => field ??= Figure.Solid("Chandelier", b => b.Group(0, 0.55f, 0, -14, 0, 10, 1, ring =>
    {
        // One row for each ring: ten candles on the lower, wide one and six on the upper, narrow
        // one. The arms further down repeat these radii and heights.
        foreach (var (radius, height, candles) in ((float, float, int)[])[(2.1f, 0, 10), (1.1f, 0.75f, 6)])
        {
            ring.Paint(Brass, 0.8f).At(0, height, 0, 90).Ring(radius, radius, 0.14f, 20, 5);
            for (var i = 0; i < candles; i++)
            {
                // Dividing the full turn by the count spaces the candles evenly, 36 degrees for
                // ten and 60 for six.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / candles);
                ring.Paint(Brass, 0.7f).At(sin * radius, height, cos * radius).Lathe(6, (0.08f, 0), (0.24f, 0.16f));
                // Candle and flame call no At and so stand in the place of the cup. They stack
                // through their profiles alone: the cup up to 0.16, the wax from 0.14 to 0.6, the
                // flame from 0.6 to 1.1.
                ring.Paint("#d8ccb0").Lathe(6, (0.12f, 0.14f), (0.11f, 0.6f));
                ring.Paint("#ffd070", 0, 1).Lathe(5, (0, 0.6f), (0.11f, 0.74f), (0, 1.1f));
            }
        }
        for (var arm = 0; arm < 5; arm++)
        {
            var (sin, cos) = MathF.SinCos(arm * MathF.Tau / 5);
            // An arm runs from the hub at 1.7 through the upper ring at 1.1 and 0.75 to the lower
            // one at 2.1 and 0. Changing a ring above means changing these points too.
            ring.Paint(Brass, 0.7f).At().Tube(4, (0, 1.7f, 0, 0.1f), (sin * 1.1f, 0.75f, cos * 1.1f, 0.08f), (sin * 2.1f, 0, cos * 2.1f, 0.08f));
        }
        ring.Paint(Violet.Rgb, 0.5f, 0.8f).At(0, 1.6f).Lathe(7, (0, 0), (0.3f, 0.35f), (0, 0.9f));
    }));

    private static Figure LighthouseTower => field ??= Figure.Solid("Lighthouse", b =>
    {
        // Four bands of 0.85 reach 3.4, where the gallery begins. Each band starts 0.02 narrower
        // than the one below ends, for example 1.02 on 1.04, so the tower tapers with small
        // ledges.
        for (var band = 0; band < 4; band++)
            b.Paint(band % 2 == 0 ? "#7c7088" : "#6c2c50").At(0, band * 0.85f).Lathe(10, (1.15f - band * 0.13f, 0), (1.04f - band * 0.13f, 0.85f));
        b.Paint(Brass, 0.7f).At(0, 3.4f).Lathe(10, (0.95f, 0), (1.05f, 0.12f), (0.95f, 0.2f));
        // The posts go from 3.5 to 4.7, where the roof sits. The light in Lighthouse is placed at
        // 4.1, halfway between.
        for (var post = 0; post < 5; post++)
        {
            var (sin, cos) = MathF.SinCos(post * MathF.Tau / 5);
            b.Paint(Brass, 0.7f).At(sin * 0.78f, 3.5f, cos * 0.78f).Lathe(4, (0.06f, 0), (0.06f, 1.2f));
        }
        b.Paint("#54406c", 0.5f).At(0, 4.7f).Lathe(10, (1.1f, 0), (0.5f, 0.5f), (0, 0.95f));
    });

    private static Figure Lens => field ??= Figure.Solid("Lens", b =>
    {
        b.Paint("#ffc0dc", 0, 1).Lathe(8, (0.2f, -0.5f), (0.34f, 0), (0.2f, 0.5f));
        // For either side a lens disc and a beam. The roll of side * 90 always puts the beam's
        // narrow end inwards: it widens from 0.26 at a distance of 0.6 to 0.62 at 3.2.
        foreach (var side in (float[])[-1, 1])
            b.Paint("#fff0f8", 0, 1).At(side * 0.5f, 0, 0, 0, 0, 90).Lathe(10, (0.46f, -0.08f), (0.46f, 0.08f))
                .Paint("#d06c9c", 0, 0.7f).At(side * 1.9f, 0, 0, 0, 0, side * 90).Lathe(8, (0.62f, -1.3f), (0.26f, 1.3f));
    });

    private static Figure Tree => field ??= Figure.Solid("Lamp tree", b =>
    {
        b.Paint(Brass, 0.7f).At().Tube(7, (0, -0.2f, 0, 0.62f), (0.15f, 0.9f, 0, 0.36f), (-0.12f, 2.1f, 0, 0.3f), (0, 3.2f, 0, 0.22f), (0.1f, 4.3f, 0, 0.08f));
        (float Yaw, float Height, float Reach)[] boughs = [(-90, 2, 1.9f), (84, 2.4f, 2), (-140, 2.9f, 1.5f), (150, 1.8f, 1.5f), (-78, 3.6f, 1.1f),
            (70, 3.8f, 1.1f)];
        // The group is moved to the bough's height and turned by its yaw, so inside it z simply
        // runs outwards and reach is the distance to the lamp.
        foreach (var (yaw, height, reach) in boughs)
            b.Group(0, height, 0, 0, yaw, 0, 1, bough =>
            {
                // The bough rises to 0.75 halfway out, then drops at its end to 0.25, inside the
                // cap that spans 0.16 to 0.32. The lamp below it ends at 0.16, so the three parts
                // touch.
                bough.Paint(Brass, 0.7f).At().Tube(5, (0, 0, 0, 0.18f), (0, 0.75f, reach * 0.5f, 0.11f), (0, 0.6f, reach, 0.05f), (0, 0.25f, reach, 0.04f));
                bough.Paint("#8c6c34", 0.7f).At(0, 0.16f, reach).Lathe(6, (0.28f, 0), (0.08f, 0.16f));
                bough.Paint("#ffcc74", 0, 1).At(0, -0.4f, reach).Lathe(6, (0.14f, 0), (0.28f, 0.3f), (0.2f, 0.56f));
            });
        // The roots thin out to nothing at -0.1, so their ends vanish in the floor.
        for (var root = 0; root < 6; root++)
            b.Group(0, 0, 0, 0, root * 60 + 15, 0, 1, side => side.Paint(Brass, 0.7f).At()
                .Tube(4, (0, 0.5f, 0.3f, 0.22f), (0, 0.12f, 1, 0.15f), (0, -0.1f, 1.7f, 0)));
    });

    private static Figure GreatHand => field ??= Figure.Solid("Golden hand", b =>
    {
        // Builder state, like the paint: it holds for the shapes of the arm, cuff, palm and
        // fingers until it is set back to 0 at the end.
        b.Roundness = 0.4f;
        b.Paint("#c49444", 0.8f).At(0, -2.2f).Lathe(10, 1, 0.8f, (0.95f, 0), (0.8f, 1.6f), (0.62f, 3.3f), (0.85f, 3.9f));
        b.Paint("#8c3c7c").At(0, -0.2f).Lathe(10, 1, 0.85f, (1.2f, -0.3f), (1.1f, 0.3f), (0.9f, 0.34f));
        b.Paint("#c49444", 0.8f).At(0, 2.2f, 0.1f).Ball(1.05f, 0.72f, 0.75f, 10, 6);
        // x is the root of a finger, lean its sideways spread and length its rise. The spread is
        // full at 55 percent of the length and then drops to 0.9 and 0.7, which curls the tip
        // inwards: the first finger goes through x -0.72, -1.14, -1.1 and -1.01. The flame of
        // GoldenHand, at 3.3, burns among them.
        foreach (var (x, lean, length) in ((float, float, float)[])[(-0.72f, -0.42f, 1.5f), (-0.24f, -0.14f, 1.85f), (0.26f, 0.16f, 1.8f), (0.74f,
            0.44f, 1.4f)])
            b.At().Tube(6, (x, 2.3f, -0.35f, 0.27f), (x + lean, 2.3f + length * 0.55f, -0.75f, 0.24f), (x + lean * 0.9f, 2.3f + length, -0.45f, 0.2f),
                (x + lean * 0.7f, 2.35f + length, -0.25f, 0.08f));
        // The thumb is written out by itself because it sits on the other side of the palm in z.
        // Like the fingers it keeps the gold of the palm.
        b.At().Tube(6, (-0.7f, 2, 0.4f, 0.32f), (-1.35f, 2.5f, 0.75f, 0.27f), (-1.25f, 3.1f, 0.7f, 0.22f), (-1.1f, 3.3f, 0.6f, 0.08f));
        b.Roundness = 0;
    });

    private static Figure ShardFoot => field ??= Figure.Solid("Foot of a lamp", b =>
    {
        b.Paint(Brass, 0.7f).At().Lathe(9, (1.7f, -0.1f), (1.5f, 0.25f), (0.6f, 0.4f), (0.5f, 0.7f), (0.9f, 0.9f));
        // The broken rim: five teeth 72 degrees apart, 0.5 high for even numbers and 0.9 for odd
        // ones. As five is odd, the last and the first are both short.
        for (var tooth = 0; tooth < 5; tooth++)
            b.Group(0, 0.85f, 0, 0, tooth * 72, 0, 1, rim => rim.Paint("#5cb4f0", 0.5f, 0.7f).At(0, 0, 0.75f, 14)
                .Lathe(4, (0.24f, 0), (0, 0.5f + tooth % 2 * 0.4f)));
    });

    /// <summary>
    /// One figure serves all the shards, which differ by scale, place and turn. The second, smaller
    /// body lies inside the first as its core.
    /// </summary>
    private static Figure Splinter => field ??= Figure.Solid("Splinter of a lamp", b => b
        .Paint("#3c94dc", 0.8f, 0.45f).Lathe(5, 1, 0.45f, (0, -1.2f), (0.62f, -0.2f), (0.5f, 0.6f), (0, 1.7f))
        .Paint("#d8f4ff", 0.5f, 1).Lathe(4, 1, 0.9f, (0, -0.7f), (0.26f, 0), (0, 1)));

    /// <summary>
    /// Adding size to y makes up for the scaled lower half: the tip lies 1.2 * size under the
    /// middle, so it ends only 0.2 * size below y. x also serves as the angle in radians, which
    /// turns and leans shards differently; the one at x 0 stands straight. A negative speed spins
    /// it the other way.
    /// </summary>
    private static SceneObject Shard(float x, float y, float size, float speed) => new()
    {
        Position = new Vector3(x, y + size, 0),
        LocalScale = new Vector3(size),
        Rotation = Quaternion.CreateFromYawPitchRoll(x, 0, x * 0.2f),
        Components = { new Model(Splinter), new Spin { Speed = new Vector3(0, speed, 0) } },
    };

    /// <summary>
    /// Unlike the properties this builds a new figure at each call, because the length varies;
    /// Clock asks for two whenever its About runs. The pivot is the origin, with a tail of 0.4
    /// behind it. A length of 1.75 reaches into the hour marks, while 1.15 ends short of them.
    /// </summary>
    private static Figure Hand(float length) => Figure.Solid($"Clock hand {length}", b => b
        .Paint("#2c2040", 0.5f).Ridge(0.08f, (0, -0.3f), (0, length), (-0.14f, 0), (0, -0.4f), (0.14f, 0), (0, length)));
}
