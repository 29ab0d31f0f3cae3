/*
 * Plays fights in real rooms and measures what a crowd does to the player: distances, the time
 * between attacks, the marks on the ground and who makes way for whom. A typical test begins an
 * outing, clears the room, summons creatures, then advances the game with Host.Step, Wait or
 * Host.Until and samples positions or casts at each step. Begin has to come first, since the hero,
 * the room and the creatures belong to the running outing. Handlers on OnAttack gather blows and
 * throws during those steps, and the closing assertions compare counts, averages or gaps with a
 * range. Some tests end on a Host.Until instead, where reaching the condition within the limit is
 * the result.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>How many creatures a player has to deal with at a time, and how near they stand.</summary>
public sealed class CrowdingTests : RealOuting
{
    [Theory]
    [InlineData(GameDifficulty.Medium, true, true)]
    [InlineData(GameDifficulty.Medium, false, false)]
    [InlineData(GameDifficulty.Easy, true, false)]
    public void Whoever_stays_in_one_corner_is_leapt_at_even_by_spiders(GameDifficulty difficulty, bool stays, bool leaps)
    {
        Begin(new Outing(2, difficulty) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 5);
        var spider = Outing.Summon(Grit, new Vector3(0, 0, 9));
        var (hasLeapt, abilities) = (false, spider.Module<CreatureAbilitiesModule>());
        // The first action may itself be a cast. Watching begins only when it is over, or it would
        // be taken for a leap at a hero who stays.
        Host.Until(() => spider.Module<FirstTurnModule>().HasActed && !abilities.IsCasting, limit: 9); // with which it may be in a hurry
        for (var end = Clock.Time + 13; Clock.Time < end; Host.Step())
        {
            // Staying means swaying 0.4 m about one spot; otherwise he sweeps 3 m to either side.
            // One sweep there and back takes 2π, about 6.3 seconds, so the 13 seconds hold two of
            // them.
            Hero.At((stays ? 0.4f : 3) * MathF.Sin(Clock.Time), 5);
            hasLeapt |= abilities.IsCasting;
        }

        Assert.Equal(leaps, hasLeapt);
    }

    [Theory]
    [InlineData(Footman)]
    [InlineData(Rootboar)]
    [InlineData(Thornling)]
    public void However_they_press_and_charge_nobody_stands_in_another_nor_in_the_hero(int creature)
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Object.Position = new Vector3(0, 0, 5);
        // Two rows of four, a metre apart: the whole-number division i / 4 gives 0 for the first
        // four and 1 for the rest, so they start at z 8 and 9.
        for (var i = 0; i < 8; i++)
            Outing.Summon(creature, new Vector3(i % 4 - 1.5f, 0, 8 + i / 4));
        for (var frame = 0; frame < 600; frame++)
        {
            Host.Step();
            var places = Living.ConvertAll(one => one.Object.Position);
            Assert.All(places, place => Assert.InRange(Vector3.Distance(place, Hero.Object.Position), 0.4f, 20));
            // Take(i) pairs each creature only with those before it, so no pair is measured twice
            // and none with itself. The upper bound of 20 also catches anybody thrown far out of
            // the room.
            Assert.All(places.SelectMany((one, i) => places.Take(i).Select(other => Vector3.Distance(one, other))), apart => Assert.InRange(apart, 0.35f, 20));
        }
    }

    [Fact]
    public void Whoever_gets_his_breath_back_does_not_do_so_on_top_of_the_hero()
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 5);
        var boar = Outing.Summon(Rootboar, new Vector3(0, 0, 9));
        var (life, abilities) = (boar.Module<AttributesModule>().Hits, boar.Module<CreatureAbilitiesModule>());
        life.Value = life.MaxValue = 1e6f;
        Host.Until(() => abilities.IsCasting && boar.Module<ChargeModule>().IsRushing, limit: 12);
        // The condition does work as well: at each check it sets the hero half a metre before the
        // boar, which runs towards smaller z. So the rush is sure to end with the two almost on
        // top of each other, which is the case to be examined.
        Host.Until(() =>
        {
            Hero.Object.Position = boar.Object.Position - Vector3.UnitZ * 0.5f;
            return !boar.Module<ChargeModule>().IsRushing;
        }, limit: 2);
        Wait(0.3f);
        // The cast must still be going on after the rush, for this is the pause in which he gets
        // his breath back. Half a metre has to have grown to 1.5 m by then.
        Assert.True(abilities.IsCasting);
        Assert.InRange(Vector3.Distance(boar.Object.Position, Hero.Object.Position), 1.5f, 3);
    }

    [Theory]
    [InlineData(Thornling)]
    [InlineData(Grit)]
    public void They_close_in_from_all_sides_and_keep_so_far_off_that_the_hero_is_seen(int creature)
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.At(0, 5);
        var pack = Enumerable.Range(0, 6).Select(i => Outing.Summon(creature, new Vector3(i % 3 - 1, 0, 10 + i / 3))).ToList();
        Wait(3);
        // Two checks in one: coming nearer than 0.9 m fails at once, at whichever step it happens,
        // while the ring around the hero only has to be closed at some moment within the limit.
        Host.Until(() =>
        {
            var ways = pack.ConvertAll(one => one.Object.Position - Hero.Object.Position);
            Assert.All(ways, way => Assert.InRange(way.Length(), 0.9f, 20));
            // Directions are sorted as angles, and the first is added again with 360 so that the
            // gap across the seam counts too. Sides of -100, 0 and 100 give gaps of 100, 100 and
            // 160 and pass; -90, 0 and 90 leave 180, half the circle open, and do not.
            var sides = ways.ConvertAll(way => MathF.Atan2(way.X, way.Z) * 180 / MathF.PI).Order().ToList();
            return ways.TrueForAll(way => way.Length() < 4.7f) && sides.Zip([.. sides.Skip(1), sides[0] + 360], (one, next) => next - one).Max() < 180;
        }, limit: 6);
    }

    [Theory]
    [InlineData(Thornling)]
    [InlineData(Puffcap)]
    public void Few_go_up_to_the_hero_at_a_time_and_yet_each_of_them_strikes(int creature)
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 5);
        var pack = Enumerable.Range(0, 7).Select(i => Outing.Summon(creature, new Vector3(i % 4 - 1, 0, 9 + i / 4))).ToList();
        Dictionary<EnemyCharacter, int> blows = [];
        // A creature gets an entry only with its first blow, so the number of entries tells how
        // many have struck at all, and the sum of the values how often all together did.
        pack.ForEach(one => one.Module<MeleeWeaponCombatModule>().OnAttack += () => blows[one] = blows.GetValueOrDefault(one) + 1);
        // The walk up to the hero is kept out of the averages, for nobody is near him then. Blows
        // struck during it do count, so their total covers 20 seconds and not 16.
        Wait(4);
        var (near, around) = (new List<int>(), new List<int>());
        for (var end = Clock.Time + 16; Clock.Time < end; Host.Step())
        {
            near.Add(CountWithin(1.7f));
            around.Add(CountWithin(3.4f));
        }

        // Averages over the steps, not limits for each one: for a moment more than three may be
        // near. The lower bounds keep a pack that hangs back from passing.
        Assert.InRange(near.Average(), 0.5, 3);
        Assert.InRange(around.Average(), 1, 4); // the others leave the floor round him free
        Assert.Equal(pack.Count, blows.Count);
        Assert.InRange(blows.Values.Sum(), 15, 60);

        int CountWithin(float metres) => pack.Count(one => Vector3.Distance(one.Object.Position, Hero.Object.Position) < metres);
    }

    [Fact]
    public void Of_several_mirrors_one_fills_the_air_at_a_time_and_each_has_its_turn()
    {
        Begin(new Outing(6, GameDifficulty.Medium) { Piece = "Ground 7" });
        ClearRoom();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        var mirrors = Enumerable.Range(-1, 3).Select(i => Outing.Summon(Mirror, Hero.Object.Position + new Vector3(2.5f * i, 0, 4.5f))).ToList();
        Harden(mirrors);
        var (most, casters) = (0, new HashSet<EnemyCharacter>());
        for (var end = Clock.Time + 40; Clock.Time < end; Host.Step())
        {
            casters.UnionWith(mirrors.FindAll(one => one.Module<CreatureAbilitiesModule>().IsCasting));
            // Only shots still in flight and owned by an enemy count, and the highest number of
            // any step is kept. It stands for how full the air gets, whichever mirror they come
            // from.
            most = Math.Max(most, ProjectileFactory.Instance.Flying.Count(shot => shot is { IsDestroyed: false, Owner: EnemyCharacter }));
        }

        // Fewer than 8 would mean that no mirror ever filled the air, and then the upper bound
        // would prove nothing.
        Assert.InRange(most, 8, 24);
        Assert.Equal(mirrors.Count, casters.Count);
    }

    /// <summary>Whichever way they come, and all of them do.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(6)]
    [InlineData(9)]
    public void Of_the_mirrors_of_a_room_two_stand_there_at_a_time(int room)
    {
        Begin(new Outing(6, GameDifficulty.Hard, Room: room));
        LetTheHeroEndureAll();
        var waves = Get<MapEnemiesModule>().WaveEnemySpawner!;
        // Counted from the prepared waves before the fight goes on, to be compared at the end with
        // the mirrors that really appeared. A limit kept by leaving some of them out would fail
        // there.
        var planned = Enumerable.Range(0, waves.WavesCount).Sum(i => waves.GetWave(i)!.PreparedSpawns.Count(static one => one.CreatureData.ID == Mirror));
        HashSet<EnemyCharacter> met = [];
        // Kills come one at a time, at least a second apart, so that the room is emptied slowly
        // and new creatures arrive beside those still standing. The cards are taken at each step
        // along the way.
        for (var next = Clock.Time + 2; !Get<MapEventsModule>().IsRoomCleared; Host.Step())
        {
            TakeCards();
            var mirrors = Living.FindAll(static one => one.ID == Mirror);
            met.UnionWith(mirrors);
            Assert.InRange(mirrors.Count, 0, 2);
            if (Clock.Time < next || Living.Count == 0)
                continue;
            next = Clock.Time + 1;
            // Others die before any mirror does. Mirrors thus stay as long as possible, which is
            // the hardest case for the limit of two; Living[0] is a mirror only when nothing else
            // is left.
            Kill(Living.Find(static one => one.ID != Mirror) ?? Living[0]);
        }

        // With fewer than three planned, two at a time would hold by itself and the test would
        // show nothing.
        Assert.InRange(planned, 3, 20);
        Assert.Equal(planned, met.Count);
    }

    [Theory]
    [InlineData(Footman)]
    [InlineData(Torchbearer)]
    public void Who_throws_strikes_by_hand_whom_he_could_not_show_where_it_flies(int creature)
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var thrower = Outing.Summon(creature, new Vector3(0, 0, 6));
        var (throws, blows, health, least) = (0, 0, Hero.Health(), Hero.Health());
        thrower.Module<RangedWeaponCombatModule>().OnAttack += () => throws++;
        thrower.Module<MeleeWeaponCombatModule>().OnAttack += () => blows++;
        for (var end = Clock.Time + 10; Clock.Time < end; Host.Step())
        {
            // Set beside the thrower anew before each step, the hero can't get far enough away for
            // a throw, however the thrower moves.
            Hero.Object.Position = thrower.Object.Position + Vector3.UnitX;
            least = Math.Min(least, Hero.Health()); // light wounds heal until the next blow
        }

        Assert.Equal(0, throws);
        Assert.InRange(blows, 3, 12);
        Assert.True(least < health);
        // Now he gets room, on the side where the floor reaches further. He stood a metre to the
        // right of the thrower: with the thrower at 0.5 he goes from 1.5 to -3.5, four metres to
        // the left of him; at -0.5 he goes from 0.5 to 2.5, three metres to the right.
        Hero.Object.Position += Vector3.UnitX * (thrower.Object.Position.X > 0 ? -5 : 2);
        Host.Until(() => throws > 0, limit: 10); // after his bomb, which bursts beside him, too
    }

    [Fact]
    public void Some_cut_off_a_hero_who_walks_away_and_do_not_trail_behind_him()
    {
        Begin(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.At(-5, 2); // nearer to him they would already shift about for their blows
        var pair = new[] { 11f, 12 }.Select(z => Outing.Summon(Thornling, new Vector3(0, 0, z))).ToList();
        // Both get the same flank range of 0, and only the first may cut off, so a difference
        // between their ways can come from nothing but that. Index() supplies the number that
        // tells them apart.
        foreach (var (i, flank) in pair.Select(one => one.Module<FlankModule>()).Index())
            (flank.Range, flank.CutsOff) = (0, i == 0);
        Wait(0.3f);
        Devices.Of(Key.D).IsPressed = true;
        Wait(1);
        Devices.Of(Key.D).IsPressed = false;
        // The key D leads towards larger x. Whoever aims ahead of the hero gains on that axis over
        // one who walks to where he is, though both began at x 0.
        Assert.True(pair[0].Object.Position.X > pair[1].Object.Position.X + 0.4f);
    }

    /// <summary>He is the faster walker: whoever only follows him never comes to strike.</summary>
    [Fact]
    public void Whoever_cuts_a_hero_off_runs_and_meets_him_and_others_are_left_behind()
    {
        Begin(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(-6, 4);
        var pair = new[] { 10f, 11 }.Select(z => Outing.Summon(Rootboar, new Vector3(-1, 0, z))).ToList();
        // A charge would carry either of them up to the hero and hide whether running alone does
        // it.
        pair.ForEach(one => one.Module<CreatureAbilitiesModule>().Enabled = false);
        foreach (var (i, flank) in pair.Select(one => one.Module<FlankModule>()).Index())
            (flank.Range, flank.CutsOff) = (0, i == 0);
        Devices.Of(Key.D).IsPressed = true;
        // Ten metres, from -6 to beyond 4, within four seconds: the hero has to keep up at least
        // 2.5 m a second, or the condition isn't met in time.
        Host.Until(() => Hero.Object.Position.X > 4, limit: 4);
        Devices.Of(Key.D).IsPressed = false;
        var left = pair.ConvertAll(one => Vector3.Distance(one.Object.Position, Hero.Object.Position));
        // The two ranges don't touch. The first must be close enough to threaten him, the second
        // clearly left behind, though it started only a metre further off.
        Assert.InRange(left[0], 0, 3);
        Assert.InRange(left[1], 4, 9);
    }

    [Theory]
    [InlineData(Rootboar)]
    [InlineData(Picker)]
    [InlineData(Weighbridge)]
    [InlineData(MotherDrill)]
    public void A_rush_hits_whoever_stands_in_its_way(int creature)
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Object.Position = new Vector3(0, 0, 2);
        var runner = Outing.Summon(creature, new Vector3(0, 0, 5.5f));
        // With no behaviour tree it decides nothing for itself, so the rush below is the one the
        // test casts.
        runner.Module<EnemyBehaviourTreeModule>().Current = null;
        Wait(1);

        // his gust has blown it away
        runner.At(0, 5.5f);
        // Life is read only now, just before the cast, so that nothing which happened while
        // waiting passes for a hit. First throws for a creature without a ChargeAbility, which is
        // wanted here: every kind listed must have one.
        var (health, rush) = (Hero.Health(), runner.Module<CreatureAbilitiesModule>().Slots.First(slot => slot.Ability is ChargeAbility));
        rush.Cast();
        Host.Until(() => Hero.Health() < health, limit: 4);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_about_to_strike_is_not_pushed_along_with_his_mark_and_the_hero_gets_round_him(bool strikes)
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 5);
        var other = Tame(Outing.Summon(Picker, new Vector3(0, 0, 6.5f)));
        Wait(1.5f);
        // Both are put back after the wait, as either may have been moved in the meantime; the
        // distances below are measured from exactly these places.
        Hero.At(0, 5);
        other.At(0, 6.5f);
        Host.Step();
        var blade = other.Module<MeleeWeaponCombatModule>();
        if (strikes)
            blade.Attack(Hero);
        Devices.Of(Key.W).IsPressed = true;
        // The hero walks for just as long as the blow is being prepared. That is the time in which
        // the mark is shown and the creature has to stand still.
        Wait(blade.ChannellingTime);
        Devices.Of(Key.W).IsPressed = false;
        Assert.Equal(strikes, BaseTarget.Shown.Exists(mark => mark.Object.GetAbove<EnemyCharacter>() == other));
        // Equality checks both cases: about to strike, it may move less than a centimetre;
        // otherwise it must have given way by at least that much. In both the hero has to get past
        // z 6.5, where it stood.
        Assert.Equal(strikes, Vector3.Distance(other.Object.Position, new Vector3(0, 0, 6.5f)) < 0.01f);
        Assert.InRange(Hero.Object.Position.Z, 7, 12);
    }

    [Theory]
    [InlineData(Thornling, 6)]
    [InlineData(Thornling, 12)]
    [InlineData(Rootboar, 6)]
    public void The_hero_parts_a_crowd_and_drives_nobody_before_him(int creature, int count)
    {
        Begin(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        ClearRoom();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var pack = Enumerable.Range(0, count).Select(_ => Outing.Summon(creature, new Vector3(0, 0, 6))).ToList();
        Wait(0.5f);
        // Summoned in one heap, they are now set in a zigzag row across the hero's way. Six of
        // them stand from x -1.75 to 1.75, 0.7 m apart, by turns at z 4.5 and 5.2; twelve reach
        // from -3.85 to 3.85, too wide to be simply walked around.
        foreach (var (i, one) in pack.Index())
            one.At((i - (count - 1) / 2f) * 0.7f, 4.5f + i % 2 * 0.7f);
        Hero.At(0, 3);
        Devices.Of(Key.W).IsPressed = true;
        Wait(0.75f);
        Devices.Of(Key.W).IsPressed = false;
        Assert.InRange(Hero.Object.Position.Z, 6.5, 9);
        // A box right before the hero, up to 1.6 m ahead and 0.7 m to either side, has to be
        // empty. Somebody pushed along would still be in it, even if the hero had come far enough.
        Assert.DoesNotContain(pack, one => one.Object.Position - Hero.Object.Position is { Z: > 0.2f and < 1.6f, X: > -0.7f and < 0.7f });
    }

    [Theory]
    [MemberData(nameof(Campaign))]
    public void Nobody_stands_in_a_boss_he_shoves_the_hero_out_and_stays_where_he_is(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var boss = Living.Single(one => one.Boss);
        boss.Module<EnemyBehaviourTreeModule>().Current = null;
        Wait(1);
        var stood = boss.Object.Position;
        // Less than half a metre from the middle of the boss, about 0.45 m. Within the 0.4 seconds
        // that follow he has to be put out to 1.4 m, while the boss may shift by 5 cm at most.
        Hero.At(stood.X + 0.2f, stood.Z - 0.4f);
        Wait(0.4f);
        Assert.InRange(Vector3.Distance(stood, boss.Object.Position), 0, 0.05f);
        Assert.InRange(Vector3.Distance(stood, Hero.Object.Position), 1.4f, 3);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void Who_stops_on_a_narrow_way_to_shoot_goes_on_for_those_behind_him(int dungeon)
    {
        // Looks for the shortest ground with a row whose floor cells are all bridge, since there
        // nobody can pass beside one who stops. Cells are grouped by row, each group holding the
        // signs of its cells. The test needs such a ground in both dungeons: without one, MinBy
        // gives null and reading its name fails.
        var narrow = CampaignPlaces.All[dungeon - 2].Chunks.Grounds.ConvertAll(faces => ((PlannedTemplate)faces[0].Asset!).Design)
            .Where(static ground => ground.Plan.Floor.GroupBy(static cell => cell.Row, cell => ground.Plan[cell.Column, cell.Row])
                .Any(static row => row.All(static sign => sign == Signs.Bridge)))
            .MinBy(static ground => ground.Length)!;
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: 1) { Piece = narrow.Name });
        LetTheHeroEndureAll();
        Hero.Module<RootsModule>().Enabled = false; // or they would answer him from where they are
        Wait(2);
        // From here on the crowd is fixed. Newcomers would otherwise stand in the way without
        // being among those waited for.
        Get<MapEnemiesModule>().StopSpawning();
        var strikers = Living.FindAll(one => !one.IsTreasureGoblin && one.Module<RangedWeaponCombatModule>().GetAttackRange < 3);
        var places = World.All<EnemySpawner>().FindAll(place => place.CreatureType == CreatureType.Melee);
        // Fills up to three, so that there is somebody behind the shooters in any case. The index
        // is the count so far: with one striker found, the boars take places 1 and 2, so the
        // ground must have three melee places.
        while (strikers.Count < 3)
            strikers.Add(Outing.Summon(Rootboar, places[strikers.Count].Object.Position));
        Host.Until(() => strikers.TrueForAll(static one => one.Module<BaseEnemyModule>().IsAlarmed), limit: 12); // some fight each other first
        Host.Until(() =>
        {
            // Whoever has died or has once come within 3 m is struck off for good. They need not
            // all be near the hero at the same time, only each of them once.
            strikers.RemoveAll(one => !one.IsAlive || Vector3.Distance(one.Object.Position, Hero.Object.Position) < 3);
            return strikers.Count == 0;
        }, limit: 18); // a bridge may throw two of them back once
    }

    [Fact]
    public void The_nearer_the_boss_the_more_often_creatures_strike()
    {
        Begin(new Outing(2, Room: 1));
        var first = CountThrows();
        GoOn(new Outing(2, Room: 7));
        // The cast keeps the fraction: 10 throws in room 1 and 14 in room 7 give 1.4, whereas
        // whole numbers would give 1 and fail.
        Assert.InRange(CountThrows() / (float)first, 1.25f, 2);

        // Plays the same scene in whichever room the run has reached: one jar four metres before
        // the hero, for 40 seconds. Only the room differs between the two counts, so their ratio
        // shows its influence.
        int CountThrows()
        {
            ClearRoom();
            LetTheHeroEndureAll();
            Hero.Module<PlayerAbilitiesModule>().Enabled = false;
            var throws = 0;
            Hero.At(0, 5);
            var jar = Outing.Summon(SporeJar, new Vector3(0, 0, 9));
            jar.Module<AttributesModule>().Hits.MaxValue = 1e6f;
            jar.Module<AttributesModule>().Hits.Value = 1e6f;
            jar.Module<RangedWeaponCombatModule>().OnAttack += () => throws++;
            Wait(40);
            return throws;
        }
    }

    [Fact]
    public void Those_who_throw_take_turns_in_each_run()
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        Count();
        // Once more after going on to a new outing, because taking turns has to work there as well
        // and must not hang on creatures of the outing before.
        GoOn(new Outing(2) { Piece = "Ground 0" });
        Count();

        void Count()
        {
            ClearRoom();
            LetTheHeroEndureAll();
            Hero.Object.Position = new Vector3(0, 0, 5);
            // Belongs to this one call, so throws of the first round can't mix with the gaps of
            // the second.
            List<double> throws = [];
            for (var i = 0; i < 4; i++)
                Outing.Summon(Footman, new Vector3(i - 1.5f, 0, 8)).Module<RangedWeaponCombatModule>().OnAttack += () => throws.Add(Clock.Time);
            Wait(8);
            Assert.InRange(throws.Count, 10, 24);
            // Four footmen throwing at the same moment would give gaps of zero. The upper bound
            // makes sure that waiting for each other doesn't bring them to a halt.
            Assert.All(throws.Zip(throws.Skip(1), (one, next) => next - one), apart => Assert.InRange(apart, 0.3, 8));
        }
    }

    /// <summary>
    /// Rooms were decided by the same bomb, one a second, and there was no answer to it; circles touched each other, and after a blast another one lay there.
    /// </summary>
    [Theory]
    [InlineData(Fusekeeper, GameDifficulty.Hard, 2.4f)]
    [InlineData(SporeJar, GameDifficulty.Easy, 3)]
    public void However_many_throw_bombs_there_is_time_for_a_charged_shot_between_two_and_each_has_his_turn(int kind, GameDifficulty difficulty, float least)
    {
        Begin(new Outing(2, difficulty) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var pack = Enumerable.Range(0, 4).Select(i => Outing.Summon(kind, new Vector3(2 * i - 3, 0, 9))).ToList();
        Harden(pack);
        List<(float At, EnemyCharacter Who)> throws = [];
        // Time and thrower are kept together: the times give the gaps, the throwers show at the
        // end that no one was left out.
        pack.ForEach(one => one.Module<RangedWeaponCombatModule>().OnAttack += () => throws.Add((Clock.Time, one)));
        for (var end = Clock.Time + 24; Clock.Time < end; Host.Step())
        {
            Hero.At(3 * MathF.Sin(Clock.Time), 4);
            var circles = World.All<CircleAreaTarget>().FindAll(static mark => mark.IsShowed);
            // Taking both radii from the distance of the centres leaves the free floor between the
            // rims. Two circles of 1.5 m whose centres lie 4 m apart leave 1 m and pass; at 3.5 m
            // only 0.5 m is left, too little to stand between them.
            Assert.All(circles.SelectMany((one, at) => circles.Take(at).Select(other => (One: one, Other: other))), static pair =>
                Assert.InRange(Vector3.Distance(pair.One.Object.Position, pair.Other.Object.Position) - pair.One.Range - pair.Other.Range, 0.8f, 20));
        }

        Assert.InRange(throws.Count, 5, 10);
        // The gap has to hold between any two throws, whoever made them. At 3 seconds apart no
        // more than nine fit into the 24 seconds, at 2.4 seconds ten do.
        Assert.All(throws.Zip(throws.Skip(1), (one, next) => next.At - one.At), apart => Assert.InRange(apart, least, 10));
        Assert.Equal(pack.Count, throws.DistinctBy(static one => one.Who).Count());
    }

    [Fact]
    public void Frogs_leap_one_after_the_other_and_never_two_onto_one_place()
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Object.Position = new Vector3(0, 0, 5);
        var (leaps, casts) = (new List<float>(), new List<AbilitySlot>());
        for (var i = 0; i < 4; i++)
            casts.AddRange(Outing.Summon(Lampfrog, new Vector3(i - 1.5f, 0, 9)).Module<CreatureAbilitiesModule>().Slots);
        for (var (end, wereCasting) = (Clock.Time + 16, 0); Clock.Time < end; Host.Step())
        {
            // A rise in the number of casting slots is noted as that many leaps at the present
            // time; a fall only lowers the number. Two frogs that start in the same step are
            // written down twice with one time, and that gap of 0 fails below.
            var casting = casts.Count(slot => slot.InCastingState);
            for (; wereCasting < casting; wereCasting++)
                leaps.Add(Clock.Time);
            wereCasting = casting;
            var marks = World.All<CircleAreaTarget>().FindAll(mark => mark.IsShowed).ConvertAll(mark => mark.Object.Position);
            // Marks shown at the same time must have their centres 2 m apart, so no two frogs come
            // down on one place.
            Assert.All(marks.SelectMany((one, at) => marks.Take(at).Select(other => Vector3.Distance(one, other))), apart => Assert.InRange(apart, 2, 20));
        }

        Assert.InRange(leaps.Count, 5, 24);
        Assert.All(leaps.Zip(leaps.Skip(1), (one, next) => next - one), apart => Assert.InRange(apart, 0.3, 8));
    }

    [Fact]
    public void Of_a_pack_that_rushes_one_comes_after_the_other()
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.At(0, 5);
        var (rushes, casts) = (new List<float>(), new List<AbilitySlot>());
        for (var i = 0; i < 5; i++)
            casts.AddRange(Outing.Summon(Picker, new Vector3(i - 2, 0, 9)).Module<CreatureAbilitiesModule>().Slots);
        // The state before is kept for each slot and not as a sum. A rush is noted where its slot
        // changes from not casting to casting, even if another one ends in the same step; two
        // starting together give a gap of 0 and fail.
        for (var (end, were) = (Clock.Time + 9, new bool[casts.Count]); Clock.Time < end; Host.Step())
            for (var i = 0; i < were.Length; i++)
            {
                if (casts[i].InCastingState && !were[i])
                    rushes.Add(Clock.Time);
                were[i] = casts[i].InCastingState;
            }

        Assert.InRange(rushes.Count, 4, 10);
        Assert.All(rushes.Zip(rushes.Skip(1), (one, next) => next - one), apart => Assert.InRange(apart, 0.85, 8));
    }

    /// <summary>They would not burst together by themselves.</summary>
    [Fact]
    public void Of_marks_that_touch_only_the_next_to_strike_is_bright_and_fills()
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Object.Position = new Vector3(0, 0, 5);
        // Four kegs a metre apart, tamed so that they go off only when the test casts them. ToList
        // summons them once, before their first slots are picked out.
        var bursts = Enumerable.Range(0, 4).Select(i => Tame(Outing.Summon(PowderKeg, new Vector3(i - 1.5f, 0, 6.5f)))).ToList()
            .ConvertAll(keg => keg.Module<CreatureAbilitiesModule>().Slots[0]);
        Host.Step();
        var (compared, begun) = (0, 0);
        for (var start = Clock.Time; Clock.Time < start + 4; Host.Step())
        {
            // The casts are spread out by hand, at 0, 0.35, 0.7 and 1.05 seconds, so that marks of
            // different progress lie over each other.
            if (begun < bursts.Count && Clock.Time >= start + 0.35f * begun)
                bursts[begun++].Cast();
            var marks = World.All<CircleAreaTarget>().FindAll(mark => mark is { IsShowed: true, Progress: > 0.5f }).OrderBy(mark => mark.Progress).ToList();
            // Sorted by progress, each mark is paired with the one next after it, which strikes
            // sooner. Of 0.55, 0.6 and 0.8 only the last two are compared, as the first two differ
            // by less than 0.1 and hardly have an order.
            foreach (var (later, next) in marks.Zip(marks.Skip(1)).Where(pair => pair.Second.Progress > pair.First.Progress + 0.1f))
            {
                // Marks further apart than the radius of the sooner one don't lie on each other
                // enough for one to give way.
                if (Vector3.Distance(next.Object.Position, later.Object.Position) >= next.Range)
                    continue;
                compared++;
                Assert.True(Rim(next) > Rim(later));
                Assert.InRange(Front(later), 0, 0.6f * Front(next));
            }
        }

        // At least one pair must have been compared, or the assertions in the loop would never
        // have run.
        Assert.InRange(compared, 1, 10000);

        static float Rim(CircleAreaTarget mark) => mark._rangeCircle!.Get<GroundMark>()!.Color.A;
        static float Front(CircleAreaTarget mark) => mark._progress!.Get<GroundMark>()!.Color.A;
    }

    /// <summary>In a heap of them nobody could tell which one comes first. Only packs go in together.</summary>
    [Fact]
    public void However_many_are_around_the_hero_only_a_few_marks_lie_under_him()
    {
        Begin(new Outing(4, GameDifficulty.Medium));
        LetTheHeroEndureAll();
        Living.ForEach(Kill);
        // Four of each kind in three rows of four, from 2 to 4 m ahead of the hero. Twelve with
        // attacks of different sorts would bury him in marks if nothing held them back.
        for (var i = 0; i < 12; i++)
            Outing.Summon(i % 3 == 0 ? Glint : i % 3 == 1 ? Overseer : Footman, Hero.Object.Position + new Vector3(i % 4 * 1.5f - 2.2f, 0, 2 + i / 4));
        List<int> marks = [];
        for (var end = Clock.Time + 20; Clock.Time < end; Host.Step())
            marks.Add(Warnings.CountBelow(Hero));
        // The highest number of any step counts. At least two are asked for, so that a crowd which
        // hardly attacks doesn't pass.
        Assert.InRange(marks.Max(), 2, 3);
    }

    /// <summary>In a heap nobody could count them, nor tell whose shot it is. Carps run in between the others to strike.</summary>
    [Theory]
    [InlineData(CourtCarp, 0.06f)]
    [InlineData(Footman, 0.04f)]
    public void Those_who_stand_around_the_hero_keep_out_of_each_other(int kind, float most)
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 5);
        // They begin in a heap, 0.3 m from each other, and get 1.5 seconds to come apart before
        // measuring starts.
        var pack = Enumerable.Range(0, 6).Select(i => Outing.Summon(kind, new Vector3(i % 3 * 0.3f, 0, 9 + i / 3 * 0.3f))).ToList();
        Harden(pack);
        Wait(1.5f);
        var (near, all) = (0, 0);
        for (var end = Clock.Time + 8; Clock.Time < end; Host.Step())
            foreach (var (i, one) in pack.Index())
                foreach (var other in pack.Take(i))
                {
                    // Two bodies touch at the sum of their radii, and pairs nearer than 95 percent
                    // of it count as overlapping. Six creatures make 15 pairs a step, so one pair
                    // overlapping all the time would give 0.067, already above both limits.
                    var width = one.Object.Get<GroundAgent>()!.Radius + other.Object.Get<GroundAgent>()!.Radius;
                    all++;
                    near += Vector3.Distance(one.Object.Position, other.Object.Position) < 0.95f * width ? 1 : 0;
                }

        Assert.InRange(near / (float)all, 0, most);
    }

    /// <summary>Else he could not tell who strikes, nor find himself. He keeps moving, and goes for them.</summary>
    [Theory]
    [InlineData(Thornling)]
    [InlineData(Picker)]
    public void Of_a_crowd_that_fights_hand_to_hand_two_at_a_time_come_up_to_the_hero(int kind)
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 5);
        var pack = Enumerable.Range(0, 7).Select(i => Outing.Summon(kind, new Vector3(i - 3, 0, 9))).ToList();
        Harden(pack);
        var (knot, all, blows) = (0, 0, 0);
        pack.ForEach(one => one.Module<MeleeWeaponCombatModule>().OnAttack += () => blows++);
        Wait(2);
        for (var end = Clock.Time + 16; Clock.Time < end; Host.Step())
        {
            // In each three seconds he steps to the right for 0.35 seconds and, from 1.5 on, back
            // to the left for as long. He keeps moving and yet stays near his place.
            Devices.Of(Key.D).IsPressed = Clock.Time % 3 < 0.35f;
            Devices.Of(Key.A).IsPressed = Clock.Time % 3 is > 1.5f and < 1.85f;
            all++;
            // Counts steps, not creatures: a step is bad as soon as a third one is within 2 m.
            // Such moments may make up 12 percent of the time, as places are changed.
            knot += pack.Count(one => Vector3.Distance(one.Object.Position, Hero.Object.Position) < 2) > 2 ? 1 : 0;
        }

        Assert.InRange(blows, 5, 40); // pickers rush as well
        Assert.InRange(knot / (float)all, 0, 0.12f);
    }

    /// <summary>Behind his head or before him one would hide the other. In a corner they all came from one side, and stood there.</summary>
    /// <param name="x">With <paramref name="z"/>: towards which wall the hero stands, 0 for none.</param>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, -1)]
    [InlineData(-1, 1)]
    public void An_elite_that_strikes_the_hero_stands_beside_him_also_in_a_corner(int x, int z)
    {
        Begin(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.Module<RootsModule>().Enabled = false;
        var place = new Vector3(0, 0, 6);
        // Feels its way to the wall in steps of 0.1 m, ten metres at most, and stops before there
        // would be no more than 0.35 m of room. First along x, then along z, so that (-1, 1) ends
        // in a corner. A 0 makes the step nothing and leaves that axis as it is.
        foreach (var step in new[] { Vector3.UnitX * x, Vector3.UnitZ * z })
            for (var left = 10f; left > 0 && Ground.RoomAt(place + step * 0.1f) > 0.35f; left -= 0.1f)
                place += step * 0.1f;
        Hero.At(place.X, place.Z);
        var pack = Enumerable.Range(-2, 5).Select(static i => Outing.Summon(Picker, new Vector3(i, 0, 7))).ToList();
        // With abilities off, an elite can only strike by hand, and that is what its place beside
        // him is judged by.
        pack.ForEach(static one => (one.Quality, one.Module<CreatureAbilitiesModule>().Enabled) = (CreatureQuality.Elite, false));
        var (blows, hidden) = (0, 0);
        pack.ForEach(one => one.Module<MeleeWeaponCombatModule>().OnAttack += () =>
        {
            blows++;
            // Looked at in the moment of the blow: less than 0.65 m to the side means standing
            // before or behind him, where one covers the other.
            hidden += MathF.Abs(one.Object.Position.X - Hero.Object.Position.X) < 0.65f ? 1 : 0;
        });
        for (var end = Clock.Time + 16; Clock.Time < end; Host.Step())
            Hero.At(place.X + 0.2f * MathF.Sin(Clock.Time * 2), place.Z);
        Assert.InRange(blows, 10, 30);
        // Up to a fifth of the blows may come from there. The assertion before it has made sure
        // that there are at least ten, so the division has something to divide by.
        Assert.InRange(hidden / (float)blows, 0, 0.2f);
    }

    [Fact]
    public void The_hero_walks_creatures_aside_but_a_boss_stands_like_a_rock()
    {
        Begin(new Outing(1, Room: Outing.Arena));
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var boss = Living.Single();
        boss.Module<EnemyBehaviourTreeModule>().Current = null;
        // The footman stands between the two, 5 m before the boss, and the hero starts 7 m before
        // him. Walking straight on, he meets first the one who has to give way and then the one
        // who must not.
        var footman = Outing.Summon(Footman, boss.Object.Position - Vector3.UnitZ * 5);
        footman.Module<EnemyBehaviourTreeModule>().Current = null;
        Wait(1);
        var (bossStood, footmanStood) = (boss.Object.Position, footman.Object.Position);
        Hero.Object.Position = boss.Object.Position - Vector3.UnitZ * 7;
        Devices.Of(Key.W).IsPressed = true;
        for (var end = Clock.Time + 2.5f; Clock.Time < end; Host.Step())
            Assert.InRange(Vector3.Distance(Hero.Object.Position, boss.Object.Position), 1, 7.1f); // he goes round him
        Assert.InRange(Vector3.Distance(bossStood, boss.Object.Position), 0, 0.5f);
        Assert.InRange(Vector3.Distance(footmanStood, footman.Object.Position), 0.4f, 5);
    }

    [Theory]
    [InlineData(Key.D)]
    [InlineData(Key.D, Key.W)]
    [InlineData(Key.D, Key.S)]
    public void Between_a_boss_and_a_wall_the_hero_slips_out_wherever_he_turns(params Key[] keys)
    {
        Begin(new Outing(1, Room: Outing.Arena));
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var boss = Living.Single(one => one.Boss);
        boss.Module<EnemyBehaviourTreeModule>().Current = null;
        Wait(1);
        Hero.Object.Position = boss.Object.Position - Vector3.UnitX * 3;
        Devices.Of(Key.A).IsPressed = true;
        Wait(3);
        Devices.Of(Key.A).IsPressed = false;
        var wedged = Hero.Object.Position;
        // The wall is behind him, and the boss is set 1.7 m to his right, which leaves him
        // squeezed in.
        boss.Object.Position = wedged + Vector3.UnitX * 1.7f;
        Wait(0.2f);
        // Taken again after the short wait, since the boss may have shoved him; only what he walks
        // himself is to count.
        wedged = Hero.Object.Position;
        // The keys are held together, so he tries to get out straight towards the boss or
        // slantwise past him.
        foreach (var key in keys)
            Devices.Of(key).IsPressed = true;
        Wait(0.7f);
        Assert.InRange(Vector3.Distance(wedged, Hero.Object.Position), 1.2f, 6);
    }

    /// <summary>None of them falls, not even to another's bomb.</summary>
    private static void Harden(List<EnemyCharacter> pack)
    {
        // The maximum is assigned first, as a chain of assignments runs from right to left, and
        // the life after it; a life raised beyond the old maximum would break the rule that it
        // stays within it.
        foreach (var life in pack.ConvertAll(static one => one.Module<AttributesModule>().Hits))
            life.Value = life.MaxValue = 1e6f;
    }
}
