/*
 * Plays real rooms step by step and checks that something happens in time: creatures move or cast
 * soon after they appear, the next wave sets out early, and a boss waits only briefly. Begin
 * enters the room, and Living then gives the creatures to be watched or killed. Most limits are in
 * game time, read from Clock while Host steps.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>That no fight stands still.</summary>
public sealed class FlowTests : RealOuting
{
    /// <summary>Some have to turn round first.</summary>
    private const float Longest = 2;

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 0)]
    [InlineData(3, 0)]
    public void Whoever_has_appeared_comes_also_in_later_waves(int dungeon, int room)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: room));
        LetTheHeroEndureAll();
        Dictionary<EnemyCharacter, (float Time, Vector3 Place)> arrivals = [];
        HashSet<EnemyCharacter> awake = [];
        for (var second = 0f; second < 8; second += Clock.Delta)
        {
            Host.Step();
            // True in the one step that crosses 4 seconds, so those present are killed once and
            // later waves have to come.
            if (second < 4 && second + Clock.Delta >= 4)
                Living.ForEach(Kill);
            foreach (var creature in Living)
            {
                // Whoever rests is not timed yet; if he rests from the start, his two seconds
                // begin when he is first seen awake.
                if (creature.Quality == CreatureQuality.Bearer || creature.Module<RestModule>() is { IsResting: true })
                    continue;
                // The first sight stores time and place, and later steps read the same entry, so
                // movement is measured from the point of arrival.
                var (time, place) = arrivals.TryGetValue(creature, out var arrival) ? arrival : arrivals[creature] = (Clock.Time, creature.Object.Position);
                if (Vector3.Distance(place, creature.Object.Position) > 0.1f || creature.Module<CreatureAbilitiesModule>().IsCasting)
                    awake.Add(creature);
                // Once in awake a creature stays there, so it may stand still later without
                // failing.
                Assert.True(awake.Contains(creature) || Clock.Time - time < Longest, $"{creature.ID} stands there {second} s after the room began");
            }
        }

        // Demands someone awake who came more than 4 seconds after the first, or the test could
        // pass on the first wave alone.
        Assert.Contains(awake, creature => arrivals[creature].Time > arrivals.Values.Min(arrival => arrival.Time) + 4);
    }

    [Fact]
    public void While_the_last_of_a_small_wave_still_stands_the_next_one_is_on_its_way()
    {
        Begin(new Outing(1, Room: 2));
        var isOnItsWay = false;
        // Subscribed before the killing, so that a wave set off by it at once is not missed.
        Get<MapEnemiesModule>().WaveEnemySpawner!.OnWaveSpawned += _ => isOnItsWay = true;
        Living.Skip(1).ToList().ForEach(Kill);
        Host.Until(() => isOnItsWay, limit: 1.5f);
        Assert.Single(Living);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_boss_leaves_a_moment_for_his_name_and_begins_while_it_is_still_read(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: Outing.Arena));
        var boss = Living.Single();
        var trick = Localization.Get($"{boss.Module<HPBarModule>().Title}_learnt_1_description");
        Host.Until(() => Shows(trick), limit: 1);
        // The boss must hold still for 0.8 seconds after his trick can be read, and then has 3
        // seconds to begin.
        for (var end = Clock.Time + 0.8f; Clock.Time < end; Host.Step())
            Assert.False(IsActing());
        Host.Until(IsActing, limit: 3);

        bool IsActing() => boss.Module<CreatureAbilitiesModule>().IsCasting || boss.Controller.Modules.OfType<WeaponCombatModule>().Any(it => it.IsAttacking);
    }

    /// <summary>The third hero's bells do not reach far. He had said so once, and then stood there in silence.</summary>
    [Fact]
    public void Whoever_stands_too_far_from_a_boss_is_told_so_where_he_can_read_it()
    {
        Begin(new Outing(3, GameDifficulty.Medium, Hero: 3, Room: Outing.Arena));
        var boss = Tame(Living.Single());
        var trick = Localization.Get($"{boss.Module<HPBarModule>().Title}_learnt_1_description");
        var eyes = Hero.Module<BaseEnemyModule>();
        Host.Until(() => eyes.Enemy == boss, limit: 3);
        // Two units beyond the hero's reach, moved to floor near there, since the exact point may
        // have none.
        Assert.True(Ground.Nearest(Hero.Object.Position + Vector3.UnitZ * (eyes.Reach + 2), 1, out var far));
        boss.At(far.X, far.Z);
        Host.Until(() => Shows("Out of reach"), limit: 5);
        Assert.False(Shows(trick));
        for (var end = Clock.Time + 2; Clock.Time < end; Host.Step())
            Assert.True(Shows("Out of reach"));
    }

    /// <summary>His middle is farther from the hero than the short bell rings, even when he is two steps away.</summary>
    [Fact]
    public void The_third_heros_bells_strike_a_boss_whose_edge_they_reach()
    {
        Begin(new Outing(3, GameDifficulty.Medium, Hero: 3, Room: Outing.Arena));
        LetTheHeroEndureAll();
        var boss = Tame(Living.Single());
        Host.Until(() => Hero.Module<BaseEnemyModule>().Enemy == boss, limit: 3);
        var bell = Hero.Module<PlayerAbilitiesModule>().Slots.MinBy(slot => slot.Ability.MaxDistanceForCast)!;
        // Puts the boss's edge 0.6 inside the bell's range. With a range of 3 and a radius of 1
        // his middle is 3.4 away, too far if only middles were measured.
        boss.At(Hero.Object.Position.X, Hero.Object.Position.Z + bell.Ability.MaxDistanceForCast + boss.HitableRadius - 0.6f);
        bell.ElapsedTimeFromLastCast = 100;
        Wait(0.1f);
        Host.Press(Key.E);
        // Either sign proves that the bell was rung, even if the cast is already over when it is
        // looked at.
        Host.Until(() => bell.InCastingState || bell.GetCooldownTime() > 0, limit: 1);
    }
}
