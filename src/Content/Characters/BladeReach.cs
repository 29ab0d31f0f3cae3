using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A thin ring as wide as the hero's blade reaches, while somebody stands inside it: now a tap strikes.</summary>
internal sealed class BladeReach : BaseModule
{
    internal required SceneObject _ring;

    private BladeInputModule? _blade;

    public static SceneObject Ring() => new()
    {
        Name = "Blade's reach",
        Active = false,
        Components = { new GroundMark { Shape = EffectShape.Ring, Color = "#39c4ff48", Add = 0.4f } },
    };

    public override void Initialize()
    {
        base.Initialize();
        _blade = Controller.GetModule<BladeInputModule>();
    }

    protected override void EachFrame() => _ring.Active = _blade is { CanStrike: true };
}
