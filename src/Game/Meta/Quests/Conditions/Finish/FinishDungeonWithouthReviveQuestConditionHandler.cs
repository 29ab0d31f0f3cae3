using Quendal.Core;
using Quendal.Data;

namespace Quendal.Quests;

/// <summary>Counts runs through the requested dungeon without a revive or a second life.</summary>
[SheetClass]
internal sealed class FinishDungeonWithouthReviveQuestConditionHandler : FinishDungeonQuestConditionHandler
{
    protected override bool IsValidRequestedCondition(AdventureData? run) => run is { ReviveUsed: false, SecondLifeUsed: false };
}
