namespace Quendal.Content;

internal sealed record DeepPalette : RockPalette
{
    /// <summary>Violet slate, iron painted green, and ore that has gone into the water: nothing is brown here, as the near workings are.</summary>
    public static DeepPalette DeepWorkings { get; } = new()
    {
        Dust = ("#9cc8c0a8", 2),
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
            KeyColour = new Vector3(1.02f, 0.92f, 1.14f),
            Sky = new Vector3(0.36f, 0.29f, 0.52f),
            Ground = new Vector3(0.18f, 0.13f, 0.28f),
            RimColour = new Vector3(0.64f, 0.46f, 0.95f),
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

    public static DeepPalette Quartz { get; } = Rift("#443448", "#68506c", "#6c5478", "#443654", "#d868c8", "#a878b0") with { Ore = "#b89cb8" };

    public static DeepPalette Strata { get; } = Rift("#403c3c", "#7c7464", "#74705e", "#484646", "#50b4b0", "#8c9c90", layers: 70);

    /// <summary>One for each ground of a run: players know it by what runs through its slate, or grows there.</summary>
    public static DeepPalette[] Works { get; } =
    [
        DeepWorkings,
        Rift("#483a40", "#6e585e", "#7c6068", "#4a3844", "#4870f0", "#b08890") with { Ore = "#b09490" },
        Rift("#3c4238", "#5a6250", "#60705a", "#3c4c40", "#3c90f0", "#88b070") with { Growth = "#55783c" },
        Rift("#343a60", "#66709c", "#606c9c", "#383e68", "#38c0d0", "#6c78d8", layers: -35),
        Rift("#34303a", "#504a54", "#54505c", "#302e3a", "#ffb838", "#c0a080") with { Ore = "#c89838" },
        Quartz,
        Strata,
        Rift("#40506a", "#5e7490", "#7c98b4", "#48607c", "#8cdcff", "#78a8d8") with { Growth = "#a4bcd4" },
    ];

    /// <summary>Where the boss has ground the rock to flour, and the vein that she struck is all the light there is.</summary>
    public static DeepPalette Shaft { get; } = Rift("#3e3c3a", "#6c6860", "#7a726c", "#484248", "#c8a070", "#b88c60");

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
        (plan, palette, seed) => new LockLand(plan, palette, seed), "#344550", "#4a6068", "#548c84", "#2c5454", "#10282a", "#8c6c44", "#30d0a8", "#60b8a8");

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

    /// <summary>The light that runs on to the boss: where pieces of other colours lie before and behind, it is the same as there.</summary>
    public Color Stream => ((Color)(IsBetweenOthers ? DeepWorkings.Water : Water)).Mix(Color.Black, 0.3f);

    public override Palette BetweenOthers => Water == DeepWorkings.Water ? this : this with { IsBetweenOthers = true };

    private bool IsBetweenOthers { get; init; }

    /// <summary>What runs through the floor; null for nothing.</summary>
    public string? Ore { get; init; }

    /// <summary>Moss or frost on the floor and along its edges; null for none.</summary>
    public string? Growth { get; init; }

    /// <summary>What others have made of the deep there; null where the drill has bored it.</summary>
    public Func<Plan, DeepPalette, int, DelvedLand>? Kind { get; init; }

    /// <summary>Whether its outline has grown and was not built.</summary>
    public bool IsRounded { get; init; } = true;

    public override Figure Door => PropModels.DeepDoor;

    public override (Color Foot, Color Tip) Tendrils => (Iron, Water);

    public override Figure FireStand => PropModels.GasPipe;

    public override bool IsRound => IsRounded;

    public override Breakable[] Breakables => Breakable.Deep;

    public override SoundClip Air => Sounds.AirMine;

    public override Land Lay(Plan plan, int seed) =>
        Kind?.Invoke(plan, this, seed) ?? (plan.Find(Signs.Boss).Any() ? new ShaftLand(plan, this, seed) : (Land)new DeepLand(plan, this, seed));

    private static DeepPalette Place(
        Func<Plan, DeepPalette, int, DelvedLand> kind, string dark, string light, string rock, string darkRock, string shadow, string iron, string water,
        Color haze, bool isRounded = false) =>
        Built(Rift(dark, light, rock, darkRock, water, haze), shadow) with { Iron = iron, Kind = kind, IsRounded = isRounded };

    private static DeepPalette Rift(string dark, string light, string rock, string darkRock, string water, Color haze, float? layers = null) =>
        In(DeepWorkings, dark, light, rock, darkRock, haze) with { Water = water, Layers = layers };
}
