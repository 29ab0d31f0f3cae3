using Quendal.Core;
using Quendal.Data;

namespace Quendal.Quests;

/// <summary>Counts runs through the requested dungeon without any curse.</summary>
[SheetClass]
internal sealed class FinishDungeonWithouthAnyCurseQuestConditionHandler : FinishDungeonQuestConditionHandler
{
    protected override bool IsValidRequestedCondition(AdventureData? run) => run is { MaxCountOfCurses: 0 };
}
