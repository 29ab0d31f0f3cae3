/*
 * Plays real runs and measures when the creatures of a room arrive, how many stand there at once
 * and where they appear. Begin opens a run, and GoOn moves to another room, repeated in some tests
 * until one has the wanted kind of fight. Tests that judge newcomers keep a set of creatures
 * already met, started with those present, and use its Add as a filter, so that each one is
 * measured on the first frame it is seen. The fights run on the game's clock, and most results are
 * checked against a range rather than one value.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>When the creatures of a room come, and where they stand.</summary>
public sealed class ArrivalTests : RealOuting
{
    /// <summary>Without pocketers, which come when they like.</summary>
    private static List<EnemyCharacter> Fighters => Living.FindAll(creature => !creature.IsTreasureGoblin);

    [Fact]
    public void The_dark_between_two_rooms_shows_the_sign_of_the_door_and_is_short()
    {
        Begin(Outing.To("Well"));
        ClearRoom();
        var sign = World.First<DoorSign>()!.Plaque!.Sprite;
        // Taken before leaving, as the measure for the end: once the next room is prepared, no
        // more copies of the picture may be left than there were here.
        var usual = Count(); // the display may show the same picture
        Hero.Object.Position = World.First<EndPortal>()!.Object.Position with { Y = 0 };
        Host.Until(() => !MapEventsModule.IsRoomPrepared);
        Assert.InRange(Count(), 1, 9);

        // Measured on the real clock, from the moment the room is no longer prepared until the
        // cover begins to open. By then the next room's creatures must already stand there.
        var (cover, dark) = (World.First<ScreenFader>()!, Clock.RealTime);
        Host.Until(() => cover.Opacity < 1);
        Assert.InRange(Clock.RealTime - dark, 0, 0.8f);
        Assert.True(Living.Count > 2);
        Host.Until(() => MapEventsModule.IsRoomPrepared);
        Assert.InRange(Count(), 0, usual);

        int Count() => World.All<Image>().Count(image => image.Sprite == sign);
    }

    [Fact]
    public void In_the_dark_a_question_mark_turns_over_and_shows_what_the_hero_has_found()
    {
        Begin(new Outing(3));
        // Goes through rooms 0 to 6 again and again until one has a door that leads to a random
        // room.
        for (var room = 0; !World.All<DoorSign>().Exists(IsUnknown); room++)
            GoOn(new Outing(3, Room: room % 7));
        ClearRoom();
        Hero.Object.Position = World.All<DoorSign>().Find(IsUnknown)!.Door.Object.Position with { Y = 0 };
        Host.Until(() => !MapEventsModule.IsRoomPrepared);
        // The kind is read afresh on each check, so the picture is compared with what the room
        // generator has settled on by then. The cover has to be fully closed both now and 0.4
        // seconds later, so the answer is seen before the room is.
        Host.Until(() => World.All<Image>().Exists(image => image.Sprite == DoorSigns.PlaqueOf(Get<MapRoomGeneratorModule>().Kind)), limit: 4);
        Assert.Equal(1, World.First<ScreenFader>()!.Opacity);
        Wait(0.4f);
        Assert.Equal((1, true), (World.First<ScreenFader>()!.Opacity, RunDepth.IsSurprise));

        static bool IsUnknown(DoorSign sign) => Get<MapDataModule>().GetNextRoom(sign.Door.LeftDoor) is { BonusChunk: BonusChunkType.Random };
    }

    [Theory]
    [InlineData(2, Thornbell)]
    [InlineData(3, PowderKeg)]
    public void A_guard_waits_at_his_place_and_strikes_whoever_comes_near(int dungeon, int kind)
    {
        Begin(new Outing(dungeon));
        // The prepared waves are searched before anybody comes, so a room without a guard is left
        // without a fight.
        for (var room = 1; room < 30 && !HasGuard(); room++)
            GoOn(new Outing(dungeon, Room: room % 8));
        LetTheHeroEndureAll();
        // Otherwise the hero's own abilities could kill the guard before he strikes.
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        // The guard may belong to a later wave. Everybody is killed, wave after wave, until one of
        // the wanted kind stands within 0.3 of a post that he has to keep.
        Host.Until(() =>
        {
            var isThere = World.All<EnemySpawner>().Exists(IsGuarded);
            if (!isThere)
                Living.ForEach(Kill);
            return isThere;
        }, limit: 60);
        var post = World.All<EnemySpawner>().Find(IsGuarded)!.Object.Position;
        var guard = Living.MinBy(creature => Vector3.Distance(creature.Object.Position, post))!;
        Assert.Equal(kind, guard.ID);
        Get<MapEnemiesModule>().StopSpawning();
        Living.Where(creature => creature != guard).ToList().ForEach(Kill);
        Wait(1); // later he comes over to a hero who has nobody else to strike
        Assert.InRange(Vector3.Distance(guard.Object.Position, post), 0, 0.3f);

        // With dodging ruled out, the first blow that reaches him lowers his health, which is what
        // the wait below looks for.
        Hero.Module<DodgingModule>().SetDodgeProbability(-1);
        Hero.Object.Position = post - Vector3.UnitZ * 1.3f; // at the very end of his reach the mark's rim forgives
        var health = Hero.Health();
        Host.Until(() => Hero.Health() < health, limit: 10);
        // The blow has to come from the post: a guard who walked up to the hero would fail here.
        Assert.InRange(Vector3.Distance(guard.Object.Position, post), 0, 0.3f);

        static bool HasGuard() => Get<MapEnemiesModule>().WaveEnemySpawner is { Shape: FightShape.Steps } waves
            && Enumerable.Range(0, waves.WavesCount).Any(wave => waves.GetWave(wave)!.PreparedSpawns.Exists(one => one.Spawner.StayOnPosition));

        bool IsGuarded(EnemySpawner place) =>
            place.StayOnPosition && Living.Exists(one => one.ID == kind && Vector3.Distance(one.Object.Position, place.Object.Position) < 0.3f);
    }

    [Theory]
    [InlineData(2, "Ground 0")]
    [InlineData(3, "Ground 3")]
    [InlineData(5, "Ground 1")]
    public void The_first_blow_calls_everybody_in_the_room_guards_too(int dungeon, string ground)
    {
        Begin(new Outing(dungeon) { Piece = ground });
        LetTheHeroEndureAll();
        Wait(4);
        // Distances are taken from where the hero stood at the first blow, so his own movement
        // afterwards does not bring anybody closer.
        var (hero, all) = (Hero.Object.Position, Living);
        all.MinBy(Distance)!.Strike(1);
        // Whoever has once come within 10, or has died, is struck off for good. The test passes
        // when nobody is left on the list, and fails if somebody stays far away for 15 seconds.
        Host.Until(() =>
        {
            all.RemoveAll(one => !one.IsAlive || Distance(one) < 10); // whoever throws comes no nearer, and may step back again
            return all.Count == 0;
        }, limit: 15);

        float Distance(EnemyCharacter one) => Vector3.Distance(one.Object.Position, hero);
    }

    [Theory]
    [InlineData(true, 0, 1.5f)]
    [InlineData(false, 5, 18)] // where they sleep at first it counts from when they wake
    public void The_second_half_of_an_ambush_comes_in_its_time_or_as_soon_as_the_first_is_beaten(bool isFirstBeaten, float earliest, float latest)
    {
        const int second = 1;
        Begin(new Outing(2));
        // Tries rooms 1 to 7 of a dungeon and then goes on with room 1 of the next, so after (2,
        // 7) comes (3, 1).
        for (var (dungeon, room) = (2, 1); !IsAmbush(); (dungeon, room) = room < 7 ? (dungeon, room + 1) : (dungeon + 1, 1))
            GoOn(new Outing(dungeon, Room: room));
        LetTheHeroEndureAll();
        var (begun, came) = (Clock.Time, 0f);
        var waves = World.First<WaveEnemySpawner>()!;
        // Only the wave with index 1 sets the time; the others leave it as it was.
        waves.OnWaveSpawned += wave => came = wave == second ? Clock.Time : came;
        Host.Until(() =>
        {
            if (isFirstBeaten)
                Living.ForEach(Kill);
            return came > 0;
        }, limit: 40);
        Assert.InRange(came - begun, earliest, latest);
        // When the first half is to be beaten, each check kills before it looks at the time, so
        // nobody is alive here. Otherwise the first half must still be standing when the second
        // comes.
        Assert.Equal(isFirstBeaten, Living.Count == 0);

        // while two throw bombs it waits longer
        static bool IsAmbush() => World.First<WaveEnemySpawner>() is { Shape: not FightShape.Captain } waves && waves.GetWave(second) is { IsAmbush: true }
            && waves.GetWave(0)!.PreparedSpawns.Count(static one => one.CreatureData.Projectile is { ProjectileType: ProjectileType.Grenade }) < 2;
    }

    [Fact]
    public void A_wave_comes_when_the_one_before_it_is_nearly_beaten_and_never_fills_the_room_too_much()
    {
        BeginFight(2, FightShape.Rising);
        LetTheHeroEndureAll();
        var first = Fighters.Count;
        Assert.InRange(first, 3, 8);
        for (var second = 0; second < 18; second++)
        {
            TakeAStep();
            Wait(1);
            // Nobody is killed by the test in these seconds. With 6 at first, between 2 and 10
            // have to be there at each look.
            Assert.InRange(Fighters.Count, Math.Max(1, first - 4), 10); // the room's traps may take some, and others follow
        }

        // His million hits keep him out of the filter below, which kills only those under 100,000.
        // So exactly one of the first wave is left when the second is announced, and that has to
        // be enough to bring it.
        var survivor = Fighters[0].Module<AttributesModule>().Hits;
        survivor.MaxValue = 1e6f;
        survivor.Value = survivor.MaxValue;
        var waves = Screen<WavesController>();
        Host.Until(() =>
        {
            Fighters.FindAll(one => one.Health() < 1e5f).ForEach(Kill);
            return waves.Current.Value == 2;
        }, limit: 12);
        Assert.Single(Fighters);
        Wait(1.3f);
        Assert.InRange(Fighters.Count, 4, 10);
    }

    /// <summary>One by one, out of opposite corners, they made him walk to and fro.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    public void Whoever_follows_a_sleeping_host_comes_together_and_never_beside_the_hero(int dungeon)
    {
        var waves = BeginFight(dungeon, FightShape.Host);
        LetTheHeroEndureAll();
        HashSet<EnemyCharacter> met = [.. Living];
        Assert.InRange(waves.WavesCount, 2, 7);
        for (var wave = 1; wave < waves.WavesCount; wave++)
        {
            // Kills one counted creature every 0.2 seconds and stops as soon as the next wave has
            // begun, so that the newcomers are not thinned out before they are counted.
            for (; waves.WavesBegun == wave; Wait(0.2f))
                if (Living.Find(static one => !one.IgnoreSpawnCount) is { } one)
                    Kill(one);
            var came = 0;
            // Two and a half seconds is the time in which a wave has to be complete. Those who do
            // not count for the spawning are left out of the number, but they too must keep their
            // distance from the hero.
            for (var end = Clock.Time + 2.5f; Clock.Time < end; Host.Step())
                foreach (var one in Living.FindAll(met.Add))
                {
                    came += one.IgnoreSpawnCount ? 0 : 1;
                    Assert.InRange(Vector3.Distance(one.Object.Position, Hero.Object.Position), 2.3f, 20);
                }
            Assert.InRange(came, 3, 7); // of those who fill the air with shots two come at a time
        }
    }

    [Theory]
    [InlineData(5, 2)]
    [InlineData(6, 3)]
    public void Who_is_announced_where_the_hero_runs_appears_elsewhere_behind_a_sign_of_its_own(int dungeon, int room)
    {
        Begin(new Outing(dungeon, GameDifficulty.Hard, Room: room));
        LetTheHeroEndureAll();
        var signs = World.All<EnemySpawner>().ConvertAll(place => place._spawnWarningObject!);
        var (met, came, lit, jumps) = (new HashSet<EnemyCharacter>(Living), 0, 0f, 0);
        Living.ForEach(Kill);
        for (var end = Clock.Time + 30; Clock.Time < end && came < 5; Host.Step())
        {
            // Adds up how long some sign has been lit without a break, and falls back to zero when
            // none is. After 0.6 seconds the hero is put onto a lit sign, once only, to be in the
            // way of whoever is announced there.
            lit = signs.Exists(sign => sign.ActiveInScene) ? lit + Clock.Delta : 0;
            if (jumps == 0 && lit > 0.6f)
                (Hero.Object.Position, jumps) = (signs.Find(sign => sign.ActiveInScene)!.Position, 1);
            foreach (var one in Living.Where(met.Add))
            {
                came++;
                Assert.InRange(Vector3.Distance(one.Object.Position, Hero.Object.Position), 2.8f, 30);
            }
        }

        // Without the jump the distances above would have proved nothing.
        Assert.Equal(1, jumps);
        Assert.InRange(came, 5, 8); // some come together
    }

    [Theory]
    [InlineData(2, "Parted roots")]
    [InlineData(3, "Broken floor")]
    [InlineData(5, "Tilted slabs")]
    public void Each_land_opens_in_its_own_way_and_whoever_comes_rises_out_of_it(int dungeon, string opening)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var met = new HashSet<EnemyCharacter>(Living);
        Living.ForEach(Kill);
        List<SceneObject> signs = [];
        // Those present were killed to make others come, and a lit sign is caught before its
        // creature appears. Each sign must show the opening of this land.
        Host.Until(() => (signs = World.All<EnemySpawner>().ConvertAll(place => place._spawnWarningObject!).FindAll(sign => sign.ActiveInScene)).Count > 0);
        Assert.All(signs, sign => Assert.Equal(opening, sign.GetBelow<Model>().Single().Figure!.Name));

        EnemyCharacter? comes = null;
        Host.Until(() => (comes = Living.Find(one => !one.IsTreasureGoblin && !met.Contains(one))) is not null, limit: 5);
        // The visible body is measured, not the creature's own position: it starts below the
        // floor, at least 0.2 deep, and has to be level with it 0.4 seconds later.
        var body = comes!.Module<EnemyGraphicsModule>().GraphicsParent;
        Assert.InRange(body.Position.Y, -5, -0.2f);
        Wait(0.4f);
        Assert.InRange(body.Position.Y, -0.01f, 0.01f);
    }

    [Theory]
    [MemberData(nameof(AfterTheFirst))]
    public void A_run_begins_with_a_few_however_slowly_they_are_beaten(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium));
        LetTheHeroEndureAll();
        var most = 0;
        HashSet<EnemyCharacter> met = [];
        // At most one falls every three seconds, which is slow enough for the waves to pile up if
        // nothing held them back. The highest number at once and the total are checked separately.
        while (!Get<MapEventsModule>().IsRoomCleared)
        {
            TakeAStep();
            Wait(3);
            most = Math.Max(most, Fighters.Count);
            met.UnionWith(Fighters);
            if (Fighters.Count > 0)
                Kill(Fighters[0]);
        }

        Assert.InRange(most, 5, 7);
        Assert.InRange(met.Count, 12, 21);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_waits_for_a_hero_who_stays_on_one_spot(bool stays)
    {
        Begin(new Outing(3));
        LetTheHeroEndureAll();
        var most = 0;
        // Nobody is killed by the test, so the number shows how many the room sends by itself. The
        // steps are the only difference between the two cases: without them more may gather, at
        // least 7 and up to 9.
        for (var second = 0; second < 24; second++)
        {
            if (!stays)
                TakeAStep();
            Wait(1);
            most = Math.Max(most, Fighters.Count);
        }

        Assert.InRange(most, stays ? 7 : 1, stays ? 9 : 7); // a last wave comes whole
    }

    /// <summary>Whoever is quick does not wait in an empty room.</summary>
    [Fact]
    public void The_next_wave_comes_as_the_last_one_falls()
    {
        const float seconds = 2;
        Begin(new Outing(4, GameDifficulty.Medium));
        LetTheHeroEndureAll();
        var first = Living;
        Assert.InRange(first.Count, 3, 6);
        Host.Until(() =>
        {
            // Each loses its full health evenly over two seconds, so strong and weak fall
            // together. With 100 hits and a frame of 0.02 seconds that is 1 hit per frame, for 100
            // frames.
            first.ConvertAll(one => one.Module<AttributesModule>().Hits).ForEach(life => life.Value -= life.MaxValue * Clock.Delta / seconds);
            return !first.Exists(one => one.IsAlive);
        }, limit: 3);
        Host.Until(() => Living.Count > 0, limit: 0.4f);
    }

    [Theory]
    [InlineData(3, 0.2f)]
    [InlineData(5, 0.8f)]
    [InlineData(6, 3)]
    public void However_slowly_a_large_crowd_is_beaten_only_some_of_it_stand_there_at_a_time_and_all_of_it_comes(int dungeon, float pace)
    {
        BeginFight(dungeon, FightShape.Storm);
        LetTheHeroEndureAll();
        // Read before the first kill, while it still covers the whole crowd. It is the lower bound
        // for the number of different creatures seen at the end.
        var (expected, next) = (Get<MapEnemiesModule>().RemainingEnemyCount, 0f);
        HashSet<EnemyCharacter> seen = [];
        Host.Until(() =>
        {
            seen.UnionWith(Living);
            // Checked on every step of the wait, so even a short moment with more than ten fails.
            Assert.InRange(Living.Count, 0, 10);
            if (Clock.Time >= next && Living is [var one, ..])
            {
                next = Clock.Time + pace;
                Kill(one);
            }

            return Get<MapEnemiesModule>().RemainingEnemyCount <= 0;
        }, limit: 150);
        Assert.True(expected > 12);

        // an elite may call for help, and a lampglass lets out a taper
        Assert.InRange(seen.Count, expected, expected + 4 + seen.Count(static one => one.ID == Lampglass));
    }

    /// <summary>So a charged shot strikes all of it only where the hero has herded it himself.</summary>
    [Theory]
    [InlineData(2, GameDifficulty.Hard)]
    [InlineData(3, GameDifficulty.Medium)]
    [InlineData(4, GameDifficulty.Hard)]
    public void A_wave_does_not_come_in_one_clump(int dungeon, GameDifficulty difficulty)
    {
        List<float> apart = [], inLane = [];
        Begin(new Outing(dungeon, difficulty));
        for (var room = 0; room < 12; room++)
        {
            GoOn(new Outing(dungeon, difficulty, Room: room % 6) { Run = room / 6 });
            // Rooms are left out where the fight does not start on loading or where a host sleeps.
            // The twelve rounds cover rooms 0 to 5, first in run 0 and then in run 1.
            if (Get<MapEnemiesModule>().WaveEnemySpawner is not { SpawnOnLevelLoad: true, Shape: not FightShape.Host })
                continue;
            LetTheHeroEndureAll();
            Hero.Module<PlayerAbilitiesModule>().Enabled = false;
            // Points from the entrance into the room: a gate at a positive X gives a step towards
            // negative X, and a room without a gate is entered along Z.
            var inwards = World.ByName("Gate") is { } gate ? -MathF.Sign(gate.Position.X) * Vector3.UnitX : Vector3.UnitZ;
            var stands = Hero.Object.Position + 2 * inwards;
            HashSet<EnemyCharacter> met = [.. Living];
            while (!Get<MapEventsModule>().IsRoomCleared)
            {
                Win();
                Hero.Object.Position = stands;
                List<Vector3> pack = [];
                // Positions are taken as each creature is first seen, relative to the hero's
                // place, so that later steps towards him do not draw the pack together.
                for (var end = Clock.Time + 2.5f; Clock.Time < end; Host.Step())
                    pack.AddRange(Living.Where(met.Add).Select(one => one.Object.Position - stands));
                if (pack.Count < 4)
                    continue;
                // Taking only those before the current one counts each pair once, so four
                // creatures give six distances.
                apart.Add(pack.SelectMany((one, i) => pack.Take(i).Select(other => Vector3.Distance(one, other))).Average());
                // The largest share of the pack within 15 degrees of a line from the hero to one
                // of its members. The one aimed at counts too, so four creatures give at least a
                // quarter.
                inLane.Add(pack.Max(aim => pack.Count(one => Turn.Angle(aim, one) < 15)) / (float)pack.Count);
            }
        }

        Assert.InRange(apart.Average(), 5.5f, 12);
        Assert.InRange(inLane.Average(), 0.2f, 0.58f); // two of four are a half
    }

    /// <summary>The first meet him before the middle, and as long as he stays there the next lure him on.</summary>
    [Fact]
    public void In_a_long_room_later_waves_come_from_the_half_where_the_hero_has_not_been()
    {
        Begin(new Outing(3, GameDifficulty.Medium) { Piece = "Ground 8" });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var (stands, middle) = (Hero.Object.Position, World.ByName("Second hall")!.Position.Z);
        HashSet<EnemyCharacter> met = [.. Living];
        List<float> came = [];
        // The hero is put back to his first place after each wave is beaten, so he never enters
        // the second hall. More than 40 percent of the later arrivals must still first be seen
        // beyond its position.
        while (!Get<MapEventsModule>().IsRoomCleared)
        {
            Win();
            Hero.Object.Position = stands;
            for (var end = Clock.Time + 2.5f; Clock.Time < end; Host.Step())
                came.AddRange(Living.Where(met.Add).Select(one => one.Object.Position.Z));
        }

        Assert.True(came.Count(z => z > middle) > 0.4f * came.Count, $"{came.Count(z => z > middle)} of {came.Count}");
    }

    /// <summary>Wherever he stands, and however many come at once.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(3, 0)]
    [InlineData(5, 0)]
    public void Nobody_comes_out_of_the_floor_at_the_hero_s_feet(int dungeon, int room)
    {
        const int helpers = 4;
        Begin(new Outing(dungeon, GameDifficulty.Hard, Room: room));
        var (enemies, waves) = (Get<MapEnemiesModule>(), World.First<WaveEnemySpawner>()!);
        // With the room's own spawning stopped and everybody gone, only the places asked for below
        // are measured.
        enemies.StopSpawning();
        Living.ForEach(Kill);
        var wave = waves.GetWave(1)!;
        // The hero stands on each spawn place of the wave in turn, the worst case for whoever
        // would come out there. The called helpers and the whole wave then have to find places at
        // least 3 away from him.
        foreach (var stands in wave.Spawners.ConvertAll(static place => place.Object.Position))
        {
            Hero.Object.Position = stands;
            // The helpers' signs are not returned by the call, so they are found as the spawners
            // that were not there before.
            var before = World.All<EnemySpawner>();
            enemies.CallHelp(stands, helpers, PresentLand.Arrival.Sign);
            var signs = World.All<EnemySpawner>().Except(before).ToList();
            Assert.Equal(helpers, signs.Count);
            foreach (var spawn in wave.PreparedSpawns)
            {
                signs.Add(spawn.Spawner = waves.Places.PlaceFor(spawn, wave));
                spawn.Spawn(static _ => { });
            }

            Assert.All(signs, sign => Assert.InRange(Vector3.Distance(sign.Object.Position, stands), 3, 99));
            // Stopped before the next round, so that arrivals begun here do not run on into it.
            signs.ForEach(static sign => sign.StopSpawn());
        }
    }

    /// <summary>Nobody strolls up to a hero who waits for him.</summary>
    /// <summary>He had come between boulders, was half hidden, and did nothing until he had found his way out.</summary>
    [Theory]
    [InlineData(3, 5)]
    [InlineData(4, 3)]
    public void An_elite_appears_on_open_floor(int dungeon, int room)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: room));
        var waves = World.First<WaveEnemySpawner>()!;
        Get<MapEnemiesModule>().StopSpawning();
        Living.ForEach(Kill);
        var wave = waves.GetWave(1)!;
        // An elite put together by hand on an ordinary melee place. He is never spawned, since
        // only the chosen place matters, and it must have 1.2 of free floor around it wherever the
        // hero stands.
        var leader = new PreparedSpawn
        {
            Spawner = wave.Spawners.Find(static place => place is { StayOnPosition: false, CreatureType: CreatureType.Melee })!,
            CreatureData = wave.PreparedSpawns[0].CreatureData,
            CreatureQuality = CreatureQuality.Elite,
        };
        foreach (var stands in wave.Spawners.ConvertAll(static place => place.Object.Position))
        {
            Hero.Object.Position = stands;
            Assert.InRange(Ground.RoomAt(waves.Places.PlaceFor(leader, wave).Object.Position), 1.2f, 99);
        }
    }

    [Theory]
    [InlineData(GameDifficulty.Medium, 1.3f)]
    [InlineData(GameDifficulty.Hard, 1.7f)]
    public void Who_comes_too_far_away_runs_until_the_hero_can_strike_him(GameDifficulty difficulty, float faster)
    {
        Begin(new Outing(2, difficulty, Hero: 2));
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var reach = Hero.Module<BaseEnemyModule>().Reach;
        const float Edge = 0.3f; // whoever stands there may have been within reach a moment ago
        // Those right at the border are left out. Everybody farther away must already be running
        // at no less than the difficulty's factor and no more than double speed.
        var far = Living.FindAll(one => Distance(one) > reach + Edge);
        Assert.NotEmpty(far);
        Assert.All(far, one => Assert.InRange(one.Module<MovementModule>().MovementSpeedMultiplier, faster, 2));
        Host.Until(() => far.Exists(one => Distance(one) < reach), limit: 2);
        // One more step lets the speed of whoever has just come within reach fall back to normal
        // before it is checked.
        Host.Step();
        Assert.All(far.FindAll(one => Distance(one) < reach), one => Assert.Equal(1, one.Module<MovementModule>().MovementSpeedMultiplier, 0.01f));

        static float Distance(EnemyCharacter one) => Vector3.Distance(one.Object.Position, Hero.Object.Position);
    }

    [Theory]
    [InlineData("Hold the lamp", 0)]
    [InlineData("Finale", 1)]
    public void A_trial_draws_two_crowds_and_between_them_a_few_tough_ones_again_the_same_when_it_is_continued(string piece, int stronger)
    {
        Begin(new Outing(1002) { Piece = piece });
        var waves = Waves();
        Assert.Equal([14, 6, 14], waves.Select(wave => wave.PreparedSpawns.Count));
        var spawner = World.First<WaveEnemySpawner>()!;
        // In the finale the last wave stands four levels above the first; with the lamp both have
        // the same level.
        Assert.Equal(4 * stronger, spawner.GetWave(spawner.WavesCount - 1)!.PreparedSpawns[0].CreatureLevel - waves[0].PreparedSpawns[0].CreatureLevel);
        Assert.InRange(waves[1].Duration, 5, waves[0].Duration - 1);
        Assert.False(Screen<WavesController>().IsShowed.Value); // it is the lamp that counts

        // The waves are fetched at once, although their identifiers are read only in the
        // comparison. So this sequence keeps to the waves from before Resume, and the second call
        // fetches those after it.
        var kinds = Kinds();
        Resume();
        Assert.Equal(kinds, Kinds());

        static List<Wave> Waves() => [.. Enumerable.Range(0, 3).Select(i => World.First<WaveEnemySpawner>()!.GetWave(i)!)];
        static IEnumerable<int> Kinds() => Waves().SelectMany(wave => wave.PreparedSpawns).Select(spawn => spawn.CreatureData.ID);
    }

    [Fact]
    public void The_long_night_ends_with_a_boss_who_leaves_no_chest()
    {
        Begin(new Outing(1001, Room: Outing.Arena));
        LetTheHeroEndureAll();
        // The boss comes only after the crowds, so everybody else is killed on each check until he
        // is there. He himself is spared, so that the coins can be counted before his death.
        Host.Until(() =>
        {
            TakeCards();
            Living.FindAll(creature => !creature.Boss).ForEach(Kill);
            return Living.Exists(creature => creature.Boss);
        }, limit: 120);
        var boss = Living.Single(creature => creature.Boss);
        var inventory = Get<DungeonInventory>();
        var coins = inventory.CommonProductCount(ProductID.Coins);
        Kill(boss);
        Wait(0.5f);
        // His own coins have to be in the inventory half a second after his death, without a chest
        // that would have to be opened first.
        Assert.True(inventory.CommonProductCount(ProductID.Coins) >= coins + boss.Module<LootModule>().Coins);
        Assert.Null(World.ByName(FightEffects.BossChest.Name));
    }

    /// <summary>
    /// A step of 0.2 towards the middle line, so repeated steps swing about it instead of reaching
    /// a wall: 0.1 becomes -0.1 and then 0.1 again. It keeps the hero from counting as one who
    /// stays on the spot.
    /// </summary>
    private static void TakeAStep() => Hero.Object.Position += new Vector3(Hero.Object.Position.X > 0 ? -0.2f : 0.2f, 0, 0);
}
