using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>On what the light of some bosses hangs when they change: each has an idea of his own.</summary>
internal static class FloorLights
{
    private static readonly Template
        RootLook = Look("Root", () => PropModels.HeartRoot), OreLook = Look("Ore", () => PropModels.HardOre),
        TableLook = Look("Laid table", () => PropModels.LaidTable), ColdWickLook = Look("Cold wick", () => PropModels.ColdWick),
        LitLook = Left("Lit wick", () => PropModels.Wick, () => new Halo { Color = "#ffc46ac0", Size = 2.6f });

    public static FloorLight Root() => new()
    {
        Look = RootLook,
        Way = "combat/way_root",
        Over = "combat/root_over",
        Seconds = 4.5f,
        Order = FloorLightOrder.BehindBoss,
        Seen = TurnLook.Sunk,
    };

    /// <summary>She looks for the hero from below, and has to come up there.</summary>
    public static FloorLight Ore() => new()
    {
        Look = OreLook,
        Way = "combat/way_ore",
        Over = "combat/ore_over",
        Order = FloorLightOrder.AcrossRoom,
        IsForDeed = true,
        ComesAgain = true,
        Heals = false,
        Seen = TurnLook.Plain,
    };

    public static FloorLight Tables() => new()
    {
        Look = TableLook,
        Way = "combat/way_table",
        Found = "combat/dark_found",
        Over = "combat/dark_over",
        Order = FloorLightOrder.BesideHero,
        IsForDeed = true,
        Heals = false,
        Seen = TurnLook.Dark,
    };

    /// <summary>He has taken the light of his hall. His wicks are cold, and the hero lights them again.</summary>
    public static FloorLight Wicks() => new()
    {
        Look = ColdWickLook,
        Done = LitLook,
        Way = "combat/way_cold_wicks",
        Over = "combat/wicks_over",
        Seconds = 5.8f,
        Order = FloorLightOrder.Bow,
        Seen = TurnLook.Out,
    };

    private static Template Look(string name, Func<Figure> figure) => new(name, () => new SceneObject { Components = { new Model(figure()) } });

    /// <summary>What stands on such a place once the hero has been there.</summary>
    private static Template Left(string name, Func<Figure> figure, Func<Component> light) => new(name, () => new SceneObject
    {
        Components = { new Model(figure()) },
        Children = { new SceneObject { Position = Vector3.UnitY * 0.6f, Components = { light() } } },
    });
}
