using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts crates, jars and whatever else breaks in a room.</summary>
[SheetClass]
internal sealed class DestroyMapObjectQuestConditionHandler : BaseQuestConditionHandler
{
    protected override void Subscribe() => DestructibleMapObject.OnMapObjectDestroyed += Count;

    protected override void Unsubscribe() => DestructibleMapObject.OnMapObjectDestroyed -= Count;

    private void Count(DestructibleMapObject thing) => Add(1);
}
