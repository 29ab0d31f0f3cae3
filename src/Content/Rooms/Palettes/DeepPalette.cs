namespace Quendal.Content;

internal sealed record DeepPalette : Palette
{
    /// <summary>Wet slate, rust, and ore that has gone into the water.</summary>
    public static DeepPalette DeepWorkings { get; } = new()
    {
        SlateDark = "#4a3c34",
        SlateLight = "#6e5a4a",
        Rock = "#58607a",
        DarkRock = "#3a4058",
        Shadow = "#181b2a",
        Iron = "#7c4c3c",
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

    /// <summary>Where the drill's own iron still runs.</summary>
    public static DeepPalette Slag { get; } = DeepWorkings with { Water = "#ff7424" };

    /// <summary>Where the ore was copper.</summary>
    public static DeepPalette Verdigris { get; } = DeepWorkings with { Water = "#22bc88" };

    public required string SlateDark { get; init; }

    public required string SlateLight { get; init; }

    public required string Rock { get; init; }

    public required string DarkRock { get; init; }

    /// <summary>What the slate fades to at the foot of the rock.</summary>
    public required string Shadow { get; init; }

    public required string Iron { get; init; }

    /// <summary>It shines by itself.</summary>
    public required string Water { get; init; }

    public override bool IsRound => true;

    public override SoundClip Air => Sounds.AirMine;

    public override Land Lay(Plan plan, int seed) => new DeepLand(plan, this, seed);
}
