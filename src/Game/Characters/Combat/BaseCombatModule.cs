using Quendal.Abilities;
using Quendal.Characters.Tasks;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Whatever strikes: turns a blow on one target into a <see cref="Abilities.Hit"/> and hands it over. Weapons and traps decide when.</summary>
internal abstract class BaseCombatModule : BaseModule, IRangeHitter, IKnockbacker, ISlowdowner, IDamageOverTime, ICorruptionSource, IOwnable
{
    /// <summary>What <see cref="GetAreaTargets"/> looks for.</summary>
    internal Layers _areaTargetsMask;

    /// <summary>Shown while the attacker's blows corrupt.</summary>
    internal SceneObject? _corruptedCreatureEffect;

    public virtual DamageType DamageType { get; set; }
    public virtual float DotDamage { get; set; }
    public virtual int DotCount { get; set; }
    public virtual float Corruption { get; set; }
    public bool Knockback { get; set; }
    public virtual float KnockbackDistance { get; set; }
    public float KnockbackDuration { get; set; }
    public virtual float SlowdownRatio { get; set; }
    public virtual float SlowdownDuration { get; set; }
    public bool IsAttacking { get; set; }

    /// <summary>Where the attacker stands and looks.</summary>
    public SceneObject CachedTransform => Controller.Object;

    public virtual bool CanKnockback => Knockback && KnockbackDistance > 0 && KnockbackDuration > 0;

    public virtual Vector3 KnockbackDirection => CachedTransform.Forward;

    public virtual bool CanSlowdown => SlowdownDuration > 0 && SlowdownRatio != 0;

    public virtual Actor? Owner => Controller.Object.Get<Actor>();

    /// <summary>Without a target: whether it could strike straight ahead.</summary>
    public abstract bool CanAttack(IHitable? hitable);

    public abstract void Attack(IHitable? hitable);

    public virtual bool CanHit(IHitable? hitable) => hitable.Exists();

    public virtual void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false) =>
        (damage, isCritical) = (0, false);

    /// <summary>A blow at the middle of the target.</summary>
    public virtual void Hit(IDamageSource damageSource, IHitable target) { }

    public virtual void HandleHit(IDamageSource damageSource, IHitable target, Vector3 point, Vector3 normal) { }

    public virtual Hit CreateHit(IDamageSource damageSource, IHitable target, Vector3 point, Vector3 normal, float damage, bool isCritical) =>
        new(this, point, normal, damage, DamageType, isCritical, damageSource: damageSource);

    /// <summary>Hands the blow over; extra elemental blows and the push follow when the target took it.</summary>
    public virtual void HandleHit(IHitable target, Hit hit) { }

    public virtual List<IHitable> GetAreaTargets(Vector3 center, Vector3 forward, float range, float angle) => [];

    public virtual bool IsInArea(Vector3 target, Vector3 center, float range, float angle, Vector3 forward, bool checkDistance) =>
        Cone.IsInArea(target, center, range, angle, forward, checkDistance);

    /// <summary>The next one for a ricochet: never the ignored one, never one behind a wall.</summary>
    public IHitable? GetNearestVisibleTargetExcept(Vector3 center, IHitable ignored, Vector3 forward, float angle) => null;

    protected virtual void HandleDeath() { }
}
