using System.Collections;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// A shield off which plain shots bounce is heavy: its bearer turns slowly, and after each blow he sets it down to get his breath back. So there are two
/// ways past it.
/// </summary>
internal sealed class HeavyShieldModule : BaseModule, IMovementBlocker
{
    /// <summary>Degrees a second; any hero runs round him faster.</summary>
    private const float TurningSpeed = 60;

    /// <summary>Seconds from the blow until the shield is down, and until it is up again.</summary>
    private const float BlowTime = 0.5f, RestTime = 2.2f;

    private ShieldModule? _shield;
    private MovementModule? _movement;
    private CharacterAnimator? _animator;

    public bool CanMove => _shield is not { IsLowered: true };

    public override void Initialize()
    {
        base.Initialize();
        _shield = Controller.GetModule<ShieldModule>();
        if (_shield is not { IsHeavy: true })
            return;
        _movement = Controller.GetModule<MovementModule>();
        _animator = Controller.GetModule<CharacterAnimator>();
        _movement?.RotationSpeed = TurningSpeed;
        Listen(Controller.GetModule<MeleeWeaponCombatModule>(), RestAfterBlow, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(Controller.GetModule<AttributesModule>(), StopRoutines, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    /// <summary>Whoever is out of breath cannot hold it for so long.</summary>
    public void Rest(float seconds)
    {
        if (_shield is { IsHeavy: true })
            Run(IE_Rest(seconds));
    }

    private void RestAfterBlow() => Run(IE_RestAfterBlow());

    private IEnumerator IE_RestAfterBlow()
    {
        yield return After.Seconds(BlowTime);
        yield return IE_Rest(RestTime);
    }

    private IEnumerator IE_Rest(float seconds)
    {
        SetDown(true);
        yield return After.Seconds(seconds);
        SetDown(false);
    }

    private void SetDown(bool isDown)
    {
        _shield?.IsLowered = isDown;
        _movement?.RotationSpeed = isDown ? 0 : TurningSpeed;
        _animator?.SetWinded(isDown);
    }
}
