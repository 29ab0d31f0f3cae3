/*
 * Checks the small displays of a run, among them the room counter, the waves, the goblin alert and
 * the stick, by driving the module or controller behind them and reading what is shown. Where a
 * test needs a map or a speed service, it registers it in the callback of RunStage, which runs
 * while the scene is being opened. Room changes are made on the map first and announced through
 * Moments afterwards, since the displays are read after the announcement. The stick test needs no
 * run and opens a bare stage with two windows instead.
 */
using Game.Tests.Core;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

public class RoomWidgetTests
{
    /// <summary>
    /// Shared by the tests and not registered in a scene's container; they count on its events
    /// reaching the displays all the same.
    /// </summary>
    private static readonly MapEventsModule Moments = new();

    [Fact]
    public void The_room_counter_follows_the_hero_from_the_entrance_at_0()
    {
        MapDataModule map = null!;
        // The callback fills in map before the constructor returns, which is why it can start as
        // null! and be used right below.
        using var run = new RunStage(scene => map = EnterMap(scene));
        // Without a language the key itself is shown. Once "en" has the pattern, the same label
        // must turn into "0/" and the last index, without a new room.
        Assert.Equal(["ui/current_max"], run.Texts("Rooms"));
        Localization.AddLanguage("en", new() { ["ui/current_max"] = "{current}/{max}" });
        Localization.SetLanguage("en");
        Assert.Equal([$"0/{map.GetLastRoomIndex}"], run.Texts("Rooms"));
        map.GotoNextRoom(leftDoor: true);
        Moments.InvokeRoomPrepared();
        Assert.Equal([$"1/{map.GetLastRoomIndex}"], run.Texts("Rooms"));

        var skull = World.First<DungeonBossElement>()!;
        Assert.False(skull._point.Active);
        // The map runs ahead to the last room unannounced; one event at the end has to be enough
        // to light the skull's point.
        while (!map.CurrentRoomIsLast)
            map.GotoNextRoom(leftDoor: true);
        Moments.InvokeRoomPrepared();
        Assert.True(skull._point.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Waves_count_up_with_a_countdown_until_the_last(bool hiddenCountdown)
    {
        MapDataModule map = null!;
        using var run = new RunStage(scene => map = EnterMap(scene));
        var waves = RunStage.Get<WavesController>();
        // A prepared room without a wave spawner must leave the wave display hidden.
        Moments.InvokeRoomPrepared();
        Assert.False(waves.IsShowed.Value);

        var spawner = new WaveEnemySpawner { ShowWavesGUI = true, HidenWavesCountdown = hiddenCountdown, waves = [Wave(), Wave(), Wave()] };
        World.Add(new SceneObject { Components = { spawner } });
        // The spawner is prepared before the room is announced, so that the display finds three
        // waves and starts at 0 of 3.
        spawner.PrepareSpawning(run.Data, map, 1, survivor: false);
        Moments.InvokeRoomPrepared();
        Assert.Equal((true, 0, 3, !hiddenCountdown), (waves.IsShowed.Value, waves.Current.Value, waves.Max.Value, waves.CountdownIsShowed.Value));
        // The count is one text and the countdown the other, so hiding the countdown leaves one.
        Assert.Equal(hiddenCountdown ? 1 : 2, run.Texts("Waves").Length);

        spawner.Spawn(spawner);
        run.Wait(0.5f);
        // 0.5 s of a delay of 2 s is a quarter; the tolerance of 0.05 allows for 0.1 s, or five
        // frames.
        Assert.Equal(0.25f, waves.NextWaveProgress.Value, 0.05f);
        // Now 6.5 s have passed, more than three delays of 2 s, so the last wave is out and
        // nothing is left to count down to.
        run.Wait(6);
        Assert.Equal((3, false), (waves.Current.Value, waves.CountdownIsShowed.Value));
        Moments.InvokeRoomCleared();
        Assert.Empty(run.Texts("Waves"));

        static Wave Wave() => new() { Delay = 2, KeepDelay = true };
    }

    [Fact]
    public void Each_wave_but_the_first_swells_and_gilds_the_count_for_a_moment()
    {
        MapDataModule map = null!;
        using var run = new RunStage(scene => map = EnterMap(scene));
        var spawner = new WaveEnemySpawner { ShowWavesGUI = true, waves = [new(), Late(), Late()] };
        World.Add(new SceneObject { Components = { spawner } });
        spawner.PrepareSpawning(run.Data, map, 1, survivor: false);
        Moments.InvokeRoomPrepared();
        var count = run.Part("Waves").GetBelow<WavesView>().Single()._waves.Text!;
        // The colour is taken before spawning starts, as the measure for what counts as gilt
        // later.
        var calm = count.Color;
        spawner.Spawn(spawner);
        var seen = new List<(int Wave, float Size, bool IsGilt)>();
        // Seventy samples 0.1 s apart cover 7 s, enough for two delays of 2 s and for the last
        // swelling to settle.
        for (var i = 0; i < 70; i++)
        {
            run.Wait(0.1f);
            var wave = RunStage.Get<WavesController>().Current.Value;
            seen.Add((wave, count.Object.Scale.X, count.Color != calm));
        }

        Assert.DoesNotContain(seen, moment => moment.Wave == 1 && (moment.IsGilt || moment.Size > 1.3f));
        // Counts of samples are durations here: the second wave stays large and gilt for about 0.4
        // to 1 s, the third stays large for about 1 to 1.8 s. The last sample must be back at size
        // 1 and in the calm colour.
        Assert.InRange(seen.Count(static moment => moment is { Wave: 2, IsGilt: true, Size: > 1.3f }), 4, 10);
        Assert.InRange(seen.Count(static moment => moment is { Wave: 3, Size: > 1.3f }), 10, 18);
        Assert.Equal((3, 1, false), seen[^1]);

        static Wave Late() => new() { Delay = 2, KeepDelay = true };
    }

    [Fact]
    public void A_new_run_goes_as_fast_as_the_last_one_also_after_a_pause()
    {
        GameSpeedService speed = null!;
        using var run = new RunStage(scene =>
        {
            World.Add(new SceneObject { Components = { new PauseController() } });
            scene.Set(speed = new GameSpeedService(new TimeService(0), new NoAdsService(null, "", true)));
            // Chosen while the scene is still being filled, the speed is there before the run
            // begins. It must arrive in the clock and also in the scale that the pause controller
            // returns to.
            speed.CurrentSpeedIndex.Value = 1;
        });
        Assert.Equal(1.25f, Clock.Scale);
        Assert.Equal(1.25f, PauseController.Instance.UnpausedTimeScale);
        Assert.False(run.Part("Speed").Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_treasure_goblin_is_announced_to_whoever_wants_to_know(bool wanted)
    {
        using var run = new RunStage();
        AppSettings.Instance.GoblinAlert.Value = wanted;
        RunStage.Get<GoblinSpawnAlertController>().GoblinSpawnAlert();
        // A second lets the fade finish, because an opacity of exactly 1 is expected.
        run.Wait(1);
        Assert.Equal(wanted ? 1 : 0, run.Part("Goblin alert").GetBelow<FadeGroup>().Single().Opacity);
    }

    [Fact]
    public void The_stick_gives_way_to_windows_but_not_to_the_healing_altar()
    {
        using var host = new TestHost();
        var stick = new ScreenStick();
        Stage.Open(host,
        [
            new Node { Children = { stick } }, new Node { Components = { new JoystickVisibleStateController { _joystick = stick } } },
            Stage.Window(Windows.HealingAltar, new Page()), Stage.Window("Pause", new Page()),
        ]);
        var windows = Workflow.Instance.DIContainer.Get<WindowManager>()!;
        windows.Open(Windows.HealingAltar);
        Assert.True(stick.Object.Active);
        // Pause opens on top and leaves the altar open beneath, so closing it gives the focus back
        // to the altar and the stick must return.
        windows.OpenWithouthCloseFocussed("Pause");
        Assert.False(stick.Object.Active);
        windows.CloseFocusedWindow(true, true);
        Assert.True(stick.Object.Active);
    }

    /// <summary>
    /// Registers a dungeon with one difficulty of layout "1" and initializes the map before putting
    /// it into the scene, so whoever fetches the map there gets it ready for use.
    /// </summary>
    private static MapDataModule EnterMap(DIContainer scene)
    {
        scene.Set(new DungeonData { ID = 1, Difficulties = [new DungeonDifficultyData { MapLayout = "1" }] });
        var map = new MapDataModule { DIContainer = Workflow.Instance.DIContainer, _mapLayoutModule = new MapLayoutModule() };
        map.Initialize();
        scene.Set(map);
        return map;
    }
}
