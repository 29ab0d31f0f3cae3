/*
 * Holds one level of an altar power-up as a plain row: its texts and icon, its draw chance, up to
 * two bonuses, and its numbers for coins, curse and required level.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.DataModel.GoogleSpreadsheets;

/// <summary>A level of a power-up; name, icon and rarity count in the first row only.</summary>
internal sealed class AltarPowerUp : IKey
{
    public int Key { get; set; }
    /// <summary>
    /// Reads through to Key, so the two cannot differ; Key is the one to set.
    /// </summary>
    public int ID => Key;
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int IconAssetID { get; set; }
    public PowerUpRarity Rarity { get; set; }
    public int DrawChance { get; set; }
    public BonusType BonusType { get; set; }
    public float Value { get; set; }
    public BonusType SecondBonusType { get; set; }
    public float SecondValue { get; set; }
    public int Coins { get; set; }
    public int Curse { get; set; }
    public int RequiredLevel { get; set; }
    public BonusType DrawChanceBonusType { get; set; }
    public BonusType SecondDrawChanceBonusType { get; set; }
}
