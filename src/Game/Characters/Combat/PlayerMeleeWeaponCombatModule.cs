using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>
/// The hero draws his blade when somebody is too close to shoot at, when told to, and in the whirlwind. A blow that was asked for takes the place of a shot,
/// and he stands still for it.
/// </summary>
internal sealed class PlayerMeleeWeaponCombatModule : MeleeWeaponCombatModule, IMovementBlocker
{
    internal float _clickInputPhaseDuration = 0.1f;

    private PlayerRangedWeaponCombatModule? _rangedWeaponModule;
    private ChargeControllerModule? _chargeControllerModule;
    private float? _requestTime;

    /// <summary>Seconds that the button must be held before charging begins.</summary>
    public float InputPhaseDuration => _clickInputPhaseDuration;

    /// <summary>The charge button is held, or an attack was asked for.</summary>
    public bool InvokingAttack => IsAttackRequested || _chargeControllerModule is { ChargeControllerState: true };

    public bool CanMove => !MayFollowRequest;

    /// <summary>Lapses when he could not strike within the time of one attack.</summary>
    private bool IsAttackRequested => _requestTime is { } time && Clock.Time - time < ComputeAttackTime();

    private bool MayFollowRequest => IsAttackRequested && IsDue && _rangedWeaponModule is not { IsDue: false };

    public override void Initialize()
    {
        base.Initialize();
        _rangedWeaponModule = Controller.GetModule<PlayerRangedWeaponCombatModule>();
        _chargeControllerModule = Controller.GetModule<ChargeControllerModule>();
    }

    /// <summary>Asks for one attack.</summary>
    public void HandleInput() => _requestTime = Clock.Time;

    public override bool CanAttack(IHitable? hitable) => (IsWhirling || MayFollowRequest || IsTooCloseToShoot(hitable)) && base.CanAttack(hitable);

    public override void Attack(IHitable? hitable)
    {
        if (MayFollowRequest)
            _rangedWeaponModule?.LoseTurn();
        _requestTime = null;
        base.Attack(hitable);
    }

    private bool IsTooCloseToShoot(IHitable? hitable) =>
        hitable is not null && _rangedWeaponModule is { } bow && bow.IsInMinAttackRange(hitable.HitableTransform.Position);
}
