using Quendal.Core;
using Quendal.Data;

namespace Quendal.Quests;

/// <summary>Counts runs through the requested dungeon with all five curses held at some time.</summary>
[SheetClass]
internal sealed class FinishDungeonWithFullCursesQuestConditionHandler : FinishDungeonQuestConditionHandler
{
    protected override bool IsValidRequestedCondition(AdventureData? run) => run is { MaxCountOfCurses: 5 };
}
