using Quendal.Core;
using Quendal.Data;

namespace Quendal.Quests;

/// <summary>Counts runs through the requested dungeon without losing health to a hit.</summary>
[SheetClass]
internal sealed class FinishDungeonWithouthAnyHitQuestConditionHandler : FinishDungeonQuestConditionHandler
{
    protected override bool IsValidRequestedCondition(AdventureData? run) => run is { CountOfHits: 0 };
}
