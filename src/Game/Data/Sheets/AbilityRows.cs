/*
 * Describes ability levels as plain rows of settings. AbilityLevel holds the columns that the
 * abilities here share, such as rank, cooldown and casting distances, and the derived classes add
 * what their own ability needs. The rows hold values only and compute nothing.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.DataModel.GoogleSpreadsheets;

[SheetClass]
internal class AbilityLevel
{
    public int Rank { get; set; }
    public string ClassType { get; set; } = "";
    public float Cooldown { get; set; }
    public float MinDistanceForCast { get; set; }
    public float MaxDistanceForCast { get; set; }
}

/// <summary>
/// Adds no columns; only its type sets it apart from a plain AbilityLevel.
/// </summary>
[SheetClass]
internal sealed class FrostNova : AbilityLevel;

[SheetClass]
internal sealed class WaveOfForce : AbilityLevel;

[SheetClass]
internal sealed class Charge : AbilityLevel
{
    public float DamageMultiplier { get; set; }
    public float Distance { get; set; }
    public float Duration { get; set; }
    public float Width { get; set; }
    public float TargetDuration { get; set; }
}

/// <summary>
/// Describes its projectile in the row itself, with damage as a whole number rather than a
/// multiplier.
/// </summary>
[SheetClass]
internal sealed class LightningNova : AbilityLevel
{
    public int ProjectileGraphicsID { get; set; }
    public int ProjectileHitEffectID { get; set; }
    public int ProjectilesCount { get; set; }
    public int ProjectileDamage { get; set; }
    public float ProjectileSpeed { get; set; }
    public float ProjectileRange { get; set; }
}

/// <summary>
/// Refers to its projectile by ID, unlike LightningNova. Columns that nothing sets stay at 0 or
/// false, so ProjectileCount starts at 0 and not at 1.
/// </summary>
[SheetClass]
internal sealed class Multishot : AbilityLevel
{
    public int ProjectileID { get; set; }
    public int ProjectileCount { get; set; }
    public float ProjectileTargetOffset { get; set; }
    public float ProjectileAngleOffset { get; set; }
    public float ProjectileAngle { get; set; }
    public float ProjectileRandomAngleOffset { get; set; }
    public int ProjectileBurstCount { get; set; }
    public float ProjectileBurstInterval { get; set; }
    public int ProjectileHitsToDestroy { get; set; }
    public int ProjectileBounces { get; set; }
    public bool Channelling { get; set; }
    public float AttackRange { get; set; }
    public float DamageMultiplier { get; set; }
    public bool NotAiming { get; set; }
    public bool AimingBursts { get; set; }
    public bool BurstProjectileAngleOffset { get; set; }
    public bool Knockback { get; set; }
    public float KnockbackDistance { get; set; }
    public float KnockbackDuration { get; set; }
    public bool GraplingHook { get; set; }
    public int VFX { get; set; }
    public DamageType DamageType { get; set; }
}
