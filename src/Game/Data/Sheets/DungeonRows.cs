/*
 * Adds columns to the dungeon, difficulty and quest data of the base classes, mostly IDs that
 * refer to other records, and defines two row types of its own for rooms and for the experience of
 * a level. Those two give their key and index a second name instead of storing them twice.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.DataModel.GoogleSpreadsheets;

internal sealed class Dungeon : DungeonData
{
    public bool ReadyToProduction { get; set; }
}

internal sealed class DungeonDifficulty : DungeonDifficultyData
{
    public int CursesValidatorID { get; set; }
    public int PowerupsValidatorID { get; set; }
}

internal sealed class QuestRecord : QuestData
{
    /// <summary>Names the handler: "KillCreature" for KillCreatureQuestConditionHandler.</summary>
    public string Condition { get; set; } = "";

    public int RewardProductPackID { get; set; }
}

/// <summary>Reserved: rooms come from the room graphs.</summary>
internal sealed class DungeonRoom : IKey
{
    /// <summary>
    /// Key and ID share one value, so setting either changes both.
    /// </summary>
    public int Key { get => ID; set => ID = value; }
    public int ID { get; set; }
    public int Rank { get; set; }
    public int CreatureLevel { get; set; }
    public bool BossScene { get; set; }
    public int SceneCreaturePackCollectionID { get; set; }
    public int SceneACreaturePackCollectionID { get; set; }
    public int SceneBCreaturePackCollectionID { get; set; }
    public string Scene { get; set; } = "";
    public string SceneA { get; set; } = "";
    public string SceneB { get; set; } = "";
}

/// <summary>Reserved: the levels of a run come from the ladder.</summary>
internal sealed class DungeonXPToLevelUp : IKey, IIndex
{
    public int Key { get => ID; set => ID = value; }
    /// <summary>
    /// Index is Level under another name: a row with key 2 and index 5 is level 5 of ID 2.
    /// </summary>
    public int Index { get => Level; set => Level = value; }
    public int ID { get; set; }
    public int Level { get; set; }
    public int XP { get; set; }
}
