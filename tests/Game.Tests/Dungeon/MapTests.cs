/*
 * Checks how a run moves through its map: MapEventsModule passes on each announcement once, and
 * MapDataModule finds the current room, its level and its doors. Start writes a map of four rooms
 * to the shipped folder, puts dungeon, room and wave into the workflow's container and initialises
 * the module from them. Each test creates its TestHost first, before it touches modules or
 * container.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

public class MapTests
{
    [Fact]
    public void A_room_is_cleared_and_finished_once_and_the_map_once_for_all()
    {
        using var host = new TestHost();
        var (map, told) = (new MapEventsModule(), new List<string>());
        MapEventsModule.OnRoomCleared += () => told.Add("cleared");
        MapEventsModule.OnRoomFinished += () => told.Add("finished");
        MapEventsModule.OnMapFinished += () => told.Add("won");
        for (var room = 0; room < 2; room++)
        {
            map.InvokeRoomPrepared();
            Assert.True(MapEventsModule.IsRoomPrepared);
            // Each announcement is made twice per room to show that the repeat is swallowed.
            // InvokeRoomPrepared opens the next round for "cleared" and "finished", but not for
            // "won", which therefore appears once in the list.
            for (var i = 0; i < 2; i++)
            {
                map.InvokeRoomCleared();
                map.InvokeRoomFinished();
                map.InvokeMapFinished();
            }
        }

        Assert.Equal(["cleared", "finished", "won", "cleared", "finished"], told);
    }

    [Fact]
    public void A_resumed_run_knows_its_place_and_starts_later_rooms_from_the_first_wave()
    {
        using var host = new TestHost();
        var data = Start(room: 2, wave: 3);
        // Room 2 has index 1 because indexes start at 0. Its level 15 lies halfway from LevelMin
        // 10 to LevelMax 20, as index 1 lies halfway to the last index 2; the CreatureLevel of 41
        // in the map plays no part.
        Assert.Equal((1, 3, 15), (data.CurrentRoomIndex, data.StartFromWaveID, data.CurrentRoomLevel));
        Assert.Equal((2, 2, true), (data.GetLastRoomIndex, data.CurrentRoomDoorCount, data.NextRoomIsBoss));

        data.GotoNextRoom(leftDoor: true);
        // The count of visited rooms starts with the session, so it is 1 here although the index
        // is 2. The saved wave 3 applied to the resumed room alone and is back to 0.
        Assert.Equal((3, 2, 1, 0), (data.CurrentRoomID, data.CurrentRoomIndex, data.VisitedRoomsCountInSession, data.StartFromWaveID));
        Assert.True(data.CurrentRoomIsLast);
    }

    [Fact]
    public void A_room_that_the_map_no_longer_has_becomes_the_entry()
    {
        using var host = new TestHost();
        var data = Start(room: 77, wave: 0);
        Assert.Equal((1, 1, 0), (data.CurrentRoom!.RoomID, data.CurrentRoomID, data.CurrentRoomIndex));
        // Room 1 has no right exit, yet the right door still leads to 2, its only way on.
        data.GotoNextRoom(leftDoor: false);
        Assert.Equal(2, data.CurrentRoomID);
    }

    /// <summary>1 leads left to 2, from where both exits lead on; 3 is the boss.</summary>
    private static MapDataModule Start(long room, int wave)
    {
        // several processes share that folder, and none may read half of the map
        var folder = Directory.CreateDirectory(Path.Combine(Files.ShippedFolder, "MapLayouts")).FullName;
        // The map is written in full under a random name that no other process uses, and only then
        // moved to the name that is read. Both names lie in one folder, so the move is a mere
        // renaming.
        var whole = Path.Combine(folder, Path.GetRandomFileName());
        File.WriteAllText(whole, Json.Write<List<RoomNode>>(
        [
            new() { Data = new MapRoomData { RoomID = 1 }, LeftExit = 2 },
            new() { Data = new MapRoomData { RoomID = 2, CreatureLevel = 41 }, LeftExit = 3, RightExit = 4, Inputs = [1] },
            new() { Data = new MapRoomData { RoomID = 3, Boss = true }, Inputs = [2] },
            new() { Data = new MapRoomData { RoomID = 4 }, Inputs = [2] },
        ]));
        File.Move(whole, Path.Combine(folder, "SmallTestMap.json"), overwrite: true);

        var scene = Workflow.Instance.DIContainer;
        scene.Set(new DungeonData { ID = 1, Difficulties = [new DungeonDifficultyData { MapLayout = "SmallTestMap", LevelMin = 10, LevelMax = 20 }] });
        scene.Set(room, DIConstants.SelectedRoomID);
        scene.Set(wave, DIConstants.WaveID);
        // The module gets the same container that was filled above, so the values must be set
        // before Initialize.
        var data = new MapDataModule { DIContainer = Workflow.Instance.DIContainer, _mapLayoutModule = new MapLayoutModule() };
        data.Initialize();
        return data;
    }
}
