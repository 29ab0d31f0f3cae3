using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>Whoever deals blows: it decides how hard they are and hands them to the target.</summary>
internal interface IHitter
{
    bool CanHit(IHitable? hitable);

    void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false);

    void HandleHit(IHitable target, Hit hit);

    DamageType DamageType { get; }
}

internal interface IRangeHitter : IHitter
{
    /// <summary>Everything that can be hit inside a cone; a new list each time, because a blow may trigger another search while the list is in use.</summary>
    List<IHitable> GetAreaTargets(Vector3 center, Vector3 forward, float range, float angle);
}

/// <summary>Whose blows may be such that their marks tell to fear them.</summary>
internal interface IGreatHitter
{
    bool IsGreat { get; }
}

internal interface IOwnable
{
    Actor? Owner { get; }
}

/// <summary>What carries a blow: a weapon, a shot, an orb, an area effect.</summary>
internal interface IDamageSource : IOwnable
{
    /// <summary>Multiplies the hitter's damage.</summary>
    float DamageCoeff { get; }

    Vector3 DamageSourcePosition { get; }

    /// <summary>The direction of the push; zero means away from the source's position.</summary>
    Vector3 DamageDirection { get; }
}

internal interface IKnockbacker
{
    bool CanKnockback { get; }
    Vector3 KnockbackDirection { get; }
    float KnockbackDistance { get; }
}

internal interface ISlowdowner
{
    bool CanSlowdown { get; }
    float SlowdownRatio { get; }
    float SlowdownDuration { get; }
}

internal interface IPuller
{
    bool CanPull { get; }
    Vector3 PullDirection { get; }
    float PullDistance { get; }

    /// <summary>The drag has ended, or its target died.</summary>
    void StopPulling(IPullable pullable);
}

/// <summary>Drags what its shots hit.</summary>
internal interface IProjectilePuller : IPuller
{
    bool TryPull(IPullable pullable, BaseProjectile? projectile);

    void RegisterProjectile(BaseProjectile? projectile);

    void UnregisterProjectile(BaseProjectile? projectile);
}

internal interface IDamageOverTime
{
    float DotDamage { get; }
    int DotCount { get; }
}

internal interface ICorruptionSource
{
    float Corruption { get; set; }
}

/// <summary>Marks weapons of close combat.</summary>
internal interface IMelee;

/// <summary>What abilities need of their caster's ranged weapon; traps have one too.</summary>
internal interface IRangedWeaponCombatModule : IRangeHitter
{
    bool IsInArea(Vector3 target, Vector3 center, float range, float angle, Vector3 forward, bool checkDistance);

    /// <summary>Where shots start, and where they point.</summary>
    SceneObject Muzzle { get; }

    List<int> IgnoredLayers { get; }

    List<int> IgnoredLayersForBomb { get; }
}
