namespace Quendal.Content;

internal static partial class RoomThemes
{
    /// <summary>The first cellars under the town: warm stone, red cloth.</summary>
    public static readonly RoomTheme Gate = new()
    {
        FloorDark = "#66586b",
        FloorLight = "#83706f",
        Wall = "#85758a",
        Cap = "#9c8a84",
        Pillar = "#978aa2",
    };

    /// <summary>Old lamp woods: flagstones sunk in moss, lanterns among trees.</summary>
    public static readonly RoomTheme Forest = new()
    {
        FloorDark = "#5d6a5c",
        FloorLight = "#7f8064",
        Joint = "#2c3a2e",
        Wall = "#74806f",
        Cap = "#8f9a72",
        Pillar = "#8a937f",
        Moss = "#6f9a4c",
        MossShare = 0.38f,
        OutsideDark = "#24493f",
        OutsideLight = "#356550",
        Outside = Surroundings.Forest,
        Ornament = Ornament.Undergrowth,
        Grass = 3,
        Cloth = "#d98a2c",
        Flame = "#ffb04a",
        Lighting = Lighting.Dungeon with
        {
            KeyColour = new Vector3(1.3f, 1.18f, 0.82f),
            Sky = new Vector3(0.3f, 0.44f, 0.56f),
            Ground = new Vector3(0.16f, 0.2f, 0.15f),
            RimColour = new Vector3(0.28f, 0.55f, 0.6f),
            Fog = "#15302f",
        },
    };

    /// <summary>Workings: brown rock, ore dust, amber lamps.</summary>
    public static readonly RoomTheme Mine = new()
    {
        FloorDark = "#5f4f4c",
        FloorLight = "#80664f",
        Joint = "#2c2029",
        Wall = "#74605a",
        Cap = "#8f7258",
        Pillar = "#8f7660",
        Moss = "#a9803e",
        MossShare = 0.07f,
        OutsideDark = "#3b2a34",
        OutsideLight = "#5c4240",
        Ornament = Ornament.Rails,
        Grass = 0.25f,
        GrassDark = "#8a7a44",
        GrassLight = "#a08c4e",
        Cloth = "#3f7f8f",
        Flame = "#ffa038",
        Lighting = Lighting.Dungeon with
        {
            KeyColour = new Vector3(1.46f, 1.08f, 0.7f),
            Sky = new Vector3(0.34f, 0.33f, 0.5f),
            Ground = new Vector3(0.26f, 0.15f, 0.12f),
            Fog = "#21131f",
        },
    };

    /// <summary>The drowned court: cold marble, blue cloth, silver light.</summary>
    public static readonly RoomTheme Castle = new()
    {
        FloorDark = "#5d6385",
        FloorLight = "#80849c",
        Joint = "#262a4c",
        Wall = "#7883a6",
        Cap = "#a3a6bd",
        Pillar = "#97a0c0",
        Moss = "#4f9a94",
        MossShare = 0.09f,
        OutsideDark = "#23284a",
        OutsideLight = "#353f68",
        Outside = Surroundings.Roofs,
        Ornament = Ornament.Carpet,
        Grass = 0.35f,
        GrassDark = "#3f8f86",
        GrassLight = "#5cb5a4",
        Cloth = "#3a55c8",
        Flame = "#ff9a4a",
        Lighting = Lighting.Dungeon with
        {
            KeyColour = new Vector3(1.25f, 1.14f, 1),
            Sky = new Vector3(0.34f, 0.42f, 0.72f),
            Ground = new Vector3(0.16f, 0.16f, 0.26f),
            RimColour = new Vector3(0.4f, 0.55f, 0.95f),
            Fog = "#121a3e",
        },
    };

    /// <summary>The pocketers' vault: everything that ever fell out of a pocket.</summary>
    public static readonly RoomTheme Vault = new()
    {
        FloorDark = "#6b4f5f",
        FloorLight = "#97705a",
        Joint = "#36202f",
        Wall = "#8f6a5f",
        Cap = "#cf9a46",
        Pillar = "#b98a56",
        MossShare = 0,
        OutsideDark = "#4a2a3c",
        OutsideLight = "#7a4a3c",
        Outside = Surroundings.Gold,
        Ornament = Ornament.Coins,
        Grass = 0,
        Cloth = "#2f8f6a",
        Flame = "#ffb038",
        Lighting = Lighting.Dungeon with { KeyColour = new Vector3(1.5f, 1.16f, 0.74f), Ground = new Vector3(0.3f, 0.18f, 0.12f), Fog = "#26122a" },
    };
}
