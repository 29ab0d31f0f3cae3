using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts every entry into a dungeon, also that of a continued run.</summary>
[SheetClass]
internal sealed class EnterDungeonQuestConditionHandler : BaseQuestConditionHandler
{
    protected override void Subscribe() => PreprareDungeon.OnDungeonEntered += Count;

    protected override void Unsubscribe() => PreprareDungeon.OnDungeonEntered -= Count;

    private void Count(int dungeonID) => Add(1);
}
