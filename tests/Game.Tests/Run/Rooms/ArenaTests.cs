using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>The rooms of the bosses. What stands in them shapes the fight and never ends it.</summary>
public class ArenaTests : RealOuting
{
    /// <summary>Seconds in which even a boss who is at the other end has come and struck.</summary>
    private const float Enough = 16;

    /// <summary>Seconds in which the slowest has come round all that lies between, with many blows and casts on the way.</summary>
    private const float LongEnough = 40;

    [Theory]
    [MemberData(nameof(Campaign))]
    public void A_boss_gets_at_whoever_stands_still_wherever_that_is(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var health = Hero.Module<AttributesModule>().Hits;
        health.MaxValue = 1e7f;
        var near = World.ByName("Arena")!.Position;
        List<Vector3> safe = [];
        for (var row = 0; row < 8; row++)
        {
            foreach (var column in (int[])[-3, 0, 3])
            {
                if (!Ground.Nearest(near + new Vector3(column * Plan.Cell, 0, (row + 0.5f) * Plan.Cell), 0.5f, out var place))
                    continue;
                health.Value = health.MaxValue;
                var end = Clock.Time + Enough;
                while (health.Value == health.MaxValue && Clock.Time < end)
                {
                    Hero.At(place.X, place.Z);
                    Host.Step();
                }
                if (health.Value == health.MaxValue)
                    safe.Add(place);
            }
        }
        Assert.Empty(safe);
    }

    /// <summary>Before him and at some distance, in both halves of the fight, unless an ore cart has just dazed him.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void A_boss_never_stands_and_looks_on(int dungeon)
    {
        const float longest = 1.5f;
        Begin(new Outing(dungeon, Room: Outing.Arena));
        LetTheHeroEndureAll();
        var boss = Living.Single();
        var (weapons, abilities) = (boss.Controller.Modules.OfType<WeaponCombatModule>().ToList(), boss.Module<CreatureAbilitiesModule>());
        Wait(4);
        foreach (var health in (float[])[1, 0.4f])
        {
            boss.Module<AttributesModule>().Hits.Value = boss.Module<AttributesModule>().Hits.MaxValue * health;
            var (stood, since) = (boss.Object.Position, Clock.Time);
            for (var end = Clock.Time + 12; Clock.Time < end; Host.Step())
            {
                var isBusy = abilities.IsCasting || boss.Module<DazeModule>().IsDazed || weapons.Exists(weapon => weapon.IsAttacking);
                if (isBusy || Vector3.Distance(stood, boss.Object.Position) > 0.2f)
                    (stood, since) = (boss.Object.Position, Clock.Time);
                Assert.InRange(Clock.Time - since, 0, longest);
            }
        }
    }

    /// <summary>Against a wall he stops long before the end of his way.</summary>
    [Fact]
    public void A_boss_who_has_run_into_a_wall_is_seen_to_be_out_of_breath_at_once_and_soon_strikes_again()
    {
        Begin(new Outing(4, Room: Outing.Arena));
        LetTheHeroEndureAll();
        var (boss, edge) = (Living.Single(), Hero.Object.Position);
        var (body, reaction) = (boss.Module<EnemyGraphicsModule>().Body!.Get<Animator>()!, boss.Module<ReactionModule>());
        Host.Until(() => reaction.IsAiming);
        Host.Until(() => !reaction.IsAiming);
        while (Ground.Nearest(edge, 0.1f, out _))
            edge += boss.Object.Forward * 0.1f;
        boss.Object.Position = edge - boss.Object.Forward * 1.5f;
        Host.Until(() => body.State == "winded", limit: 0.3f);
        Host.Until(() => reaction.IsAiming || boss.Module<RangedWeaponCombatModule>().IsAttacking, limit: 3.5f);
        Assert.NotEqual("winded", body.State);
    }

    /// <summary>Or he strikes him from where he stands, as the lamp does, whose beams reach farther than he walks, and the keeper, who digs.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void A_boss_finds_his_way_to_the_hero_all_round_his_arena(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        LetTheHeroEndureAll();
        Wait(3);
        var (boss, near) = (Living.Single(one => one.Boss), World.ByName("Arena")!.Position);
        List<string> caught = [];
        var reaches = false;
        if (boss.ID is HollowKeeper or LastLamp)
            Hero.Module<HitableModule>().OnAnyHit += hit => reaches |= (hit.hitter as IOwnable)?.Owner == boss;
        foreach (var (column, row) in ((int, int)[])[(0, 1), (-4, 2), (-4, 5), (-3, 7), (3, 7), (4, 5), (4, 2), (-4, 4), (4, 4), (0, 7), (3, 1)])
        {
            if (!Ground.Nearest(near + new Vector3(column * Plan.Cell, 0, (row + 0.5f) * Plan.Cell), 2, out var place))
                continue;
            var (end, health) = (Clock.Time + LongEnough, boss.Module<AttributesModule>().Hits);
            reaches = false;
            do
            {
                // he is led over his own traps again and again
                health.Value = health.MaxValue;
                Hero.At(place.X, place.Z);
                Host.Step();
            }
            while (!boss.CanRunTo(Hero) && !reaches && Clock.Time < end);
            if (!boss.CanRunTo(Hero) && !reaches)
                caught.Add($"at {boss.Object.Position} on the way to {place}");
        }
        Assert.Empty(caught);
    }

    /// <summary>He does not chase anybody: he runs about until his portal takes him away. Nobody else is there who could stand in his way.</summary>
    [Fact]
    public void The_hoarder_does_not_get_stuck_among_his_heaps()
    {
        const float longestRest = 2;
        Begin(new Outing(1000, Room: Outing.Arena));
        LetTheHeroEndureAll();
        var him = Living.Single(one => one.ID == Hoarder);
        Living.FindAll(one => one != him).ForEach(Kill);
        var visit = him.Module<TreasureGoblinModule>();
        Wait(3);
        var (start, stood, since) = (Clock.Time, him.Object.Position, Clock.Time);
        for (; visit.CanMove; Host.Step())
        {
            if (Vector3.Distance(him.Object.Position, stood) > 0.5f)
                (stood, since) = (him.Object.Position, Clock.Time);
            Assert.True(Clock.Time - since < longestRest, $"He stands at {stood}");
        }

        Assert.True(since > start);
    }
}
