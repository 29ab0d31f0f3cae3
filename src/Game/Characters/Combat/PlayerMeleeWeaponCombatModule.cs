using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Characters;

/// <summary>
/// The hero draws his blade when somebody beside him is too close to shoot at or stands round a corner, when told to, and in the whirlwind. A blow that was
/// asked for takes the place of a shot, also of one that has just left, and he stands still until it lands; it throws small creatures back, and breaks off
/// what they announce.
/// </summary>
internal sealed class PlayerMeleeWeaponCombatModule : MeleeWeaponCombatModule, IMovementBlocker
{
    /// <summary>How far a blow that was asked for throws a small creature, in metres, and for how many seconds.</summary>
    private const float Shove = 0.7f, ShoveTime = 0.12f;

    internal float _clickInputPhaseDuration = 0.1f;

    /// <summary>How many times as hard a blow is that was asked for: it is worth stepping up to somebody.</summary>
    internal float _askedStrength = 1;

    private PlayerRangedWeaponCombatModule? _rangedWeaponModule;
    private ChargeControllerModule? _chargeControllerModule;
    private SparksModule? _sparks;
    private bool _attackRequested;

    /// <summary>Seconds that the button must be held before charging begins.</summary>
    public float InputPhaseDuration => _clickInputPhaseDuration;

    /// <summary>The player has asked for the latest blow.</summary>
    public bool IsAsked { get; private set; }

    /// <summary>The charge button is held, or an attack was asked for.</summary>
    public bool InvokingAttack => _attackRequested || _chargeControllerModule is { ChargeControllerState: true };

    /// <summary>Once he charges no blow follows, and none holds him.</summary>
    public bool CanMove => IsCharging || !(MayFollowRequest || (IsAsked && IsRaised && !IsWhirling));

    /// <summary>Whether a blow that is asked for now begins at once.</summary>
    public bool IsReady => IsDue && !IsAttacking && _rangedWeaponModule is not { CanGiveTurn: false };

    private bool MayFollowRequest => _attackRequested && IsReady;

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

    /// <summary>The blow that was asked for, if he may strike now: he does not finish anything else first, nor turn slowly.</summary>
    public void Answer(IHitable enemy)
    {
        if (!MayFollowRequest || !CanAttack(enemy))
            return;
        _movementModule?.LookTo(enemy.HitableTransform.Position, instant: true);
        Attack(enemy);
    }

    /// <summary>A blow at nobody, which is seen and heard, and costs him nothing.</summary>
    public void Flourish()
    {
        if (IsAttacking || IsWhirling)
            return;
        Controller.GetModule<CharacterAnimator>()?.MeleeAttack();
        Swing();
    }

    public override bool CanAttack(IHitable? hitable) => (IsWhirling || MayFollowRequest || IsLeftToBlade(hitable)) && base.CanAttack(hitable);

    public override void Attack(IHitable? hitable)
    {
        if (MayFollowRequest)
            _rangedWeaponModule?.GiveTurn();
        (IsAsked, _attackRequested) = (_attackRequested, false);
        base.Attack(hitable);
    }

    public override void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false)
    {
        base.ComputeDamage(damageSource, out damage, out isCritical, damageType, ignoreCritical);
        damage *= IsAsked ? _askedStrength : 1;
    }

    public override void HandleHit(IHitable target, Hit hit)
    {
        base.HandleHit(target, hit);
        if (!IsWhirling)
            _sparks?.Light(target);

        if (!IsAsked || target is not EnemyCharacter { Boss: false, Quality: < CreatureQuality.Elite } small)
            return;
        var way = small.Object.Position - Controller.Object.Position;

        // whoever is about to strike, and does not lose his blow, stays where his mark is
        if (small.Controller.GetModule<DazeModule>()?.Interrupt(way, isByBlade: true) != true
            && small.Controller.GetModule<ReactionModule>() is not { WindsUp: true })
            small.Knockback(way, Shove, ShoveTime);
    }

    private bool IsLeftToBlade(IHitable? hitable) => hitable?.HitableTransform.Position is { } place
        && (_rangedWeaponModule?.IsInMinAttackRange(place) == true || _lineOfSightModule?.StopsShots(place) == true);
}
