/*
 * Tests what AdventureService writes into the saved run between and at checkpoints. DungeonStage
 * supplies a run and a scene container, and the tests put further modules into that container,
 * where the service finds them when a checkpoint or the end of the map comes. The health test is
 * one long sequence, in which each step starts from the values that the last one left.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

public class AdventureServiceTests
{
    [Fact]
    public void Between_checkpoints_the_run_remembers_losses_only_to_a_boss_and_falls()
    {
        using var stage = new DungeonStage();
        stage.Enter();
        var run = stage.Run.Data!;
        Assert.Equal((-1, -1, -1), (run.Health, run.Armor, run.HolyShield));
        // Before the first checkpoint -1 stands in the run for a living hero, whatever his health.
        // A fall is noted as 0, and health above zero afterwards brings the -1 back.
        Assert.Equal([-1, 0, -1], After(stage.Run, 300, 0, 200));

        var health = new AttributesModule { Hits = new Trait(100, 80) };
        Workflow.Instance.DIContainer.Set(health, DIConstants.Player);
        stage.Run.ReachCheckpoint(roomCleared: true);
        // The checkpoint took 80 from the module. Neither the loss to 50 nor the gain to 90
        // changes that, and only the fall does.
        Assert.Equal([80, 0, 80], After(stage.Run, 50, 0, 90));

        // a boss keeps his wounds, so the hero keeps those that he had already
        health.Hits.Value = 60;
        stage.Run.NoteBoss(0.9f);
        Assert.Equal(60, run.Health);
        // With a boss noted, losses are kept, but the 80 of the checkpoint stays the ceiling: 50
        // stays 50, 90 becomes 80 and 70 stays 70.
        Assert.Equal([50, 80, 70], After(stage.Run, 50, 90, 70));

        // the same holds after the game was closed and the run continued
        var continued = new AdventureService(run, new RandomizeService([]));
        // The new service has only the run to go by, so the 70 saved there is now the ceiling, and
        // 75 is cut to it.
        Assert.Equal([70], After(continued, 75));

        // but not for the next run, which takes the place of an unfinished one
        continued.CreateAdventure(new DungeonData { ID = 2 }, difficulty: 1);
        Assert.Equal([-1], After(continued, 300));

        static float[] After(AdventureService runs, params float[] values) => [.. values.Select(value =>
        {
            runs.UpdateHealth(value);
            return runs.Data!.Health;
        })];
    }

    [Fact]
    public void Only_the_way_to_the_next_room_draws_anew_what_comes()
    {
        using var stage = new DungeonStage();
        stage.Enter();
        var (run, scene) = (stage.Run.Data!, Workflow.Instance.DIContainer);
        var (curses, powerUps) = (new CurseService([], new DungeonService([], null, [], [], 0)), new PowerUpModule());
        scene.Set(curses);
        scene.Set(powerUps);

        var before = Seeds();
        stage.Run.ReachCheckpoint(roomCleared: false);
        Assert.Equal(before, Seeds());
        stage.Run.ReachCheckpoint(roomCleared: true);
        // None of the three new seeds may equal any of the old ones, so a mere swap among them
        // would fail too.
        Assert.Empty(before.Intersect(Seeds()));
        Assert.Equal((run.CurseGeneratorSeed, run.AltarGeneratorSeed), (curses.Seed, powerUps.Seed));

        int[] Seeds() => [run.CurseGeneratorSeed, run.AltarGeneratorSeed, run.RoomGeneratorSeed];
    }

    [Fact]
    public void Quests_are_told_about_the_last_room_too()
    {
        using var stage = new DungeonStage();
        stage.Enter();
        Workflow.Instance.DIContainer.Set(new CurseModule { MaxCountOfCurses = 2, MaxValueOfCorruption = 12.9f, CountOfCleanseUsed = 1 });
        (int, int, int) heard = default;
        // The numbers are read inside the handler, so they have to be in the run before listeners
        // are called. The corruption of 12.9 arrives cut down to 12.
        MapEventsModule.OnMapFinished += () =>
            heard = (stage.Run.Data!.MaxCountOfCurses, stage.Run.Data.MaxValueOfCorruption, stage.Run.Data.CountOfCleanseUsed);
        Workflow.Instance.DIContainer.Get<MapEventsModule>()!.InvokeMapFinished();
        Assert.Equal((2, 12, 1), heard);
    }
}
