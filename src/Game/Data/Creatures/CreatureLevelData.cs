/*
 * Holds a creature's numbers at one level and blends two such rows into one for the levels between
 * them. CreatureData.GetLevelData picks the two rows and the share, and Lerp makes the result.
 * Numbers are blended, while identifiers and kinds are taken whole from one of the rows, since a
 * value between two of them would mean nothing.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Data;

internal class CreatureLevelData
{
    /// <summary>
    /// The sheet's column is called Rank, so renaming the property alone does not disturb the
    /// reading.
    /// </summary>
    [CsvProperty(Name = "Rank")]
    public int Level { get; set; }

    public float HealthMin { get; set; }
    public float HealthMax { get; set; }
    public float DamageMin { get; set; }
    public float DamageMax { get; set; }
    public float Armor { get; set; }
    public float Corruption { get; set; }
    public float AttackInterval { get; set; }
    public float AttackRange { get; set; }
    public int CoinsMin { get; set; }
    public int CoinsMax { get; set; }
    public int LootProductPackID { get; set; }
    public int SkinningProductPackID { get; set; }
    public float Exp { get; set; }
    public int Skulls { get; set; }
    public float MovementSpeed { get; set; }
    public float DotDamage { get; set; }
    public int DotTickCount { get; set; }
    public float SlowdownRatio { get; set; }
    public float SlowdownDuration { get; set; }
    public float ShieldHP { get; set; }

    /// <summary>What the creature breaks into when it dies.</summary>
    public CreatureData? BreakupCreature { get; set; }

    /// <summary>
    /// Blended apart from the creature itself, so between two rows that name different creatures,
    /// the one chosen gets a level and a count that lie between both rows.
    /// </summary>
    public int BreakupCreatureLevel { get; set; }
    public int BreakupCreatureCount { get; set; }

    /// <summary>The difficulty grants as many of these bonuses as its number, chosen at random.</summary>
    public BonusType BonusType0 { get; set; }

    public float BonusValue0 { get; set; }
    public BonusType BonusType1 { get; set; }
    public float BonusValue1 { get; set; }
    public BonusType BonusType2 { get; set; }
    public float BonusValue2 { get; set; }

    /// <summary>
    /// Makes a new object each time, so a caller that changes the result leaves the rows as they
    /// were; only the breakup creature is shared with them. A property added to the class must be
    /// added here too, or creatures get its default value in play whatever the sheet says.
    /// </summary>
    public static CreatureLevelData Lerp(CreatureLevelData from, CreatureLevelData to, float lerp)
    {
        // Packs and bonus types stay those of the lower row up to the next one, while bonus values
        // already move towards the upper row; neighbouring rows therefore need the same type in
        // the same slot. The breakup creature changes halfway: a share of 0.49 takes the lower
        // row's, 0.5 the upper row's, which may be null.
        return new CreatureLevelData
        {
            Level = Whole(from.Level, to.Level),
            HealthMin = Between(from.HealthMin, to.HealthMin),
            HealthMax = Between(from.HealthMax, to.HealthMax),
            DamageMin = Between(from.DamageMin, to.DamageMin),
            DamageMax = Between(from.DamageMax, to.DamageMax),
            Armor = Whole(from.Armor, to.Armor),
            Corruption = Whole(from.Corruption, to.Corruption),
            AttackInterval = Between(from.AttackInterval, to.AttackInterval),
            AttackRange = Between(from.AttackRange, to.AttackRange),
            CoinsMin = Whole(from.CoinsMin, to.CoinsMin),
            CoinsMax = Whole(from.CoinsMax, to.CoinsMax),
            LootProductPackID = from.LootProductPackID,
            SkinningProductPackID = from.SkinningProductPackID,
            Exp = Between(from.Exp, to.Exp),
            Skulls = Whole(from.Skulls, to.Skulls),
            MovementSpeed = Between(from.MovementSpeed, to.MovementSpeed),
            DotDamage = Between(from.DotDamage, to.DotDamage),
            DotTickCount = Whole(from.DotTickCount, to.DotTickCount),
            SlowdownRatio = Between(from.SlowdownRatio, to.SlowdownRatio),
            SlowdownDuration = Between(from.SlowdownDuration, to.SlowdownDuration),
            ShieldHP = Between(from.ShieldHP, to.ShieldHP),
            BreakupCreature = lerp < 0.5f ? from.BreakupCreature : to.BreakupCreature,
            BreakupCreatureLevel = Whole(from.BreakupCreatureLevel, to.BreakupCreatureLevel),
            BreakupCreatureCount = Whole(from.BreakupCreatureCount, to.BreakupCreatureCount),
            BonusType0 = from.BonusType0,
            BonusValue0 = Between(from.BonusValue0, to.BonusValue0),
            BonusType1 = from.BonusType1,
            BonusValue1 = Between(from.BonusValue1, to.BonusValue1),
            BonusType2 = from.BonusType2,
            BonusValue2 = Between(from.BonusValue2, to.BonusValue2),
        };

        // For what must stay a whole number. Armor and Corruption go through it as well, so
        // although they are floats they climb in whole steps.
        int Whole(float a, float b) => KeyRows.Truncated(a, b, lerp);
        float Between(float a, float b) => KeyRows.Lerp(a, b, lerp);
    }
}
