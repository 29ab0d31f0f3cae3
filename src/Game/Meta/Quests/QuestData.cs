using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

internal class QuestData
{
    public int ID { get; set; }

    /// <summary>Up to 9 for a dungeon's story, from 10 on for its side stories.</summary>
    public int Order { get; set; }

    public string Title { get; set; } = "";
    public string Description { get; set; } = "";

    /// <summary>The handler that counts the quest; null when its condition has no handler.</summary>
    public Type? ConditionType { get; set; }

    /// <summary>A dungeon, a creature, an offer or a product, depending on the condition.</summary>
    public int RequestedID { get; set; }

    public int RequestedCount { get; set; }

    /// <summary>In seconds; 0 for none.</summary>
    public float TimeLimit { get; set; }

    public ProductPackData? Rewards { get; set; }
    public int RequiredQuestID { get; set; }

    /// <summary>No sheet has this column.</summary>
    public int RequiredInProgressQuestID { get; set; }
    public GameDifficulty Difficulty { get; set; }

    /// <summary>The handler of a condition as the sheets name it; null when there is none.</summary>
    public static Type? FindCondition(string name) => SheetClasses.Find($"Quendal.Quests.{name}QuestConditionHandler");
}
