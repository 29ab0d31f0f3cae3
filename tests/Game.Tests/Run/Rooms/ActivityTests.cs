/*
 * Plays the rooms that set a task, such as holding a lamp, crossing a grate or beating waves, and
 * checks their time, points, chests and end. Enter starts such a room and records opened chests
 * and the clearing of the room in two fields; tests that need neither call Begin directly. A
 * banner comes first, so most tests wait for Activity.IsRunning before they measure or act. The
 * task then ends by its time, by its goal or by Finish and Fail, and the chests are counted after
 * that. Where the hero must not decide the outcome, LetTheHeroEndureAll keeps him alive and idle.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

public class ActivityTests : QuietRoom
{
    /// <summary>
    /// The first two are a dungeon and an item by number. Four tasks with three chests each pay 4 *
    /// 3 * 2 = 24 tokens.
    /// </summary>
    private const int ProvingFloor = 1002, Tokens = 62, TokensPerChest = 2;

    /// <summary>
    /// Both fields are filled by the handlers that Enter attaches and stay at 0 and false in a test
    /// that calls Begin itself. xUnit makes a new instance for each case, so they start afresh.
    /// </summary>
    private int _chestsOpened;
    private bool _isCleared;

    /// <summary>
    /// Looked up at each use, so that it follows the hero into the next room; in a room without a
    /// task its use fails with a null reference.
    /// </summary>
    private static MapRoomActivityController Activity => World.First<MapRoomActivityController>()!;

    [Fact]
    public void The_banner_comes_first_then_time_and_rewards_and_nothing_stays_after_the_end()
    {
        Enter("Hold the lamp");
        var banner = World.First<RoomActivityInfoView>()!;
        // About half of the fade has passed by then, and the tolerance admits an opacity from 0.44
        // to 0.56.
        Wait(0.24f);
        Assert.Equal(0.5f, banner._canvasGroup.Opacity, 0.06f);
        Assert.True(Shows("Hold the lamp") && Shows("Stay in its circle until it is full. Its light opens the chests."));
        Assert.Null(World.First<RoomActivityLifetimeView>());
        Assert.Empty(Living);

        Host.Until(() => World.All<EnemySpawner>().Exists(place => place._spawnWarningObject!.ActiveInScene), limit: 0.6f);
        Host.Until(() => Living.Count >= 4);
        // The creatures stand there before the clock of the task starts, so nobody loses time by
        // waiting for them.
        Assert.False(Activity.IsRunning);
        Host.Until(() => Activity.IsRunning, limit: 0.7f);
        Wait(0.1f);
        Assert.False(banner.IsShowed);
        Assert.True(Shows($"{(int)Activity.RemainingLifetime.Value}s") && Shows("Chests: 0/3"));
        Assert.True(Shows("Stay in its circle until it is full. Its light opens the chests."));

        Activity.SetPoints(11);
        Wait(2);
        Assert.Equal(11, Activity.Points.Value); // nobody holds it
        HoldLamp();
        Host.Until(() => Activity.Points.Value == 12, limit: 2);
        // Thirty points make three chests, ten for each: 12 points are one chest and 2 of the 10
        // for the next, hence 0.2.
        Assert.Equal((12, 0.2f), (Activity.Points.Value, Activity.RewardsHandler.NextRewardProgress.Value));
        Assert.True(Shows("Chests: 1/3"));

        Activity.Finish();
        // Whatever comes after the end must change nothing: the task stays won and its one chest
        // stays open.
        Activity.Fail();
        // Long enough for another wave to show itself, if the spawner went on after the end.
        Wait(20);
        Assert.Equal((12, false, 1, true), (Activity.Points.Value, Activity.IsFailed, _chestsOpened, _isCleared));
        Assert.Empty(Living);
        Assert.Empty(World.All<BaseRoomActivityView>());
    }

    /// <summary>One sees why they go: the near ones first, and none of them strikes any more.</summary>
    [Fact]
    public void The_light_of_a_full_lamp_runs_out_over_those_who_are_left()
    {
        Enter("Hold the lamp");
        LetTheHeroEndureAll();
        HoldLamp();
        // Stops in the last tenth of a second while the task still runs, so that the count below
        // is of those whom the end itself has to fell.
        Host.Until(() => Activity.RemainingLifetime.Value < 0.1f && Activity.IsRunning, limit: 60);
        var lamp = World.First<FillingLamp>()!.Object.Position with { Y = 0 };
        var (left, fallen) = (Living.Count, new List<float>());
        Assert.True(left > 3);
        // The event is static and would outlive this test, so the handler is taken off again
        // below.
        Character.OnCharacterDeath += Note;
        Host.Until(() => Living.Count == 0, limit: 2);
        Character.OnCharacterDeath -= Note;
        Assert.Equal(left, fallen.Count);
        // They keep moving while the light spreads, so one may fall up to 1.5 metres nearer than
        // the one before; the next check demands more than 2 metres between the first and the
        // last.
        Assert.All(fallen.Zip(fallen.Skip(1)), pair => Assert.True(pair.Second > pair.First - 1.5f));
        Assert.True(fallen[^1] > fallen[0] + 2);
        Host.Until(() => _isCleared, limit: 5);

        void Note(Character dead) => fallen.Add(Vector3.Distance(dead.Object.Position with { Y = 0 }, lamp));
    }

    /// <summary>More come than most can beat in that time, so that there is somebody to hold it against up to the end.</summary>
    [Fact]
    public void Whoever_beats_all_who_come_to_a_lamp_has_won_its_chests_and_nobody_waits()
    {
        Enter("Hold the lamp");
        LetTheHeroEndureAll();
        var waves = World.First<WaveEnemySpawner>()!;
        // FellOne is true in any case, so this reads as "fell one, then ask": each check takes 0.4
        // seconds and costs one creature, until the last wave has begun.
        Host.Until(() => FellOne(0.4f) && waves.WavesBegun == waves.WavesCount, limit: 120);
        Wait(3);
        Assert.Equal((true, true), (Activity.IsRunning, Living.Count > 2));
        Host.Until(() => FellOne(0.1f) && _isCleared, limit: 12);
        // Nobody has held the lamp, so the three chests come from beating everyone, and the time
        // left shows that the clock did not end it.
        Assert.Equal((3, true), (_chestsOpened, Activity.RemainingLifetime.Value > 1));
    }

    /// <summary>Neither a wave nor one who follows late: the end would save the hero from them.</summary>
    [Theory]
    [InlineData("Hold the lamp", 1.6f)]
    [InlineData("Hold the lamp", 2.6f)]
    [InlineData("Hold out", 1.6f)]
    public void In_the_last_seconds_of_a_task_nobody_is_announced_and_who_has_beaten_all_others_has_won(string piece, float pace)
    {
        Enter(piece, dungeon: 2);
        LetTheHeroEndureAll();
        Host.Until(() => Activity.IsRunning);
        HoldLamp();
        // Time is asked once per pace, so at 2.6 seconds the loop may end with as little as 5.3
        // left. The four seconds of waiting below still fit into that.
        Host.Until(() => FellOne(pace) && Activity.RemainingLifetime.Value < 7.9f, limit: 40);
        Wait(1); // those who were announced before
        var left = Living.Count;
        Assert.True(left > 0 && World.First<WaveEnemySpawner>()!.WavesBegun > 1);
        Wait(3);
        // In three seconds the number may fall but not grow, and somebody must be left, or there
        // would be nobody to beat for the win.
        Assert.InRange(Living.Count, 1, left);
        Host.Until(() => FellOne(0.04f) && Activity.IsFinished, limit: 2); // some part in two
    }

    /// <summary>He holds a place, and that was taken for idleness: the second wave came three seconds after the first.</summary>
    [Fact]
    public void Whoever_holds_the_lamp_on_one_spot_has_some_seconds_for_a_wave_before_the_next()
    {
        Begin(new Outing(5, GameDifficulty.Medium) { Piece = "Hold the lamp" });
        LetTheHeroEndureAll();
        List<float> waves = [];
        // Attached before the first wave: Begin returns when the room is prepared, and the
        // creatures come after the banner.
        World.First<ChallengeWaveEnemySpawner>()!.OnWaveSpawned += _ => waves.Add(Clock.Time);
        Host.Until(() => waves.Count == 2, limit: 20);
        Assert.InRange(waves[1] - waves[0], 7, 12);
    }

    /// <summary>A newcomer who came hurt had a dozen round him, and no way out of the circle.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 4, 6)]
    [InlineData(GameDifficulty.Medium, 8, 12)]
    public void On_Easy_half_as_many_are_round_a_lamp_at_once(GameDifficulty difficulty, int least, int most)
    {
        Begin(new Outing(2, difficulty) { Piece = "Hold the lamp" });
        LetTheHeroEndureAll();
        // His abilities strike by themselves, so they are switched off too; otherwise he would
        // thin out the crowd that is to be counted.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        HoldLamp();
        var there = 0;
        // Keeps the highest number seen so far. The comparison with 0 is always true and merely
        // lets the count be taken at each check.
        Host.Until(() => (there = Math.Max(there, Living.Count)) >= 0 && Activity.IsFinished, limit: 60);
        Assert.InRange(there, least, most);
    }

    [Theory]
    [InlineData("Hold the lamp", ProvingFloor)]
    [InlineData("Walk the grate", ProvingFloor)]
    [InlineData("Blades", ProvingFloor)]
    [InlineData("Finale", ProvingFloor)]
    [InlineData("Hold out", 2)]
    [InlineData("Wave after wave", 2)]
    public void The_banner_can_be_read_in_every_language(string piece, int dungeon)
    {
        Enter(piece, dungeon);
        Wait(0.6f);
        foreach (var language in (string[])["en", "cs", "it", "fr", "de", "es", "pl", "ru"])
        {
            Localization.CurrentLanguage = language;
            // The texts have to be set and laid out in the new language before they are judged.
            Host.Step();
            Assert.Empty(Legibility.Faults());
        }
    }

    [Fact]
    public void Spikes_of_the_grate_cost_points_but_no_health_and_the_goal_opens_what_is_left()
    {
        Enter("Walk the grate", dungeon: 2);
        Host.Until(() => Activity.IsRunning);
        Host.Until(() => Shows("Chests: 3/3"), limit: 1);
        // This task starts with all its points and takes them away, so the health is noted before
        // the first spike.
        var health = Health.Value;
        Stand(World.All<TimedStateGridTile>()[4].Object.Position);
        Host.Until(() => Activity.Points.Value < 30);
        // One hit costs six points, 30 - 6 = 24, which is still enough for two chests but not for
        // the third.
        Assert.Equal((24, health), (Activity.Points.Value, Health.Value));
        Assert.True(Shows("Chests: 2/3") && Shows("Chest lost!"));

        // Reaching the far side ends the task at once, whatever time is left.
        Stand(Activity.SafePoint!.Position);
        Wait(0.2f);
        Assert.Equal((2, true), (_chestsOpened, _isCleared));
    }

    /// <summary>The middle floor has to be walked along its whole width, from one bridge to the other.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whoever_watches_the_spikes_crosses_the_grate_in_time_and_wins_every_chest(int pattern)
    {
        Enter("Walk the grate");
        foreach (var grid in World.All<TimedStateGridController>())
        {
            // Each grid gets a list of one pattern, so that the case and not chance decides which
            // one is walked; Play starts it with the new data.
            grid._gridDataStorage = new TimedStateGridDataStorage { Data = [Grids.Patterns.Data[pattern]] };
            grid.Play();
        }

        var walker = new GrateWalker();
        Host.Until(() =>
        {
            walker.Turn();
            return Activity.IsFinished;
        }, limit: 40);
        Wait(0.2f);
        // All 30 points mean that not a single spike has struck him on the way.
        Assert.Equal((false, 30, 3), (Activity.IsFailed, Activity.Points.Value, _chestsOpened));
    }

    [Fact]
    public void Standing_still_before_the_grate_wins_nothing_but_the_way_on()
    {
        Enter("Walk the grate");
        Wait(35);
        // He still has all his points, for no spike has touched him, but a failed task opens no
        // chest. The room is cleared all the same, so that he can go on.
        Assert.Equal((true, 30, 0, true), (Activity.IsFailed, Activity.Points.Value, _chestsOpened, _isCleared));
        Assert.Equal(Activity.SafePoint!.Position, Hero.Object.Position);

        // he stands right before the locked chests
        Stand(Activity.Rewards[1].RewardController.Object.Position - Vector3.UnitZ);
        Wait(2);
        Assert.Equal(0, _chestsOpened);
    }

    /// <summary>At both ends of the hall and in its middle: nobody waits there until it is over.</summary>
    [Fact]
    public void Spikes_cross_the_whole_hall_and_catch_whoever_stands_there()
    {
        Enter("Hold out", dungeon: 5);
        Host.Until(() => Activity.IsRunning);
        LetTheHeroEndureAll();
        var tiles = World.All<TimedStateGridTile>();
        // The fifth tile from either end and the one in the middle.
        List<EnemyCharacter> standing = [.. ((int[])[4, tiles.Count / 2, tiles.Count - 5]).Select(tile => Dummy(tiles[tile].Object.Position))];
        Host.Until(() =>
        {
            standing.ForEach(one => one.Module<BaseEnemyModule>().Enemy = Hero);
            // Dummy gives each of them 100000 health, so the spikes have to take more than 10000
            // from all three.
            return standing.TrueForAll(one => one.Health() < 0.9f * one.Module<AttributesModule>().Hits.MaxValue);
        }, limit: 9);
    }

    /// <summary>Its creatures do nothing here.</summary>
    [Fact]
    public void Who_holds_out_gains_a_point_a_second_loses_three_by_a_hit_and_gains_the_rest_by_beating_all()
    {
        Enter("Hold out", dungeon: 5);
        var (hits, beforeSpikes) = (0, Hero.Object.Position - 3 * Vector3.UnitZ);
        Activity.OnPlayerHit += () => hits++;
        Stand(beforeSpikes);
        Watch(() => Activity.Points.Value == 8);
        Assert.Equal(8, Activity.Lifetime - Activity.RemainingLifetime.Value, 0.2f);

        Stand(World.All<TimedStateGridTile>()[13].Object.Position);
        Watch(() => hits > 0);
        Stand(beforeSpikes);
        var points = Activity.Points.Value;
        // Whole seconds less points give the price of one hit: after 10 seconds he would have 7
        // points.
        Assert.Equal(3, (int)(Activity.Lifetime - Activity.RemainingLifetime.Value) - points);
        Watch(() => Activity.Points.Value == points + 5);

        ClearRoom();
        Wait(1);
        Assert.Equal(2, _chestsOpened);
        // Beating all grants the rest, so one hit leaves about 30 - 3 = 27. Each further hit is
        // added back: with two, 24 + 3 is 27 again.
        Assert.InRange(Activity.Points.Value + 3 * (hits - 1), 27, 29); // what was thrown before may strike him too

        // Tames whoever is there at each check, newcomers included, so that no creature's blow is
        // mistaken for a spike.
        void Watch(Func<bool> happened) => Host.Until(() =>
        {
            Living.ForEach(creature => Tame(creature));
            return happened();
        }, limit: 20);
    }

    [Fact]
    public void For_each_wave_that_was_beaten_in_time_a_chest_comes_out_of_the_ground_and_nothing_tells_of_the_others()
    {
        Enter("Wave after wave", dungeon: 2);
        Assert.Equal(Activity.Rewards.Count, Screen<WavesController>().Max.Value);
        LetTheHeroEndureAll();
        Host.Until(() =>
        {
            Living.ForEach(Kill);
            return World.First<WaveEnemySpawner>()!.WaveIndex == 1;
        }, limit: 20);
        // The first wave is beaten by now, but its chest comes up later.
        Assert.Equal([false, false, false], Chests());

        // to miss the light costs a share of all health, however much that is
        var life = Hero.Controller.GetModule<AttributesModule>()!.Hits;
        // From here nobody is felled, so the remaining waves are not beaten and the task runs out.
        Host.Until(() =>
        {
            life.Value = life.MaxValue;
            return Activity.IsFinished;
        }, limit: 60);
        Wait(3);
        Assert.Equal([true, false, false], Chests());
        Assert.Equal((1, true), (_chestsOpened, _isCleared));
        Assert.DoesNotContain(World.All<WorldSprite>(), sprite => sprite.Object.Name == "Lock");

        // A chest counts as out of the ground when it has nearly its full size; one that was not
        // won stays small.
        static IEnumerable<bool> Chests() => Activity.Rewards.Select(step => step.RewardController.Object.LocalScale.X > 0.9f);
    }

    [Fact]
    public void Crates_count_only_from_the_start_and_the_last_one_ends_it()
    {
        Enter("Quick hands", dungeon: 2);
        Get<MapController>().DestroyAllDestructibles();
        Host.Until(() => Activity.IsRunning);
        Assert.Equal((0, false), (Activity.Points.Value, _isCleared));

        // There are crates to break again by now, and together they bring the full 30 points.
        Get<MapController>().DestroyAllDestructibles();
        Wait(2);
        Assert.Equal((30, 3, true), (Activity.Points.Value, _chestsOpened, _isCleared));
    }

    [Fact]
    public void A_keg_breaks_the_crates_around_it_and_each_counts()
    {
        Enter("Quick hands", dungeon: 3);
        Host.Until(() => Activity.IsRunning);
        // Otherwise his own blows could break crates, and those would be taken for the work of the
        // keg.
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var keg = World.ByName("Powder keg")!;
        var crates = World.All<DestructibleMapObject>().FindAll(thing => thing.Object.Name == "Material crate").ConvertAll(thing => thing.Object);
        // Counted before the blast, as the least that it has to break.
        var near = crates.Count(crate => Vector3.Distance(crate.Position, keg.Position) < 2.5f);
        keg.Get<AttributesModule>()!.Injure(1);
        Wait(0.3f);
        // At least one and all the near ones, but never the whole room: one crate or more has to
        // survive.
        Assert.InRange(crates.Count(crate => !crate.Get<AttributesModule>()!.IsAlive), Math.Max(near, 1), crates.Count - 1);
        Assert.Equal(3 * crates.Count(crate => !crate.Get<AttributesModule>()!.IsAlive), Activity.Points.Value);
    }

    /// <summary>One sees it in the room, wherever one looks.</summary>
    [Theory]
    [InlineData("Hold out", 1, 0.5f)]
    [InlineData("Wave after wave", 1, 0.5f)]
    [InlineData("Hold the lamp", 0, 0.5f)]
    public void Fires_around_a_task_go_out_with_its_time_or_light_up_with_the_lamp(string piece, float atStart, float halfWay)
    {
        Enter(piece, dungeon: 3);
        // Inactive ones too, because around the lamp all flames are dark at the start and would
        // not be found.
        var flames = World.All<Fire>(inactiveToo: true).FindAll(fire => fire.Object.Name == "Flame");
        LetTheHeroEndureAll();
        Assert.InRange(flames.Count, 4, 12);
        Host.Until(() => Activity.IsRunning);
        Host.Step();
        Assert.Equal(atStart, Burning());
        HoldLamp();
        Host.Until(() => Activity.LifetimeProgress.Value > 0.55f, limit: 30);
        // The tolerance allows for the coarse steps: among eight flames, one more or less is
        // 0.125.
        Assert.Equal(halfWay, Burning(), 0.13f);
        Activity.Fail();
        Host.Step();
        Assert.Equal(0, Burning());

        float Burning() => (float)flames.Count(fire => fire.Object.ActiveInScene) / flames.Count;
    }

    /// <summary>No time passes while he lies there, and nobody falls for him.</summary>
    [Fact]
    public void Who_falls_pays_for_it_and_holds_the_lamp_on_but_fails_if_he_stays_down()
    {
        Enter("Hold the lamp");
        // Gives him a life to get up with; the second fall below finds none left and leads to the
        // offer.
        Bonuses.AddMod("candle", BonusType.SecondLife, 1);
        HoldLamp();
        Host.Until(() => Living.Count > 3);
        Wait(5);
        Activity.SetPoints(25);
        var (left, standing) = (Activity.RemainingLifetime.Value, Living.Count);
        Kill(Hero);
        Wait(1);
        var remaining = Activity.RemainingLifetime.Value;
        // The fall adds time to be held out, which is the price that the message names.
        Assert.True(remaining > left + 1);
        Host.Until(() => Hero.IsAlive, limit: 5);
        // The clock stands still from the fall until he is up again.
        Assert.Equal(remaining, Activity.RemainingLifetime.Value, 0.1f);
        Assert.True(Shows($"Your fall cost the lamp {(int)remaining - (int)left}s of light"));
        Assert.Equal((true, false, 0), (Activity.IsRunning, _isCleared, _chestsOpened));
        // About ten of the 25 points are lost with the fall.
        Assert.InRange(Activity.Points.Value, 15, 18); // a trap may have felled somebody meanwhile
        Assert.True(Living.Count >= standing);

        Kill(Hero);
        Host.Until(() => Screen<GameDeathController>().CanUseAdButton.Value);
        Screen<GameDeathController>().OnCanceledCommand!();
        Wait(0.2f);
        Assert.Equal((true, 0), (Activity.IsFailed, _chestsOpened));
    }

    /// <summary>The second room is won, left for the desktop, and played again.</summary>
    [Fact]
    public void The_proving_floor_has_four_tasks_and_pays_each_chest_once_the_last_ones_too()
    {
        Begin(new Outing(ProvingFloor));
        List<string> tasks = [];
        for (var room = 0; room < 4; room++)
        {
            Win();
            if (room == 1)
            {
                // After the restart the same room has to be won again, yet its chests must not pay
                // twice: the sum at the end stays 24.
                Resume();
                Win();
            }
            // Read before the room is left, since Activity then means the next one.
            tasks.Add(Activity.Object.Parent!.Name);
            if (room < 3)
                LeaveRoom();
        }
        Hero.Object.Position = World.First<EndPortal>()!.Object.Position with { Y = 0 };
        Host.Until(() => Runs.Data is null);
        Assert.Equal(["Hold the lamp", "Walk the grate", "Blades", "Finale"], tasks);
        Assert.Equal(4 * 3 * TokensPerChest, Count(Tokens));

        void Win()
        {
            Host.Until(() => Activity.IsRunning);
            // More than any chest asks for, so that all three of the room open.
            Activity.SetPoints(99);
            Activity.Finish();
            Wait(2);
        }
    }

    [Fact]
    public void Seconds_bring_points_and_two_equal_steps_give_a_full_bar()
    {
        BeginAlone(new Outing(1));
        MapRoomActivityReward[] steps = [.. ((int[])[2, 2, 1]).Select(points => new MapRoomActivityReward(new(), points, null))];
        // Built by hand, so that the numbers are known; it has to be added to the world for its
        // seconds to pass.
        var activity = new MapRoomActivityController { _lifetime = 10, PointsPerSecond = 1, PointsMax = 30, Rewards = [.. steps] };
        World.Add(new SceneObject { Components = { activity } });
        activity.StartImmediately();

        Wait(2.5f);
        // After 2.5 seconds there are two whole points. The second step asks for no more than the
        // first, so there is no distance between them to measure, and the bar is full.
        Assert.Equal((2, 2, 1), (activity.Points.Value, activity.RewardsHandler.CurrentRewardNumber.Value, activity.RewardsHandler.NextRewardProgress.Value));

        // Points do not fall below zero, and no reward counts as reached any more although two
        // points had been there.
        activity.SetPoints(-5);
        Assert.Equal(0, activity.Points.Value);
        Assert.DoesNotContain(steps, step => step.RewardController.IsReached);
    }

    /// <summary>Where there is one.</summary>
    private static void HoldLamp()
    {
        // He stands 1.2 metres before the lamp, within its circle. In a room without one nothing
        // happens, so tests over several rooms can call this regardless.
        if (World.First<FillingLamp>() is { } lamp)
            Stand(lamp.Object.Position - 1.2f * Vector3.UnitZ);
    }

    /// <summary>
    /// Lets the time pass first and then fells at most one; with nobody there it merely waits. It
    /// returns true so that it can stand before the real question in a condition.
    /// </summary>
    private bool FellOne(float pace)
    {
        Wait(pace);
        Living.Take(1).ToList().ForEach(Kill);
        return true;
    }

    private void Enter(string piece, int dungeon = ProvingFloor)
    {
        Begin(new Outing(dungeon) { Piece = piece });
        // Attached once the room is prepared, so nothing that happened while it was built is
        // counted. A second call in the same test would count each chest twice.
        ChestModule.OnOpened += _ => _chestsOpened++;
        MapEventsModule.OnRoomCleared += () => _isCleared = true;
    }
}
