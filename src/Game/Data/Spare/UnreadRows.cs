/*
 * Plain rows for drop boosts, hero bonuses and power-ups, with no logic of their own; texts start
 * empty instead of null.
 */
using Quendal.Abilities;

namespace Quendal.DataModel.GoogleSpreadsheets;

// Rows that no sheet is read into at present.

internal sealed class DropBoostRecord
{
    public int ProductID { get; set; }
    public float DropChance { get; set; }
    public int SuccessfulRollCount { get; set; }
}

internal sealed class HeroBonus
{
    public int ID { get; set; }
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
    public int IconID { get; set; }
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
    public bool AllHeroes { get; set; }
}

/// <summary>
/// Holds one bonus, value and draw chance for the whole power-up, whereas PowerUpData keeps them
/// for each level.
/// </summary>
internal sealed class PowerUpRecord
{
    public int ID { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int IconAssetID { get; set; }
    public int DrawChance { get; set; }
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
}
