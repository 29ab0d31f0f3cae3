using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Tells a body what its character does. Names that the body's animator lacks do nothing.</summary>
internal sealed class CharacterAnimator : BaseModule
{
    internal string _inMovementParameter = "IsRunning", _speedMultiplierParameter = "SpeedMultiplier", _whirlwindParameter = "Whirlwind";
    internal string _meleeAttackParameter = "MeleeAttack", _rangedAttackParameter = "MeleeAttack", _castingParameter = "";
    internal string _deathParameter = "Death", _reviveParameter = "Revive";

    private MovementModule? _movement;
    private WeaponCombatModule? _meleeWeaponCombat, _rangedWeaponCombat, _chargeWeaponCombat;
    private AttributesModule? _attributes;
    private ReviveModule? _reviveModule;
    private WhirldwindModule? _whirlwind;
    private bool _castingIsSupported;

    public Animator? Animator
    {
        get;
        set
        {
            field = value;
            _castingIsSupported = value is not null && _castingParameter != "" && value.Has(_castingParameter);
        }
    }

    public override void Initialize()
    {
        base.Initialize();
        _movement = Controller.GetModule<MovementModule>();
        _meleeWeaponCombat = Controller.GetModule<MeleeWeaponCombatModule>();
        _rangedWeaponCombat = Controller.GetModule<RangedWeaponCombatModule>();
        _chargeWeaponCombat = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
        _attributes = Controller.GetModule<AttributesModule>();
        _reviveModule = Controller.GetModule<ReviveModule>();
        _whirlwind = Controller.GetModule<WhirldwindModule>();
        _meleeWeaponCombat?.OnAttack += MeleeAttack;
        _rangedWeaponCombat?.OnAttack += RangedAttack;
        _chargeWeaponCombat?.OnAttack += RangedAttack;
        _attributes?.OnDeath += Die;
        _reviveModule?.OnRevived += Revive;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _meleeWeaponCombat?.OnAttack -= MeleeAttack;
        _rangedWeaponCombat?.OnAttack -= RangedAttack;
        _chargeWeaponCombat?.OnAttack -= RangedAttack;
        _attributes?.OnDeath -= Die;
        _reviveModule?.OnRevived -= Revive;
    }

    public void MeleeAttack() => Animator?.Fire(_meleeAttackParameter);

    public void RangedAttack() => Animator?.Fire(_rangedAttackParameter);

    /// <summary>A body without a casting animation plays its shot instead.</summary>
    public void SetCasting(bool state)
    {
        if (_castingIsSupported)
            Animator?.Set(_castingParameter, state);
        else
            RangedAttack();
    }

    protected override void EachFrame()
    {
        if (Animator is not { } animator)
            return;
        if (_movement is { } movement)
        {
            animator.Set(_inMovementParameter, movement.InMovement);
            animator.Set(_speedMultiplierParameter, movement.MovementSpeedMultiplier);
        }

        if (_whirlwind is { } whirlwind)
            animator.Set(_whirlwindParameter, whirlwind.IsWhirlwindActive);
    }

    private void Die() => Animator?.Fire(_deathParameter);

    private void Revive() => Animator?.Fire(_reviveParameter);
}
