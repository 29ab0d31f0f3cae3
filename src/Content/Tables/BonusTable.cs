using System.Text.RegularExpressions;
using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>How every kind of bonus is written. Most are shares and shown in percent.</summary>
internal static partial class BonusTable
{
    /// <summary>The bonuses that are plain amounts: counted, or measured in metres, seconds, hours, hits or skulls.</summary>
    private static readonly BonusType[] Amounts =
    [
        BonusType.DamageIncrement, BonusType.ArmorIncrement, BonusType.HealthIncrement, BonusType.FrontProjectilesCount, BonusType.DiagonalProjectiles,
        BonusType.SideProjectiles, BonusType.BackProjectile, BonusType.BurstProjectiles, BonusType.ProjectileTargets, BonusType.SecondLife, BonusType.Bounce,
        BonusType.Ricochet, BonusType.PowerUpOnStart, BonusType.LightningStrike, BonusType.VenomFangs, BonusType.LivingFlame, BonusType.ConvertSkullsToCoins,
        BonusType.MagicChestTier, BonusType.OrbsFire, BonusType.OrbsFrost, BonusType.OrbsPoison,
        BonusType.OrbsLightning, BonusType.OrbsDark, BonusType.OrbsHoly,
        BonusType.RangedAttackRadius, BonusType.ExtraReviveForSkulls, BonusType.PotionDurationIncrement, BonusType.CollectItemRadiusIncrement,
        BonusType.AltarResetCountIncrement, BonusType.SurvivorAltarResetCountIncrement, BonusType.MagicFind, BonusType.HealPotion, BonusType.Heal,
        BonusType.HealOnLevelUp, BonusType.ExpPerKill, BonusType.DarkGraspDurationIncrement,
    ];

    /// <summary>The bonuses whose steps are smaller than a whole metre, second or percent.</summary>
    private static readonly BonusType[] Fine =
    [
        BonusType.LivingFlame, BonusType.RangedAttackRadius, BonusType.CollectItemRadiusIncrement, BonusType.DarkGraspDurationIncrement,
        BonusType.PowerupsCountToHeadshot,
    ];

    public static readonly BonusStorage Bonuses = new() { Bonuses = [.. Enum.GetValues<BonusType>().Where(kind => kind != BonusType.None).Select(Entry)] };

    /// <summary>The kind's name in snake case, which the keys of its texts are made of.</summary>
    public static string Key(BonusType kind) => WordStart().Replace(kind.ToString(), "_").Replace("__", "_").ToLowerInvariant();

    private static BonusStorageEntry Entry(BonusType kind) => new()
    {
        Type = kind,
        Icon = BonusIcons.Of(kind),
        LocalizeText = Key(kind),
        LocalizeShortText = $"{Key(kind)}_short",
        IsPercentValue = !Amounts.Contains(kind),
        DecimalPlaces = Fine.Contains(kind) ? 1 : 0,
    };

    [GeneratedRegex("(?<=[a-z0-9])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])")]
    private static partial Regex WordStart();
}
