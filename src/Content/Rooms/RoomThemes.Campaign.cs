/*
 * Defines the looks of the campaign's places, each as a copy of another theme in which only the
 * named values are replaced. OldRoad and LongNight build on Lanternwood and through it on Forest,
 * DeepWorkings on NearWorkings and Mine, and the halls on SunkCourt and Castle. A change to a base
 * therefore reaches all themes above it that do not set the value themselves. Each theme is made
 * when first read, which also makes its bases, and is then kept, so later reads return the same
 * object.
 */
namespace Quendal.Content;

internal static partial class RoomThemes
{
    /// <summary>The wood at sundown, in autumn.</summary>
    public static RoomTheme OldRoad => field ??= Lanternwood with
    {
        FloorDark = "#405438",
        FloorLight = "#5a6c42",
        Joint = "#887458",
        GrassDark = "#587038",
        GrassLight = "#808848",
        OutsideDark = "#543c34",
        OutsideLight = "#806434",
        Wall = "#746c70",
        Lighting = Lanternwood.Lighting with { KeyColour = new Vector3(1.22f, 1.06f, 0.88f), Sky = new Vector3(0.34f, 0.36f, 0.58f), Fog = "#241830" },
    };

    /// <summary>
    /// The forest at its bluest: the key light goes from the nearly even 1.02, 1.02, 0.98 of
    /// Lanternwood to 0.9, 0.98, 1.12. Wall, Cap, Pillar and Flame are not named, so they stay as
    /// Lanternwood sets them, and the orange flame stands out against the cold ground. The light is
    /// copied from Lanternwood in the same way: only KeyColour and Fog are new, while its
    /// direction, Sky and the ShadowReach of 17 carry over. Starting from another theme's Lighting
    /// here would lose those three without any error.
    /// </summary>
    public static RoomTheme LongNight => field ??= Lanternwood with
    {
        FloorDark = "#2a3c4c",
        FloorLight = "#3c5658",
        Joint = "#585864",
        GrassDark = "#345c68",
        GrassLight = "#587c84",
        OutsideDark = "#222e54",
        OutsideLight = "#344c6c",
        Lighting = Lanternwood.Lighting with { KeyColour = new Vector3(0.9f, 0.98f, 1.12f), Fog = "#0c1028" },
    };

    /// <summary>A hall flooded with coins.</summary>
    public static RoomTheme Hoard => field ??= SunkCourt with
    {
        FloorDark = "#4c3444",
        FloorLight = "#6c5058",
        Moss = "#5c4040",
        Wall = "#644850",
        Cap = "#8c7468",
        Pillar = "#786064",
        OutsideDark = "#5c3814",
        OutsideLight = "#946c20",
        GrassDark = "#c89830",
        GrassLight = "#ffdc8c",
        Cloth = "#20483c",
        Lighting = SunkCourt.Lighting with { KeyColour = new Vector3(1.2f, 1.04f, 0.86f), Fog = "#26122a" },
    };

    /// <summary>The guild's own hall: sandstone, and clean water.</summary>
    public static RoomTheme ProvingFloor => field ??= SunkCourt with
    {
        FloorDark = "#5c5048",
        FloorLight = "#7c705c",
        Moss = "#6c5c48",
        Wall = "#6c6058",
        Cap = "#94886c",
        Pillar = "#847860",
        Cloth = "#2c3864",
    };

    /// <summary>The joint is the path, the grass tones are bushes and ferns, the outside ones the crowns.</summary>
    public static RoomTheme Lanternwood => field ??= Forest with
    {
        FloorDark = "#31523f",
        FloorLight = "#4a6c46",
        Joint = "#72644e",
        GrassDark = "#3f7a4a",
        GrassLight = "#6c9448",
        OutsideDark = "#1f5048",
        OutsideLight = "#38704a",
        Wall = "#606c68",
        Cap = "#6c7c60",
        Pillar = "#6a746c",
        Flame = "#ffa844",
        Lighting = Forest.Lighting with
        {
            Key = new Vector3(-0.6f, 1, -0.3f),
            KeyColour = new Vector3(1.02f, 1.02f, 0.98f),
            Sky = new Vector3(0.28f, 0.4f, 0.62f),
            Fog = "#0e2430",
            ShadowReach = 17,
        },
    };

    /// <summary>Ochre earth, grey rock; <see cref="RoomTheme.Moss"/> is the ore.</summary>
    public static RoomTheme NearWorkings => field ??= Mine with
    {
        FloorDark = "#54443e",
        FloorLight = "#745e4a",
        Joint = "#383238",
        Wall = "#585868",
        Moss = "#ff9c24",
        OutsideDark = "#26222e",
        OutsideLight = "#403e52",
        Flame = "#ffb456",
        Lighting = Mine.Lighting with
        {
            Key = new Vector3(-0.6f, 1, -0.45f),
            KeyColour = new Vector3(1.08f, 1, 0.9f),
            Sky = new Vector3(0.28f, 0.33f, 0.52f),
            Fog = "#100a18",
            DarkRange = 4.6f,
            ShadowReach = 17,
        },
    };

    /// <summary>Wet slate and cold ore.</summary>
    public static RoomTheme DeepWorkings => field ??= NearWorkings with
    {
        FloorDark = "#3a4054",
        FloorLight = "#545c6e",
        Joint = "#2c2e44",
        Wall = "#424c6c",
        Moss = "#40a0ff",
        OutsideDark = "#1c2038",
        OutsideLight = "#343c60",
        Lighting = NearWorkings.Lighting with { KeyColour = new Vector3(1.05f, 1.02f, 1), Fog = "#080c1e" },
    };

    /// <summary>The outside tones are the water, the dark grass its lilies, the light one the windows.</summary>
    public static RoomTheme SunkCourt => field ??= Castle with
    {
        FloorDark = "#464a5c",
        FloorLight = "#646674",
        Joint = "#383a4c",
        Wall = "#4c5874",
        Cap = "#80889a",
        Pillar = "#6c7890",
        Moss = "#34605c",
        OutsideDark = "#0a2238",
        OutsideLight = "#164860",
        GrassDark = "#3f8460",
        GrassLight = "#9fd4ff",
        Cloth = "#502238",
        Flame = "#ffb45c",
        Lighting = Castle.Lighting with
        {
            Key = new Vector3(-0.6f, 1, -0.35f),
            KeyColour = new Vector3(1.02f, 1.04f, 1.02f),
            Sky = new Vector3(0.3f, 0.37f, 0.6f),
            ShadowReach = 17,
        },
    };

    /// <summary>Black marble and old gold, in murk instead of water.</summary>
    public static RoomTheme LowestLamp => field ??= SunkCourt with
    {
        FloorDark = "#2a2838",
        FloorLight = "#464254",
        Joint = "#564630",
        Wall = "#54465e",
        Cap = "#746a68",
        Pillar = "#585268",
        Moss = "#382c54",
        OutsideDark = "#140c28",
        OutsideLight = "#2c1858",
        GrassDark = "#5c4880",
        GrassLight = "#d49cff",
        Cloth = "#1e3438",
        Lighting = SunkCourt.Lighting with { KeyColour = new Vector3(1.12f, 1.02f, 0.92f), Sky = new Vector3(0.34f, 0.3f, 0.56f), Fog = "#140a24" },
    };
}
