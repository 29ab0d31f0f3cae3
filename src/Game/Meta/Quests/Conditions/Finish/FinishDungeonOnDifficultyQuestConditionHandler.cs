using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Quests;

/// <summary>Counts runs that reach the end of any dungeon on the requested difficulty; -1 takes every difficulty.</summary>
[SheetClass]
internal sealed class FinishDungeonOnDifficultyQuestConditionHandler : BaseQuestConditionHandler
{
    protected override void Subscribe() => MapEventsModule.OnMapFinished += Count;

    protected override void Unsubscribe() => MapEventsModule.OnMapFinished -= Count;

    private void Count()
    {
        if (RequestedID == (int)GameDifficulty.None || RequestedID == Services.Get<MapDataModule>()?.CurrentDifficulty)
            Add(1);
    }
}
