namespace Quendal.Content;

internal sealed record MinePalette : Palette
{
    /// <summary>Dull ochre earth, grey rock, amber ore.</summary>
    public static MinePalette NearWorkings { get; } = new()
    {
        EarthDark = "#473e3e",
        EarthLight = "#5e5249",
        Ballast = "#343036",
        Rock = "#585868",
        DarkRock = "#403e52",
        Shadow = "#26222e",
        Ore = "#ff9c24",
        Boss = () => CreatureModels.Weighbridge,
        OtherLight = new()
        {
            KeyColour = new Vector3(1.3f, 0.76f, 0.56f),
            Sky = new Vector3(0.38f, 0.25f, 0.42f),
            Ground = new Vector3(0.4f, 0.16f, 0.08f),
            RimColour = new Vector3(1, 0.5f, 0.3f),
            Fog = "#220c10",
        },
        LastLight = new()
        {
            KeyColour = new Vector3(0.54f, 0.68f, 0.98f),
            Sky = new Vector3(0.2f, 0.28f, 0.54f),
            Ground = new Vector3(0.24f, 0.12f, 0.1f),
            RimColour = new Vector3(0.95f, 0.5f, 0.25f),
            Fog = "#060818",
        },
        Masonry = new RoomTheme
        {
            Flame = "#ffb456",
            Lighting = FromTheLeft with
            {
                KeyColour = new Vector3(1.08f, 1, 0.9f),
                Sky = new Vector3(0.28f, 0.33f, 0.52f),
                Ground = new Vector3(0.26f, 0.15f, 0.12f),
                Fog = "#100a18",
                DarkRange = 4.6f,
            },
        },
    };

    /// <summary>One for each ground of a run: every seam has its own earth and ore.</summary>
    public static MinePalette[] Workings { get; } =
    [
        NearWorkings,
        Seam("#34444a", "#4a5e62", "#4c6874", "#344c5c", "#24d0b4", "#50b0a8"),
        Seam("#44363c", "#5c4a52", "#685464", "#4a3c4c", "#ff5878", "#c06890"),
        Seam("#504630", "#6c5e40", "#706448", "#504838", "#ffe048", "#c8a850"),
        Seam("#363a54", "#4c5070", "#545c88", "#3c4068", "#6c90ff", "#6078d0"),
        Seam("#3a4834", "#526248", "#586c54", "#3e5044", "#90e848", "#80b060"),
        Seam("#4c4c50", "#68686c", "#84848c", "#585864", "#f0e8ff", "#a8a0c0"),
    ];

    public required string EarthDark { get; init; }

    public required string EarthLight { get; init; }

    /// <summary>The bed of the rails.</summary>
    public required string Ballast { get; init; }

    public required string Rock { get; init; }

    public required string DarkRock { get; init; }

    /// <summary>What the earth fades to at the foot of the rock.</summary>
    public required string Shadow { get; init; }

    public required string Ore { get; init; }

    public override Figure FireStand => PropModels.MinersBasket;

    public override bool IsRound => true;

    public override Breakable[] Breakables => Breakable.Mine;

    public override SoundClip Air => Sounds.AirMine;

    public override Land Lay(Plan plan, int seed) => new MineLand(plan, this, seed);

    private static MinePalette Seam(string earthDark, string earthLight, string rock, string darkRock, string ore, Color haze) => NearWorkings with
    {
        EarthDark = earthDark,
        EarthLight = earthLight,
        Rock = rock,
        DarkRock = darkRock,
        Ore = ore,
        Haze = haze,
    };
}
