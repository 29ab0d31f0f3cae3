using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

public class AdventureServiceTests
{
    [Fact]
    public void Between_checkpoints_the_run_only_remembers_losses()
    {
        using var stage = new DungeonStage();
        stage.Enter();
        var run = stage.Run.Data!;
        Assert.Equal((-1, -1, -1), (run.Health, run.Armor, run.HolyShield));
        new AdventureService(run, new RandomizeService([])).UpdateHealth(300);
        Assert.Equal(300, run.Health);

        var health = new AttributesModule { Hits = new Trait(100, 80) };
        Workflow.Instance.DIContainer.Set(health, DIConstants.Player);
        stage.Run.ReachCheckpoint(roomCleared: true);
        Assert.Equal([80, 50, 80, 70], new float[] { 80, 50, 90, 70 }.Select(value =>
        {
            stage.Run.UpdateHealth(value);
            return run.Health;
        }));

        // the same holds after the game was closed and the run continued
        var continued = new AdventureService(run, new RandomizeService([]));
        continued.UpdateHealth(75);
        Assert.Equal(70, run.Health);

        // but not for the next run, which takes the place of an unfinished one
        continued.CreateAdventure(new DungeonData { ID = 2 }, difficulty: 1);
        continued.UpdateHealth(300);
        Assert.Equal((2, 1, 300), (continued.Data!.DungeonID, continued.Data.Difficulty, continued.Data.Health));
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
        MapEventsModule.OnMapFinished += () =>
            heard = (stage.Run.Data!.MaxCountOfCurses, stage.Run.Data.MaxValueOfCorruption, stage.Run.Data.CountOfCleanseUsed);
        Workflow.Instance.DIContainer.Get<MapEventsModule>()!.InvokeMapFinished();
        Assert.Equal((2, 12, 1), heard);
    }
}
