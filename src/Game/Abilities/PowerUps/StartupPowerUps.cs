namespace Quendal.Abilities;

/// <summary>The power-ups that a bonus switches on by itself, at their first level, as talents and perks do at the start of a run.</summary>
internal static class StartupPowerUps
{
    public static readonly IReadOnlyDictionary<BonusType, int> ByBonus = new Dictionary<BonusType, int>
    {
        [BonusType.Powerup_LightningStrikes] = 3003,
        [BonusType.Powerup_MeteorFire] = 3013,
        [BonusType.Powerup_OrbsFire] = 3007,
        [BonusType.Powerup_LivingFlame] = 3001,
        [BonusType.Powerup_Headshot] = 3006,
        [BonusType.Powerup_CriticalHit] = 3005,
        [BonusType.Powerup_BerserkerRage] = 2010,
        [BonusType.Powerup_HealingOil] = 2003,
        [BonusType.Powerup_HolyCondemn] = 3020,
        [BonusType.Powerup_HealingBandage] = 2006,
        [BonusType.Powerup_DarkGrasp] = 3019,
        [BonusType.Powerup_CriticalDamage] = 3000,
        [BonusType.Powerup_MeteorLightning] = 3016,
        [BonusType.Powerup_DrawMeteorFire] = 3021,
    };
}
