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
        Rift("#503a30", "#785440", "#80604c", "#50403c", "#30d0c8", "#c08058", layers: 0),
    ];

    public required string SlateDark { get; init; }

    public required string SlateLight { get; init; }

    public required string Rock { get; init; }

    public required string DarkRock { get; init; }

    /// <summary>What the slate fades to at the foot of the rock.</summary>
    public required string Shadow { get; init; }

    public required string Iron { get; init; }

    /// <summary>The direction in which stripes of the rock run through the floor, in degrees; null where it is mottled.</summary>
    public float? Layers { get; init; }

    /// <summary>It shines by itself.</summary>
    public required string Water { get; init; }

    public override Figure Door => PropModels.DeepDoor;

    public override Figure FireStand => PropModels.GasPipe;

    public override bool IsRound => true;

    public override Breakable[] Breakables => Breakable.Deep;

    public override SoundClip Air => Sounds.AirMine;

    public override Land Lay(Plan plan, int seed) => new DeepLand(plan, this, seed);

    private static DeepPalette Rift(string dark, string light, string rock, string darkRock, string water, Color haze, float? layers = null) =>
        DeepWorkings with
        {
            SlateDark = dark,
            SlateLight = light,
            Rock = rock,
            DarkRock = darkRock,
            Water = water,
            Haze = haze,
            Layers = layers,
        };
}
