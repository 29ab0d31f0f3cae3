using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// A thin ring as wide as the hero's blade reaches, while somebody stands inside it: now a tap strikes. It shines while one of them winds up for a blow, since
/// then it strikes much harder. It stays calm while he charges a shot: the key is held already.
/// </summary>
internal sealed class BladeReach : BaseModule
{
    private static readonly Color Calm = "#39c4ff48", Shining = "#ffd34df0";

    internal required SceneObject _ring;

    private BladeInputModule? _blade;
    private ChargeAttackModule? _charge;
    private Restraint? _restraint;
    private GroundMark? _mark;

    public static SceneObject Ring() => new()
    {
        Name = "Blade's reach",
        Active = false,
        Components = { new GroundMark { Shape = EffectShape.Ring, Color = Calm, Add = 0.4f } },
    };

    public override void Initialize()
    {
        base.Initialize();
        (_blade, _charge) = (Controller.GetModule<BladeInputModule>(), Controller.GetModule<ChargeAttackModule>());
        (_restraint, _mark) = (Controller.GetModule<Restraint>(), _ring.Get<GroundMark>());
    }

    protected override void EachFrame()
    {
        _ring.Active = _blade is { CanStrike: true };
        _mark!.Color = _blade is { IsPressing: true } && _charge is not { IsAiming: true } ? Shining : Calm.Fade(_restraint?.Share ?? 1);
    }
}
