using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>A room begins with what can be learnt, and ends on its hardest fight.</summary>
public class BuildUpTests : RealOuting
{
    private const int Tries = 9;

    [Theory]
    [InlineData(2, GameDifficulty.Easy)]
    [InlineData(4, GameDifficulty.Hard)]
    [InlineData(5, GameDifficulty.Medium)]
    public void The_strongest_wave_comes_last(int dungeon, GameDifficulty difficulty)
    {
        Begin(new Outing(dungeon, difficulty));
        var tested = 0;
        for (var room = 1; room <= Get<MapDataModule>().GetLastRoomIndex; GoOn(new Outing(dungeon, difficulty, Room: room++)))
        {
            if (Get<MapEnemiesModule>().WaveEnemySpawner is not { SpawnOnLevelLoad: true } spawner
                || spawner.Shape is not (FightShape.Steps or FightShape.Storm or FightShape.Rising))
                continue;
            var waves = Enumerable.Range(0, spawner.WavesCount).Select(i => spawner.GetWave(i)!.PreparedSpawns).ToList();
            var health = waves.ConvertAll(static wave => wave.Sum(Health));
            Assert.True(health[^1] >= health.Max(), $"room {room}, {spawner.Shape}: {string.Join(", ", health)}");
            tested++;
        }

        Assert.InRange(tested, 2, 8);

        // an elite has as much of it as several others
        static float Health(PreparedSpawn spawn) =>
            spawn.CreatureData.GetLevelData(spawn.CreatureLevel).HealthMax * (spawn.CreatureQuality == CreatureQuality.Elite ? 3 : 1);
    }

    /// <summary>
    /// Somebody has aimed at the sign and lets go as it appears. On Easy that is worth a whole wave, and from Medium on it fells none, however often he does.
    /// Shots that fly by themselves do little there until it has had the time for its first blow.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 1, 1, 1)]
    [InlineData(GameDifficulty.Medium, Tries, 3, 5)]
    [InlineData(GameDifficulty.Hard, Tries, 3, 5)]
    public void From_Medium_on_who_has_just_come_survives_a_single_blow(GameDifficulty difficulty, int charged, int leastPlain, int mostPlain)
    {
        Begin(new Outing(4, difficulty));
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.Module<RootsModule>()._long = float.MaxValue;
        var (first, second, third) = (Living[0], Living[1], Living[2]);
        Assert.Equal(charged, Blows(first, Hero.Module<PlayerChargeRangedWeaponCombatModule>()));
        Assert.InRange(Blows(second, Hero.Module<PlayerRangedWeaponCombatModule>()), leastPlain, mostPlain);
        third.GetHit(new Hit(null, third.Object.Position, Vector3.UnitY, 1), out _);
        Wait(6.2f);
        Assert.Equal(1, Blows(third, Hero.Module<PlayerRangedWeaponCombatModule>()));

        static int Blows(EnemyCharacter one, IHitter weapon)
        {
            var count = 0;
            for (; one.IsAlive && count < Tries; count++)
                one.GetHit(new Hit(weapon, one.Object.Position, Vector3.UnitY, 1e6f), out _);
            return count;
        }
    }

    /// <summary>Half of a host fell as they got up, and had done nothing.</summary>
    [Fact]
    public void Who_has_just_woken_survives_a_charged_shot()
    {
        BeginFight(4, FightShape.Host);
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Wait(0.5f);
        var sleepers = Living.FindAll(static one => one.Quality == CreatureQuality.Common && one.Module<RestModule>().IsResting);
        Kill(sleepers[0]);
        Host.Until(() => !sleepers[1].Module<RestModule>().IsResting, limit: 4);
        Wait(0.5f);
        sleepers[1].GetHit(new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), sleepers[1].Object.Position, Vector3.UnitY, 1e6f), out _);
        Assert.True(sleepers[1].IsAlive);
    }

    [Fact]
    public void The_blow_that_wakes_a_sleeper_is_three_times_as_hard_and_says_so()
    {
        BeginFight(4, FightShape.Host);
        LetTheHeroEndureAll();
        Wait(0.5f);
        Assert.True(Shows("Asleep: a charged shot counts triple"));
        var bow = Hero.Module<PlayerRangedWeaponCombatModule>();
        var one = Living.Find(creature => creature.Module<RestModule>().IsResting && !creature.Module<BellyModule>().Swallows)!;
        var health = one.Module<AttributesModule>().Hits;
        health.Value = health.MaxValue = 1e5f;
        Assert.Equal(300, Strike(), 1f);
        Wait(0.1f);
        Assert.True(Shows("Unawares!"));
        one.Module<FirstTurnModule>().Await(0);
        Assert.Equal(100, Strike(), 1f);

        float Strike()
        {
            var before = health.Value;
            one.GetHit(new Hit(bow, one.Object.Position, Vector3.UnitY, 100), out _);
            return before - health.Value;
        }
    }

    /// <summary>A sign told him what a charged shot does to whoever sleeps, and they woke while he charged it.</summary>
    [Theory]
    [InlineData(4, GameDifficulty.Easy, 1, false)]
    [InlineData(6, GameDifficulty.Medium, 3, false)]
    [InlineData(4, GameDifficulty.Hard, 2, false)]
    [InlineData(6, GameDifficulty.Hard, 3, true)]
    public void Whoever_begins_a_charge_at_sleepers_finds_them_asleep_whatever_he_can_do_by_himself(
        int dungeon, GameDifficulty difficulty, int hero, bool isHeard)
    {
        Begin(new Outing(dungeon, difficulty, hero));
        for (var tries = 0; Get<MapEnemiesModule>().WaveEnemySpawner is not { Shape: FightShape.Host }; tries++)
        {
            Assert.InRange(tries, 0, 40);
            GoOn(new Outing(dungeon, difficulty, hero, Room: 1 + tries % 8));
        }

        Hero.Harden();
        Get<MapController>().DeactivateAllTraps();
        Hero.Grant(BonusType.MeteorFire, 1);
        Hero.Module<PlayerAbilitiesModule>().Slots
            .ForEach(static slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown + PlayerAbilitiesModule.FirstSay);
        var nearest = Living.MinBy(static one => Vector3.Distance(one.Object.Position, Hero.Object.Position))!.Object.Position;
        Hero.At(nearest.X, nearest.Z - (isHeard ? 3 : 5));

        // in the last moment before they wake by themselves
        Host.Until(() => Living.Exists(static one => one.Module<RestModule>().Alarm > 0.9f), limit: 8);
        var charge = Hero.Module<ChargeAttackModule>();
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => charge.Progress.Value >= 1, limit: 2);
        Wait(0.3f);
        Assert.DoesNotContain(Living, static one => one.Module<BaseEnemyModule>().IsAlarmed);
        var isSurprised = false;
        Living.ForEach(one => one.Module<RestModule>().OnSurprised += () => isSurprised = true); // the word is not always seen over whoever has fallen
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => isSurprised, limit: 1);
    }

    /// <summary>Nobody keeps them asleep by holding a button.</summary>
    [Fact]
    public void Whoever_only_holds_his_charge_is_found_all_the_same()
    {
        BeginFight(4, FightShape.Host);
        LetTheHeroEndureAll();
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Living.Exists(static one => one.Module<BaseEnemyModule>().IsAlarmed), limit: 11);
    }

    /// <summary>Awake she takes hardly more than half of such a blow.</summary>
    [Fact]
    public void An_elite_feels_the_blow_that_wakes_her_in_full()
    {
        const float share = 0.12f;
        BeginFight(4, FightShape.Host);
        LetTheHeroEndureAll();
        var elite = Outing.Summon(Picker, Hero.Object.Position + 6 * Vector3.UnitZ, CreatureQuality.Elite);
        var bow = Hero.Module<PlayerRangedWeaponCombatModule>();
        var health = elite.Module<AttributesModule>().Hits;
        elite.Module<ArmorModule>()?.Hits.Value = 0;
        elite.Module<RestModule>().Rest();
        elite.GetHit(new Hit(bow, elite.Object.Position, Vector3.UnitY, share * health.MaxValue), out _);
        Assert.Equal(RestModule.Harm * share, 1 - health.Progress, 0.01f);
    }

    /// <summary>The first arrow of a volley wakes all of them. The others are still as surprised, but one free shot is not to win half of a wave.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, true)]
    [InlineData(GameDifficulty.Medium, false)]
    [InlineData(GameDifficulty.Hard, false)]
    public void A_charged_shot_fells_the_first_sleeper_that_it_meets_and_hurts_the_others_except_on_Easy(GameDifficulty difficulty, bool fellsAll)
    {
        BeginFight(4, FightShape.Host, difficulty);
        LetTheHeroEndureAll();
        Wait(0.5f);
        var camp = Living.FindAll(one => one.Quality == CreatureQuality.Common && one.Module<RestModule>().IsResting);
        Assert.InRange(camp.Count, 3, 12);
        foreach (var one in camp)
        {
            one.GetHit(new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), one.Object.Position, Vector3.UnitY, 1), out _);
            Host.Step();
        }

        Assert.False(camp[0].IsAlive);
        Assert.All(camp.Skip(1), one => Assert.Equal(fellsAll, !one.IsAlive));
        Assert.All(camp, one => Assert.InRange(one.Module<AttributesModule>().Hits.Progress, 0, 0.95f));
    }

    /// <summary>Whoever comes in chooses where to begin, so he has to see them.</summary>
    [Theory]
    [MemberData(nameof(AfterTheFirst))]
    public void All_sleepers_lie_in_the_picture_and_stay_there(int dungeon)
    {
        BeginFight(dungeon, FightShape.Host);
        LetTheHeroEndureAll();
        var places = Living.ConvertAll(one => one.Object.Position);
        Wait(1);
        foreach (var (one, place) in Living.Zip(places).Where(pair => pair.First.Module<RestModule>().IsResting))
        {
            Assert.InRange(Camera.Main!.ToView(one.Object.Position + 2.2f * Vector3.UnitY).Y, 0, 1.02f); // a sign may lose its edge
            Assert.InRange(Vector3.Distance(one.Object.Position, place), 0, 0.1f);
        }
    }

    /// <summary>Of those who throw bombs the near workings have most.</summary>
    [Fact]
    public void Nobody_is_attacked_from_behind_while_two_throw_bombs_at_him()
    {
        var rooms = from room in Enumerable.Range(2, 6) from run in Enumerable.Range(0, 4) select new Outing(3, GameDifficulty.Hard, Room: room) { Run = run };
        Begin(new Outing(3, GameDifficulty.Hard));
        Assert.True(rooms.Any(IsAmbush), "no run through the near workings has one");
        LetTheHeroEndureAll();
        var waves = World.First<WaveEnemySpawner>()!;
        var throwers = Living.FindAll(one => one.ID == Fusekeeper);
        Assert.InRange(throwers.Count, 2, 3);
        foreach (var life in throwers.ConvertAll(static one => one.Module<AttributesModule>().Hits))
            life.Value = life.MaxValue = 1e6f; // the hero may shoot at one of them
        Wait(8);
        Assert.Equal(1, waves.WavesBegun);
        throwers.Skip(1).ToList().ForEach(Kill);
        Host.Until(() => waves.WavesBegun == 2, limit: 1);

        bool IsAmbush(Outing room)
        {
            GoOn(room);
            return World.First<WaveEnemySpawner>() is { Shape: not FightShape.Captain } waves && waves.GetWave(1) is { IsAmbush: true };
        }
    }
}
