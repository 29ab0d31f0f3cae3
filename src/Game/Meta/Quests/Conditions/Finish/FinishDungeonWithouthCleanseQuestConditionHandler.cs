using Quendal.Core;
using Quendal.Data;

namespace Quendal.Quests;

/// <summary>Counts runs through the requested dungeon without having a curse cleansed.</summary>
[SheetClass]
internal sealed class FinishDungeonWithouthCleanseQuestConditionHandler : FinishDungeonQuestConditionHandler
{
    protected override bool IsValidRequestedCondition(AdventureData? run) => run is { CountOfCleanseUsed: 0 };
}
