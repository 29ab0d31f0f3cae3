using Quendal.Core;
using Quendal.Data;

namespace Quendal.Quests;

/// <summary>Counts runs through the requested dungeon without buying at a power-up altar.</summary>
[SheetClass]
internal sealed class FinishDungeonWithouthUpgradeAltarQuestConditionHandler : FinishDungeonQuestConditionHandler
{
    protected override bool IsValidRequestedCondition(AdventureData? run) => run is { CountOfUpgradeAltarUsed: 0 };
}
