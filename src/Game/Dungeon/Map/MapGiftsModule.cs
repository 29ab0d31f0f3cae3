using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// Saves the run also in a room that is won: at once, and whenever something has been taken there. Continued there, the room has no creatures, its doors
/// open, and what was taken is gone.
/// </summary>
internal sealed class MapGiftsModule : BaseModule
{
    [Inject] internal MapDataModule _mapDataModule = null!;
    [Inject] internal MapEventsModule _mapEventsModule = null!;
    [Inject] internal MapRoomGeneratorModule _roomGenerator = null!;
    [Inject] internal AdventureService? _adventureService;

    private List<IGift> _gifts = [];
    private (int Taken, int BagChanges, int Murk)? _saved;

    private static DIContainer Scene => Workflow.Instance.DIContainer;

    public override void Initialize()
    {
        base.Initialize();
        Listen(FindGifts, h => MapEventsModule.OnPrepareLevelScene += h, h => MapEventsModule.OnPrepareLevelScene -= h);
    }

    /// <summary>For what is paid for from the purse: saves without waiting for the windows that show it. What still flies to the bag would be lost.</summary>
    public void Keep()
    {
        if (!_mapEventsModule.IsRoomCleared || _mapEventsModule.IsRoomFinished || _mapDataModule.CurrentDungeon.Survivor
            || Scene.Get<AttributesModule>(DIConstants.Player) is not { IsAlive: true } || Scene.Get<CollectItemsModule>() is not { HasAll: true })
            return;
        var now = (Taken: Taken(), Scene.Get<DungeonInventory>()?.Changes ?? 0, (int)(Scene.Get<CurseModule>()?.Corruption.Value ?? 0));
        if (now == _saved)
            return;
        _saved = now;
        _adventureService?.KeepWonRoom(
            WonRoom.ToWave(now.Taken, _roomGenerator.IsRandomByCurse, _roomGenerator.HasBlockedDoor, _mapDataModule.DoorToWell is not null));
    }

    /// <summary>Whoever reads a window is not done yet.</summary>
    protected override void EachFrame()
    {
        if (_mapEventsModule.IsRoomCleared && Scene.Get<WindowManager>() is not { FocusedWindow: not null })
            Keep();
    }

    private int Taken()
    {
        var taken = 0;
        for (var i = 0; i < _gifts.Count && i < WonRoom.MostGifts; i++)
            if (_gifts[i].IsTaken)
                taken |= 1 << i;
        return taken;
    }

    /// <summary>Crates come last: where there are very many, the rest of them is forgotten.</summary>
    private void FindGifts()
    {
        _saved = null;
        _gifts = [.. _roomGenerator._roomParent.GetBelow<IGift>(inactiveToo: true).OrderBy(gift => gift is LootModule)];
        if (!_mapDataModule.IsRoomWon)
            return;
        for (var i = 0; i < _gifts.Count; i++)
            if (WonRoom.IsTaken(_mapDataModule.StartFromWaveID, i))
                _gifts[i].Empty();
    }
}
