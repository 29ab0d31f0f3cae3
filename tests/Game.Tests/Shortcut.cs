using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Game.Tests;

/// <summary>Through real rooms without fighting: creatures fall as they come, and the hero is put into the door.</summary>
internal static class Shortcut
{
    public static void ClearRoom(TestHost host)
    {
        var isCleared = false;
        MapEventsModule.OnRoomCleared += HandleCleared;
        host.Until(KillAll, limit: 60);
        MapEventsModule.OnRoomCleared -= HandleCleared;

        void HandleCleared() => isCleared = true;

        bool KillAll()
        {
            foreach (var creature in World.All<EnemyCharacter>())
                creature.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
            return isCleared;
        }
    }

    public static void LeaveRoom(TestHost host, bool left = true)
    {
        ClearRoom(host);
        var doors = World.All<EndPortal>();
        World.First<PlayerCharacter>()!.Object.Position = (doors.Find(door => door.LeftDoor == left) ?? doors[0]).Object.Position with { Y = 0 };
        host.Until(() => !MapEventsModule.IsRoomPrepared);
        host.Until(() => MapEventsModule.IsRoomPrepared);
    }

    public static void ReachLastRoom(TestHost host, bool left = true)
    {
        while (!Workflow.Instance.DIContainer.Get<MapDataModule>()!.CurrentRoomIsLast)
            LeaveRoom(host, left);
    }
}
