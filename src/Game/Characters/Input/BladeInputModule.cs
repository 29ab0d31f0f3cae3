using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// A tap on the charge button, or a charge given up, asks for a blow with the blade if somebody stands close enough for one. Else a tap only lets him swing it.
/// </summary>
internal sealed class BladeInputModule : BaseModule
{
    private PlayerMeleeWeaponCombatModule? _blade;
    private BaseEnemyModule? _enemyModule;
    private bool _hasAsked;

    /// <summary>Whether somebody stands close enough for a blow.</summary>
    public bool CanStrike => _enemyModule?.Enemy is { } enemy && _blade is { } blade && blade.IsInAttackRange(enemy.HitableTransform.Position);

    public override void Initialize()
    {
        base.Initialize();
        _blade = Controller.GetModule<PlayerMeleeWeaponCombatModule>();
        _enemyModule = Controller.GetModule<BaseEnemyModule>();
        Listen(Controller.GetModule<ChargeAttackModule>(), Ask, (it, h) => it.OnReleasedInVain += h, (it, h) => it.OnReleasedInVain -= h);
    }

    /// <summary>For a blow at nobody he would stand still, and not shoot either.</summary>
    protected override void EachFrame()
    {
        if (!_hasAsked || CanStrike)
            return;
        _hasAsked = false;
        _blade?.ForgetInput();
    }

    private void Ask(float charge)
    {
        // a second tap that comes too late leaves the first one to be taken back
        if (!CanStrike)
        {
            if (charge == 0 && _enemyModule?.Enemy is not null)
                _blade?.Flourish();
            return;
        }

        _hasAsked = true;
        _blade?.HandleInput();
    }
}
