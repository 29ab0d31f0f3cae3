using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Each wave of a room asks for something else, and the last one for the most.</summary>
public class LastWaveTests : QuietRoom
{
    [Theory]
    [InlineData(1, GameDifficulty.Medium, 3)]
    [InlineData(2, GameDifficulty.Easy, 7)]
    [InlineData(3, GameDifficulty.Hard, 8)]
    [InlineData(5, GameDifficulty.Medium, 9)]
    [InlineData(6, GameDifficulty.Easy, 10)]
    public void An_elite_leads_the_last_wave_before_a_boss(int dungeon, GameDifficulty difficulty, int room)
    {
        Begin(new Outing(dungeon, difficulty, Room: room));
        var spawner = Get<MapEnemiesModule>().WaveEnemySpawner!;
        var waves = Enumerable.Range(0, spawner.WavesCount).Select(i => spawner.GetWave(i)!.PreparedSpawns).ToList();
        Assert.Equal(CreatureQuality.Elite, waves[^1][0].CreatureQuality);
        Assert.Distinct(waves.ConvertAll(wave => string.Join(' ', wave.Select(spawn => spawn.CreatureData.ID).Distinct().Order())));
    }

    /// <summary>There came one captain after the other, and none was remembered.</summary>
    [Theory]
    [InlineData(2, 7)]
    [InlineData(3, 8)]
    [InlineData(4, 9)]
    public void A_room_has_one_leader_also_where_chance_would_send_one_with_each_wave(int dungeon, int room)
    {
        Begin(new Outing(dungeon, GameDifficulty.Hard));
        Get<DungeonService>().GetDungeon(dungeon)!.Difficulties![(int)GameDifficulty.Hard].EliteSpawnChance = 100;
        GoOn(new Outing(dungeon, GameDifficulty.Hard, Room: room));
        Assert.Single(Elites());
    }

    [Fact]
    public void No_two_elites_of_a_night_do_the_same()
    {
        Begin(new Outing(1001, Room: 1));
        var deeds = Deeds();
        Assert.InRange(deeds.Count, 2, 12);
        Assert.Distinct(deeds);
    }

    /// <summary>A run that is continued does not change the next one.</summary>
    [Theory]
    [InlineData(2, GameDifficulty.Medium, 0)]
    [InlineData(3, GameDifficulty.Easy, 0)]
    [InlineData(3, GameDifficulty.Medium, 3)]
    [InlineData(4, GameDifficulty.Medium, 1)]
    [InlineData(5, GameDifficulty.Medium, 2)]
    [InlineData(6, GameDifficulty.Medium, 0)]
    [InlineData(6, GameDifficulty.Hard, 3)]
    public void No_leader_of_a_run_repeats_another(int dungeon, GameDifficulty difficulty, int run)
    {
        Begin(new Outing(dungeon, difficulty) { Run = run });
        List<string> seen = [], kinds = [];
        for (; !Get<MapDataModule>().CurrentRoomIsLast; LeaveRoom())
        {
            if (Leader() is { } leader)
            {
                var words = Deed(leader);
                Resume();
                Assert.Equal(words, Deed(Leader()!));
                seen.Add(words);
                if (Get<MapEnemiesModule>().WaveEnemySpawner is { SpawnOnLevelLoad: true }) // a trial has nobody to lead it
                    kinds.Add(leader.CreatureData.Name);
            }

            Wait(0.1f); // a captain is met when the room is seen
            ClearRoom();
        }

        Assert.InRange(seen.Count, 2, 5);
        Assert.Distinct(seen);
        Assert.Distinct(kinds);

        static PreparedSpawn? Leader() => Get<MapEnemiesModule>().WaveEnemySpawner is not { } waves ? null
            : waves.GetWave(waves.Shape switch
            {
                FightShape.Rising => waves.WavesCount - 1,
                FightShape.Captain or FightShape.Muster or FightShape.Chase => 0,
                _ => -1,
            })?.PreparedSpawns.Find(spawn => spawn.CreatureQuality == CreatureQuality.Elite);

        static string Deed(PreparedSpawn elite) => Get<CreatureFactory>().DeedOf(elite.CreatureData, elite.Seed)!.Words;
    }

    /// <summary>The Bomb and the Echo of one dungeon stood in the next one, too. Here an elite leads each wave.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    public void No_elite_does_what_the_run_before_has_seen_before_his_kind_has_shown_all(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Hard));
        for (var next = dungeon; next <= dungeon + 1; next++)
            Get<DungeonService>().GetDungeon(next)!.Difficulties![(int)GameDifficulty.Hard].EliteSpawnChance = 100;
        HashSet<string> before = [];
        GoOn(new Outing(dungeon, GameDifficulty.Hard));
        for (var room = 0; room < 2; room++, LeaveRoom())
        {
            before.UnionWith(Deeds());
            ClearRoom();
        }

        GoOn(new Outing(dungeon + 1, GameDifficulty.Hard));
        Assert.NotEmpty(Elites());
        AssertNew(before);
    }

    /// <summary>Here an elite leads each wave.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void No_elite_does_what_one_did_in_the_room_before(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Hard));
        Get<DungeonService>().GetDungeon(dungeon)!.Difficulties![(int)GameDifficulty.Hard].EliteSpawnChance = 100;
        for (var run = 0; run < 3; run++)
        {
            GoOn(new Outing(dungeon, GameDifficulty.Hard));
            var before = Deeds();
            ClearRoom();
            LeaveRoom();

            // the hero chooses which camp of a host he comes to last
            if (Get<MapEnemiesModule>().WaveEnemySpawner is not { Shape: FightShape.Host })
                AssertNew(before);
        }
    }

    /// <summary>Half of those whom players met were heralds and stars.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    public void No_elite_does_what_the_run_has_seen_before_his_kind_has_shown_all(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Hard));
        HashSet<string> met = [];
        Character.OnCharacterDeath += dead => met.Add(dead.Controller.GetModule<EliteDeed>()?.Words ?? "");
        for (; !Get<MapDataModule>().CurrentRoomIsLast; LeaveRoom())
        {
            AssertNew(met);
            ClearRoom();
        }

        Assert.InRange(met.Count, 4, 16);
    }

    /// <summary>Those who are left fall with him and leave all that they have, and those whom he has called stay away.</summary>
    [Theory]
    [InlineData(2, GameDifficulty.Medium, 7)]
    [InlineData(3, GameDifficulty.Hard, 8)]
    [InlineData(6, GameDifficulty.Easy, 10)]
    public void He_comes_last_is_felled_by_the_hero_alone_and_ends_the_fight(int dungeon, GameDifficulty difficulty, int room)
    {
        Begin(new Outing(dungeon, difficulty, Room: room));
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false; // cards bring some that strike by themselves
        var (enemies, drops) = (Get<MapEnemiesModule>(), 0);
        EnemyCharacter? leader = null;
        MapEnemiesModule.OnLeaderCame += one => leader = one;
        var count = Screen<WavesController>();
        Host.Until(() =>
        {
            TakeCards();
            if (enemies.WaveEnemySpawner!.IsCounted)
                Assert.Equal(leader is not null, count.Current.Value == count.Max.Value); // the last wave that is counted is his
            if (leader is null && (enemies.WaveEnemySpawner!.WavesBegun < enemies.WaveEnemySpawner.WavesCount || Living.Count > 1))
                Living.Take(1).ToList().ForEach(Kill);
            return leader is not null;
        }, limit: 120);
        Assert.All(enemies.WaveEnemySpawner!.GetWave(enemies.WaveEnemySpawner.WavesCount - 1)!.PreparedSpawns, spawn => Assert.True(spawn.IsThere));

        const int company = 2;
        enemies.RemainingEnemyCount += company; // alone he would soon mind no blow
        Living.Where(one => one != leader).ToList().ForEach(Kill); // somebody might mend him
        var friend = Dummy(leader!.Object.Position + Vector3.UnitX);
        for (var blow = 0; blow < 4; blow++)
        {
            leader.GetHit(new Hit(friend.Module<MeleeWeaponCombatModule>(), leader.Object.Position, Vector3.UnitY, 1e6f), out _);
            Wait(0.2f);
        }

        friend.Object.Destroy();
        Assert.InRange(leader.Health() / leader.Module<AttributesModule>().Hits.MaxValue, 0.55f, 1);

        // nor does the hero, however hard he strikes and burns him, before the leader has broken free
        var (life, brokeFreeAt) = (leader.Module<AttributesModule>().Hits, 0f);
        leader.Module<CrownModule>().OnBrokeFree += () => brokeFreeAt = life.Progress;
        leader.Module<FireDOTModule>().Add("Fire", 1e7f, 5);
        for (var blows = 0; blows < 180 && brokeFreeAt == 0; blows++)
            StrikeHard();
        Assert.Equal(0.5f, brokeFreeAt, 0.002f);
        leader.Module<FireDOTModule>().Clear();

        // while he does so each blow is felt, and a charged shot has its full worth
        for (var blows = 0; blows < 3; blows++)
        {
            var health = life.Progress;
            StrikeHard();
            Assert.InRange(life.Progress, health - 0.13f, health - 0.005f);
        }

        var charged = difficulty > GameDifficulty.Easy ? 0.14f : 0.28f;
        life.Value = 0.5f * life.MaxValue;
        StrikeHard(Hero.Module<PlayerChargeRangedWeaponCombatModule>());
        Assert.Equal(0.5f - charged, life.Progress, 0.02f);
        life.Value = 0.5f * life.MaxValue;
        Wait(1.3f);
        StrikeHard();
        var before = difficulty > GameDifficulty.Easy ? 0.44f : 0.38f;
        Assert.Equal(before, life.Progress, 0.02f);

        // but a charged shot has its worth, whatever has struck him before it or strikes him in the same moment
        life.Value = 0.5f * life.MaxValue;
        leader.GetHit(new Hit(null, leader.Object.Position, Vector3.UnitY, 1e6f), out _);
        StrikeHard(Hero.Module<PlayerChargeRangedWeaponCombatModule>());
        Assert.Equal(0.5f - charged, life.Progress, 0.02f);

        enemies.RemainingEnemyCount -= company;
        enemies.CallHelp(leader.Object.Position, 2, PresentLand.Arrival.Sign); // the fight may have left him alone
        Wait(1);
        enemies.CallHelp(leader.Object.Position, 2, PresentLand.Arrival.Sign);
        var others = Living.Count;
        Assert.InRange(others, 2, 8);
        LootModule.OnDropStarted += _ => drops++;
        Kill(leader);
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared, limit: 6);
        Assert.Equal((others, 0), (drops, Living.Count));

        void StrikeHard(IHitter? hitter = null)
        {
            leader.GetHit(new Hit(hitter, leader.Object.Position, Vector3.UnitY, 1e6f), out _);
            Wait(0.2f);
        }
    }

    /// <summary>He throws from afar and runs from whoever comes close, but only as long as somebody keeps the hero busy.</summary>
    [Fact]
    public void Alone_he_comes_closer()
    {
        Begin(new Outing(3, GameDifficulty.Medium, Room: 2));
        LetTheHeroEndureAll();
        var enemies = Get<MapEnemiesModule>();
        enemies.StopSpawning();
        Living.ForEach(Kill);
        var leader = Outing.Summon(Fusekeeper, Hero.Object.Position + 3 * Vector3.UnitZ, CreatureQuality.Elite);
        enemies.Meet(leader);
        for (var second = 0; second < 8; second++)
        {
            Wait(1);
            leader.Module<AttributesModule>().Hits.Value = leader.Module<AttributesModule>().Hits.MaxValue;
            Assert.InRange(Vector3.Distance(Hero.Object.Position, leader.Object.Position), 0, 5.5f);
        }
    }

    /// <summary>No shot hurts his front, and he stood there for minutes: the room counted what he would part into.</summary>
    [Fact]
    public void A_leader_who_runs_sets_his_mirror_down_to_get_his_breath_back_and_fights_once_he_is_alone()
    {
        BeginFight(2, FightShape.Chase);
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        EmptyRoom();
        Host.Step();
        const int company = 2;
        var enemies = Get<MapEnemiesModule>();
        enemies.RemainingEnemyCount = 1 + company;
        var leader = Outing.Summon(Puffcap, Hero.Object.Position + 3 * Vector3.UnitZ, CreatureQuality.Elite, SeedOf<ShotsTurnedBack>(Puffcap));
        leader.IgnoreSpawnCount = false;
        enemies.Meet(leader);
        var shield = leader.Module<ShieldModule>();
        Assert.True(shield.IsHeavy);
        Host.Until(() => shield.IsLowered, limit: 6);
        Host.Until(() => !shield.IsLowered, limit: 4);
        var runaway = leader.Module<RunawayModule>();
        Assert.True(runaway.GoesOn);

        enemies.RemainingEnemyCount -= company;
        Assert.False(runaway.GoesOn);
        Host.Until(Strikes, limit: 8);
        Host.Until(() => !shield.IsHeavy, limit: 14);

        bool Strikes() => leader.Module<MeleeWeaponCombatModule>().IsAttacking || leader.Module<CreatureAbilitiesModule>().IsCasting;
    }

    /// <summary>Only to whoever has not done so yet, and while nobody near would send the shot back.</summary>
    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void An_elite_who_hardly_feels_plain_shots_says_what_he_would_feel(bool hasCharged, bool isBesideMirror, bool tells)
    {
        Begin(new Outing(3, GameDifficulty.Medium) { Piece = "Ground 2" });
        LetTheHeroEndureAll();
        Get<MapEnemiesModule>().StopSpawning();
        Living.ForEach(Kill);
        var elite = Outing.Summon(Picker, Hero.Object.Position + 3 * Vector3.UnitZ, CreatureQuality.Elite);
        if (isBesideMirror)
            Outing.Summon(Halberd, Hero.Object.Position + new Vector3(4, 0, 4), CreatureQuality.Elite, SeedOf<ShotsTurnedBack>(Halberd));
        if (hasCharged)
            Strike(Hero.Module<PlayerChargeRangedWeaponCombatModule>());
        Strike(Hero.Module<PlayerRangedWeaponCombatModule>());
        var told = false;
        for (var end = Clock.Time + 3; Clock.Time < end; Host.Step()) // something else may be read first
            told |= Shows("Tough: charge!");
        Assert.Equal(tells, told);

        void Strike(IHitter weapon) => elite.GetHit(new Hit(weapon, elite.Object.Position, Vector3.UnitY, 1e6f), out _);
    }

    /// <summary>It sees farther than he shoots, and its shots cross water as well.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(3, true)]
    public void Whoever_shoots_from_beyond_the_hero_s_reach_comes_into_it_before_he_begins(int ground, bool isAcrossWater)
    {
        Begin(new Outing(4, GameDifficulty.Medium, Hero: 2) { Piece = $"Ground {ground}" });
        LetTheHeroEndureAll();
        Get<MapEnemiesModule>().StopSpawning();
        Living.ForEach(Kill);
        var eyes = Hero.Module<BaseEnemyModule>();
        var (here, there) = (
            from z in Enumerable.Range(3, 12)
            from x in Enumerable.Range(-6, 13)
            from yaw in Enumerable.Range(0, 24)
            let spot = new Vector3(x, 0, z)
            let far = spot + Vector3.Transform((eyes.Reach + 0.4f) * Vector3.UnitZ, Turn.ByYaw(yaw * 15))
            where Ground.Nearest(spot, 0.01f, out _) && Ground.Nearest(far, 0.01f, out _)
            where Ground.NextCorner(spot, far, out var corner) && corner != far == isAcrossWater
            where !Physics.Ray(spot + Vector3.UnitY, Turn.Unit(far - spot), eyes.Reach, GameLayers.Walls, out _)
            select (spot, far)).First();
        Hero.At(here.X, here.Z);
        var shooter = Outing.Summon(Glint, there);
        Host.Until(() =>
        {
            Assert.False(shooter.Module<RangedWeaponCombatModule>().IsAttacking);
            return eyes.Enemy == shooter;
        }, limit: 6);
    }

    /// <summary>A thin body is seen only from a little nearer than the hero shoots, and there he was shot at for as long as he stood.</summary>
    [Fact]
    public void Whoever_keeps_a_post_at_the_edge_of_the_hero_s_sight_leaves_it_if_he_has_nobody_else()
    {
        Begin(new Outing(4, GameDifficulty.Hard, Hero: 2));
        LevelFloor();
        LetTheHeroEndureAll();
        Get<MapEnemiesModule>().StopSpawning();
        Living.ForEach(Kill);
        Hero.At(0, 3);
        var eyes = Hero.Module<BaseEnemyModule>();
        var guard = Outing.Summon(Glint, Hero.Object.Position + (eyes.Reach - 0.1f) * Vector3.UnitZ);
        guard.Module<EnemyBehaviourTreeModule>().SetTree(BehaviourTreeType.RangedStand);
        Wait(0.5f);
        Assert.Null(eyes.Enemy);
        Host.Until(() => eyes.Enemy == guard, limit: 8);
    }

    /// <summary>Nobody waits for it. There it is no quicker than others.</summary>
    [Fact]
    public void The_last_one_of_a_wave_hurries_into_the_hero_s_reach()
    {
        Begin(new Outing(4, GameDifficulty.Hard, Hero: 2));
        LevelFloor();
        LetTheHeroEndureAll();
        Host.Until(() => Living.Count > 2, limit: 10);
        Hero.At(0, 3);
        var last = Living[0];
        var (feet, eyes) = (last.Module<MovementModule>(), Hero.Module<BaseEnemyModule>());
        last.At(0, 6);
        Wait(0.5f);
        var speed = feet.MovementSpeed;
        last.At(0, 14);
        Living.Where(one => one != last).ToList().ForEach(Kill);
        Host.Step(2);
        Assert.InRange(feet.MovementSpeed / speed, 1.5f, 2);
        Host.Until(() => Vector3.Distance(last.Object.Position, Hero.Object.Position) < eyes.Reach, limit: 4);
        Wait(1.5f);
        Assert.Equal(speed, feet.MovementSpeed, 0.01f);
    }

    /// <summary>Nobody here does what was seen, unless his kind can do nothing else.</summary>
    private static void AssertNew(IReadOnlyCollection<string> seen)
    {
        var deeds = Deeds();
        foreach (var (elite, deed) in Elites().Zip(deeds))
        {
            var others = Enumerable.Range(0, 20).Select(seed => Get<CreatureFactory>().DeedOf(elite.CreatureData, seed)).OfType<EliteDeed>()
                .Where(static deed => deed is not LastBurst).Select(static deed => deed.Words).Except(deeds).Except(seen);
            Assert.True(!seen.Contains(deed) || !others.Any(), $"{deed}, but not {string.Join(", ", others)}");
        }
    }

    private static List<string> Deeds() => Elites().ConvertAll(static elite => Get<CreatureFactory>().DeedOf(elite.CreatureData, elite.Seed)!.Words);

    /// <summary>In the order of their packs.</summary>
    private static List<PreparedSpawn> Elites() => Get<MapEnemiesModule>().WaveEnemySpawner is not { } waves ? []
        : [.. Enumerable.Range(0, waves.WavesCount).SelectMany(i => waves.GetWave(i)!.PreparedSpawns)
            .Where(static one => one.CreatureQuality == CreatureQuality.Elite)];
}
