using System.Collections;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// Prepares the dungeon: tells the scene which dungeon is played and where the run goes on. Without a run it is the first dungeon's first room.
/// </summary>
internal sealed class PreprareDungeon : BaseWorkflowComponent
{
    static PreprareDungeon() => Statics.OnReset(() => OnDungeonEntered = null);

    /// <summary>Also raised when a run is continued.</summary>
    public static event Action<int>? OnDungeonEntered;

    public override IEnumerator IE_Execute()
    {
        var scene = Workflow.DIContainer;
        var run = scene.Get<AdventureService>()?.Data;
        var dungeon = scene.Get<GameDesignDatabase>()!.Dungeons[run?.DungeonID ?? DungeonService.FirstDungeonID];
        scene.Set<DungeonData>(dungeon);
        scene.Set<long>(run?.RoomID ?? 0, DIConstants.SelectedRoomID);
        scene.Set<int>(run?.Difficulty ?? 0, DIConstants.DungeonDifficulty);
        scene.Set<int>(run?.WaveID ?? 0, DIConstants.WaveID);
        OnDungeonEntered?.Invoke(dungeon.ID);
        yield break;
    }
}
