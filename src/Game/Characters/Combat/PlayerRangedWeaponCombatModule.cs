using System.Collections;
using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>
/// The hero's bow or staff: every shot is a set of volleys that his power-ups made. They leave the way he looks. Luck alone makes them strike hard; it fells
/// somebody only if the hero has earned that.
/// </summary>
internal sealed class PlayerRangedWeaponCombatModule : RangedWeaponCombatModule
{
    /// <summary>A charged shot that leaves by itself is as strong as with so many sparks, and takes none of the hero's.</summary>
    private const int FreeSparks = 2;

    /// <summary>Seconds after a feat of his in which luck may fell whomever he shoots at.</summary>
    private const float Glory = 2;

    internal float _burstDelay = 0.15f, _MultipleProjectileFrontOffset = 0.1f;

    private PlayerMeleeWeaponCombatModule? _meleeCombatModule;
    private ChargeAttackModule? _chargeAttackModule;
    private PreferenceModule? _preference;
    private PlayerChargeRangedWeaponCombatModule? _chargeCombatModule;
    private SparksModule? _sparks;
    private int _commonShotsCount;

    /// <summary>Metres to the one he shoots at.</summary>
    private float _free;

    /// <summary>The strength of the shot that leaves now: the longer he has held it, the more.</summary>
    private float _strength = 1;

    private float _gloryEnds = float.MinValue;

    public override float GetAttackRange => Math.Max(AttackRange, Bonus(BonusType.RangedAttackRadius)) + BossStarsModule.Farther;

    public override void Initialize()
    {
        base.Initialize();
        _meleeCombatModule = Controller.GetModule<PlayerMeleeWeaponCombatModule>();
        _chargeCombatModule = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
        _chargeAttackModule = Controller.GetModule<ChargeAttackModule>();
        (_sparks, _preference) = (Controller.GetModule<SparksModule>(), Controller.GetModule<PreferenceModule>());
        Listen(_chargeAttackModule, CountAnew, (it, h) => it.OnChargingStopped += h, (it, h) => it.OnChargingStopped -= h);
        Listen(Controller.GetModule<SidestepModule>(), Excel, (it, h) => it.OnDodged += h, (it, h) => it.OnDodged -= h);
        Listen(Controller.GetModule<ParryModule>(), Excel, (it, h) => it.OnParried += h, (it, h) => it.OnParried -= h);
        Listen(_meleeCombatModule, Excel, (it, h) => it.OnCaught += h, (it, h) => it.OnCaught -= h);
    }

    /// <summary>A charge that was let go flies, whatever he presses next, and never at whoever happens to be before him.</summary>
    public override bool CanAttack(IHitable? hitable) =>
        (_chargeAttackModule is { IsChargeAttackRequested: true } charge ? hitable is null || !charge.HasOwnWay
            : (_meleeCombatModule is not { InvokingAttack: true } && _chargeAttackModule is not { Progress.Value: > 0 }
                && !TurningPointModule.Wastes(hitable)))
        && base.CanAttack(hitable);

    /// <summary>What he shoots by himself flies past sleepers: they are left to the player. What has been half charged was aimed.</summary>
    public override bool CanHit(IHitable? hitable) =>
        base.CanHit(hitable) && !(_strength <= 1 && hitable is Character one && _preference?.LetsSleep(one) == true);

    /// <summary>Nobody stands too close for a shot that he has charged: an elite is not shoved away.</summary>
    public override bool IsInMinAttackRange(Vector3 position) =>
        _chargeAttackModule is not { IsChargeAttackRequested: true } && base.IsInMinAttackRange(position);

    public override void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false)
    {
        base.ComputeDamage(damageSource, out damage, out isCritical, damageType, ignoreCritical);
        damage *= ShareOfEachShot;
    }

    /// <summary>He aims by himself, so he aims ahead of whoever walks. Those whom he leaves to the blade he looks in the eye.</summary>
    public override Vector3 PlaceOf(Character target)
    {
        var (from, there) = (Controller.Object.Position, target.Object.Position);
        var ahead = from + ShotForecast.WayTo(from, target, ShotForecast.VelocityOf(target), ProjectileSpeed);
        return IsInMinAttackRange(there) || IsInMinAttackRange(ahead) ? there : ahead;
    }

    /// <summary>Does not shoot within the minimum attack range: that is left to the blade.</summary>
    public override void ShotTo(Vector3 position)
    {
        if (IsInMinAttackRange(position))
            return;
        _free = ((position - Muzzle.Position) with { Y = 0 }).Length();
        Run(IE_Shot(TakeCharge()));
    }

    /// <param name="free">For so many metres no railing stops it, nor does the edge of what stands beside him: it has been aimed.</param>
    /// <param name="isStray">It leaves beside or behind him, whoever may be there.</param>
    public void Shot(Vector3 from, Quaternion rotation, int hitsToDestroy, int bounces, int ricochets, float free = 0, bool isStray = false) =>
        Loose(from, rotation, hitsToDestroy, bounces, ricochets, HandleHit, shot =>
        {
            (shot.FliesOverRailings, shot.FliesThroughGrowth) = (free, Math.Min(free, _lineOfSightModule?.BesideHim ?? 0));
            (shot.IsStray, shot.Strength) = (isStray, isStray ? 1 : _strength);
        });

    public override void HandleHit(IHitable target, Hit hit)
    {
        if (hit.isHeadshot && Clock.Time >= _gloryEnds && !IsHelpless(target))
        {
            hit.isHeadshot = false;
            hit.MakeGreat(CriticalStrength);
        }

        base.HandleHit(target, hit);
        _sparks?.Light(target);
    }

    private static bool IsHelpless(IHitable target) => target is Character { Controller: var one }
        && (one.GetModule<RestModule>() is { IsResting: true } || one.GetModule<DazeModule>() is { IsDazed: true });

    private void Excel() => _gloryEnds = Clock.Time + Glory;

    private void CountAnew() => _commonShotsCount = 0;

    /// <summary>Whether the next shot is a charged one: he charged it himself, or his power-up has made him one after so many plain shots.</summary>
    private bool TakeCharge()
    {
        _strength = 1;
        if (_chargeAttackModule is { IsChargeAttackRequested: true } charge)
        {
            charge.ChargeAttackDone();
            if (charge.IsFull)
            {
                _chargeCombatModule?.TakeSparks();
                return true;
            }

            _strength = charge.Strength;
        }

        var plainShots = Bonus(BonusType.VenomFangs);
        if (plainShots <= 0)
            return false;
        var isCharged = plainShots <= _commonShotsCount;
        _commonShotsCount = isCharged ? 0 : _commonShotsCount + 1;
        if (isCharged)
            _chargeCombatModule?.GiveSparks(FreeSparks);
        return isCharged;
    }

    private IEnumerator IE_Shot(bool charged)
    {
        for (var bursts = Count(BonusType.BurstProjectiles); bursts >= 0; bursts--)
        {
            Burst(charged);
            yield return After.Seconds(_burstDelay);
        }
    }

    /// <summary>Only the forward shots are charged.</summary>
    private void Burst(bool charged)
    {
        if (charged)
            _chargeCombatModule?._soundController?.Play(_chargeCombatModule.Sparks);
        ShotGroup(0, Count(BonusType.FrontProjectilesCount) + 1, charged);
        ShotGroup(180, Count(BonusType.BackProjectile));
        ShotGroup(90, Count(BonusType.SideProjectiles));
        ShotGroup(-90, Count(BonusType.SideProjectiles));
        ReadOnlySpan<float> diagonals = Count(BonusType.DiagonalProjectiles) switch
        {
            <= 0 => [],
            1 => [45, -45],
            _ => [22.5f, -22.5f, 67.5f, -67.5f],
        };
        foreach (var yaw in diagonals)
            ShotGroup(yaw, 1);
    }

    /// <summary>Fires <paramref name="count"/> parallel shots side by side.</summary>
    private void ShotGroup(float yaw, int count, bool charged = false)
    {
        var (turn, muzzle) = (Turn.ByYaw(yaw), Muzzle);
        var side = Vector3.Transform(muzzle.Right, turn) * _MultipleProjectileFrontOffset;
        var (hits, bounces, ricochets) = (Count(BonusType.ProjectileTargets) + 1, Count(BonusType.Bounce), Count(BonusType.Ricochet));
        for (var i = 0; i < count; i++)
        {
            var from = muzzle.Position + side * (i - (count - 1) * 0.5f);
            if (charged && _chargeCombatModule is { } bow)
                bow.Shot(from, turn * muzzle.Rotation, hits, bounces, ricochets);
            else
                Shot(from, turn * muzzle.Rotation, hits, bounces, ricochets, yaw == 0 ? _free : 0, isStray: yaw != 0);
        }
    }

    private int Count(BonusType bonus) => (int)Bonus(bonus);
}
