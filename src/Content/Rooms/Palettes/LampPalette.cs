namespace Quendal.Content;

internal sealed record LampPalette : Palette
{
    /// <summary>Black marble and old gold over a violet deep.</summary>
    public static LampPalette LowestLamp { get; } = new()
    {
        TileDark = "#262430",
        TileLight = "#383444",
        Joint = "#5c4a34",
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

    public static LampPalette BlueLamps { get; } = LowestLamp with { Glass = "#3ca8f0" };

    public static LampPalette RoseLamps { get; } = LowestLamp with { Glass = "#f0589c" };

    public required string TileDark { get; init; }

    public required string TileLight { get; init; }

    /// <summary>The thin lines between the tiles.</summary>
    public required string Joint { get; init; }

    public required string Gold { get; init; }

    /// <summary>It shines by itself.</summary>
    public required string Glass { get; init; }

    public required string Wax { get; init; }

    /// <summary>What moves far below; this and the next shine a little.</summary>
    public required string Murk { get; init; }

    public required string DarkMurk { get; init; }

    public override AssetRef<Template>? Background => FarLamps.Background;

    public override bool IsRound => false;

    public override SoundClip Air => Sounds.AirCastle;

    public override Land Lay(Plan plan, int seed) => new LampLand(plan, this, seed);
}
