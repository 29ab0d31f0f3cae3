using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>On what the light of some bosses hangs when they change: each has an idea of his own.</summary>
internal static class FloorLights
{
    private static readonly Template
        RootLook = Look("Root", () => PropModels.HeartRoot), PanLook = Look("Pan", () => PropModels.Pan),
        DishLook = Look("Dish", () => PropModels.Dish), WickLook = Look("Wick", () => PropModels.Wick);

    public static FloorLight Root() => new() { Look = RootLook, Words = "combat/light_root", Order = FloorLightOrder.BehindBoss };

    public static FloorLight Pan() => new() { Look = PanLook, Words = "combat/light_pan", Order = FloorLightOrder.BesideHero, Stay = 0.7f };

    public static FloorLight Dishes() => new() { Look = DishLook, Words = "combat/light_dishes", Order = FloorLightOrder.BesideHero, Rounds = 3 };

    public static FloorLight Wicks() => new() { Look = WickLook, Words = "combat/light_wicks", Order = FloorLightOrder.Bow };

    /// <summary>In the gold of a free seat: there the hero is to go.</summary>
    private static Template Look(string name, Func<Figure> figure) => new(name, () => new SceneObject
    {
        Components =
        {
            new Model(figure()),
            new GroundMark { Shape = EffectShape.Disc, Color = "#ffd05a70", Radius = FloorLight.Radius, Add = 0.3f, Order = 3 },
            new GroundMark { Shape = EffectShape.Ring, Color = "#ffd05a", Radius = FloorLight.Radius, Add = 0.5f, Order = 4, OverBodies = true },
        },
    });
}
