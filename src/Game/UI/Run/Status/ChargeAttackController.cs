using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>How far the hero's next shot is charged, and how many sparks it will take along.</summary>
internal sealed class ChargeAttackController : BaseController
{
    [Inject(DIConstants.Player)] internal ChargeAttackModule? _chargeAttackModule;
    [Inject(DIConstants.Player)] internal SparksModule? _sparksModule;

    private BladeInputModule? _blade;

    /// <summary>0 to 1; the module's own value, so that the ring follows it directly.</summary>
    public ObservableProperty<float> Progress { get; private set; } = new();

    /// <summary>The module's own value as well.</summary>
    public ObservableProperty<int> Sparks { get; private set; } = new();

    public ChargedShotKind Kind { get; private set; }

    public bool Spins => _chargeAttackModule is { Whirls: true };

    /// <summary>From 1 to 0: how hot the last great shot has left his weapon. Nothing lights a spark there until it has cooled.</summary>
    public float Heat => _sparksModule?.Heat ?? 0;

    /// <summary>The progress from which on whoever lets go has his shot.</summary>
    public float Enough => _chargeAttackModule?.Enough ?? 1;

    /// <summary>Whether a tap now is a blow with the blade. Whom only a charge stops is not to be tapped at, nor whoever sends it back.</summary>
    public bool MeansBlade => Progress.Value <= BladeInputModule.Tap && _blade?.Target is { } near
        && near.Controller.GetModule<TurningPointModule>() is not { IsWrapped: true, IsBrokenByShots: true }
        && near.Controller.GetModule<RebuffModule>() is not { Warns: true };

    protected override void Initialize()
    {
        (Progress, Sparks) = (_chargeAttackModule?.Progress ?? Progress, _sparksModule?.Lit ?? Sparks);
        _blade = _chargeAttackModule?.Controller?.GetModule<BladeInputModule>();
        Kind = _chargeAttackModule?.Controller?.GetModule<PlayerChargeRangedWeaponCombatModule>()?.Kind ?? default;
    }
}
