namespace Quendal.Content;

internal sealed record LampPalette : Palette
{
    /// <summary>Black marble and old gold over a violet deep.</summary>
    public static LampPalette LowestLamp { get; } = new()
    {
        TileDark = "#262430",
        TileLight = "#383444",
        Joint = "#1a1824",
        Gold = "#b08848",
        Glass = "#9c5cf0",
        Wax = "#a0968a",
        Murk = "#4a2480",
        DarkMurk = "#150a2e",
        Boss = () => CreatureModels.LastLamp,
        OtherLight = new()
        {
            KeyColour = new Vector3(0.74f, 0.96f, 1.3f),
            Sky = new Vector3(0.24f, 0.36f, 0.76f),
            Ground = new Vector3(0.12f, 0.22f, 0.56f),
            RimColour = new Vector3(0.4f, 0.7f, 1),
            Fog = "#08103a",
        },
        LastLight = new()
        {
            KeyColour = new Vector3(0.78f, 0.56f, 1.08f),
            Sky = new Vector3(0.28f, 0.2f, 0.62f),
            Ground = new Vector3(0.34f, 0.12f, 0.42f),
            RimColour = new Vector3(0.85f, 0.35f, 0.95f),
            Fog = "#0c0420",
        },
        Grade = new ColourTable(new Vector3(0.012f, 0, 0.03f), new Vector3(1.03f, 0.99f, 1.02f), 1.06f),
        Masonry = new RoomTheme
        {
            Wall = "#4a4058",
            Cap = "#665c68",
            Pillar = "#4c465c",
            Moss = "#382c54",
            Cloth = "#3c2460",
            Flame = "#ffb45c",
            Lighting = FromTheLeft with
            {
                KeyColour = new Vector3(1.12f, 1.02f, 0.92f),
                Sky = new Vector3(0.34f, 0.3f, 0.56f),
                Ground = new Vector3(0.26f, 0.16f, 0.4f),
                RimColour = new Vector3(0.55f, 0.4f, 0.95f),
                Fog = "#140a2a",
                DarkBelow = -0.6f,
                DarkRange = 14,
            },
        },
    };

    /// <summary>One for each ground of a run: marble of another colour, laid in another way, over a deep in which other lamps burn.</summary>
    public static LampPalette[] Halls { get; } =
    [
        LowestLamp,
        Hall(LampFloor.Slabs, "#232b3a", "#333f52", "#4c6c84", "#3ca8f0", "#1c5c9c", "#4898e8") with { Masonry = Lit("#4c5c78", "#c4e0ff") },
        Hall(LampFloor.Stars, "#1c302c", "#2b4840", "#8c7c40", "#40d498", "#146c5c", "#38c898"),
        Hall(LampFloor.Scales, "#32262e", "#473942", "#241a22", "#f0589c", "#8c2058", "#e060a0") with { Masonry = Lit("#6c4c60", "#ffc0a0") },
        Hall(LampFloor.Stars, "#46444e", "#605e66", "#38344a", "#c8b0ff", "#3c3c80", "#9ca0e0") with { Masonry = Lit("#8480a0", "#ffe0b0") },
        Hall(LampFloor.Slabs, "#2c2220", "#40322c", "#744a2c", "#ff9c34", "#a04010", "#e08840") with { Masonry = Lit("#5c4840", "#ff9c4c") },
        Hall(LampFloor.Scales, "#2a3438", "#3d4a4e", "#1c2628", "#58e0e0", "#186880", "#50c8d8") with { Masonry = Lit("#506c74", "#d8fff0") },
        Hall(LampFloor.Stars, "#40362a", "#564a38", "#b08848", "#ffd060", "#6c4c9c", "#d8b060"),
    ];

    public required string TileDark { get; init; }

    public required string TileLight { get; init; }

    public LampFloor Floor { get; init; }

    /// <summary>The thin lines between the tiles. Round scales have dark ones: bright, each would look like the mark of a blow.</summary>
    public required string Joint { get; init; }

    public required string Gold { get; init; }

    /// <summary>It shines by itself.</summary>
    public required string Glass { get; init; }

    public required string Wax { get; init; }

    /// <summary>What moves far below; this and the next shine a little.</summary>
    public required string Murk { get; init; }

    public required string DarkMurk { get; init; }

    public override AssetRef<Template>? Background => FarLamps.Background;

    public override Figure FireStand => PropModels.StarBowl;

    public override bool IsRound => false;

    public override SoundClip Air => Sounds.AirCastle;

    public override Land Lay(Plan plan, int seed) => new LampLand(plan, this, seed);

    private static LampPalette Hall(LampFloor floor, string dark, string light, string joint, string glass, string murk, Color haze) => LowestLamp with
    {
        Floor = floor,
        TileDark = dark,
        TileLight = light,
        Joint = joint,
        Glass = glass,
        Murk = murk,
        Haze = haze,
    };

    private static RoomTheme Lit(string stone, Color flame) => LowestLamp.Masonry with { Wall = stone, Flame = flame };
}
