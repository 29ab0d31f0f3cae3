using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Base of everything that strikes: turns a blow on one target into a <see cref="Abilities.Hit"/> and hands it over. Weapons and traps decide when.
/// </summary>
internal abstract class BaseCombatModule : BaseModule, IRangeHitter, IKnockbacker, ISlowdowner, IDamageOverTime, ICorruptionSource, IOwnable
{
    private const float RicochetRange = 50;

    private static readonly Layers Visible = Layers.Except(2);

    /// <summary>What <see cref="GetAreaTargets"/> looks for.</summary>
    internal Layers _areaTargetsMask;

    /// <summary>Shown while the attacker's blows corrupt.</summary>
    internal SceneObject? _corruptedCreatureEffect;

    protected AttributesModule? _attributesModule;

    private readonly List<Collider> _near = [];
    private readonly List<Hit> _extendedHits = [];
    private AttackBoostModule? _attackBoostModule;
    private ElementalAttackValidator? _elementalAttackValidator;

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

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
        _attackBoostModule = Controller.GetModule<AttackBoostModule>();
        _elementalAttackValidator = Controller.GetModule<ElementalAttackValidator>();
        Listen(_attributesModule, DropAttack, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        if (_corruptedCreatureEffect is not null && Corruption > 0)
            _corruptedCreatureEffect.Active = true;
    }

    /// <summary>Without a target: whether it could strike straight ahead.</summary>
    public abstract bool CanAttack(IHitable? hitable);

    public abstract void Attack(IHitable? hitable);

    public virtual bool CanHit(IHitable? hitable) => hitable.Exists();

    public virtual void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false) =>
        (damage, isCritical) = (0, false);

    /// <summary>A blow at the middle of the target.</summary>
    public virtual void Hit(IDamageSource damageSource, IHitable target) =>
        HandleHit(damageSource, target, target.HitableTransform.Position, Vector3.Zero);

    /// <summary>The damage is computed as for a physical blow, whatever element it carries.</summary>
    public virtual void HandleHit(IDamageSource damageSource, IHitable target, Vector3 point, Vector3 normal)
    {
        ComputeDamage(damageSource, out var damage, out var isCritical, DamageType.Physical);
        HandleHit(target, CreateHit(damageSource, target, point, normal, damage, isCritical));
    }

    public virtual Hit CreateHit(IDamageSource damageSource, IHitable target, Vector3 point, Vector3 normal, float damage, bool isCritical) => new(
        this, point, normal, damage, DamageType, isCritical, DotDamage, DotCount, corruption: Corruption, damageSource: damageSource, canBeReflected: true);

    /// <summary>Hands the blow over; extra elemental blows and the push follow when the target took it.</summary>
    public virtual void HandleHit(IHitable target, Hit hit)
    {
        _elementalAttackValidator?.ValidateElementalDamage(this, target, hit);
        if (CanSlowdown)
            (hit.slowdowner, hit.slowdownRatio, hit.slowdownDuration) = (this, SlowdownRatio, SlowdownDuration);
        if (!target.GetHit(hit, out _) || hit.isHeadshot)
            return;

        if (target is Character && _attackBoostModule is { } boost)
        {
            _extendedHits.Clear();
            boost.ExtendHit(this, target, hit, _extendedHits);
            foreach (var extra in _extendedHits)
            {
                _elementalAttackValidator?.ValidateElementalDamage(this, target, extra);
                extra.HasGlancedOff = hit.HasGlancedOff;
                target.GetHit(extra, out _);
            }
        }

        if (target is IKnockbackable pushed && CanKnockback && pushed.CanBeKnockbacked(this))
            pushed.Knockback(this, KnockbackDuration, hit.damageSource);
    }

    /// <summary>In the order of the search; a target with several colliders is listed several times.</summary>
    public virtual List<IHitable> GetAreaTargets(Vector3 center, Vector3 forward, float range, float angle)
    {
        var targets = new List<IHitable>();
        Physics.Overlap(center, range, _areaTargetsMask, _near);
        foreach (var collider in _near)
            if (collider.Object.Get<IHitable>() is { } target
                && IsInArea(target.HitableTransform.Position, center, range, angle, forward, checkDistance: false))
                targets.Add(target);
        return targets;
    }

    public virtual bool IsInArea(Vector3 target, Vector3 center, float range, float angle, Vector3 forward, bool checkDistance) =>
        Cone.IsInArea(target, center, range, angle, forward, checkDistance);

    /// <summary>The next target for a ricochet: never the ignored one, never one behind a wall.</summary>
    public IHitable? GetNearestVisibleTargetExcept(Vector3 center, IHitable ignored, Vector3 forward, float angle)
    {
        var (nearest, least) = (default(IHitable), float.MaxValue);
        // a ray along the floor would pass below round colliders
        var eye = center + Vector3.UnitY * ignored.HitableRadius;
        foreach (var target in GetAreaTargets(center, forward, RicochetRange, angle))
        {
            var way = target.HitableTransform.Position - center;
            if (target == ignored || way.LengthSquared() >= least)
                continue;
            if (Physics.Ray(eye, Turn.Unit(way), RicochetRange, Visible, out var seen) && seen.Collider.Object.Get<IHitable>() == target)
                (nearest, least) = (target, way.LengthSquared());
        }

        return nearest;
    }

    /// <summary>What was begun is not finished: its owner has died, or is dazed.</summary>
    public virtual void DropAttack() { }
}
