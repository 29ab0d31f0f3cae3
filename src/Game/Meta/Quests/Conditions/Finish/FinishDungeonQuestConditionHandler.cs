using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts runs that reach the end of the requested dungeon.</summary>
[SheetClass]
internal class FinishDungeonQuestConditionHandler : BaseQuestConditionHandler
{
    public override string RequestedObject => Services.Get<GameDesignDatabase>()?.Dungeons.GetValueOrDefault(RequestedID)?.Name ?? "";

    /// <summary>What else the run has to have done.</summary>
    /// <param name="run">Null once the result has cleared the record.</param>
    protected virtual bool IsValidRequestedCondition(AdventureData? run) => true;

    protected override void Subscribe() => MapEventsModule.OnMapFinished += Count;

    protected override void Unsubscribe() => MapEventsModule.OnMapFinished -= Count;

    private void Count()
    {
        if (Services.Get<MapDataModule>()?.CurrentDungeon.ID == RequestedID && IsValidRequestedCondition(Services.Get<AdventureService>()?.Data))
            Add(1);
    }
}
