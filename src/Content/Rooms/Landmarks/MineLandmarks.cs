using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What the miners built beside their yards, and what they are proud of.</summary>
internal static class MineLandmarks
{
    private const string Timber = "#7e583c", Planks = "#94683f", Stone = "#585868", Brass = "#b08a44";

    private const float Clearing = 2.7f;

    private static readonly Color Warm = "#ffb456", Red = "#ff7840", Blue = "#80c8ff";

    /// <summary>The cage that it lifts has not come up for years.</summary>
    public static Landmark HeadFrame(float x, float z) => new(() => Frame, new Vector2(x, z), 180, Clearing, Warm)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(0, 4.2f, -0.2f),
            Children = { new SceneObject { Components = { new Model(Wheel), new Spin { Speed = new Vector3(0, 0, 45) } } } },
        },
    };

    public static Landmark Furnace(float x, float z) => new(() => BlastFurnace, new Vector2(x, z), 180, Clearing, Red)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(0, 4, 0),
            Components =
            {
                new Fire { Size = 2.2f },
                new Particles
                {
                    Loop = true, Rate = 12, Radius = 0.5f, Shape = EffectShape.Spark, Color = "#ffd080", EndColor = "#ff601800", Direction = Vector3.UnitY,
                    Speed = (1, 2.4f), Life = (0.8f, 1.6f), Size = (0.08f, 0.16f), Pull = default,
                },
            },
            Children = { new SceneObject { Position = new Vector3(0, -3.3f, -1.5f), Components = { new Halo { Color = Red.Fade(0.6f), Size = 3 } } } },
        },
    };

    /// <summary>Whoever swung it has not come back for it.</summary>
    public static Landmark Pickaxe(float x, float z) => new(() => GiantPickaxe, new Vector2(x, z), 180, Clearing, Blue) { About = () => Shine(1.4f, Blue, 3) };

    public static Landmark Anvil(float x, float z) => new(() => GreatAnvil, new Vector2(x, z), 180, Clearing, Red)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(0, 2.2f, -0.2f),
            Components =
            {
                new Halo { Color = Red.Fade(0.5f), Size = 2.8f },
                new Particles
                {
                    Loop = true, Rate = 10, Radius = 0.4f, Shape = EffectShape.Spark, Color = "#ffe0a0", EndColor = "#ff7a1800",
                        Direction = Vector3.UnitY, Spread = 0.9f,
                    Speed = (1.5f, 3), Life = (0.4f, 0.8f), Size = (0.08f, 0.14f),
                },
            },
        },
    };

    public static Landmark Bell(float x, float z) => new(() => ShiftBell, new Vector2(x, z), 180, Clearing, Warm) { About = () => Shine(2.9f, Warm, 3) };

    /// <summary>The scoops go down empty, and come up empty.</summary>
    public static Landmark Scoops(float x, float z) => new(() => ScoopStand, new Vector2(x, z), 180, Clearing, Blue)
    {
        About = () => new SceneObject
        {
            Position = new Vector3(0, 2.3f, -0.1f),
            Children = { new SceneObject { Components = { new Model(ScoopWheel), new Spin { Speed = new Vector3(0, 0, -26) } } } },
        },
    };

    /// <summary>The first miner, hewn out of the first seam, with the first lamp.</summary>
    public static Landmark Miner(float x, float z) => new(() => StoneMiner, new Vector2(x, z), 180, Clearing, Warm) { About = () => Shine(3.9f, Warm, 3.4f) };

    private static Figure Frame => field ??= Figure.Solid("Head frame", b =>
    {
        foreach (var (x, z) in ((float, float)[])[(-1, 0.6f), (1, 0.6f), (-1, -0.6f), (1, -0.6f)])
            b.Paint(Timber).At().Tube(4, (x * 1.5f, -0.2f, z * 1.4f, 0.19f), (x * 0.5f, 4.3f, z * 0.8f, 0.15f));
        foreach (var (y, half) in ((float, float)[])[(1.3f, 1.25f), (2.8f, 0.9f)])
            b.Paint(Planks).At(0, y, 0.72f).Box(2 * half, 0.16f, 0.14f, 0.02f).At(0, y, -0.72f).Box(2 * half, 0.16f, 0.14f, 0.02f);
        b.Paint(Planks).At(0, 2, 0.75f, 0, 0, 48).Box(0.12f, 2.2f, 0.1f, 0).At(0, 2, 0.75f, 0, 0, -48).Box(0.12f, 2.2f, 0.1f, 0);
        b.Paint("#1c1820").At(0, 0.05f).Lathe(8, (0.9f, 0), (0.9f, 0.04f));
        b.Paint("#c9ae7c").At().Tube(3, (0.9f, 4.2f, 0.1f, 0.05f), (0.3f, 0, 0.1f, 0.05f));
    });

    private static Figure Wheel => field ??= Figure.Solid("Winding wheel", b =>
    {
        b.Paint(Iron, 0.6f).Ring(1, 1, 0.13f, 18, 5);
        for (var spoke = 0; spoke < 4; spoke++)
            b.Paint(Brass, 0.6f).At(0, 0, 0, 0, 0, spoke * 45).Box(0.12f, 1.9f, 0.1f, 0);
        b.At(0, 0, 0, 90).Lathe(7, (0.24f, -0.3f), (0.24f, 0.3f));
    });

    private static Figure BlastFurnace => field ??= Figure.Solid("Blast furnace", b =>
    {
        for (var row = 0; row < 6; row++)
            b.Paint(row % 2 == 0 ? "#7c5c54" : "#6c4c48").At(0, row * 0.65f, 0, 0, row * 18).Lathe(10, (1.7f - row * 0.17f, 0), (1.72f - row * 0.17f, 0.6f));
        b.Paint("#ff9038", 0, 1).At(0, 3.9f).Lathe(9, (0.65f, 0), (0.65f, 0.03f)).At(0, 0.6f, 1.58f, -10).Box(0.8f, 0.9f, 0.2f, 0.05f);
        b.Paint(Stone).At(0, 1.2f, 1.62f, -10).Box(1.3f, 0.3f, 0.4f, 0.06f);
        b.Paint("#ff7420", 0, 1).At(0, 0.05f, 2.2f).Box(0.4f, 0.08f, 1.2f, 0);
        foreach (var side in (float[])[-1, 1])
            b.Paint(Stone).At(side * 0.36f, 0.1f, 2.2f).Box(0.24f, 0.3f, 1.3f, 0.04f);
    });

    private static Figure GiantPickaxe => field ??= Figure.Solid("Giant pickaxe", b => b.Group(0, 0.2f, 0, -14, 0, 28, 1, pick =>
    {
        pick.Paint(Timber).At(0, 0.3f).Lathe(7, (0.17f, 0), (0.2f, 1.8f), (0.24f, 3.9f), (0.3f, 4));
        pick.Paint(Steel, 0.7f).At().Tube(6, (-1.9f, -0.5f, 0, 0.06f), (-1.2f, 0.25f, 0, 0.22f), (0, 0.6f, 0, 0.34f), (1.2f, 0.25f, 0, 0.22f), (1.9f,
            -0.5f, 0, 0.06f));
        pick.Paint(Brass, 0.7f).At(0, 0.2f).Lathe(8, (0.4f, 0), (0.4f, 0.8f));
    }));

    private static Figure GreatAnvil => field ??= Figure.Solid("Great anvil", b =>
    {
        b.Paint(Timber).At().Lathe(10, (1.3f, -0.1f), (1.2f, 0.7f));
        b.Paint("#5c6478", 0.6f).At(0, 1).Box(1.6f, 0.6f, 1, 0.1f, 0.7f, 0.7f).At(0, 1.65f).Box(2.4f, 0.7f, 1.1f, 0.08f);
        b.At(1.2f, 1.7f, 0, 0, 0, -90).Lathe(8, (0.32f, 0), (0.24f, 0.6f), (0, 1.2f));
        b.Paint("#ff8038", 0, 1).At(-0.2f, 2.06f, 0, 0, 14).Box(1.4f, 0.14f, 0.24f, 0.02f);
        b.Paint(Timber).At(-0.9f, 2.6f, -0.5f, 0, 0, 52).Lathe(6, (0.09f, 0), (0.1f, 2));
        b.Paint(Steel, 0.7f).At(-0.9f, 2.5f, -0.5f, 0, 0, 52).Box(1, 0.55f, 0.55f, 0.06f);
    });

    private static Figure ShiftBell => field ??= Figure.Solid("Shift bell", b =>
    {
        b.Both(side => side.Paint(Timber).At().Tube(4, (1.7f, -0.2f, 0.4f, 0.2f), (1.1f, 4.1f, 0, 0.17f))
            .Tube(4, (1.6f, -0.2f, -0.6f, 0.16f), (1.1f, 3.6f, 0, 0.13f)));
        b.Paint(Planks).At(0, 4.1f).Box(3, 0.3f, 0.5f, 0.04f);
        foreach (var side in (float[])[-1, 1])
            b.Paint("#6c4438").At(side * 0.75f, 4.7f, 0, 0, 0, -side * 32).Box(1.9f, 0.12f, 1.5f, 0.02f);
        b.Paint("#c89440", 0.8f).At(0, 2).Lathe(12, (1.05f, 0), (0.95f, 0.25f), (0.66f, 0.7f), (0.55f, 1.4f), (0.3f, 1.7f), (0.08f, 1.9f));
        b.Paint(Iron, 0.5f).At(0, 1.75f).Ball(0.2f, 0.24f, 0.2f, 7, 4);
    });

    private static Figure ScoopStand => field ??= Figure.Solid("Scoop stand", b =>
    {
        b.Paint(Stone).At(0, 0.1f, 0).Box(3.2f, 0.6f, 1.8f, 0.1f, 0.9f, 0.9f);
        b.Both(side => side.Paint(Timber).At().Tube(4, (1.4f, 0, -0.5f, 0.2f), (0.1f, 2.4f, -0.5f, 0.18f)));
        b.Paint(Stone).At(0, -0.1f, 0.5f).Lathe(12, 1, 0.6f, (2.1f, 0), (2, 0.5f), (1.7f, 0.52f), (1.65f, 0.3f));
        (float Radius, string Tone)[] ripples = [(1.68f, "#1c3c58"), (1.3f, "#2c5c80"), (1.15f, "#1c3c58"), (0.7f, "#4884a8"), (0.55f, "#24486c")];
        foreach (var (i, (radius, tone)) in ripples.Index())
            b.Paint(tone, 0.7f, 0.3f).At(0.1f * i, 0.28f + 0.012f * i, 0.5f).Lathe(12, 1, 0.6f, (radius, 0), (0, 0.01f));
    });

    private static Figure ScoopWheel => field ??= Figure.Solid("Scoop wheel", b =>
    {
        b.Paint(Timber).Ring(1.7f, 1.7f, 0.12f, 18, 4).Ring(1.2f, 1.2f, 0.07f, 14, 4);
        for (var scoop = 0; scoop < 8; scoop++)
        {
            b.Group(0, 0, 0, 0, 0, scoop * 45, 1, rim =>
            {
                rim.Paint(Planks).At(0, 0.9f).Box(0.12f, 1.8f, 0.12f, 0);
                rim.Paint("#a87c50").At(0.2f, 1.8f, -0.1f, 0, 0, 18).Box(0.7f, 0.45f, 0.6f, 0.04f, 0.7f);
            });
        }
        b.Paint(Iron, 0.5f).At(0, 0, 0, 90).Lathe(8, (0.3f, -0.3f), (0.3f, 0.3f));
    });

    private static Figure StoneMiner => field ??= Figure.Solid("Stone miner", b =>
    {
        b.Paint(Stone).At(0, 0.3f).Box(2.4f, 0.9f, 2, 0.12f, 0.9f, 0.9f);
        b.Paint("#84848c").At(0, 0.75f).Lathe(9, 1, 0.8f, (0.85f, 0), (0.75f, 0.8f), (0.95f, 1.7f), (0.5f, 2));
        b.At(0, 3.1f).Ball(0.5f, 0.5f, 0.48f, 9, 6).At(0, 3.25f).Lathe(10, (0.72f, 0), (0.55f, 0.1f), (0.45f, 0.42f), (0, 0.55f));
        b.At(0, 2.75f, 0.28f).Ball(0.42f, 0.5f, 0.26f, 8, 5);
        b.At().Tube(6, (-0.8f, 2.4f, 0, 0.26f), (-1.2f, 2.8f, 0.3f, 0.22f), (-1.1f, 3.6f, 0.4f, 0.17f))
            .Tube(6, (0.8f, 2.4f, 0, 0.26f), (1.15f, 1.7f, 0.3f, 0.22f), (0.7f, 1.3f, 0.7f, 0.17f));
        b.Paint(Brass, 0.7f).At(-1.1f, 3.7f, 0.4f).Lathe(7, (0.2f, 0), (0.26f, 0.08f)).At(-1.1f, 4.2f, 0.4f).Lathe(7, (0.28f, 0), (0, 0.3f));
        b.Paint("#ffd080", 0, 1).At(-1.1f, 3.78f, 0.4f).Lathe(7, (0.18f, 0), (0.24f, 0.25f), (0.18f, 0.44f));
    });

    private static SceneObject Shine(float height, Color colour, float size) =>
        new() { Position = new Vector3(0, height, -0.8f), Components = { new Halo { Color = colour.Fade(0.45f), Size = size } } };
}
