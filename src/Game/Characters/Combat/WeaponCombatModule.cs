using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Characters;

/// <summary>What all weapons share: when they may strike, how long an attack takes and how hard a blow is.</summary>
internal abstract class WeaponCombatModule : BaseCombatModule
{
    /// <summary>Seconds without attacks at the start of each round.</summary>
    internal float _startCombatDelay = 2;

    /// <summary>The share of its rest that a bold creature takes.</summary>
    private const float BoldRest = 0.5f;

    /// <summary>Its first sound is that of an attack.</summary>
    internal SoundController? _soundController;

    internal LineOfSight? _lineOfSightModule;

    protected BonusesModule? _bonusesModule;
    protected MovementModule? _movementModule;

    /// <summary>The attack that is announced still follows its target.</summary>
    private bool _canTarget;

    private float _nextAttackTime;

    /// <summary>An attack goes off, after its wind-up.</summary>
    public event Action? OnAttack;

    public float AttackRange { get; set; } = 1.5f;

    /// <summary>Targets at this distance or closer cannot be attacked.</summary>
    public float MinAttackRange { get; set; }

    /// <summary>Seconds from one attack to the next, before bonuses.</summary>
    public float AttackTime { get; set; } = 0.5f;

    public float DamageMin { get; set; } = 40;
    public float DamageMax { get; set; } = 40;

    /// <summary>Whether attacks are announced by a wind-up.</summary>
    public bool Channelling { get; set; }

    public float ChannellingTime { get; set; }

    /// <summary>Seconds between the end of the announcement and the blow.</summary>
    public float ChannellingOffset { get; set; }

    /// <summary>Seconds for which the announced attack still follows its target.</summary>
    public float TargetingTime { get; set; }

    public float BaseCriticalHitProbability { get; set; }
    public WeaponType WeaponType { get; set; }

    /// <summary>Strikes through walls.</summary>
    public bool IgnoreLOS { get; set; }

    public bool CanTarget => _canTarget && _attributesModule is { IsAlive: true };

    /// <summary>What it has announced is still to come.</summary>
    public virtual bool Threatens => Channelling && IsAttacking;

    /// <summary>Seconds until the blow lands that has begun, or the shot leaves.</summary>
    public abstract float Remaining { get; }

    public virtual float GetAttackRange => AttackRange;

    /// <summary>The last attack was long enough ago.</summary>
    public bool IsDue => DueFor >= 0;

    /// <summary>Seconds for which the next attack has been due; negative before that.</summary>
    public float DueFor => Clock.Time - _nextAttackTime;

    public override void Initialize()
    {
        base.Initialize();
        _movementModule = Controller.GetModule<MovementModule>();
        _bonusesModule = Controller.GetModule<BonusesModule>();
    }

    /// <summary>Calls <see cref="DropAttack"/> for all weapons of that fighter.</summary>
    public static void DropAttacks(ModulesController fighter)
    {
        foreach (var module in fighter.Modules)
            if (module is WeaponCombatModule weapon)
                weapon.DropAttack();
    }

    public bool IsInAttackRange(Vector3 position) => IsWithin(position, GetAttackRange) && !IsHidden(position);

    public virtual bool IsInMinAttackRange(Vector3 position) => IsWithin(position, MinAttackRange);

    public override bool CanAttack(IHitable? hitable)
    {
        if (!MayFight || IsAttacking || !IsDue)
            return false;
        if (hitable is null)
            return true;
        var position = hitable.HitableTransform.Position;
        return hitable.CanBeHit(this) && IsInAttackRange(position) && !IsInMinAttackRange(position);
    }

    /// <summary>Where the attack that is under way is meant to meet him.</summary>
    public virtual Vector3 PlaceOf(Character target) => target.HitableTransform.Position;

    /// <summary>Another weapon strikes in its place.</summary>
    public void LoseTurn() => _nextAttackTime = Clock.Time + ComputeAttackTime();

    /// <summary>Another one strikes, and needs so many seconds. What was left of the recovery comes after that: nobody strikes more by switching.</summary>
    public void GiveWay(float seconds) => _nextAttackTime = Math.Max(Clock.Time, _nextAttackTime) + seconds;

    /// <summary>Its next attack is due, however short a time ago the last one was.</summary>
    public void Recover() => _nextAttackTime = Math.Min(_nextAttackTime, Clock.Time);

    /// <summary>For so many seconds it begins no attack.</summary>
    public void Wait(float seconds) => _nextAttackTime = Math.Max(_nextAttackTime, Clock.Time + seconds);

    /// <summary>False when weapon or target refuse.</summary>
    public bool TryHit(IDamageSource damageSource, IHitable target)
    {
        if (!CanHit(target) || !target.CanBeHit(this))
            return false;
        Hit(damageSource, target);
        return true;
    }

    public virtual bool IsValidCombatant(IHitable combatant) => combatant.CanBeHit(this);

    public override Hit CreateHit(IDamageSource damageSource, IHitable target, Vector3 point, Vector3 normal, float damage, bool isCritical)
    {
        var hit = base.CreateHit(damageSource, target, point, normal, damage, isCritical);
        (hit.ArmorIgnore, hit.Greatness) = (Bonus(BonusType.ArmorIgnore), isCritical ? CriticalStrength : 1);
        return hit;
    }

    /// <summary>For what borrows the weapon's strength and is no shot of it: more shots at once, each a weaker one, do not weaken it.</summary>
    public float ComputeStrength(IDamageSource damageSource, DamageType damageType) =>
        Strengthen(ComputeBaseDamage() * damageSource.DamageCoeff, damageType);

    public override void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false)
    {
        damage = ComputeStrength(damageSource, damageType);
        isCritical = !ignoreCritical && Dice.Rules.Unit() < CriticalChance;
        if (isCritical)
            damage *= CriticalStrength;
    }

    /// <summary>Counts the lasting bonuses only, not those of the run.</summary>
    public virtual float ComputeBaseDamage() => StrengthenForGood(Dice.Rules.Float(DamageMin, DamageMax));

    public float ComputeBaseAttackTime()
    {
        var speed = Bonus(BonusType.AttackSpeed, BonusScope.Menu);
        if (WeaponType == WeaponType.Axe)
            speed += Bonus(BonusType.AxeAttackSpeed, BonusScope.Menu);
        return Hasten(AttackTime, speed);
    }

    public float ComputeAttackTime() => Hasten(ComputeBaseAttackTime(), Bonus(BonusType.AttackSpeed, BonusScope.Adventure));

    /// <summary>A <paramref name="speed"/> of 1 halves the time, and -1 doubles it.</summary>
    public static float Hasten(float time, float speed) => speed > 0 ? time / (1 + speed) : time * (1 - speed);

    public void InvokeOnAttackEvent() => OnAttack?.Invoke();

    /// <summary>For <see cref="BaseCombatModule.Attack"/>: blocks the weapon until its next attack is due, and returns the seconds of the wind-up.</summary>
    protected float BeginAttack()
    {
        var delay = Channelling ? ChannellingTime + ChannellingOffset : 0;
        (IsAttacking, _canTarget) = (true, false);
        _nextAttackTime = Clock.Time + ComputeAttackTime() * Rest + delay;
        return delay;
    }

    /// <summary>For the first part of a wind-up, in which the attacker still turns with its target.</summary>
    protected IEnumerator IE_Targeting()
    {
        _canTarget = true;
        yield return After.Seconds(TargetingTime);
        _canTarget = false;
    }

    /// <summary>Whether something in the room keeps the weapon from that place.</summary>
    protected virtual bool IsHidden(LineOfSight eyes, Vector3 position) => eyes.AnyObstacle(position);

    /// <summary>The share of its time between two attacks that it takes now.</summary>
    protected virtual float Rest => Owner is EnemyCharacter one && BoldnessModule.IsFighting(one) && BoldnessModule.Reigns ? BoldRest : 1;

    /// <summary>Of a usual blow, for whoever wants to know beforehand: no dice are thrown.</summary>
    public float UsualStrength => Strengthen(StrengthenForGood((DamageMin + DamageMax) / 2), DamageType);

    protected float CriticalChance => BaseCriticalHitProbability + Bonus(BonusType.CriticalHitChance);

    /// <summary>How many times as hard a critical blow is.</summary>
    protected float CriticalStrength => 2 + Bonus(BonusType.CriticalHitDamage);

    /// <summary>He lives, and the round is no longer new.</summary>
    protected bool MayFight => _attributesModule is { IsAlive: true } && Clock.Time - RoundStartedTime >= _startCombatDelay;

    protected float Bonus(BonusType bonus, BonusScope scope = BonusScope.All) => _bonusesModule?.GetBonusValue(bonus, scope) ?? 0;

    protected bool IsHidden(Vector3 position) => !IgnoreLOS && _lineOfSightModule is { } eyes && IsHidden(eyes, position);

    private bool IsWithin(Vector3 position, float range) => Vector3.DistanceSquared(CachedTransform.Position, position) <= range * range;

    private float Strengthen(float damage, DamageType damageType) =>
        (damage + Bonus(BonusType.DamageIncrement, BonusScope.Adventure)) * (1 + Bonus(BonusType.DamagePercent, BonusScope.Adventure))
        * (1 + Bonus(BonusesModule.GetDamageMultiplierBonusType(damageType)));

    private float StrengthenForGood(float damage)
    {
        damage += Bonus(BonusType.DamageIncrement, BonusScope.Menu);
        var percent = Bonus(BonusType.DamagePercent, BonusScope.Menu);
        if (WeaponType == WeaponType.Staff)
            percent += Bonus(BonusType.StaffDamagePercent, BonusScope.Menu);
        return damage * (1 + percent);
    }
}
