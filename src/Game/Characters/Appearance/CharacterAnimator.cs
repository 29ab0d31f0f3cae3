/*
 * Translates module events and states into animator parameters. Single events such as attacks,
 * death and revival fire a parameter as they happen, while movement and whirlwind are written anew
 * each frame. The animator may be assigned before or after Initialize and may be replaced; until
 * there is one, events pass without effect and are not made up for later.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Tells a body what its character does. Names that the body's animator lacks do nothing.</summary>
internal sealed class CharacterAnimator : BaseModule
{
    internal string _inMovementParameter = "IsRunning", _speedMultiplierParameter = "SpeedMultiplier", _whirlwindParameter = "Whirlwind";
    /// <summary>
    /// Melee and ranged attacks share one parameter unless a character sets another. An empty
    /// casting name means that there is no casting animation.
    /// </summary>
    internal string _meleeAttackParameter = "MeleeAttack", _rangedAttackParameter = "MeleeAttack", _castingParameter = "";
    internal string _deathParameter = "Death", _reviveParameter = "Revive", _windedParameter = "Winded", _belowParameter = "IsBelow";

    private MovementModule? _movement;
    private WhirldwindModule? _whirlwind;
    private bool _castingIsSupported;

    public Animator? Animator
    {
        get;
        set
        {
            field = value;
            // Checked once for each assigned animator, so _castingParameter has to be set before
            // the animator is.
            _castingIsSupported = value is not null && _castingParameter != "" && value.Has(_castingParameter);
        }
    }

    public CharacterAnimator()
    {
        Hear(MeleeAttack, (MeleeWeaponCombatModule it, Action h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Hear(RangedAttack, (PlayerChargeRangedWeaponCombatModule it, Action h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        // The animator is looked up when death comes, not here, so a body attached later still
        // gets the call.
        Hear(() => Animator?.Fire(_deathParameter), (AttributesModule it, Action h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        Hear(Revive, (ReviveModule it, Action h) => it.OnRevived += h, (it, h) => it.OnRevived -= h);
    }

    public override void Initialize()
    {
        base.Initialize();
        _movement = Controller.GetModule<MovementModule>();
        // The bow comes from GetBow and not from a fixed module type, so it is connected here,
        // once the controller can be asked.
        var rangedWeaponCombat = Controller.GetBow();
        _whirlwind = Controller.GetModule<WhirldwindModule>();
        Listen(rangedWeaponCombat, RangedAttack, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
    }

    public void MeleeAttack() => Animator?.Fire(_meleeAttackParameter);

    public void RangedAttack() => Animator?.Fire(_rangedAttackParameter);

    /// <summary>A body without a casting animation plays its shot instead.</summary>
    public void SetCasting(bool state)
    {
        // Uses the answer stored with the animator; without a body it is false, and RangedAttack
        // then does nothing either.
        if (_castingIsSupported)
            Animator?.Set(_castingParameter, state);
        else
            RangedAttack();
    }

    /// <summary>He gets his breath back, and everybody sees that this is the time to strike him.</summary>
    public void SetWinded(bool state) => Animator?.Set(_windedParameter, state);

    /// <summary>It is under the floor, but for what is to be seen of it there.</summary>
    public void SetBelow(bool state) => Animator?.Set(_belowParameter, state);

    protected override void EachFrame()
    {
        // Since the states are written every frame, a newly attached body shows the right ones
        // from the next frame on.
        if (Animator is not { } animator)
            return;
        // A character without this module leaves both parameters as the animator has them; the
        // same holds for the whirlwind below.
        if (_movement is { } movement)
        {
            animator.Set(_inMovementParameter, movement.InMovement);
            animator.Set(_speedMultiplierParameter, movement.MovementSpeedMultiplier);
        }

        if (_whirlwind is { } whirlwind)
            animator.Set(_whirlwindParameter, whirlwind.IsWhirlwindActive);
    }

    private void Revive() => Animator?.Fire(_reviveParameter);
}
