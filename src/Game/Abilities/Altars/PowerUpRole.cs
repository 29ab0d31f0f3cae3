using static Quendal.Abilities.BonusType;

namespace Quendal.Abilities;

/// <summary>What somebody takes a power-up for.</summary>
internal enum PowerUpRole
{
    /// <summary>It reaches many at a time.</summary>
    Crowd,

    /// <summary>It fells those who can bear much.</summary>
    Strong,

    /// <summary>It keeps the hero alive.</summary>
    Survival,
}

internal static class PowerUpRoles
{
    private static readonly HashSet<BonusType> Survival =
    [
        HealthPercent, ArmorPercent, HolyShieldPercent, MovementSpeed, Dodge, StandingDamageReduction, DamageReductionBasedOnHealthMissing, DamageReflect,
        Lifesteal, LifestealOnMeleeKill, HolyCondemn, FrostBurn,
    ];

    private static readonly HashSet<BonusType> Strong =
    [
        FrontProjectilesCount, BurstProjectiles, DamagePercent, AttackSpeed, ChargingSpeed, CriticalHitChance, CriticalHitDamage, Headshot, VenomFangs,
        DarkGrasp, GraplingHookCharge, BerserkerRage, DrawMeteorFire,
    ];

    private static readonly HashSet<BonusType> Plain =
    [
        DamagePercent, AttackSpeed, ChargingSpeed, CriticalHitChance, CriticalHitDamage, HealthPercent, ArmorPercent, HolyShieldPercent, MovementSpeed, Dodge,
        DrawMeteorFire,
    ];

    public static PowerUpRole Of(BonusType bonus) =>
        Survival.Contains(bonus) ? PowerUpRole.Survival : Strong.Contains(bonus) ? PowerUpRole.Strong : PowerUpRole.Crowd;

    /// <summary>It only raises a number: the hero fights on as before.</summary>
    public static bool IsPlain(BonusType bonus) => Plain.Contains(bonus);
}
