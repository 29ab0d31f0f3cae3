/*
 * Holds rows for altar power-ups and boosters. Booster carries the key, the index and the class
 * name of a booster level, and the two records derived from it add either a single bonus or five
 * numbered ones. The rows hold values and compute nothing beyond passing Key and Index on under
 * other names.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.DataModel.GoogleSpreadsheets;

/// <summary>A level of a power-up; name, icon and rarity count in the first row only.</summary>
internal sealed class AltarPowerUp : IKey
{
    public int Key { get; set; }
    public int ID => Key;
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int IconAssetID { get; set; }
    public PowerUpRarity Rarity { get; set; }
    public int DrawChance { get; set; }
    /// <summary>
    /// Goes with Value, as SecondBonusType goes with SecondValue.
    /// </summary>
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

/// <summary>A level of a booster. The first row's <see cref="ClassType"/> decides what all of them become.</summary>
[SheetClass]
internal class Booster : BoosterLevelData, IKey, IIndex
{
    public int Key { get; set; }
    public int Index { get; set; }
    /// <summary>
    /// ID and Level only read Key and Index: key 4 with index 2 is level 2 of booster 4.
    /// </summary>
    public int ID => Key;
    public int Level => Index;
    public string ClassType { get; set; } = "";
}

/// <summary>
/// The attribute names SimpleBooster, without the ending of the class, so renaming the class does
/// not change that text.
/// </summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.SimpleBooster")]
internal sealed class SimpleBoosterRecord : Booster
{
    public BonusType BonusType { get; set; }
    public float BonusValue { get; set; }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.MultipleBonusesBooster")]
internal sealed class MultipleBonusesBoosterRecord : Booster
{
    /// <summary>
    /// Type and value belong together by their number, from 0 to 4.
    /// </summary>
    public BonusType BonusType0 { get; set; }
    public float BonusValue0 { get; set; }
    public BonusType BonusType1 { get; set; }
    public float BonusValue1 { get; set; }
    public BonusType BonusType2 { get; set; }
    public float BonusValue2 { get; set; }
    public BonusType BonusType3 { get; set; }
    public float BonusValue3 { get; set; }
    public BonusType BonusType4 { get; set; }
    public float BonusValue4 { get; set; }
}
