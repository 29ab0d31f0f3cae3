/*
 * Adds references by ID to the creature data of the base classes and describes packs of creatures.
 * A pack names a creature, a count and two bounds of difficulty.
 */
using Quendal.Data;

namespace Quendal.DataModel.GoogleSpreadsheets;

internal sealed class Creature : CreatureData
{
    public int ProjectileID { get; set; }
    public int Ability0ID { get; set; }
    public int Ability1ID { get; set; }
    /// <summary>
    /// This and the ability IDs below start at -1, while the three IDs above start at 0, so a
    /// column left unset differs from an explicit 0.
    /// </summary>
    public int WoundedAbilityID { get; set; } = -1;
    public int LastAbilityID { get; set; } = -1;
    public int MediumAbilityID { get; set; } = -1;
    public int HardAbilityID { get; set; } = -1;
    public int TurnAbilityID { get; set; } = -1;
    public int TouchAbilityID { get; set; } = -1;
}

internal sealed class CreatureLevel : CreatureLevelData
{
    /// <summary>-1 for none.</summary>
    public int BreakupCreatureID { get; set; }
}

internal sealed class CreaturePack
{
    public int CreatureID { get; set; }
    public int Count { get; set; }
    public GameDifficulty DifficultyMin { get; set; }
    public GameDifficulty DifficultyMax { get; set; }
}

internal sealed class CreaturePackCollection
{
    public int CreaturePackID { get; set; }
}
