using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Marks on the ground for what is going to strike there: red for what hurts the hero, and his own in the blue of his blade.</summary>
internal static class AimMarkers
{
    /// <summary>The first two are named in the design sheets.</summary>
    public const int Area = 0, Line = 1, Circle = 2, HeroArea = 3;

    private const string Rim = "#ff3226e8", Fill = "#ff4a3018";

    public static readonly SceneObjectStorage All = new()
    {
        [Area] = Cone("Area", Fill, RimMark, FrontMark),
        [HeroArea] = Cone(
            "Hero's area", "#39c4ff0c", () => new GroundMark { Shape = EffectShape.Ring, Color = "#39c4ff38", Order = 1 },
            () => new GroundMark { Shape = EffectShape.Ring, Color = "#9fecff1c", Order = 2 }),
        [Line] = new Template("Line", () =>
        {
            var line = new Polyline { EndsAtWalls = true };
            return new SceneObject { Components = { new ProjectileTarget { _lineRenderer = line }, line } };
        }),
        [Circle] = new Template("Circle", () =>
        {
            var progress = new SceneObject { Components = { FrontMark() } };
            var circle = new SceneObject
            {
                Components = { RimMark() },
                Children = { progress },
            };
            return new SceneObject { Components = { new CircleAreaTarget { _rangeCircle = circle, _progress = progress } }, Children = { circle } };
        }),
    };

    private static Template Cone(string name, Color fill, Func<GroundMark> makeRim, Func<GroundMark> makeFront) => new(name, () =>
    {
        var view = new MeshView { Material = new Material { Tint = fill } };
        var sight = new FieldOfView { _view = view, _meshResolution = 0.25f, _obstacleMask = GameLayers.Walls };
        var (rim, front) = (makeRim(), makeFront());
        return new SceneObject { Components = { new FOVAreaTarget { _FOV = sight, _rangeCircle = rim, _progress = front }, sight, view, rim, front } };
    });

    private static GroundMark RimMark() => new() { Color = Rim, Add = 0.12f, Order = 1, EndsAtWalls = true, OverBodies = true };

    private static GroundMark FrontMark() => new() { Shape = EffectShape.Ring, Color = "#ff8a4ac0", Add = 0.5f, Order = 2, EndsAtWalls = true };
}
