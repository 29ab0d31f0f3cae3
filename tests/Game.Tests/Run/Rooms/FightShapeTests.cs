/*
 * Checks what kind of fight each room holds: the order of shapes over a run, who leads, who sleeps
 * and wakes, and what the bar, captions and goal show. Most tests open a room of a given shape
 * with BeginFight, make the hero endure or harden him, and switch off those parts of him that
 * would disturb the measurement. They then move game time on with Wait, Host.Step or Host.Until
 * and compare what they find in Living, which has to be read anew since the fallen drop out of it.
 * The tests that ask FightOrder need no room at all: they compute the order for several run
 * numbers. TestOrder holds the rules of a good order for computed runs and for one really walked
 * through.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>Whoever goes through a dungeon does not fight the same fight in each room.</summary>
public class FightShapeTests : RealOuting
{
    /// <summary>
    /// Goes through a run room by room, notes the shape of each fight, and tests the whole list at
    /// the end.
    /// </summary>
    [Theory]
    [InlineData(2, GameDifficulty.Medium)]
    [InlineData(4, GameDifficulty.Easy)]
    [InlineData(6, GameDifficulty.Easy)]
    public void No_fight_of_a_run_is_like_the_one_before_it(int dungeon, GameDifficulty difficulty)
    {
        Begin(new Outing(dungeon, difficulty));
        var (fights, rooms, horns) = (new List<FightShape?>(), 0, 0);
        // LeaveRoom comes before the count and the condition, so the last room ends the loop
        // without being noted or counted. Rests do count in rooms.
        for (; !Get<MapDataModule>().CurrentRoomIsLast; LeaveRoom(), rooms++)
        {
            LetTheHeroEndureAll(); // or a well takes the place of a fight
            // A rest adds nothing, so the fights before and after it are neighbours in the list. A
            // room without waves that begin on loading adds null, which keeps its two neighbours
            // apart.
            if (!RunDepth.IsRest)
                fights.Add(Get<MapEnemiesModule>().WaveEnemySpawner is { SpawnOnLevelLoad: true } waves ? waves.Shape : null);
            // Counts rooms, not callers. A chase is one by its shape; in other shapes it takes an
            // elite whose deed is CallForHelp in one of the waves.
            horns += HasHorn() ? 1 : 0;
            ClearRoom();
        }

        Assert.InRange(horns, 0, 1);

        TestOrder(fights);
        // At most one room in four holds a host: with 8 rooms two of them give 8 and pass, three
        // give 12 and fail.
        Assert.InRange(4 * fights.Count(shape => shape == FightShape.Host), 0, rooms);
        Assert.Equal(FightShape.Steps, fights[0]);
        // A null at the end is replaced by the expected value and so passes.
        Assert.Equal(FightShape.Rising, fights[^1] ?? FightShape.Rising); // or a challenge lies before the boss
    }

    /// <summary>Somebody there calls others.</summary>
    private static bool HasHorn() => Get<MapEnemiesModule>().WaveEnemySpawner is { } waves && (waves.Shape == FightShape.Chase
        || Enumerable.Range(0, waves.WavesCount).SelectMany(i => waves.GetWave(i)!.PreparedSpawns).Any(static one =>
            one.CreatureQuality == CreatureQuality.Elite && Get<CreatureFactory>().DeedOf(one.CreatureData, one.Seed) is CallForHelp));

    /// <summary>Three of five began with a horn.</summary>
    [Fact]
    public void Captains_begin_in_three_ways_by_turns_and_whoever_goes_on_meets_the_same()
    {
        BeginFight(5, FightShape.Captain);
        // The same seed and the same room each time, so these two cannot be what changes the shape
        // from one GoOn to the next.
        var again = new Outing(5, GameDifficulty.Medium, Room: Get<MapDataModule>().CurrentRoomIndex) { Run = Get<AdventureService>().Data!.Seed };
        List<FightShape> ways = [FightShape.Captain];
        // The list begins with the fight already open and grows to four: one full round of three
        // and the one that has to repeat the first.
        for (; ways.Count < 4; ways.Add(Get<MapEnemiesModule>().WaveEnemySpawner!.Shape))
            GoOn(again);
        Assert.Distinct(ways[..3]);
        Assert.Equal(ways[0], ways[3]);
        // Resuming must not move the turn on: the shape stays that of the last GoOn.
        Resume();
        Assert.Equal(ways[3], Get<MapEnemiesModule>().WaveEnemySpawner!.Shape);
    }

    /// <summary>
    /// The captain is awake from the start, his company sleeps and wakes bit by bit without being
    /// struck, and his death ends the fight.
    /// </summary>
    [Fact]
    public void A_captain_may_come_alone_while_his_camps_wake_one_after_the_other()
    {
        BeginFight(3, FightShape.Muster);
        LetTheHeroEndureAll();
        // Otherwise his abilities could fell or wake somebody while the sleepers are counted.
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Wait(2);
        var captain = Living.Single(static one => one.LeadsTheRoom);
        // A list of its own, taken once, so the checks below follow the same creatures whatever
        // happens to Living.
        var company = Living.FindAll(static one => !one.LeadsTheRoom);
        Assert.Equal((false, true), (Dozes(captain), company.TrueForAll(Dozes)));
        Assert.InRange(company.Count, 4, 7);
        Host.Until(() => !company.TrueForAll(Dozes), limit: 8);
        Wait(1);
        // A second after the first has woken somebody must still doze, or they would have woken
        // all at once.
        Assert.Contains(company, Dozes);
        Host.Until(() => !company.Exists(Dozes), limit: 15);
        Kill(captain);
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared, limit: 8);

        static bool Dozes(EnemyCharacter one) => one.Module<RestModule>().Dozes;
    }

    /// <summary>He had fallen to a third before most of his own had opened their eyes.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void A_captain_keeps_half_of_his_health_until_all_of_his_camps_have_woken(int dungeon)
    {
        var waves = BeginFight(dungeon, FightShape.Muster);
        Hero.Harden();
        Host.Until(() => Living.Exists(static one => one.LeadsTheRoom), limit: 3);
        var captain = Living.Single(static one => one.LeadsTheRoom);
        // Of all health bars only one has signs for guards, and that is the leader's.
        var bar = World.All<HPBarView>().Single(static bar => bar._guards.Length > 0);
        var (life, player, start) = (captain.Module<AttributesModule>().Hits, new Player(), Clock.Time);
        var (least, signs) = (1f, 0);
        // The condition does the work here: each time it is asked it lets the player act and takes
        // the measures, and only its last line decides whether the wait is over.
        Host.Until(() =>
        {
            player.Turn();
            // Measures only while somebody still sleeps. If he stands at 0.5 when the last one
            // wakes and falls to 0.2 later, least stays 0.5, and his death does not spoil it.
            if (waves.Sleepers.Count > 0)
                (least, signs) = (Math.Min(least, life.Progress), Math.Max(signs, CountGuards(bar)));
            return !captain.IsAlive;
        }, limit: 110);

        // where he lasts longest, or many small ones stand before him, they may all have woken before he is hurt so much
        Assert.InRange(least, 0.49f, 0.9f);
        // If he was brought down to half while others slept, at least one sign of a guard must
        // have been seen on his bar. If he was not, none is needed.
        Assert.InRange(signs, least < 0.501f ? 1 : 0, 3);
        Assert.InRange(Clock.Time - start, 20, 110);
    }

    /// <summary>Also for whoever takes the door to a challenge in place of a fight.</summary>
    [Theory]
    [InlineData(7, 3)]
    [InlineData(8, 2)]
    [InlineData(9, 1)]
    [InlineData(9, 3)]
    public void A_challenge_does_not_bring_two_of_a_kind_together(int fights, int challenge)
    {
        for (var run = 0; run < 4; run++)
        {
            // The second argument is the index of the last fight: 7 fights have the indices 0 to
            // 6. The cast to a nullable shape is there for TestOrder.
            var all = Enumerable.Range(0, fights).Select(fight => (FightShape?)FightOrder.Of(fight, fights - 1, run)).ToList();
            TestOrder(all);
            Assert.InRange(all.Count(shape => shape == FightShape.Host), 1, 2);
            // Taking a fight out makes its neighbours meet: without fight 3 of 7, fights 2 and 4
            // follow each other and must differ too.
            all.RemoveAt(challenge);
            TestOrder(all);
        }
    }

    /// <summary>On Hard nearly each room had an elite, and none was remembered for it.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(7)]
    [InlineData(8)]
    [InlineData(9)]
    public void No_two_fights_in_a_row_have_a_leader(int fights)
    {
        for (var run = 0; run < 4; run++)
        {
            var led = Enumerable.Range(0, fights).Select(fight => FightOrder.IsLed(fight, fights - 1, run)).ToList();
            // Pairs each fight with the next one, so two leaders in a row would show as a pair of
            // true and true.
            Assert.DoesNotContain(led.Zip(led.Skip(1)), static pair => pair.First && pair.Second);
            // The upper bound is the most that fit without two side by side: 4 of 7, and 4 of 8 as
            // the division drops the half. With 3 fights both bounds are 2, so just the first and
            // the last are led.
            Assert.InRange(led.Count(static one => one), 2, (fights + 1) / 2);
            Assert.True(led[^1]);
        }
    }

    /// <summary>
    /// Looks at the prepared spawns of rooms 1 to 8 without fighting, and passes over those that
    /// have no waves or have a leader.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(5)]
    public void Where_nobody_leads_no_elite_comes_and_others_leave_what_he_would_have_left(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Hard));
        var tested = 0;
        for (var room = 1; room < 9; room++)
        {
            GoOn(new Outing(dungeon, GameDifficulty.Hard, Room: room));
            if (Get<MapEnemiesModule>().WaveEnemySpawner is not { IsLeaderless: true } waves)
                continue;
            var all = Enumerable.Range(0, waves.WavesCount).SelectMany(i => waves.GetWave(i)!.PreparedSpawns).ToList();
            Assert.DoesNotContain(all, static spawn => spawn.CreatureQuality == CreatureQuality.Elite);
            // The purses are shared out among the others: 20 spawns together have to carry from 23
            // to 26.
            Assert.InRange((float)all.Sum(static spawn => spawn.Purses) / all.Count, 1.15f, 1.3f);
            tested++;
        }

        // Without this the test would pass even if no room had been leaderless.
        Assert.InRange(tested, 2, 6);
    }

    /// <summary>Nor is the second fight, which most players see, the same in two runs in a row.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(8)]
    [InlineData(9)]
    public void No_shape_comes_again_before_all_others_have_come(int fights)
    {
        const int shapes = 5;
        // Leaves out the first and the last fight, which have shapes of their own. With 7 fights
        // that gives 1 to 5, with 9 it gives 1 to 7, of which only the first five must differ.
        var runs = Enumerable.Range(0, 4)
            .Select(run => Enumerable.Range(1, fights - 2).Select(fight => FightOrder.Of(fight, fights - 1, run)).ToList()).ToList();
        Assert.All(runs, run => Assert.Distinct(run.Take(shapes)));
        // Index 0 here is the second fight of a run. It has to differ among all four runs, not
        // only between neighbours.
        Assert.Distinct(runs.Select(run => run[0]));
    }

    /// <summary>
    /// Follows one captain from the first blow that his guard takes for him to his death, which
    /// ends the fight though waves are still to come.
    /// </summary>
    [Fact]
    public void A_captain_is_there_from_the_beginning_behind_those_who_take_every_blow_and_ends_the_fight()
    {
        EnemyCharacter? captain = null;
        var waves = BeginFight(4, FightShape.Captain);
        LetTheHeroEndureAll();
        // The condition also stores him, so captain is set once the wait has ended, and the later
        // uses rely on that.
        Host.Until(() => (captain = Living.Find(one => one.LeadsTheRoom)) is not null, limit: 3);
        Assert.InRange(Living.Count, 3, 5);
        Wait(2);
        var (bow, blade) = (Hero.Module<PlayerRangedWeaponCombatModule>(), Hero.Module<PlayerMeleeWeaponCombatModule>());
        var great = Hero.Module<PlayerChargeRangedWeaponCombatModule>();
        // Each call really strikes him, from left to right, and none of the three weapons may take
        // any health while his guard stands.
        Assert.Equal((false, false, false), (IsHurtBy(bow), IsHurtBy(great), IsHurtBy(blade)));
        Wait(0.2f);
        // One line for each guard: all the living but the captain himself.
        Assert.Equal(Living.Count - 1, CountLines());
        Living.Where(one => one != captain).ToList().ForEach(Kill);
        Wait(0.1f);
        Assert.Equal((0, true), (CountLines(), IsHurtBy(bow)));

        // the one that has felled his guard does not go on to him, and the next one does
        Wait(0.2f);
        Assert.False(IsHurtBy(great));
        Wait(1);
        Assert.True(IsHurtBy(great));

        // Makes sure that waves are left, for otherwise a cleared room would not show that his
        // death ended the fight.
        Assert.True(waves.WavesBegun < waves.WavesCount);
        Kill(captain!);
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared, limit: 6);
        Assert.Empty(Living);

        static int CountLines() => World.All<Polyline>().Count(line => line is { On: true, Object.Name: "Cover" });

        // Strikes with a huge hit, so that lost health cannot be overlooked, and compares before
        // and after. The test counts on him outliving the first one that lands, since a later one
        // has to lower his health again.
        bool IsHurtBy(IHitter weapon)
        {
            var before = captain!.Health();
            captain!.GetHit(new Hit(weapon, captain.Object.Position, Vector3.UnitY, 1e6f), out _);
            return captain.Health() < before;
        }
    }

    /// <summary>New ones came before the old had fallen, and some parted in two: his guard never ended.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void The_guard_of_a_captain_only_becomes_less_and_then_he_is_alone_long_enough_to_lose_a_third(int dungeon)
    {
        var waves = BeginFight(dungeon, FightShape.Captain);
        Get<MapController>().DeactivateAllTraps(); // they would thin out his guard
        Hero.Harden();
        Hero.Module<RootsModule>()._long = float.MaxValue;
        Host.Until(() => Living.Exists(static one => one.LeadsTheRoom), limit: 3);
        // The hero stands idle while the guard is counted, so that it shrinks only by the kills
        // below. His behaviour is switched on again once the captain is alone.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        // Time enough for newcomers to show themselves. The first count after it still has to be
        // three guards and the captain.
        Wait(10);
        var captain = Living.Single(static one => one.LeadsTheRoom);
        var bar = World.All<HPBarView>().Single(static bar => bar._guards.Length > 0);
        // The signs on the bar and the living must agree at each step: 3 and 4, then 2 and 3, then
        // 1 and 2. Index 0 is a new guard each time because the fallen leave the list.
        for (var left = 3; left > 0; left--)
        {
            Assert.Equal((left, left + 1), (CountGuards(bar), Living.Count));
            Kill(waves.Guard[0]);
            Wait(0.2f);
        }

        Host.Until(() => captain.Module<DazeModule>().Stumbles, limit: 1); // he may be in the air
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = true;
        Hero.Object.Position = captain.Object.Position - 3 * Vector3.UnitZ;
        var life = captain.Module<AttributesModule>().Hits;
        var since = Clock.Time;
        // Ends when he has lost a third or when others have come. If they come too early his
        // health is still above 0.67 and the range below fails.
        while (life.Progress > 0.67f && Living.Count == 1)
        {
            Hold(Key.Space, 1);
            Wait(0.3f);
        }

        Assert.InRange(life.Progress, 0.1f, 0.67f);
        // Stops the hero again, or he might kill the captain before the next ones arrive.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Host.Until(() => Living.Count > 1, limit: 12);
        // Counted from the moment the hero was set before him, so it includes the time of the
        // shots.
        Assert.InRange(Clock.Time - since, 10, 16);
        // Those who come now are company and no new guard, so no sign may light up again.
        Assert.Equal(0, CountGuards(bar));
    }

    /// <summary>
    /// Counts a sign only if it is shown in white. One in another colour may stay on the bar
    /// without standing for a living guard.
    /// </summary>
    private static int CountGuards(HPBarView bar) => bar._guards.Count(static sign => sign.Active && sign.Get<Image>()!.Color == Color.White);

    /// <summary>Nobody is told at once to use the blade and that it comes back.</summary>
    [Fact]
    public void A_captain_sends_back_no_blade_while_his_guard_keeps_shots_from_him()
    {
        BeginFight(4, FightShape.Captain);
        LetTheHeroEndureAll();
        Host.Until(() => Living.Exists(static one => one.LeadsTheRoom), limit: 3);
        var captain = Living.Find(static one => one.LeadsTheRoom)!;
        var thorns = captain.Module<RebuffModule>();
        // Armed by hand, so that only the guard can be what keeps him from warning.
        thorns.IsArmed = true;
        for (var end = Clock.Time + 3; Clock.Time < end; Host.Step())
        {
            // Set anew at each step, for both may move. He stays two units from the hero, so
            // distance is not the reason for his silence.
            captain.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2;
            Assert.False(thorns.Warns);
        }

        // The counterpart: with the guard gone the same armed module has to warn, which shows that
        // the loop above did not pass for some other reason.
        Living.Where(one => one != captain).ToList().ForEach(Kill);
        Host.Until(() => thorns.Warns, limit: 3);
    }

    /// <summary>His name, his rule, who is with him and what to do stood there at once, and nobody read any of it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_thing_at_a_time_is_read_about_a_captain_and_none_after_his_end(bool runs)
    {
        BeginFight(4, runs ? FightShape.Chase : FightShape.Captain);
        Get<MapController>().DeactivateAllTraps(); // they would thin out his guard
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.Module<RootsModule>()._long = float.MaxValue; // nobody tells him to move
        var (bar, captions, goal) = (Screen<HPBarsManager>().BossHpBarView, Screen<CaptionController>(), Screen<WavesController>());
        // Collects each different text once, and the seconds in a row during which more than one
        // stood there.
        var (read, heap) = (new HashSet<string>(), 0f);
        for (var end = Clock.Time + 18; Clock.Time < end; Host.Step())
        {
            // The three places where words can appear: the rule on the bar, the caption and the
            // goal. Null means that nothing is shown there.
            string?[] all =
            [
                bar._bonusTypes is { Object.ActiveInScene: true, Text: not "" } rule ? rule.Text : null, captions.Now?.Key,
                goal.IsShowed.Value ? goal.Goal.Value : null,
            ];
            // Grows by the length of the step while two or more are shown and falls back to zero
            // otherwise. Short overlaps do not add up; each may last a tenth of a second.
            heap = all.Count(static words => words is not null) > 1 ? heap + Clock.Delta : 0;
            Assert.InRange(heap, 0, 0.1f);
            read.UnionWith(all.OfType<string>());
        }

        Assert.InRange(read.Count, 1, 12);
        // The goal may just be hidden when the loop ends, so this waits until it is shown.
        Host.Until(() => goal.IsShowed.Value, limit: 12);
        Assert.Equal(runs ? "ui/strike_caller" : "ui/beat_guard", goal.Goal.Value);
        Assert.True(World.First<WavesView>()!._sign.Object.ActiveInScene); // as over the one whom it means
        Kill(Living.Single(one => one.LeadsTheRoom));
        Wait(0.1f);
        Assert.False(goal.IsShowed.Value);
    }

    /// <summary>Somebody is often right beneath it when he turns to something new.</summary>
    [Fact]
    public void The_bar_of_a_captain_fades_only_before_the_hero_and_whoever_is_about_to_strike_and_never_while_it_tells_something()
    {
        BeginFight(4, FightShape.Captain);
        Get<MapController>().DeactivateAllTraps(); // they would thin out his guard
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.Module<RootsModule>()._long = float.MaxValue; // nobody tells him to move
        var view = Screen<HPBarsManager>().BossHpBarView;
        var (words, bar) = (view._bonusTypes!.Object, view._healthProgressBar!.Object);
        Host.Until(static () => Living.Exists(static one => one.LeadsTheRoom), limit: 12);
        // Captions and the words on the bar take turns, so a caption could hold back the words
        // that this test waits for.
        Screen<CaptionController>().KeepQuiet(60);
        // Others may come while it waits, so all but the captain are killed each time the
        // condition is asked.
        Host.Until(() =>
        {
            Living.FindAll(static one => !one.LeadsTheRoom).ForEach(Kill);
            return words.ActiveInScene;
        }, limit: 20);
        var guard = Tame(Outing.Summon(Creatures.Footman, Hero.Object.Position)); // the picture would go after the captain himself
        // Somebody stands beneath the bar in all three measurements. It stays full while words are
        // shown, and also when he merely stands there, and fades only once he attacks.
        Assert.Equal(1, OpacityBeneath(isTold: true));
        Host.Until(() => !words.ActiveInScene, limit: 10);
        Assert.Equal(1, OpacityBeneath(isTold: false));
        guard.Module<RangedWeaponCombatModule>().Attack(Hero);
        Assert.InRange(OpacityBeneath(isTold: false), 0.45f, 0.7f);

        float OpacityBeneath(bool isTold)
        {
            // For half a second he is put back beneath the bar at each step, as the view may move
            // and the fading needs time.
            for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
            {
                var feet = ((Node)bar).Corners.Center - 60 * Quendal.Engine.Screen.Unit * Vector2.UnitY;
                var (from, way) = Camera.Main!.RayAt(feet);
                // Follows the ray down to the ground, where Y is 0. From a height of 10 with way.Y
                // at -0.5 the factor is -20, so the point lies 20 lengths along the ray, at 10 -
                // 10 = 0.
                guard.Object.Position = from - way * from.Y / way.Y;
            }

            Assert.Equal(isTold, words.ActiveInScene);
            // Two groups can fade the bar, so their opacities are multiplied. If there is none
            // above the words it counts as 1.
            return bar.Get<FadeGroup>()!.Opacity * (words.Parent!.GetAbove<FadeGroup>()?.Opacity ?? 1);
        }
    }

    /// <summary>
    /// A captain shows three guards and no crown, the leader of a chase the crown from the start.
    /// Once the others are dead both must look the same.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Over_a_leader_hang_his_guards_or_his_crown(bool isGuarded)
    {
        BeginFight(4, isGuarded ? FightShape.Captain : FightShape.Chase);
        LetTheHeroEndureAll();
        Host.Until(() => Living.Exists(one => one.LeadsTheRoom), limit: 5);
        Wait(0.5f);
        var bar = World.All<HPBarView>().Single(static bar => bar._guards.Length > 0);
        Assert.Equal(isGuarded ? 3 : 0, CountGuards(bar));
        Assert.Equal(!isGuarded, bar._crown!.Active); // one sign at a time
        Living.FindAll(one => !one.LeadsTheRoom).ForEach(Kill);
        Wait(0.7f);
        Assert.Equal(0, CountGuards(bar));
        Assert.True(bar._crown!.Active);
    }

    /// <summary>Half of those whom a newcomer met in his short runs were heralds.</summary>
    [Fact]
    public void From_run_to_run_a_captain_is_known_for_something_else_and_whoever_goes_on_meets_the_same_one()
    {
        BeginFight(5, FightShape.Captain);
        var run = Get<AdventureService>().Data!;
        var again = new Outing(5, GameDifficulty.Medium, Room: Get<MapDataModule>().CurrentRoomIndex) { Run = run.Seed };
        List<string> names = [];
        for (var times = 0; times < 3; times++)
        {
            // The first name comes from the fight already open, and only the second and third need
            // a new outing.
            if (times > 0)
                GoOn(again);
            names.Add(Name());
        }

        // Only neighbours are compared, so the first and the third may be the same.
        Assert.DoesNotContain(names.Zip(names.Skip(1)), static pair => pair.First == pair.Second);
        Resume();
        Assert.Equal(names[^1], Name());

        string Name()
        {
            // Needed for each fight anew, as GoOn and Resume begin the room again.
            LetTheHeroEndureAll();
            Host.Until(() => Living.Exists(one => one.LeadsTheRoom), limit: 5);
            return Living.Single(one => one.LeadsTheRoom).Module<EliteDeed>().Name;
        }
    }

    /// <summary>He has seen the hero come in.</summary>
    [Fact]
    public void A_captain_and_his_guard_come_at_once()
    {
        BeginFight(4, FightShape.Captain);
        LetTheHeroEndureAll();
        Wait(0.3f);
        Assert.DoesNotContain(Living, one => one.Module<RestModule>().Dozes);
        var captain = Living.Single(one => one.LeadsTheRoom);
        // First anybody at all has to strike, and then the captain himself within seven more
        // seconds.
        Host.Until(() => Living.Exists(IsStriking), limit: 2);
        Host.Until(() => IsStriking(captain), limit: 7);
    }

    /// <summary>
    /// Nobody wakes by himself while the hero keeps away. One light hit wakes one sleeper, and the
    /// alarm goes on from there until all are awake.
    /// </summary>
    [Fact]
    public void A_host_waits_for_the_hero_who_wakes_one_camp_and_the_others_hear_the_fight_in_turn()
    {
        var cast = Cast(BeginFight(4, FightShape.Host));
        // The same creatures in the same order have to be there after resuming, as Cast joins
        // their IDs in the order of the first wave.
        Resume();
        Assert.Equal(cast, Cast(Get<MapEnemiesModule>().WaveEnemySpawner!));
        LetTheHeroEndureAll();
        Wait(4);
        Assert.InRange(Living.Count, 5, 12);
        Assert.Equal(0, CountAwake());
        var sleeper = Living.Find(static one => one.Module<RestModule>().IsResting)!; // a guard has nobody beside him
        // A hit of 1 from nobody wakes him without killing him and without bringing the hero into
        // it.
        sleeper.GetHit(new Hit(null, sleeper.Object.Position, Vector3.UnitY, 1), out _);
        Wait(0.2f);
        Assert.Equal(1, CountAwake()); // and then one by one
        Wait(2.4f); // some camps lie apart
        var first = CountAwake();
        Assert.InRange(first, 2, 4);

        // nobody sleeps beside a fight for long
        Wait(4);
        // At least one more than before must have woken, so the alarm has not stopped at the first
        // camp.
        Assert.InRange(CountAwake(), first + 1, Living.Count);
        Wait(4);
        // By now 10.6 seconds have gone since the hit: 0.2, 2.4 and twice 4.
        Assert.Equal(Living.Count, CountAwake());
        ClearRoom();

        static int CountAwake() => Living.Count(one => one.Module<BaseEnemyModule>().IsAlarmed);

        static string Cast(WaveEnemySpawner waves) => string.Join(' ', waves.GetWave(0)!.PreparedSpawns.Select(spawn => spawn.CreatureData.ID));
    }

    /// <summary>He stood where he had come in, and shot four of seven one after the other while all of them slept.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, false)]
    [InlineData(GameDifficulty.Medium, true)]
    [InlineData(GameDifficulty.Hard, true)]
    public void Once_a_sleeper_has_fallen_the_others_wake_though_the_hero_charges_his_next_shot(GameDifficulty difficulty, bool wakes)
    {
        BeginFight(4, FightShape.Host, difficulty);
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Wait(0.3f);
        var sleepers = Living.FindAll(Rests);
        Assert.InRange(sleepers.Count, 4, 9);
        // The key stays down to the end, so the hero is charging all the while.
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.3f);
        Kill(sleepers[0]);
        Wait(2.4f);
        // On Easy at least one must still rest after 2.4 seconds; on the other two nobody may. The
        // fallen one does not count, as Rests asks for the living.
        Assert.Equal(wakes, !sleepers[1..].Exists(Rests));

        static bool Rests(EnemyCharacter one) => one.IsAlive && one.Module<RestModule>().IsResting;
    }

    /// <summary>A drummer woke, who never comes, and the hero stood there for long with nobody to strike.</summary>
    [Fact]
    public void If_nobody_comes_for_the_hero_whom_he_has_woken_the_next_camp_wakes_at_once()
    {
        BeginFight(4, FightShape.Host);
        LetTheHeroEndureAll();
        var sleeper = Living.Find(static one => one.Module<RestModule>().IsResting)!;
        sleeper.GetHit(new Hit(null, sleeper.Object.Position, Vector3.UnitY, 1), out _);
        var eyes = Hero.Module<BaseEnemyModule>();
        // Blinds the hero at each step, as he would otherwise find an enemy again. To the game he
        // has nobody to strike, though one is awake.
        for (var end = Clock.Time + 4; Clock.Time < end; Host.Step())
            (eyes.DetectionRange, eyes.Enemy) = (0, null);
        Assert.InRange(Living.Count(one => one.Module<BaseEnemyModule>().IsAlarmed), 4, Living.Count);
    }

    /// <summary>So the first blow is the player's: he sees how near is too near, and that he has to step back.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_sleeper_stirs_before_it_notices_who_comes_near_and_calms_down_if_he_goes(bool goes)
    {
        BeginFight(4, FightShape.Host);
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Wait(0.3f);
        var (place, sleeper) = (Hero.Object.Position, Living.MinBy(one => Vector3.Distance(one.Object.Position, Hero.Object.Position))!);
        var rest = sleeper.Module<RestModule>();
        // Near enough to be heard, as the check of Hears against the same 2.6 confirms, but not
        // yet enough to wake it at once.
        Hero.Object.Position = sleeper.Object.Position - 2.6f * Vector3.UnitZ;
        Host.Until(() => rest.Alarm > 0.5f, limit: 1.5f);
        Assert.Equal((true, true), (rest.IsResting, rest.Hears > 2.6f));
        if (goes)
            Hero.Object.Position = place;
        // The same second decides both cases: with the hero gone it goes on resting, with him
        // still there it wakes.
        Wait(1);
        Assert.Equal(goes, rest.IsResting);
    }

    /// <summary>"22 left" frightened after a minute; and where nothing was counted nobody knew whether others would come.</summary>
    [Theory]
    [InlineData(nameof(FightShape.Host))]
    [InlineData(nameof(FightShape.Steps))]
    public void The_only_count_of_a_fight_is_that_of_its_waves(string shape)
    {
        BeginFight(4, Enum.Parse<FightShape>(shape));
        LetTheHeroEndureAll();
        Wait(0.5f);
        var text = World.First<WavesView>()!._waves.Text!;
        Assert.True(Shows(text.Text));

        // on one line, and apart from the button beside it
        var button = (Node)World.First<GameSpeedView>()!.Object;
        // The gap from the right edge of the text to the left edge of the button. Below zero they
        // would overlap.
        Assert.InRange(button.Corners.LowerLeft.X - text.Node.Corners.LowerRight.X, 6, 100);
        foreach (var language in Tongue.Each())
        {
            Wait(0.1f);
            // Letters on one line share one height, so a second value of Y means that the text was
            // broken.
            Assert.True(text.Letters.ToArray().DistinctBy(letter => letter.At.Y).Count() == 1, language);
        }
    }

    /// <summary>
    /// Whoever strikes one party has the other on his side for a while, and whoever only waits soon has to do with both. Players charged among them for long,
    /// and nobody touched them.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(4, false)]
    [InlineData(6, true)]
    public void Two_parties_wear_each_other_out_until_the_hero_strikes_one_of_them_or_has_waited_for_long(int dungeon, bool strikes)
    {
        BeginFight(dungeon, FightShape.Feud);
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        // Only those who are busy with each other, noted once, so that later arrivals stay out of
        // the counts.
        var all = Living.FindAll(static one => one.Module<RestModule>().IsBusy);
        Assert.InRange(all.Select(static one => one.ID).Distinct().Count(), 2, 4);
        Wait(1.5f);
        Assert.All(all, static one => Assert.InRange(Camera.Main!.ToView(one.Object.Position).Y, 0, 1));
        var places = all.ConvertAll(static one => one.Object.Position);
        Wait(2.5f);
        // At least half must have moved by more than half a unit in 2.5 seconds, so that they do
        // not just stand and strike.
        Assert.InRange(all.Zip(places).Count(static one => Vector3.Distance(one.First.Object.Position, one.Second) > 0.5f), all.Count / 2, all.Count);
        Assert.DoesNotContain(all, static one => one.Module<BaseEnemyModule>().IsAlarmed);
        Assert.InRange(all.Count(static one => Share(one) < 0.95f), 2, all.Count);
        Assert.DoesNotContain(all, static one => Share(one) < 0.45f);
        if (strikes)
        {
            var struck = all[0];
            var rival = struck.Module<QuarrelModule>().Rival!;
            // The hit names the hero's bow, so the one struck has somebody to turn to. His rival
            // must take no notice of it.
            struck.GetHit(new Hit(Hero.Module<PlayerRangedWeaponCombatModule>(), struck.Object.Position, Vector3.UnitY, 1), out _);
            Wait(0.5f);
            Assert.Equal((true, false), (struck.Module<BaseEnemyModule>().IsAlarmed, rival.Controller.GetModule<BaseEnemyModule>()!.IsAlarmed));
        }

        Devices.Of(Key.Space).IsPressed = true; // whoever aims at them is heard all the same
        // The fallen are passed over, as they may have died in the quarrel before they could
        // notice him.
        Host.Until(() => all.TrueForAll(static one => !one.IsAlive || one.Module<BaseEnemyModule>().IsAlarmed), limit: 5);
        Devices.Of(Key.Space).IsPressed = false;
        ClearRoom();

        static float Share(EnemyCharacter one) => one.Module<AttributesModule>().Hits.Progress;
    }

    /// <summary>The third hero's bells woke both parties as soon as anybody else came near him.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void On_Hard_nobody_watches_a_feud_from_the_entrance_in_peace_nor_ends_it_without_being_told(int hero)
    {
        BeginFight(3, FightShape.Feud, GameDifficulty.Hard, hero);
        LetTheHeroEndureAll();
        var parties = Living.FindAll(static one => one.Module<RestModule>().IsBusy);
        // Somebody from outside the two parties has to come up to the hero, while the parties go
        // on with their quarrel.
        Host.Until(() => Living.Exists(one => !parties.Contains(one) && Vector3.Distance(one.Object.Position, Hero.Object.Position) < 3), limit: 7);
        Assert.InRange(parties.Count(static one => one.Module<RestModule>().IsBusy), 4, 6);
    }

    /// <summary>He strikes only now and then until he is caught, and after that nobody comes to his help.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(5)]
    public void A_leader_who_runs_calls_others_until_he_has_lost_half_his_health(int dungeon)
    {
        var waves = BeginFight(dungeon, FightShape.Chase);
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.Module<RootsModule>()._long = float.MaxValue; // nobody tells him to move
        EnemyCharacter? leader = null;
        Host.Until(() => (leader = Living.Find(one => one.LeadsTheRoom)) is not null, limit: 3);
        Host.Until(() => Shows("Strike the caller"), limit: 8);
        Wait(3);
        // Brings the hero within two units of the leader, on the side where he already stood, so
        // that the leader has a reason to run.
        Hero.Object.Position = leader!.Object.Position + 2 * Turn.Unit(Hero.Object.Position - leader.Object.Position);
        Host.Until(() => Vector3.Distance(leader.Object.Position, Hero.Object.Position) > 5, limit: 15);
        Host.Until(() => waves.WavesBegun > 1, limit: 12);
        var strikes = 0f;
        // Adds up the seconds in which he strikes: at least 0.6 of 30, so he is no mere runner,
        // and at most 12.
        for (var end = Clock.Time + 30; Clock.Time < end; Host.Step())
            strikes += IsStriking(leader) ? Clock.Delta : 0;
        Assert.InRange(strikes, 0.6f, 12);

        var life = leader.Module<AttributesModule>().Hits;
        // Just below half, where his calling has to end.
        life.Value = 0.49f * life.MaxValue;
        var begun = waves.WavesBegun;
        Host.Until(() => IsStriking(leader), limit: 15);
        Assert.InRange(waves.WavesBegun, begun, begun + 1); // who was announced comes
        Kill(leader);
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared, limit: 8);
    }

    /// <summary>
    /// Striking begins with the threat before a blow and includes casting and an attack with any of
    /// his weapons.
    /// </summary>
    private static bool IsStriking(EnemyCharacter one) => one.Module<DazeModule>().Threatens || one.Module<CreatureAbilitiesModule>().IsCasting
        || one.Controller.Modules.OfType<WeaponCombatModule>().Any(weapon => weapon.IsAttacking);

    /// <param name="all">Null for a challenge, which is like no other fight.</param>
    private static void TestOrder(List<FightShape?> all)
    {
        // Two nulls in a row are no fault, and a null between two equal shapes keeps them apart.
        Assert.DoesNotContain(all.Zip(all.Skip(1)), pair => pair.First is { } shape && shape == pair.Second);
        var fights = all.OfType<FightShape>().ToList();
        Assert.InRange(fights.Distinct().Count(), 4, 7);
        // At least one fight must be Rising or a captain's, and at most two thirds: of 7 fights 4
        // give 12 and pass, 5 give 15 against 14 and fail.
        Assert.InRange(3 * fights.Count(shape => shape is FightShape.Rising || IsCaptains(shape)), 3, 2 * fights.Count);
        // At least a quarter must be something other than Steps, Storm and Rising: 2 of 8.
        Assert.InRange(4 * fights.Count(shape => shape is not (FightShape.Steps or FightShape.Storm or FightShape.Rising)), fights.Count, 4 * fights.Count);
    }
}
