/*
 * Makes the eight landmarks of the castle. A public method takes a place on the floor and returns
 * a Landmark that joins two things: a still figure from one of the private properties below, and
 * About, a function that builds the light, fire, particles or moving parts round it. Both are
 * passed as functions, so calling the method builds neither. The heights in About are measured on
 * the figure, so whoever reshapes a figure must move its effects too.
 */
using static Quendal.Content.LandmarkAir;
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What the court was proud of, up to its knees in water.</summary>
internal static class CastleLandmarks
{
    private const string Marble = "#98a4b8", Shade = "#6c7890", Brass = "#b08a44";

    /// <summary>
    /// Shared by all eight landmarks. In Size = Size the left side is the landmark's property and
    /// the right side this constant; the sizes inside About belong to halos, fires and particles.
    /// </summary>
    private const float Clearing = 2.2f, Size = 0.8f;

    /// <summary>
    /// The light colours. They are converted from text to Color, which a constant cannot hold, and
    /// so are static fields; the stone and metal paints above stay plain strings.
    /// </summary>
    private static readonly Color Moon = "#a8d0ff", Warm = "#ffc070", Blossom = "#ffb0d8", Green = "#8cf0c0", Violet = "#c090ff";

    /// <summary>It plays for nobody.</summary>
    public static Landmark Fountain(float x, float z) => new(() => Basin, new Vector2(x, z), 180, Clearing, Moon)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 3.6f, 0),
            Components =
            {
                new Halo { Color = Moon.Fade(0.4f), Size = 3.6f },
                new Particles
                {
                    Loop = true, Rate = 75, Most = 110, Radius = 0.1f, Color = "#d8f0ffd0", EndColor = "#80c0ff50", Direction = Vector3.UnitY, Spread = 0.45f,
                    Speed = (2.6f, 3.6f), Life = (0.9f, 1.2f), Size = (0.1f, 0.18f), Streak = 0.05f, Pull = new Vector3(0, -8, 0), Drag = 0,
                },
            },
        },
    };

    /// <summary>The first lady of the court, who lit its lamps herself.</summary>
    public static Landmark Lady(float x, float z) => new(() => Statue, new Vector2(x, z), 180, Clearing, Warm)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(-0.95f, 4.9f, -0.3f),
            Components = { new Fire { Size = 1.5f, Color = "#ffb050" }, new Halo { Color = Warm.Fade(0.6f), Size = 3 } },
        },
    };

    /// <summary>The sky as it was taught here. It still turns.</summary>
    public static Landmark Globe(float x, float z) => new(() => GlobeStand, new Vector2(x, z), 180, Clearing, Violet)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 2.7f, 0),
            Rotation = Quaternion.CreateFromYawPitchRoll(0, 0, 0.4f),
            Components = { new Halo { Color = Violet.Fade(0.4f), Size = 4 } },
            Children = { new SceneObject { Components = { new Model(Sky), new Spin { Speed = new Vector3(0, 18, 0) } } } },
        },
    };

    /// <summary>
    /// The strings are a figure of their own, apart from the frame, so that Sounding can have them.
    /// Their offset of (-0.1, -2.2, 0.3) is the parent's position with the signs turned, which
    /// cancels it: frame and strings are modelled round the same origin and must line up again.
    /// </summary>
    public static Landmark Harp(float x, float z) => new(() => GreatHarp, new Vector2(x, z), 180, Clearing, Warm)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(0.1f, 2.2f, -0.3f),
            Components =
            {
                new Halo { Color = Warm.Fade(0.3f), Size = 4 },
                new Particles
                {
                    Loop = true, Rate = 5, Radius = 1.2f, Color = "#ffe8b0", EndColor = "#ffb04400", Direction = Vector3.UnitY,
                    Speed = (0.4f, 0.9f), Life = (1.6f, 2.6f), Size = (0.08f, 0.15f), Pull = default, Drag = 0.2f,
                },
            },
            Children = { Sounding.Build(HarpStrings, new Vector3(-0.1f, -2.2f, 0.3f), Sounds.HarpRun, swing: 1.2f, rate: 11) },
        },
    };

    /// <summary>It came up through the floor, and nobody has dared to tell the steward.</summary>
    public static Landmark Tree(float x, float z) => new(() => BlossomTree, new Vector2(x, z), 180, Clearing, Blossom)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 3.2f, 0),
            Components =
            {
                new Particles
                {
                    // Petals start around the crowns and sink by their own speed alone, since Pull
                    // is zero: at most 0.9 * 4 = 3.6 far, and less through Drag. The end colour
                    // has no opacity, so they fade out instead of vanishing.
                    Loop = true, Rate = 9, Radius = 1.9f, Shape = EffectShape.Chip, Color = "#ffc0e0", EndColor = "#ffa0d000", Add = 0,
                    Direction = -Vector3.UnitY, Spread = 0.5f, Speed = (0.4f, 0.9f), Life = (2.5f, 4), Size = (0.12f, 0.2f), EndSize = 1, Spin = 200,
                    Pull = default, Drag = 0.1f,
                },
            },
        },
    };

    /// <summary>Whoever keeps it burning is never seen.</summary>
    public static Landmark Hearth(float x, float z) => new(() => GreatHearth, new Vector2(x, z), 180, Clearing, Warm)
    {
        Size = Size,
        About = () => new SceneObject
        {
            Position = new Vector3(0, 0.75f, -0.7f),
            Components = { new Fire { Size = 2.6f }, new Halo { Color = "#ff8c4090", Size = 4.4f } },
        },
    };

    /// <summary>The only way to get from one hall to the next with dry feet.</summary>
    public static Landmark Barge(float x, float z) => new(() => CourtBarge, new Vector2(x, z), 150, Clearing, Green)
    {
        Size = Size,
        About = () => Shine(0, 2.6f, -0.4f, Green, 3),
    };

    /// <summary>Of its chapel nothing else stands.</summary>
    public static Landmark Rose(float x, float z) => new(() => RoseWindow, new Vector2(x, z), 180, Clearing, Violet)
    {
        Size = Size,
        About = () => Shine(0, 2.8f, -0.6f, Violet, 4.6f),
    };

    /// <summary>
    /// Like the other figures here, made on the first read and then kept in the property's own
    /// field, so that two fountains share one figure. The lambda must therefore not depend on where
    /// a landmark stands.
    /// </summary>
    private static Figure Basin => field ??= Figure.Solid("Fountain", b =>
    {
        // The profile climbs the outside, crosses the rim at 0.3 and comes down again inside,
        // which makes the pool hollow.
        b.Paint(Shade).At(0, -0.6f).Lathe(12, (2.1f, 0), (2.2f, 0.9f), (1.95f, 0.92f), (1.9f, 0.7f));
        // Three levels of water from the bottom up. A radius of 0 marks the pool, which has its
        // wall already and gets no bowl.
        foreach (var (y, radius) in ((float, float)[])[(0.1f, 0), (1.7f, 1.35f), (2.9f, 0.8f)])
        {
            if (radius > 0)
                b.Paint(Marble).At(0, y).Lathe(12, (0.3f, -0.5f), (radius * 0.7f, -0.25f), (radius, 0.1f), (radius * 0.9f, 0.12f), (radius * 0.88f, 0.02f));
            // The Max picks the width of the water. For the pool it is 1.95 * 0.9 = 1.76, inside
            // the wall; for the bowls the second term is smaller (0.39 against 0.8) or negative,
            // so their own radius counts, giving 1.22 and 0.72.
            b.Paint("#4890c0", 0.5f, 0.35f).At(0, y).Lathe(12, (Math.Max(radius, 1.95f * (1 - radius)) * 0.9f, 0.03f), (0.2f, 0.05f));
        }
        // The column ends at 3.6, the height from which Fountain lets the water spray.
        b.Paint(Shade).At().Lathe(8, (0.55f, 0), (0.34f, 0.5f), (0.26f, 1.3f), (0.2f, 2.7f), (0.16f, 3.3f), (0, 3.6f));
    });

    /// <summary>
    /// Stacked without gaps: the plinth ends at 0.8, where the robe begins, and the robe's neck
    /// ends at 3.8, inside the head.
    /// </summary>
    private static Figure Statue => field ??= Figure.Solid("First lady", b =>
    {
        b.Paint(Shade).At(0, 0.1f).Box(2.2f, 1.4f, 2, 0.1f, 0.85f, 0.85f);
        b.Roundness = 0.3f;
        b.Paint(Marble).At(0, 0.8f).Lathe(11, (1, 0), (0.85f, 0.5f), (0.42f, 1.7f), (0.34f, 1.95f), (0.5f, 2.5f), (0.42f, 2.75f), (0.14f, 2.85f), (0.14f, 3));
        b.At(0, 4.05f).Ball(0.3f, 0.36f, 0.32f, 9, 6).At(0, 4.2f, -0.14f).Ball(0.36f, 0.32f, 0.32f, 9, 5);
        b.At().Tube(6, (0.45f, 3.35f, 0, 0.17f), (0.9f, 3.6f, 0.15f, 0.14f), (0.95f, 4.4f, 0.25f, 0.1f));
        b.Tube(6, (-0.45f, 3.35f, 0, 0.17f), (-0.75f, 2.8f, 0.2f, 0.14f), (-0.35f, 2.4f, 0.5f, 0.1f));
        b.Roundness = 0;
        // The bowl of the lamp, in the raised hand. Lady sets her fire at (-0.95, 4.9, -0.3),
        // where x and z have the opposite sign to the ones here, so bowl and fire have to be moved
        // together.
        b.Paint(Brass, 0.8f).At(0.95f, 4.45f, 0.25f).Lathe(8, (0.1f, 0), (0.42f, 0.2f), (0.46f, 0.32f), (0.3f, 0.3f));
        b.Paint(Gold, 0.8f).At(0, 4.38f, 0.05f, 90).Ring(0.33f, 0.33f, 0.06f, 12, 4);
    });

    /// <summary>
    /// Only what stands still. The globe itself is Sky, which Globe hangs at 2.7, the centre of
    /// both rings here.
    /// </summary>
    private static Figure GlobeStand => field ??= Figure.Solid("Stand of the globe", b =>
    {
        b.Paint(Shade).At(0, -0.4f).Lathe(8, (1.5f, 0), (1.4f, 0.6f), (0.5f, 0.8f));
        b.Paint(Brass, 0.8f).At(0, 0.3f).Lathe(8, (0.3f, 0), (0.16f, 0.5f));
        // Half a ring, from 90 to 270 degrees, as the arm that holds the globe. Its lean of 23
        // degrees goes with the 0.4 radians (22.9 degrees) in Globe.
        b.At(0, 2.7f, 0, 0, 0, 23).Ring(2.05f, 2.05f, 0.12f, 26, 5, 90, 270);
        b.At(0, 2.7f, 0, 90, 0, 0).Ring(2.1f, 2.1f, 0.1f, 26, 4);
    });

    /// <summary>
    /// A separate figure, modelled round its own centre, because Spin turns it about that point.
    /// The largest stars reach 1.75 + 0.17 = 1.92 outwards, and the rings of the stand have radii
    /// of 2.05 and 2.1, so there is little room to grow.
    /// </summary>
    private static Figure Sky => field ??= Figure.Solid("Globe of the sky", b =>
    {
        b.Roundness = 1;
        b.Paint("#3c2c84", 0.5f, 0.45f).Ball(1.75f, 1.75f, 1.75f, 16, 10);
        b.Roundness = 0;
        for (var star = 0; star < 26; star++)
        {
            // Spreads the stars evenly over the ball: equal steps in height, from 0.96 for star 0
            // to -0.96 for star 25, and 2.4 radians onwards each time. The 13 is half the number
            // of stars; change one without the other and the heights leave a gap or pass -1, where
            // the root below fails.
            var (height, (sin, cos)) = (1 - (star + 0.5f) / 13, MathF.SinCos(star * 2.4f));
            var side = MathF.Sqrt(1 - height * height);
            var size = star % 4 == 0 ? 0.17f : 0.1f;
            b.Paint(star % 3 == 0 ? "#ffe0a0" : "#d0e4ff", 0, 1).At(sin * side * 1.75f, height * 1.75f, cos * side * 1.75f).Ball(size, size, size, 5, 3);
        }
        b.Paint(Brass, 0.8f).At(0, 0, 0, 90).Ring(1.8f, 1.8f, 0.06f, 20, 4);
    });

    private static Figure GreatHarp => field ??= Figure.Solid("Harp", b =>
    {
        b.Paint(Shade).At(0, -0.1f).Box(3.4f, 0.9f, 1.6f, 0.1f, 0.9f, 0.9f);
        b.Roundness = 0.4f;
        b.Paint("#d0a04c", 0.8f).At().Tube(8, (1.2f, 0.3f, 0, 0.32f), (1.35f, 2, 0, 0.2f), (1.3f, 3.8f, 0, 0.22f), (1.5f, 4.5f, 0, 0.26f), (1, 4.9f, 0, 0.2f),
            (0.4f, 4.3f, 0, 0.2f), (-0.5f, 3.9f, 0, 0.22f), (-1.3f, 4.1f, 0, 0.2f));
        // Ends at (-1.3, 4.1), the last point of the golden frame, so the two close into a
        // triangle.
        b.Paint("#8c5c38").Tube(8, (1.2f, 0.4f, 0, 0.42f), (0, 1.9f, 0, 0.36f), (-1.3f, 4.1f, 0, 0.22f));
        b.Roundness = 0;
        b.Paint(Gold, 0.9f).At(1.5f, 4.7f).Ball(0.34f, 0.34f, 0.34f, 8, 5);
    });

    /// <summary>
    /// Nine strings from x 1.05 to -0.87, growing shorter towards the low side, where body and neck
    /// meet.
    /// </summary>
    private static Figure HarpStrings => field ??= Figure.Solid("Harp strings", b =>
    {
        for (var chord = 0; chord < 9; chord++)
        {
            var x = 1.05f - chord * 0.24f;
            // The lower end climbs 0.33 per string along the slanting body. The upper end follows
            // the neck down only as far as the fifth string and then stays at 3.89, so the lengths
            // go from 3.85 to 0.65.
            b.Paint("#fff0c0", 0, 0.9f).At().Tube(3, (x, 0.6f + chord * 0.33f, 0.05f, 0.025f), (x, 4.45f - Math.Min(chord, 4) * 0.14f, 0.05f, 0.025f));
        }
    });

    /// <summary>
    /// Grain is set high for bark and blossom and lowered again before the floor slabs, which would
    /// otherwise come out as rough as the tree.
    /// </summary>
    private static Figure BlossomTree => field ??= Figure.Solid("Tree in the hall", b =>
    {
        b.Grain = 0.12f;
        b.Paint("#5c4650").At().Tube(7, (0.3f, -0.8f, 0, 0.7f), (0, 0.6f, 0, 0.45f), (-0.35f, 1.7f, 0, 0.36f), (0.1f, 2.8f, 0, 0.3f), (0.3f, 3.7f, 0, 0.12f));
        // Branches leave the trunk together at 2.1 and taper to tips that end inside or just under
        // a crown. Moving a crown means moving its tip here.
        foreach (var (x, y, z) in ((float, float, float)[])[(-1.5f, 3.1f, 0.2f), (1.4f, 3.3f, 0.3f), (-0.5f, 4, -0.4f)])
            b.Paint("#5c4650").At().Tube(5, (0, 2.1f, 0, 0.24f), (x * 0.6f, 2.6f, z * 0.5f, 0.16f), (x, y, z, 0.06f));
        (float X, float Y, float Z, float Size)[] crowns =
            [(-1.5f, 3.3f, 0.2f, 1.05f), (1.4f, 3.5f, 0.3f, 1.1f), (-0.1f, 4.3f, -0.2f, 1.3f), (0.2f, 3.5f, 0.9f, 0.85f), (-0.8f, 4, 0.5f, 0.8f)];
        foreach (var (x, y, z, size) in crowns)
        {
            b.Paint("#c878a4", 0, 0.15f).At(x, y, z, 10, x * 80).Ball(size, size * 0.66f, size, 8, 5);
            for (var tuft = 0; tuft < 7; tuft++)
            {
                var (sin, cos) = MathF.SinCos(tuft * 2.4f + x);
                // The root spreads the tufts evenly: the first sits in the middle, the seventh
                // 0.61 of the crown's size away. Adding x to the angle above turns the pattern
                // differently for each crown.
                var far = size * 0.25f * MathF.Sqrt(tuft);
                b.Paint(tuft % 2 == 0 ? "#f0a8cc" : "#ffd0e4", 0, 0.3f).At(x + sin * far, y + size * 0.52f - tuft * 0.05f, z + cos * far, 20, tuft * 50)
                    .Ball(size * 0.34f, size * 0.22f, size * 0.34f, 5, 3);
            }
        }
        b.Grain = 0.05f;
        // Broken floor round the trunk: the Group carries a slab to every 60 degrees, and the
        // further turn of slab * 20 keeps them from lying regularly.
        for (var slab = 0; slab < 6; slab++)
            b.Group(0, 0, 0, 0, slab * 60, 0, 1, ring => ring.Paint(Shade).At(0, -0.15f, 1.4f, -30, slab * 20, 8).Box(1.1f, 0.2f, 0.9f, 0.04f));
    });

    /// <summary>
    /// The base ends at 0.35, where the side walls begin, and these reach 0.1 into the beam across
    /// them. The dark slab at the back makes the opening look deep.
    /// </summary>
    private static Figure GreatHearth => field ??= Figure.Solid("Hearth", b =>
    {
        b.Paint(Shade).At(0, -0.1f).Box(4, 0.9f, 2, 0.1f);
        b.Paint("#241c28").At(0, 1.5f, -0.45f).Box(2.6f, 2.4f, 0.3f, 0);
        b.Paint(Marble).At(0, 3.1f, -0.1f).Box(4, 0.7f, 1.5f, 0.1f).At(0, 4.1f, -0.4f).Box(2.7f, 1.5f, 0.9f, 0.1f, 0.7f, 0.8f);
        b.Both(side =>
        {
            side.Paint(Shade).At(1.55f, 1.6f).Box(0.8f, 2.5f, 1.2f, 0.1f);
            side.Paint(Marble).At(1.55f, 1.9f, 0.62f).Lathe(7, (0.26f, -1.4f), (0.3f, 0.5f), (0.42f, 0.85f));
            side.Paint(Gold, 0.8f).At(1.55f, 3.5f, 0.4f).Lathe(6, (0.16f, 0), (0.05f, 0.2f), (0.2f, 0.5f), (0, 0.8f));
        });
        b.Paint("#2b4488").At(0, 4.1f, 0.12f, -8).Slab(0.08f, 0.02f, (-0.5f, 0.5f), (0.5f, 0.5f), (0.5f, -0.1f), (0, -0.6f), (-0.5f, -0.1f));
        // Three logs laid nearly flat, at different angles so that they cross. The glowing bed
        // below them is only a shape; the flames come from Hearth.
        foreach (var (x, turn) in ((float, float)[])[(-0.3f, 70), (0.25f, 110), (0, 92)])
            b.Paint("#5c3c30").At(x, 0.55f, 0.3f, 0, 0, turn).Lathe(6, (0.2f, -0.9f), (0.2f, 0.9f));
        b.Paint("#ff7c28", 0, 1).At(0, 0.4f, 0.3f).Ball(1, 0.2f, 0.5f, 9, 4);
    });

    /// <summary>
    /// The hull is modelled lengthwise along z, and the Group turns it by 90 degrees and sinks it
    /// by 0.35. Everything inside is therefore given in the hull's own axes.
    /// </summary>
    private static Figure CourtBarge => field ??= Figure.Solid("Barge", b => b.Group(0, -0.35f, 0, 0, 90, 0, 1, hull =>
    {
        for (var side = -1; side <= 1; side += 2)
            for (var plank = 0; plank < 3; plank++)
            {
                // Planks rise by 0.28 and widen by 0.14 each, so the sides flare outwards. Both
                // ends of a plank run to x 0 and 0.9 higher, where port and starboard meet in a
                // raised bow and stern; the third is the brass rail.
                var (y, half) = (plank * 0.28f, 0.75f + plank * 0.14f);
                hull.Paint(plank == 2 ? Brass : plank % 2 == 0 ? "#2c4470" : "#385488", plank == 2 ? 0.7f : 0).At().Tube(4, (0, y + 0.9f, -2.7f, 0.12f),
                    (side * half, y + 0.1f, -1.4f, 0.2f), (side * half * 1.1f, y, 0, 0.2f), (side * half, y + 0.1f, 1.4f, 0.2f), (0, y + 0.9f, 2.7f, 0.12f));
            }
        hull.Paint("#4c3c38").At(0, 0.1f).Box(1.5f, 0.12f, 3.6f, 0.03f);
        // The posts reach from 0.2 to 2.3, just above the deck and up into the canopy.
        foreach (var (x, z) in ((float, float)[])[(-0.75f, -0.9f), (0.75f, -0.9f), (-0.75f, 0.9f), (0.75f, 0.9f)])
            hull.Paint(Brass, 0.7f).At(x, 1.2f, z).Lathe(5, (0.07f, -1), (0.07f, 1.1f));
        hull.Paint("#8c2c50").At(0, 2.3f).Box(2, 0.2f, 2.3f, 0.05f).At(0, 2.75f).Box(1.9f, 0.8f, 2.2f, 0.05f, 0.15f, 0.3f);
        hull.Paint(Gold, 0.8f).At(0, 3.1f).Lathe(6, (0.12f, 0), (0.2f, 0.2f), (0, 0.5f));
        foreach (var z in (float[])[-2.7f, 2.7f])
        {
            hull.Paint(Brass, 0.7f).At(0, 1.3f, z).Lathe(5, (0.08f, 0), (0.05f, 0.9f));
            hull.Paint("#a0ffd8", 0, 1).At(0, 2.2f, z).Lathe(6, (0.12f, 0), (0.26f, 0.28f), (0.12f, 0.55f));
        }
    }));

    /// <summary>
    /// Built round Middle, which Rose repeats as the height of its shine.
    /// </summary>
    private static Figure RoseWindow => field ??= Figure.Solid("Rose window", b =>
    {
        const float Middle = 2.8f;
        string[] panes = ["#4c8cf0", "#c060e0", "#f0b040", "#40c0a8"];
        b.Paint(Shade).At(0, 0.2f).Box(3.6f, 1.2f, 1.2f, 0.1f, 0.9f, 0.9f);
        b.Paint(Marble).At(0, Middle).Ring(2.05f, 2.05f, 0.28f, 24, 5).Ring(0.62f, 0.62f, 0.12f, 14, 4);
        for (var pane = 0; pane < 12; pane++)
        {
            // Twelve turns of 30 degrees close the circle, and with four colours the sequence
            // comes round exactly three times, so no two neighbours match.
            b.Group(0, Middle, 0, 0, 0, pane * 30, 1, wheel =>
            {
                wheel.Paint(panes[pane % 4], 0, 0.9f).At().Slab(0.08f, 0, (-0.13f, 0.66f), (0.13f, 0.66f), (0.44f, 1.75f), (0, 1.95f), (-0.44f, 1.75f));
                // The stone bar lies on the border between two panes: turned by 15 degrees, half a
                // step, and 1.28 from the middle, so that its length of 1.3 spans the gap between
                // the inner and the outer ring.
                wheel.Paint(Marble).At(0.32f, 1.24f, 0.04f, 0, 0, -15).Box(0.1f, 1.3f, 0.2f, 0);
            });
        }
        b.Paint("#ffe8b0", 0, 1).At(0, Middle, -0.05f, 90).Lathe(12, (0.55f, 0), (0.55f, 0.1f));
        // What is left of the wall, on one side nearly twice as high as on the other. A centre at
        // half the height puts both feet at 0.
        foreach (var (x, height) in ((float, float)[])[(-2.35f, 3.1f), (2.35f, 1.6f)])
            b.Paint(Shade).At(x, height / 2).Box(0.7f, height, 0.9f, 0.1f, 0.85f, 0.85f);
    });
}
