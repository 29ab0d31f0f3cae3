using Playing;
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
        host.Until(KillAll, limit: 120);
        MapEventsModule.OnRoomCleared -= HandleCleared;

        void HandleCleared() => isCleared = true;

        bool KillAll()
        {
            TakeCards(host);
            foreach (var creature in World.All<EnemyCharacter>())
                creature.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;

            // he steps out of the way of no trap
            if (World.First<PlayerCharacter>()?.Controller.GetModule<AttributesModule>() is { IsAlive: true, Hits: var life })
                life.Value = life.MaxValue;
            return isCleared;
        }
    }

    public static void LeaveRoom(TestHost host, bool left = true)
    {
        ClearRoom(host);
        TakeDoor(host, left);
    }

    public static void TakeDoor(TestHost host, bool left)
    {
        var doors = World.All<EndPortal>();
        World.First<PlayerCharacter>()!.Object.Position = (doors.Find(door => door.LeftDoor == left) ?? doors[0]).Object.Position with { Y = 0 };
        host.Until(() =>
        {
            TakeCards(host);
            return !MapEventsModule.IsRoomPrepared;
        });
        host.Until(() => MapEventsModule.IsRoomPrepared);
    }

    /// <summary>For the new levels of a long night, which waits until they are chosen.</summary>
    public static void TakeCards(TestHost host)
    {
        if (Workflow.Instance.DIContainer.Get<WindowManager>()!.FocusedWindow?.ID != Windows.AttributeAltar)
            return;
        host.Step(25);
        host.Until(() => !Input.PointerIsGuarded);
        host.Click(Hands.ButtonsFor("ui/take").First());
        host.Step(15);
    }

    public static void ReachLastRoom(TestHost host, bool left = true)
    {
        while (!Workflow.Instance.DIContainer.Get<MapDataModule>()!.CurrentRoomIsLast)
            LeaveRoom(host, left);
    }
}
