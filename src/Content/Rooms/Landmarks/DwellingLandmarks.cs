/*
 * Makes the landmarks of the miners' quarters, from the bath and the harbour to the kitchen. A
 * public method hands Landmark one lambda for the solid figure and another, About, for light,
 * smoke, fire, water or a turning load. Each figure is modelled on first use and kept in its
 * property's backing field for later landmarks. Positions in About are plain numbers that repeat
 * places in the figures, such as a chimney top or the end of a rope, so the two have to be changed
 * together.
 */
using static Quendal.Content.LandmarkAir;
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What the miners are proud of where they live, wash, eat and keep their lamps.</summary>
internal static class DwellingLandmarks
{
    private const string Timber = "#7e583c", Planks = "#94683f", Brass = "#b08a44", Copper = "#c47848", Marble = "#c8ccc4", Rope = "#c9ae7c";

    private const float Clearing = 2.6f;

    private static readonly Color Warm = "#ffc070", Teal = "#70e8e0", Pale = "#e8e0c8";

    /// <summary>The spring comes out of his jug. He has smiled like that since they dug him up.</summary>
    public static Landmark Bather(float x, float z) => new(() => StoneBather, new Vector2(x, z), 180, Clearing, Teal)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(0.2f, 2.6f, 1.1f),
            Components =
            {
                new Particles
                {
                    // The 00 at the end of EndColor is its alpha: drops thin out to nothing as
                    // they fall. Pull bends the stream down after it leaves almost level.
                    Loop = true, Rate = 26, Radius = 0.08f, Shape = EffectShape.Spark, Color = "#c8fff8", EndColor = "#60d8d000",
                    Direction = new Vector3(0, 0.2f, 1), Speed = (0.5f, 0.9f), Life = (0.8f, 1.1f), Size = (0.1f, 0.18f), Pull = new Vector3(0, -4, 0),
                },
            },
        },
    };

    /// <summary>It lifts whole barges, when somebody remembers how.</summary>
    public static Landmark Crane(float x, float z) => new(() => HarbourCrane, new Vector2(x, z), 180, Clearing, Warm)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(-1.5f, 1.9f, 0.3f),
            Children = { new SceneObject { Components = { new Model(Load), new Spin { Speed = new Vector3(0, 18, 0) } } } },
        },
    };

    /// <summary>The lamp of the first shift. It is still on the list of those that are out.</summary>
    public static Landmark FirstLamp(float x, float z) => new(() => TallLamp, new Vector2(x, z), 180, Clearing, Warm)
    {
        About = () => Shine(2.4f, Warm, 5),
    };

    /// <summary>They have put a door into it, and a chimney on top.</summary>
    public static Landmark CapHouse(float x, float z) => new(() => MushroomHouse, new Vector2(x, z), 180, Clearing, Pale)
    {
        About = () => Smoke(0.75f, 4.9f, 0),
    };

    /// <summary>The soup in it is older than the camp.</summary>
    public static Landmark Kettle(float x, float z) => new(() => SoupKettle, new Vector2(x, z), 180, Clearing, Warm)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(0, 0.2f, 0),
            Components = { new Fire { Size = 1.8f } },
            Children = { Smoke(0, 2.4f, 0) },
        },
    };

    /// <summary>Nobody has seen its bottom.</summary>
    public static Landmark GreatCask(float x, float z) => new(() => PaintedCask, new Vector2(x, z), 180, Clearing, Warm)
    {
        About = () => Shine(0, 2.2f, -2, Warm, 4),
    };

    private static Figure StoneBather => field ??= Figure.Solid("Stone bather", b =>
    {
        b.Roundness = 0.4f;
        b.Paint("#8ca4a4").At(0, -0.2f).Lathe(12, (1.7f, 0), (1.75f, 0.7f), (1.5f, 0.7f));
        // A profile from radius 1.55 to 0 at one height gives a flat disc. It lies at 0.4, a
        // little under the basin's rim at 0.5.
        b.Paint("#48b8b4", 0.5f, 0.4f).At(0, 0.4f).Lathe(12, (1.55f, 0), (0, 0));
        b.Paint(Marble, 0.2f).At(0, 0.2f, -0.2f).Lathe(11, 1, 0.85f, (1, 0), (1.15f, 0.7f), (0.95f, 1.6f), (0.5f, 2.1f));
        // The head takes its marble from the Paint of the line above, so nothing may be painted in
        // between.
        b.At(0, 2.8f, -0.1f).Ball(0.62f, 0.62f, 0.58f, 10, 7);
        b.Paint("#e8ece4").At(0, 2.55f, 0.32f).Ball(0.46f, 0.34f, 0.24f, 8, 5);
        b.Paint("#d89868").At(0, 3.16f, -0.1f).Lathe(10, (0.66f, 0), (0.7f, 0.16f), (0.5f, 0.42f), (0, 0.5f));
        b.Both(side => side.Paint(Marble, 0.2f).At().Tube(7, (0.85f, 1.9f, -0.1f, 0.26f), (1.2f, 1.5f, 0.4f, 0.22f), (0.5f, 1.9f, 0.9f, 0.17f)));
        // The jug leans 62 degrees forward, which brings its mouth to about height 2.2 and z 1.25.
        b.Paint(Copper, 0.6f).At(0.1f, 1.9f, 0.7f, 62).Lathe(9, (0.2f, -0.3f), (0.4f, 0), (0.34f, 0.3f), (0.2f, 0.5f), (0.28f, 0.62f));
        b.Roundness = 0;
    });

    private static Figure HarbourCrane => field ??= Figure.Solid("Harbour crane", b =>
    {
        b.Paint("#a49484").At(0, 0.3f).Box(2.2f, 1.2f, 2, 0.08f, 0.9f, 0.9f);
        b.Paint("#3c7480").At(0, 1.7f).Box(1.7f, 1.8f, 1.6f, 0.06f);
        // The cabin is 1.6 deep, so its wall is at 0.8. A centre of 0.81 lets the pane stand out a
        // little instead of flickering in the same plane.
        b.Paint("#ffc870", 0, 0.9f).At(-0.1f, 1.9f, 0.81f).Box(0.7f, 0.7f, 0.06f, 0);
        // The two roof halves mirror each other: the sign of side sets both the place and the
        // tilt, so that each falls outwards.
        foreach (var side in (float[])[-1, 1])
            b.Paint("#7c4440").At(side * 0.55f, 2.9f, 0, 0, 0, -side * 36).Box(1.5f, 0.14f, 2, 0.03f);
        b.Paint(Timber).At().Tube(5, (0.4f, 2.2f, 0.3f, 0.2f), (-1.5f, 4.8f, 0.3f, 0.12f)).Tube(5, (0.6f, 3.3f, 0.3f, 0.1f), (-1.2f, 4.6f, 0.3f, 0.06f));
        // Still at the origin, from the At() above. The rope drops from the tip of the jib to
        // (-1.5, 2.3, 0.3); Crane repeats that x and z in the Position of the load.
        b.Paint(Rope).Tube(3, (-1.5f, 4.8f, 0.3f, 0.04f), (-1.5f, 2.3f, 0.3f, 0.04f));
        b.Paint(Iron, 0.5f).At(0.95f, 1.6f, 0, 0, 90).Ring(0.6f, 0.6f, 0.08f, 14, 4);
    });

    /// <summary>
    /// Modelled round the Y axis because Crane spins it there. The slings meet at 0.5, which
    /// Crane's 1.9 raises to 2.4, just over the lower end of the rope.
    /// </summary>
    private static Figure Load => field ??= Figure.Solid("Hanging sacks", b =>
    {
        b.Paint(Planks).At(0, -0.4f).Box(1.1f, 0.12f, 1, 0.02f);
        foreach (var (x, z) in ((float, float)[])[(-0.26f, 0.2f), (0.28f, 0.16f), (0, -0.26f)])
            b.Paint("#b8a078").At(x, -0.34f, z).Lathe(7, (0.28f, 0), (0.3f, 0.3f), (0.1f, 0.56f), (0.16f, 0.64f));
        b.Both(side => side.Paint(Rope).At().Tube(3, (0.5f, -0.4f, 0, 0.03f), (0, 0.5f, 0, 0.03f)));
    });

    private static Figure TallLamp => field ??= Figure.Solid("First lamp", b =>
    {
        b.Paint(Timber).At(0, -0.1f).Box(2.4f, 0.8f, 2, 0.08f, 0.9f, 0.9f);
        b.Paint(Brass, 0.7f).At(0, 0.6f).Lathe(12, (1.15f, 0), (1.2f, 0.5f), (0.85f, 0.7f));
        b.Paint("#ffd078", 0.3f, 0.95f).At(0, 1.3f).Lathe(12, (0.75f, 0), (1.02f, 0.8f), (0.72f, 1.9f));
        for (var bar = 0; bar < 6; bar++)
        {
            var (sin, cos) = MathF.SinCos(bar * MathF.Tau / 6 + 0.3f);
            // The bars bulge with the glass and keep about 0.1 outside it: 1.12 against 1.02 at
            // height 2.1, where both are widest.
            b.Paint(Brass, 0.7f).At()
                .Tube(4, (0.9f * sin, 1.2f, 0.9f * cos, 0.06f), (1.12f * sin, 2.1f, 1.12f * cos, 0.06f), (0.8f * sin, 3.3f, 0.8f * cos, 0.06f));
        }

        // The second At replaces the first and does not add to it. The carrying ring reaches down
        // to 4.05 and so passes into the cap, which ends at 4.2.
        b.Paint(Brass, 0.7f).At(0, 3.2f).Lathe(12, (1, 0), (0.9f, 0.2f), (0.3f, 0.75f), (0.3f, 0.95f), (0, 1)).At(0, 4.5f).Ring(0.45f, 0.45f, 0.1f, 14, 5);
    });

    private static Figure MushroomHouse => field ??= Figure.Solid("Mushroom house", b =>
    {
        b.Roundness = 0.4f;
        b.Paint("#d8ccb8").At(0, -0.2f).Lathe(11, (1.3f, 0), (1.1f, 0.8f), (0.95f, 2.6f));
        // The underside of the cap. It ends at radius 2.1 and height 2.1, exactly where the cap on
        // the next line begins, so the edge is closed.
        b.Paint("#a8b8a8").At(0, 2.1f).Lathe(14, (1, 0.2f), (2.1f, 0));
        b.Paint("#4c9088", 0.1f, 0.1f).At(0, 2.1f).Lathe(14, (2.1f, 0), (2.15f, 0.3f), (1.7f, 1.2f), (0.9f, 1.9f), (0, 2.1f));
        b.Roundness = 0;
        // Each entry is a ring of spots, 45 degrees apart for eight and 72 for five. The radii lie
        // just inside the cap, 1.95 against about 1.98 and 1.3 against 1.36, so the balls are half
        // sunk into it.
        foreach (var (ring, height, count) in ((float, float, int)[])[(1.95f, 2.75f, 8), (1.3f, 3.6f, 5)])
            for (var spot = 0; spot < count; spot++)
                b.Paint("#f0e4c8", 0, 0.2f).At(ring * MathF.Sin(spot * MathF.Tau / count), height, ring * MathF.Cos(spot * MathF.Tau / count))
                    .Ball(0.3f, 0.2f, 0.3f, 7, 4);
        b.Paint(Planks).At(0, 0.75f, 1.12f, -6).Box(0.85f, 1.5f, 0.12f, 0.04f);
        b.Paint("#ffc870", 0, 1).At(0, 1.15f, 1.2f, -6).Lathe(7, (0.16f, -0.1f), (0.16f, 0.2f), (0, 0.2f))
            .At(0.85f, 1.5f, 0.6f, 0, 50).Box(0.4f, 0.45f, 0.08f, 0.02f);
        // The chimney ends at 3.6 + 1.25 = 4.85, and CapHouse lets the smoke rise from 4.9 at the
        // same x.
        b.Paint(Iron, 0.4f).At(0.75f, 3.6f).Lathe(7, (0.2f, 0), (0.2f, 1.1f), (0.32f, 1.1f), (0.3f, 1.25f));
    });

    private static Figure SoupKettle => field ??= Figure.Solid("Soup kettle", b =>
    {
        for (var leg = 0; leg < 3; leg++)
        {
            var (sin, cos) = MathF.SinCos(leg * MathF.Tau / 3 + 0.5f);
            // The minus signs take the top of each leg a little past the middle, so the three
            // cross at about height 4.2. The lashing below spans 4.05 to 4.35 and hides the
            // crossing.
            b.Paint(Timber).At().Tube(5, (1.9f * sin, -0.2f, 1.9f * cos, 0.14f), (-0.16f * sin, 4.6f, -0.16f * cos, 0.1f));
        }

        b.Paint(Rope).At(0, 4.05f).Lathe(7, (0.28f, 0), (0.24f, 0.3f)).At().Tube(3, (0, 4.1f, 0, 0.05f), (0, 2.9f, 0, 0.05f));
        b.Paint("#4c4654", 0.5f).At(0, 1.2f).Lathe(14, (0, 0), (0.8f, 0.15f), (1.2f, 0.7f), (1.1f, 1.3f), (1.25f, 1.45f), (1.05f, 1.45f));
        // The soup's radius of 1.08 fits inside the pot, which measures 1.1 at this height.
        b.Paint("#e0a858", 0.3f, 0.2f).At(0, 2.5f).Lathe(14, (1.08f, 0), (0, 0.04f));
        // The last two arguments, 0 and 180, leave half a ring: a handle that arches over the pot.
        b.Paint(Iron, 0.5f).At(0, 2.6f).Ring(1.15f, 1, 0.07f, 12, 4, 0, 180);
        b.Paint(Planks).At(0.3f, 2.2f, 0.2f, 0, 0, -24).Lathe(6, (0.07f, 0), (0.07f, 2));
        // Nine steps of 0.7 radians come to 6.3, near enough to a full circle for the stones to
        // close round the fire.
        for (var stone = 0; stone < 9; stone++)
            b.Paint(stone % 2 == 0 ? "#5c5864" : "#6c6470").At(1.35f * MathF.Sin(stone * 0.7f), 0, 1.35f * MathF.Cos(stone * 0.7f), 0, stone * 40)
                .Box(0.6f, 0.45f, 0.5f, 0.1f);
    });

    private static Figure PaintedCask => field ??= Figure.Solid("Great cask", b =>
    {
        // The height is that of the cask's axis, not of the cask. It has to stay 0.4 above the
        // radius: 2.3 - 1.9 = 0.4 is the top of the stand, on which the cask rests.
        const float radius = 1.9f, height = 2.3f;
        b.Paint(Timber).At(0, 0.1f).Box(3.4f, 0.6f, 2.4f, 0.06f);
        b.Paint(Planks).At(0, height, -1.2f, 90).Lathe(18, (radius * 0.9f, 0), (radius, 1.2f), (radius * 0.9f, 2.4f));
        b.Paint("#4c4850", 0.5f).At(0, height, 1.1f, 90).Lathe(18, (radius * 0.94f, -0.2f), (radius * 0.94f, 0.14f), (radius * 0.8f, 0.14f));
        // The lid is wider than the opening in the iron rim, 0.84 of the radius against 0.8, so
        // its edge stays hidden. Lid, painted disc and mug then follow at 1.12, 1.16 and 1.24 so
        // that none covers the next.
        b.Paint("#c08c54").At(0, height, 1.12f, 90).Lathe(18, (radius * 0.84f, 0), (0, 0.02f));
        b.Paint("#3c7480").At(0, height + 0.1f, 1.16f, 90).Lathe(14, (1.05f, 0), (0, 0.02f));
        b.Paint("#f0dca8", 0, 0.2f).At(-0.12f, height - 0.15f, 1.24f).Box(0.75f, 0.95f, 0.1f, 0.04f)
            .At(0.42f, height - 0.15f, 1.24f).Ring(0.26f, 0.3f, 0.09f, 10, 4);
        b.Paint("#fffaf0").At(-0.3f, height + 0.42f, 1.26f).Ball(0.26f, 0.2f, 0.12f, 7, 4).At(0.06f, height + 0.44f, 1.26f).Ball(0.28f, 0.24f, 0.12f, 7, 4);
        // The tap lies along Z from 1.2 to 1.9, so it starts inside the rim and sticks out in
        // front; the handle sits across it at 1.7.
        b.Paint(Brass, 0.7f).At(0, height - 1.35f, 1.4f, 90).Lathe(7, (0.14f, -0.2f), (0.14f, 0.5f)).At(0, height - 1.1f, 1.7f).Box(0.6f, 0.12f, 0.12f, 0.02f);
    });
}
