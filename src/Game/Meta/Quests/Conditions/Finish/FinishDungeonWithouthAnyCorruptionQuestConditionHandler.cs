using Quendal.Core;
using Quendal.Data;

namespace Quendal.Quests;

/// <summary>Counts runs through the requested dungeon without any corruption.</summary>
[SheetClass]
internal sealed class FinishDungeonWithouthAnyCorruptionQuestConditionHandler : FinishDungeonQuestConditionHandler
{
    protected override bool IsValidRequestedCondition(AdventureData? run) => run is { MaxValueOfCorruption: 0 };
}
