using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>
/// The hero draws his blade when somebody beside him is too close to shoot at or stands round a corner, when told to, and in the whirlwind. A blow that was
/// asked for takes the place of a shot, and he stands still for it.
/// </summary>
internal sealed class PlayerMeleeWeaponCombatModule : MeleeWeaponCombatModule, IMovementBlocker
{
    internal float _clickInputPhaseDuration = 0.1f;

    private PlayerRangedWeaponCombatModule? _rangedWeaponModule;
    private ChargeControllerModule? _chargeControllerModule;
    private SparksModule? _sparks;
    private bool _attackRequested;

    /// <summary>Seconds that the button must be held before charging begins.</summary>
    public float InputPhaseDuration => _clickInputPhaseDuration;

    /// <summary>The charge button is held, or an attack was asked for.</summary>
    public bool InvokingAttack => _attackRequested || _chargeControllerModule is { ChargeControllerState: true };

    /// <summary>Once he charges no blow follows, and none holds him.</summary>
    public bool CanMove => !MayFollowRequest || IsCharging;

    private bool MayFollowRequest => _attackRequested && IsDue && _rangedWeaponModule is not { IsDue: false };

    public override void Initialize()
    {
        base.Initialize();
        _rangedWeaponModule = Controller.GetModule<PlayerRangedWeaponCombatModule>();
        _chargeControllerModule = Controller.GetModule<ChargeControllerModule>();
        _sparks = Controller.GetModule<SparksModule>();
    }

    /// <summary>Asks for one attack.</summary>
    public void HandleInput() => _attackRequested = true;

    /// <summary>Takes that back.</summary>
    public void ForgetInput() => _attackRequested = false;

    public override bool CanAttack(IHitable? hitable) => (IsWhirling || MayFollowRequest || IsLeftToBlade(hitable)) && base.CanAttack(hitable);

    public override void Attack(IHitable? hitable)
    {
        if (MayFollowRequest)
            _rangedWeaponModule?.LoseTurn();
        _attackRequested = false;
        base.Attack(hitable);
    }

    public override void HandleHit(IHitable target, Hit hit)
    {
        base.HandleHit(target, hit);
        if (!IsWhirling)
            _sparks?.Light(target);
    }

    private bool IsLeftToBlade(IHitable? hitable) => hitable?.HitableTransform.Position is { } place
        && (_rangedWeaponModule?.IsInMinAttackRange(place) == true || _lineOfSightModule?.StopsShots(place) == true);
}
