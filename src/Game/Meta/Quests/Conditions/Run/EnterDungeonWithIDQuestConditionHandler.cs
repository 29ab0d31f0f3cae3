/*
 * Listens to dungeon entries between Initialize and Deinitialize and adds one for each whose ID
 * equals the requested one; the base class ignores further entries once the goal is reached.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts entries into the requested dungeon.</summary>
[SheetClass]
internal sealed class EnterDungeonWithIDQuestConditionHandler : BaseQuestConditionHandler
{
    /// <summary>
    /// Empty when the database is absent or knows no such dungeon.
    /// </summary>
    public override string RequestedObject => Services.Get<GameDesignDatabase>()?.Dungeons.GetValueOrDefault(RequestedID)?.Name ?? "";

    protected override void Subscribe() => PreprareDungeon.OnDungeonEntered += Count;

    protected override void Unsubscribe() => PreprareDungeon.OnDungeonEntered -= Count;

    private void Count(int dungeonID)
    {
        if (dungeonID == RequestedID)
            Add(1);
    }
}
