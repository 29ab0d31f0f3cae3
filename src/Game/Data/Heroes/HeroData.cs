/*
 * Holds a hero's fixed description, with its skins and bonuses, and works out the hero's stats for
 * a single level. GetLevelData asks KeyRows for the two key rows around the level and hands them
 * to HeroLevelData.Lerp, which blends them into a new row. Levels starts empty, so the rows must
 * be set before the first such call. Hero wraps this data and adds what belongs to the player: the
 * level, the worn skin and the locks.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Data;

internal class HeroData
{
    public int ID { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";

    /// <summary>Owning one of this product unlocks the hero, each further one is a level.</summary>
    public int HeroProductID { get; set; }

    public int UnlockHeroProductID { get; set; }
    public int UnlockHeroProductCount { get; set; }
    public ProjectileData? Projectile { get; set; }
    public ChargedShotKind ChargedShot { get; set; }
    public BladeKind Blade { get; set; }

    /// <summary>A row for every ten levels; <see cref="GetLevelData"/> makes those between.</summary>
    public List<HeroLevelData> Levels { get; set; } = [];

    /// <summary>Always four slots, null where the hero has no such ability.</summary>
    public List<AbilityData?> Abilities { get; set; } = [];

    /// <summary>What reaching a level costs; one map serves all heroes.</summary>
    public Dictionary<int, HeroUpgradePriceData> LevelsPrice { get; set; } = [];

    /// <summary>
    /// A skin's place here must match its SkinID: Hero wraps the list in the same order when it is
    /// built and finds the worn skin by index. Skins added afterwards do not reach a Hero that
    /// already exists.
    /// </summary>
    public List<HeroSkinData> Skins { get; set; } = [];
    public TalentTreeData? TalentTree { get; set; }

    /// <summary>
    /// Keeps the given list itself, neither copied nor sorted. The position decides the level: row
    /// 0 serves level 0, row 1 level 10, and row 10 level 100.
    /// </summary>
    public void SetLevelsData(List<HeroLevelData> levels) => Levels = levels;

    /// <summary>
    /// Level 35 takes rows 3 and 4 with a share of 0.5. The index is held between 0 and 10 whatever
    /// the length of the list, so levels from 90 on need all eleven rows. From level 100 the last
    /// row serves as both, and the stats stop growing; a negative level gives row 0.
    /// </summary>
    public HeroLevelData GetLevelData(int level)
    {
        var (lower, upper, share) = KeyRows.Around(Levels, level);
        return HeroLevelData.Lerp(lower, upper, share);
    }
}

/// <summary>
/// Serves both as a key row and as the blended result. A stat added here must be added to Lerp too,
/// or it comes out as 0 at every level.
/// </summary>
internal sealed class HeroLevelData
{
    /// <summary>
    /// The sheet's column is called Rank; this name ties it to the property.
    /// </summary>
    [CsvProperty(Name = "Rank")]
    public int Level { get; set; }

    public int Health { get; set; }
    public int MeleeDamage { get; set; }
    public int RangedDamage { get; set; }
    public float MovementSpeed { get; set; }
    public float MeleeAttackTime { get; set; }
    public float RangedAttackTime { get; set; }
    public float MeleeAttackRange { get; set; }
    public float RangedAttackRange { get; set; }

    /// <summary>The hero's own pace with whatever weapon he holds, beside his bonuses: 1 halves the time of each attack, -1 doubles it.</summary>
    public float AttackSpeed { get; set; }

    public float DodgeProbability { get; set; }
    public float CriticalHitProbability { get; set; }
    public float DamageReductionPhysical { get; set; }
    public float DamageReductionFire { get; set; }
    public float DamageReductionFreeze { get; set; }
    public float DamageReductionLightning { get; set; }
    public float DamageReductionPoison { get; set; }
    public float DamageReductionDark { get; set; }

    /// <summary>
    /// Leaves both rows untouched. KeyRows clamps the share to 0 to 1, so no stat goes beyond the
    /// two rows.
    /// </summary>
    public static HeroLevelData Lerp(HeroLevelData from, HeroLevelData to, float lerp)
    {
        return new HeroLevelData
        {
            Level = Whole(from.Level, to.Level),
            Health = Whole(from.Health, to.Health),
            MeleeDamage = Whole(from.MeleeDamage, to.MeleeDamage),
            RangedDamage = Whole(from.RangedDamage, to.RangedDamage),
            MovementSpeed = Between(from.MovementSpeed, to.MovementSpeed),
            MeleeAttackTime = Between(from.MeleeAttackTime, to.MeleeAttackTime),
            RangedAttackTime = Between(from.RangedAttackTime, to.RangedAttackTime),
            MeleeAttackRange = Between(from.MeleeAttackRange, to.MeleeAttackRange),
            RangedAttackRange = Between(from.RangedAttackRange, to.RangedAttackRange),
            AttackSpeed = Between(from.AttackSpeed, to.AttackSpeed),
            DodgeProbability = Between(from.DodgeProbability, to.DodgeProbability),
            CriticalHitProbability = Between(from.CriticalHitProbability, to.CriticalHitProbability),
            DamageReductionPhysical = Between(from.DamageReductionPhysical, to.DamageReductionPhysical),
            DamageReductionFire = Between(from.DamageReductionFire, to.DamageReductionFire),
            DamageReductionFreeze = Between(from.DamageReductionFreeze, to.DamageReductionFreeze),
            DamageReductionLightning = Between(from.DamageReductionLightning, to.DamageReductionLightning),
            DamageReductionPoison = Between(from.DamageReductionPoison, to.DamageReductionPoison),
            DamageReductionDark = Between(from.DamageReductionDark, to.DamageReductionDark),
        };

        // Drops the fraction instead of rounding: Health of 100 and 125 at a share of 0.5 makes
        // 112.5 and gives 112.
        int Whole(int a, int b) => KeyRows.Truncated(a, b, lerp);
        float Between(float a, float b) => KeyRows.Lerp(a, b, lerp);
    }
}

internal class HeroSkinData
{
    /// <summary>The skin's index among its hero's skins.</summary>
    public int SkinID { get; set; }

    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int BodyID { get; set; }
    public int PortraitID { get; set; }

    /// <summary>Listed only once it is owned.</summary>
    public bool Hidden { get; set; }

    public int ProductID { get; set; }
    public int UnlockProductID { get; set; }
    public int UnlockProductCount { get; set; }
    public ProjectileData? Projectile { get; set; }
    public HeroBonusData? PrimaryBonus { get; set; }
    public HeroBonusData? SecondaryBonus { get; set; }
}

internal sealed class HeroBonusData
{
    public int ID { get; set; }
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
    public int IconID { get; set; }
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
    public bool AllHeroes { get; set; }
}
