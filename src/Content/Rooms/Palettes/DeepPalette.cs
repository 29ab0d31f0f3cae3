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

    /// <summary>One for each ground of a run: the drill has gone through rock of every colour, and something else stands in its bores.</summary>
    public static DeepPalette[] Works { get; } =
    [
        DeepWorkings,
        Rift("#3c4c40", "#5c7058", "#587868", "#34504c", "#22bc88", "#48c090", layers: 25),
        Rift("#322c34", "#4c4248", "#585058", "#38323e", "#ff7424", "#d07040"),
        Rift("#423a58", "#5e5278", "#706090", "#443c64", "#b060ff", "#9068e0", layers: -35),
        Rift("#4a4a54", "#6a6c74", "#8890a0", "#586078", "#f0c860", "#c8b890"),
        Rift("#504828", "#746838", "#7c7048", "#4c4638", "#c8d828", "#b0a848", layers: 70),
        Rift("#2c3c50", "#42586c", "#5c80a0", "#345070", "#b8ecff", "#60a8e0"),
        Rift("#4c3850", "#745674", "#80608c", "#503c60", "#30d0c8", "#b078b0", layers: 0),
    ];

    /// <summary>Grey steel over gold.</summary>
    public static DeepPalette Foundry { get; } = Place(
        (plan, palette, seed) => new FoundryLand(plan, palette, seed), "#464e5a", "#646e7c", "#80685c", "#4c3c3c", "#20242e", "#6a7280", "#ff8418", "#d08848");

    /// <summary>Green copper has been molten here.</summary>
    public static DeepPalette CopperFoundry { get; } = Foundry with { FloorDark = "#4c4a50", FloorLight = "#6e6a70", Water = "#38d8a0", Haze = "#50b898" };

    public static DeepPalette Geode { get; } = Place(
        (plan, palette, seed) => new GeodeLand(plan, palette, seed), "#403c52", "#5e586e", "#9060c0", "#44306c", "#1c1430", "#d0c0e0", "#d868ff", "#8c78b0",
        isRounded: true);

    public static DeepPalette HoneyGeode { get; } = Geode with
    {
        FloorDark = "#44424c",
        FloorLight = "#625c60",
        Rock = "#b87838",
        DarkRock = "#5c3838",
        Iron = "#e0d4c0",
        Water = "#ffc850",
        Haze = "#b09080",
    };

    public static DeepPalette Lock { get; } = Place(
        (plan, palette, seed) => new LockLand(plan, palette, seed), "#4c5048", "#6c7064", "#b0a88c", "#6c6c60", "#1c2a28", "#66605c", "#3c9c90", "#88b8a0");

    public static DeepPalette SaltLock { get; } = Lock with
    {
        FloorDark = "#544c50",
        FloorLight = "#786c6c",
        Rock = "#a48c84",
        DarkRock = "#64545c",
        Water = "#4c80c8",
        Haze = "#98a0c8",
    };

    public static DeepPalette Pipes { get; } = Place(
        (plan, palette, seed) => new PipeLand(plan, palette, seed), "#4c443e", "#726454", "#4c8c78", "#284c4c", "#101c20", "#a88850", "#40a890", "#789c90");

    public static DeepPalette IronPipes { get; } = Pipes with
    {
        FloorDark = "#4a4650",
        FloorLight = "#6c6672",
        Rock = "#58788c",
        DarkRock = "#303c50",
        Iron = "#7c88a0",
        Water = "#5078d0",
        Haze = "#7080c0",
    };

    public static DeepPalette Carcass { get; } = Place(
        (plan, palette, seed) => new CarcassLand(plan, palette, seed), "#4a3c40", "#66544e", "#84604c", "#4c2c38", "#1c1020", "#dccba4", "#c04870", "#b07080",
        isRounded: true);

    public static DeepPalette DrownedCarcass { get; } = Carcass with
    {
        FloorDark = "#484c48",
        FloorLight = "#66685a",
        Rock = "#4c706c",
        DarkRock = "#20404c",
        Shadow = "#0c1c28",
        Water = "#30a0a8",
        Haze = "#5098a8",
    };

    public static DeepPalette Roost { get; } = Place(
        (plan, palette, seed) => new RoostLand(plan, palette, seed), "#4c3c50", "#6c5450", "#6c5c70", "#3c3048", "#181426", "#9c6c48", "#5848a0", "#a07898");

    public static DeepPalette GreenRoost { get; } = Roost with
    {
        FloorDark = "#44483e",
        FloorLight = "#6a6848",
        Iron = "#a88c50",
        Water = "#2c6c88",
        Haze = "#8c9c78",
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
