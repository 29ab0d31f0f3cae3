namespace Quendal.Content;

internal sealed record DeepPalette : RockPalette
{
    /// <summary>Violet slate, iron painted green, and ore that has gone into the water: nothing is brown here, as the near workings are.</summary>
    public static DeepPalette DeepWorkings { get; } = new()
    {
        FloorDark = "#403c52",
        FloorLight = "#605a74",
        Rock = "#58607a",
        DarkRock = "#3a4058",
        Shadow = "#181b2a",
        Iron = "#3c8084",
        Water = "#2c86e0",
        Grade = new ColourTable(new Vector3(-0.008f, 0.004f, 0.02f), new Vector3(0.96f, 1, 1.05f), 0.94f),
        HeroLight = "#ffd2a0",
        Boss = () => CreatureModels.MotherDrill,
        OtherLight = new()
        {
            KeyColour = new Vector3(0.94f, 0.84f, 1.24f),
            Sky = new Vector3(0.4f, 0.26f, 0.62f),
            Ground = new Vector3(0.18f, 0.1f, 0.38f),
            RimColour = new Vector3(0.7f, 0.4f, 1),
            Fog = "#160a32",
        },
        LastLight = new()
        {
            KeyColour = new Vector3(0.5f, 0.84f, 0.92f),
            Sky = new Vector3(0.16f, 0.34f, 0.5f),
            Ground = new Vector3(0.06f, 0.22f, 0.34f),
            RimColour = new Vector3(0.2f, 0.8f, 1),
            Fog = "#03101c",
        },
        Masonry = new RoomTheme
        {
            Flame = "#ffd29a",
            Lighting = FromTheLeft with
            {
                KeyColour = new Vector3(0.98f, 1.03f, 1.1f),
                Sky = new Vector3(0.28f, 0.34f, 0.5f),
                Ground = new Vector3(0.12f, 0.16f, 0.26f),
                RimColour = new Vector3(0.3f, 0.55f, 1),
                Fog = "#070d20",
                DarkRange = 5,
            },
        },
    };

    /// <summary>One for each ground of a run: slate in many shades, none of which is far from the first.</summary>
    public static DeepPalette[] Works { get; } =
    [
        DeepWorkings,
        Rift("#3e4449", "#5e6566", "#586d70", "#374951", "#22a8b0", "#599eb6", layers: 25),
        Rift("#393443", "#564e5e", "#585767", "#39384a", "#4484f0", "#8f7e96"),
        Rift("#413b55", "#5f5676", "#656086", "#403e5f", "#7c74f8", "#767bd6", layers: -35),
        Rift("#454353", "#656374", "#727a8f", "#4a526a", "#6ca8e8", "#8c9bb6"),
        Rift("#48423d", "#6a6156", "#6c695e", "#444346", "#50b4b0", "#82959a", layers: 70),
        Rift("#363c51", "#515970", "#5a728f", "#374965", "#a4dcff", "#6295d6"),
        Rift("#463a51", "#6a5874", "#6e6084", "#463e5c", "#30a8e0", "#8282c3", layers: 0),
    ];

    /// <summary>Grey steel over gold.</summary>
    public static DeepPalette Foundry { get; } = Place(
        (plan, palette, seed) => new FoundryLand(plan, palette, seed), "#434556", "#626478", "#6e646a", "#443e49", "#20242e", "#6a7280", "#ff8418", "#9a888c");

    /// <summary>Green copper has been molten here.</summary>
    public static DeepPalette CopperFoundry { get; } = Foundry with { FloorDark = "#464351", FloorLight = "#676272", Water = "#38d8a0", Haze = "#5aa0b4" };

    public static DeepPalette Geode { get; } = Place(
        (plan, palette, seed) => new GeodeLand(plan, palette, seed), "#403c52", "#5f5971", "#7760a0", "#403763", "#1c1430", "#d0c0e0", "#d868ff", "#7880c0",
        isRounded: true);

    public static DeepPalette HoneyGeode { get; } = Geode with
    {
        FloorDark = "#423f4f",
        FloorLight = "#615b6a",
        Rock = "#8d6d56",
        DarkRock = "#4d3c46",
        Iron = "#e0d4c0",
        Water = "#ffc850",
        Haze = "#8a8ca8",
    };

    public static DeepPalette Lock { get; } = Place(
        (plan, palette, seed) => new LockLand(plan, palette, seed), "#46464d", "#66656c", "#888884", "#56585c", "#1c2a28", "#66605c", "#3c9c90", "#76a0b8");

    public static DeepPalette SaltLock { get; } = Lock with
    {
        FloorDark = "#4a4451",
        FloorLight = "#6c6370",
        Rock = "#827880",
        DarkRock = "#514b5a",
        Water = "#4c80c8",
        Haze = "#7e94cc",
    };

    public static DeepPalette Pipes { get; } = Place(
        (plan, palette, seed) => new PipeLand(plan, palette, seed), "#464048", "#695f64", "#517879", "#304751", "#101c20", "#a88850", "#40a890", "#6e92b0");

    public static DeepPalette IronPipes { get; } = Pipes with
    {
        FloorDark = "#454151",
        FloorLight = "#666073",
        Rock = "#586d84",
        DarkRock = "#343e54",
        Iron = "#7c88a0",
        Water = "#5078d0",
        Haze = "#6a84c8",
    };

    public static DeepPalette Carcass { get; } = Place(
        (plan, palette, seed) => new CarcassLand(plan, palette, seed), "#453c49", "#635761", "#706061", "#443546", "#1c1020", "#dccba4", "#c04870", "#8a7ca8",
        isRounded: true);

    public static DeepPalette DrownedCarcass { get; } = Carcass with
    {
        FloorDark = "#44444d",
        FloorLight = "#636167",
        Rock = "#516972",
        DarkRock = "#2c4051",
        Shadow = "#0c1c28",
        Water = "#30a0a8",
        Haze = "#5a90bc",
    };

    public static DeepPalette Roost { get; } = Place(
        (plan, palette, seed) => new RoostLand(plan, palette, seed), "#463c51", "#665762", "#635e74", "#3b374f", "#181426", "#9c6c48", "#5848a0", "#8280b4");

    public static DeepPalette GreenRoost { get; } = Roost with
    {
        FloorDark = "#424248",
        FloorLight = "#65615e",
        Iron = "#a88c50",
        Water = "#2c6c88",
        Haze = "#7892a4",
    };

    public required string Iron { get; init; }

    /// <summary>The direction in which stripes of the rock run through the floor, in degrees; null where it is mottled.</summary>
    public float? Layers { get; init; }

    /// <summary>It shines by itself.</summary>
    public required string Water { get; init; }

    /// <summary>What others have made of the deep there; null where the drill has bored it.</summary>
    public Func<Plan, DeepPalette, int, DelvedLand>? Kind { get; init; }

    /// <summary>Whether its outline has grown and was not built.</summary>
    public bool IsRounded { get; init; } = true;

    public override Figure Door => PropModels.DeepDoor;

    public override Figure FireStand => PropModels.GasPipe;

    public override bool IsRound => IsRounded;

    public override Breakable[] Breakables => Breakable.Deep;

    public override SoundClip Air => Sounds.AirMine;

    public override Land Lay(Plan plan, int seed) => Kind?.Invoke(plan, this, seed) ?? (Land)new DeepLand(plan, this, seed);

    private static DeepPalette Place(
        Func<Plan, DeepPalette, int, DelvedLand> kind, string dark, string light, string rock, string darkRock, string shadow, string iron, string water,
        Color haze, bool isRounded = false) =>
        Built(Rift(dark, light, rock, darkRock, water, haze), shadow) with { Iron = iron, Kind = kind, IsRounded = isRounded };

    private static DeepPalette Rift(string dark, string light, string rock, string darkRock, string water, Color haze, float? layers = null) =>
        In(DeepWorkings, dark, light, rock, darkRock, haze) with { Water = water, Layers = layers };
}
