/*
 * Plays dungeon runs on a DungeonStage and checks the order of rooms, doors, saved runs and
 * adverts. The tests hook counters or lists to the static events of MapEventsModule and EndPortal,
 * then move time on by stepping the Host, so what was recorded can be compared with what those
 * frames should bring. Leaving a room is done through Leave or by putting the hero in an exit with
 * StandIn. Room 101 is the first, and the saved run in stage.Run.Data is expected to follow the
 * room that is shown.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Online;

namespace Game.Tests.Dungeon;

public class RunTests
{
    [Fact]
    public void A_run_leads_from_room_to_room_to_the_end_of_the_map()
    {
        using var stage = new DungeonStage();
        List<string> happened = [];
        // Handlers go on before Enter, or the first "built" and "ready 101" would be missed. The
        // room is read when the event fires, so "left 101" also proves that CurrentRoomID has not
        // moved on yet.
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

        // Three rounds led from 101 to 104. Without another Leave, these 5 seconds must clear and
        // end the last room, giving "finished" where the others have "gone" and "built".
        stage.Host.Step(frames: 50, seconds: 0.1f);
        Assert.Equal(
            [
                "built", "ready 101", "cleared", "left 101", "gone", "built", "ready 102", "cleared", "left 102", "gone", "built", "ready 103", "cleared",
                "left 103", "gone", "built", "ready 104", "cleared", "left 104", "finished",
            ],
            happened);
    }

    [Fact]
    public void An_exit_reached_again_while_the_screen_darkens_changes_nothing()
    {
        using var stage = new DungeonStage();
        stage.Enter().Host.Step(30);
        var changes = 0;
        MapEventsModule.OnDestroyLevelScene += () => changes++;
        stage.StandIn(left: true);
        // He goes far away and comes back, so the second StandIn is a fresh arrival and not the
        // same one still going on.
        stage.Hero.Position = Vector3.UnitX * 50;
        stage.Host.Step(2);
        stage.StandIn(left: true);
        stage.Host.Step(frames: 50, seconds: 0.1f);
        // A second arrival that counted would show as room 103 or as two scenes torn down.
        Assert.Equal((102, 1), (stage.Where.CurrentRoomID, changes));
    }

    [Fact]
    public void A_door_is_shut_until_the_room_is_cleared()
    {
        using var stage = new DungeonStage();
        var reached = 0;
        stage.Enter();
        EndPortal.OnEndPortalReached += _ => reached++;
        stage.StandIn(left: true);
        Assert.Equal(0, reached);

        // it opens under him
        stage.Host.Step(30);
        // The hero has not moved since the door was shut, so the portal must report somebody who
        // already stands in it when it opens.
        Assert.Equal(1, reached);
    }

    [Fact]
    public void A_continued_run_finds_its_room_as_it_was_left()
    {
        List<int> seeds = [];
        AdventureData? saved = null;
        for (var start = 0; start < 2; start++)
        {
            // The stages get different seeds, 1 and 2. Equal spawner seeds at the end can
            // therefore only come from the saved run: the first start walks from 101 to 102, the
            // second enters 102 straight from the data.
            using var stage = new DungeonStage(seed: start + 1) { MainChunk = () => [new SceneObject { Components = { new WaveEnemySpawner() } }] };
            stage.Enter(saved);
            if (saved is null)
            {
                stage.Host.Step(30);
                stage.Leave();
            }

            saved = stage.Run.Data;
            Assert.Equal(102, stage.Where.CurrentRoomID);
            seeds.Add(World.First<WaveEnemySpawner>()!.Seed);
        }

        Assert.Equal(seeds[0], seeds[1]);
    }

    [Fact]
    public void The_next_room_waits_for_an_advert_which_comes_late_and_seldom()
    {
        using var stage = new DungeonStage { Map = "6", Environment = EnvironmentType.Pyramid };
        var (adverts, shown) = (new Adverts(), new List<int>());
        stage.Enter();
        Workflow.Instance.DIContainer.Set<IIntersticialAds>(adverts);
        for (var room = 1; room <= 10; room++)
        {
            stage.Host.Step(30);
            stage.StandIn(left: true);
            // The old room still counts as prepared just after the exit. Without this wait the
            // last one of the round could pass at once, on the room being left.
            stage.Host.Until(() => !MapEventsModule.IsRoomPrepared);
            stage.Host.Step(100);
            if (adverts.End is { } end)
            {
                Assert.False(MapEventsModule.IsRoomPrepared);
                shown.Add(room);
                // Emptied before the callback runs, so that End is set in a later round only if
                // another advert was shown since.
                adverts.End = null;
                end();
            }

            stage.Host.Until(() => MapEventsModule.IsRoomPrepared);
        }

        Assert.Equal([6, 10], shown);
    }

    /// <summary>
    /// Always has an advert ready and leaves it open until the test calls End, which reports it as
    /// skipped.
    /// </summary>
    private sealed class Adverts : IIntersticialAds
    {
        public Action? End;

        public bool IsIntersticialAdsReady => true;

        public void LoadIntersticialAds() { }

        public void ShowIntersticialAds(Action finished, Action skipped, Action failed, string? placement) => End = skipped;
    }
}
