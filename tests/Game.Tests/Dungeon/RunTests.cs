using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

public class RunTests
{
    [Fact]
    public void A_run_leads_from_room_to_room_to_the_end_of_the_map()
    {
        using var stage = new DungeonStage();
        List<string> happened = [];
        MapEventsModule.OnRoomFinished += () => happened.Add($"left {stage.Where.CurrentRoomID}");
        MapEventsModule.OnDestroyLevelScene += () => happened.Add("gone");
        MapEventsModule.OnPrepareLevelScene += () => happened.Add("built");
        MapEventsModule.OnRoomPrepared += () => happened.Add($"ready {stage.Where.CurrentRoomID}");
        MapEventsModule.OnRoomCleared += () => happened.Add("cleared");
        MapEventsModule.OnMapFinished += () => happened.Add("finished");
        stage.Enter();

        // nobody to fight: the doors open by themselves
        for (var room = 0; room < 3; room++)
        {
            stage.Host.Step(30);
            stage.Leave();
            Assert.Equal(stage.Where.CurrentRoomID, stage.Run.Data!.RoomID);
        }

        stage.Host.Step(frames: 50, seconds: 0.1f);
        Assert.Equal(
            [
                "built", "ready 101", "cleared", "left 101", "gone", "built", "ready 102", "cleared", "left 102", "gone", "built", "ready 103", "cleared",
                "left 103", "gone", "built", "ready 104", "cleared", "left 104", "finished",
            ],
            happened);
    }
}
