namespace Quendal.Content;

internal sealed record CastlePalette : Palette
{
    /// <summary>Grey chequer by moonlight. The carpet is blue, or red warnings would be lost on it.</summary>
    public static CastlePalette SunkCourt { get; } = new()
    {
        TileDark = "#424552",
        TileLight = "#565862",
        Joint = "#383a46",
        DeepWater = "#0a2238",
        ShallowWater = "#164860",
        Lily = "#3f8460",
        Window = "#9fd4ff",
        Boss = () => CreatureModels.Steward,
        OtherLight = new()
        {
            KeyColour = new Vector3(0.7f, 1.12f, 1),
            Sky = new Vector3(0.18f, 0.46f, 0.52f),
            Ground = new Vector3(0.08f, 0.26f, 0.26f),
            RimColour = new Vector3(0.3f, 0.95f, 0.85f),
            Fog = "#0a3234",
        },
        LastLight = new()
        {
            KeyColour = new Vector3(1.16f, 0.84f, 0.68f),
            Sky = new Vector3(0.33f, 0.27f, 0.54f),
            Ground = new Vector3(0.22f, 0.13f, 0.2f),
            RimColour = new Vector3(0.95f, 0.5f, 0.4f),
            Fog = "#26102a",
        },
        Masonry = new RoomTheme
        {
            Wall = "#4c5874",
            Cap = "#80889a",
            Pillar = "#6c7890",
            Moss = "#34605c",
            Cloth = "#2b3052",
            Flame = "#ffb45c",
            Lighting = FromTheLeft with
            {
                KeyColour = new Vector3(1.02f, 1.04f, 1.02f),
                Sky = new Vector3(0.3f, 0.37f, 0.6f),
                Ground = new Vector3(0.16f, 0.16f, 0.26f),
                RimColour = new Vector3(0.4f, 0.55f, 0.95f),
                Fog = "#121a3e",
            },
        },
    };

    /// <summary>One for each ground of a run: no two halls of the court were to be alike.</summary>
    public static CastlePalette[] Halls { get; } =
    [
        SunkCourt,
        Hall(CastleFloor.Parquet, "#44342c", "#604838", "#2c2220", "#ffb468", "#142c34", "#28545c", "#d8a058", "#24443c", "#6c5c58"),
        Hall(CastleFloor.Squares, "#3a3650", "#56506e", "#2c2840", "#b48cff", "#1c1440", "#3c2c70", "#9878e0", "#46285c", "#585078"),
        Hall(CastleFloor.Lozenges, "#30463e", "#4c6456", "#26342e", "#8cf0b0", "#0c3028", "#1c6450", "#58c090", "#4c4424", "#4c6c60"),
        Hall(CastleFloor.Squares, "#54586a", "#74788a", "#40445a", "#d8ecff", "#143048", "#347090", "#a0c0e8", "#28346c", "#8890a8"),
        Hall(CastleFloor.Lozenges, "#463844", "#62505c", "#342a34", "#ff9cc8", "#30142c", "#6c3458", "#d080a8", "#542c4c", "#74586c"),
        Hall(CastleFloor.Parquet, "#26324a", "#3c4c68", "#1c2438", "#60d8ff", "#082840", "#18607c", "#50a8d8", "#48566c", "#405878"),
        Hall(CastleFloor.Squares, "#4c4430", "#6a6046", "#343024", "#ffe080", "#142c2c", "#2c5c4c", "#d0b868", "#2c3c58", "#746c54"),
    ];

    /// <summary>The pocketers' vault.</summary>
    public static CastlePalette Hoard { get; } = new()
    {
        TileDark = "#42343e",
        TileLight = "#584a50",
        Joint = "#362c34",
        DeepWater = "#4c2c14",
        ShallowWater = "#7c541c",
        Lily = "#c89830",
        Window = "#ffdc8c",
        IsFullOfGold = true,
        Masonry = SunkCourt.Masonry with
        {
            Wall = "#644850",
            Cap = "#8c7468",
            Pillar = "#786064",
            Moss = "#5c4040",
            Cloth = "#20483c",
            Lighting = SunkCourt.Masonry.Lighting with { KeyColour = new Vector3(1.2f, 1.04f, 0.86f), Fog = "#26122a" },
        },
    };

    /// <summary>The guild's own hall: sandstone, and clean water.</summary>
    public static CastlePalette ProvingFloor { get; } = SunkCourt with
    {
        TileDark = "#504844",
        TileLight = "#655e52",
        Masonry = SunkCourt.Masonry with { Wall = "#6c6058", Cap = "#94886c", Pillar = "#847860", Moss = "#6c5c48", Cloth = "#2c3864" },
    };

    /// <summary>The place whose floor, carpet and water a hall takes on at both ends, where it joins others.</summary>
    public CastlePalette Ends { get => field ?? this; init; }

    public CastleFloor Floor { get; init; }

    public required string TileDark { get; init; }

    public required string TileLight { get; init; }

    public required string Joint { get; init; }

    public required string DeepWater { get; init; }

    public required string ShallowWater { get; init; }

    public required string Lily { get; init; }

    public required string Window { get; init; }

    /// <summary>Heaps of coins lie where the other halls have water, on a floor in the water's colours.</summary>
    public bool IsFullOfGold { get; init; }

    public override Figure FireStand => PropModels.CandleStand;

    public override bool IsRound => false;

    public override Breakable[] Breakables => Breakable.Castle;

    public override SoundClip Air => Sounds.AirCastle;

    public override Land Lay(Plan plan, int seed) => new CastleLand(plan, this, seed);

    private static CastlePalette Hall(
        CastleFloor floor, string dark, string light, string joint, string window, string deep, string shallow, Color haze, string cloth, string stone) =>
        SunkCourt with
        {
            Ends = SunkCourt,
            Floor = floor,
            TileDark = dark,
            TileLight = light,
            Joint = joint,
            Window = window,
            DeepWater = deep,
            ShallowWater = shallow,
            Haze = haze,
            Masonry = SunkCourt.Masonry with { Cloth = cloth, Wall = stone },
        };
}
