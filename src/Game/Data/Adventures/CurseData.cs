/*
 * Describes curses as plain data: a base record with what all kinds share, and one sealed subclass
 * per kind that adds only that kind's own numbers. The sheet name in each attribute is a separate
 * string, so renaming a class leaves it unchanged. DungeonDifficultyData takes these records as
 * the base type and decides by ID whether a dungeon allows them.
 */
using Quendal.Core;

namespace Quendal.Data;

/// <summary>
/// A curse that a full corruption meter may bring. <see cref="Constructor"/> names its kind, which fixes the subclass.
/// A sheet row has the same members as its record, so one class serves for both.
/// </summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Curse")]
internal class CurseData
{
    /// <summary>
    /// Dungeon lists refer to a curse by this number: an entry with CurseID 7 and Available false
    /// bars the curse whose ID is 7, whatever its subclass.
    /// </summary>
    public int ID { get; set; }
    public int IconID { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    /// <summary>
    /// Plain text, so the compiler cannot check that it agrees with a subclass.
    /// </summary>
    public string Constructor { get; set; } = "";

    /// <summary>Applies where the dungeon's own list does not mention the curse.</summary>
    public GameDifficulty DifficultyMin { get; set; }

    public GameDifficulty DifficultyMax { get; set; }
    public int SlotMin { get; set; }
    public int SlotMax { get; set; }
}

/// <summary>
/// Adds no members; the type alone tells this kind from the others.
/// </summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.BlindedChargeCurse")]
internal sealed class BlindedChargeCurseData : CurseData;

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.BlockedDoorsCurse")]
internal sealed class BlockedDoorsCurseData : CurseData
{
    public float ChanceToBlock { get; set; }
}

/// <summary>
/// Corruption is declared anew in each subclass that has it, not in the base, so reading it takes
/// the concrete type.
/// </summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.CorruptedChargeCurse")]
internal sealed class CorruptedChargeCurseData : CurseData
{
    public int Corruption { get; set; }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.CorruptedChestCurse")]
internal sealed class CorruptedChestCurseData : CurseData
{
    public float CoinsBonus { get; set; }
    public int Corruption { get; set; }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.CorruptedDoorsCurse")]
internal sealed class CorruptedDoorsCurseData : CurseData
{
    public int Corruption { get; set; }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.DeathThroesCurse")]
internal sealed class DeathThroesCurseData : CurseData
{
    public float Interval { get; set; }
    public float Injury { get; set; }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.ExplodedCorpseCurse")]
internal sealed class ExplodedCorpseCurseData : CurseData
{
    public int AOEEffectID { get; set; }
    public float ChannellingTime { get; set; }
    public float Range { get; set; }
    public float Injury { get; set; }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.GoldForBloodCurse")]
internal sealed class GoldForBloodCurseData : CurseData
{
    public float GoldPerHealthRatio { get; set; }
    public float DamageReduction { get; set; }
}

/// <summary>
/// Injury is likewise separate here and in the death throes and exploded corpse kinds.
/// </summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.ItHurtsCurse")]
internal sealed class ItHurtsCurseData : CurseData
{
    public float Injury { get; set; }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.LoansCurse")]
internal sealed class LoansCurseData : CurseData
{
    public float CoinDropValue { get; set; }
    public float DamagePerCoinsCount { get; set; }
    public int CoinsCount { get; set; }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.RandomRoomsCurse")]
internal sealed class RandomRoomsCurseData : CurseData;

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.ReinforcementEnemiesCurse")]
internal sealed class ReinforcementEnemiesCurseData : CurseData
{
    public float Value { get; set; }
}

/// <summary>
/// Laid out like LoansCurseData, with two fractional values and a whole count. The count is 0 until
/// it is set, so code that divides by it must allow for that.
/// </summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.SkullCurse")]
internal sealed class SkullCurseData : CurseData
{
    public float SkullDropValue { get; set; }
    public float DamageReductionPerSkullsCount { get; set; }
    public int SkullsCount { get; set; }
}
