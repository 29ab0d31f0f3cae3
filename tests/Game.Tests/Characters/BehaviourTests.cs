/*
 * Checks how creatures and the hero move and act over time: wandering, fleeing, a goblin's escape,
 * elite bonuses and steering by stick. Most tests lay a floor, let a fighter enter at a known
 * place and step the arena between assertions. Speeds and waits are chosen so that the expected
 * times and distances follow by arithmetic. Ranges with equal ends take the chance out of random
 * durations.
 */
using System.Runtime.InteropServices;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Game.Tests.Characters;

public class BehaviourTests
{
    [Fact]
    public void In_a_fight_a_creature_wanders_one_leg_after_each_attack()
    {
        using var arena = new Arena();
        Arena.Floor(60);
        var eyes = new BaseEnemyModule();
        // Equal minimum and maximum make the pause exactly half a second.
        var patrol = new PatrolModule { PatrollingIsAvailable = true, PatrollAfterAttack = true, PatrolPointMinWaitTime = 0.5f, PatrolPointMaxWaitTime = 0.5f };
        var weapon = new MeleeWeaponCombatModule();
        var creature = Arena.Creature(100, new NavMeshCharacterMovement { MovementSpeed = 10 }, eyes, weapon, patrol).At(0, 0);
        arena.Wait(0.1f);
        var start = creature.Object.Position;
        patrol.Patrol();
        arena.Wait(0.2f);
        Assert.True(patrol.IsPatrolling);
        // At speed 10 two seconds would carry it up to 20 units, so ending within 5.5 of the start
        // shows that it stopped after one leg.
        arena.Wait(2);
        Assert.InRange(Vector3.Distance(start, creature.Object.Position), 2.5f, 5.5f);
        Assert.Equal((false, true), (patrol.IsPatrolling, patrol.CanPatrol()));

        eyes.Enemy = Arena.Hero(100).At(9, 9);
        // With an enemy in sight wandering is refused until an attack allows it, and stopping
        // takes that permission away again.
        Assert.False(patrol.CanPatrol());
        weapon.InvokeOnAttackEvent();
        Assert.True(patrol.CanPatrol());
        patrol.StopPatrolling();
        Assert.False(patrol.CanPatrol());
    }

    [Fact]
    public void Who_wanders_in_a_crowd_stands_a_while_after_each_leg()
    {
        const float stand = 0.5f;
        using var arena = new Arena();
        Arena.Floor(8);
        List<(PatrolModule Patrol, float Start)> crowd = [];
        for (var i = 0; i < 6; i++)
        {
            // Six creatures start one unit apart on a small floor, so they get in each other's
            // way.
            var patrol = new PatrolModule { PatrolPointMinWaitTime = stand, PatrolPointMaxWaitTime = stand };
            Arena.Creature(100, new NavMeshCharacterMovement { MovementSpeed = 4 }, patrol).At(i - 3, 0);
            // Starting at minus the pause makes the first check pass at time 0: 0 - (-0.5) is 0.5,
            // the lowest value allowed.
            crowd.Add((patrol, -stand));
        }
        arena.Wait(0.1f);
        for (var time = 0f; time < 10; time += 0.02f)
        {
            // The entries are value tuples, so the loop takes them by reference; in a copy the new
            // Start would be lost. The span stays valid because the list does not grow meanwhile.
            foreach (ref var one in CollectionsMarshal.AsSpan(crowd))
            {
                if (one.Patrol.IsPatrolling)
                    continue;
                // The time since the last start covers the walk and the pause. Less than 0.5 s
                // means that the pause was skipped, more than 4 s that the creature got stuck on
                // its way.
                Assert.InRange(time - one.Start, stand, 4);
                one.Start = time;
                one.Patrol.Patrol();
            }
            arena.Wait(0.02f);
        }
    }

    /// <summary>
    /// The rows are an aggressor almost on top of it, one just beyond the distance of 5, and a
    /// negative distance, with which it does not flee even at close quarters.
    /// </summary>
    [Theory]
    [InlineData(5, 0.001f, true)]
    [InlineData(5, 5.1f, false)]
    [InlineData(-1, 0.001f, false)]
    public void Who_comes_close_makes_it_run_but_not_twice_in_a_row(float fleeDistance, float distance, bool flees)
    {
        using var arena = new Arena();
        Arena.Floor(60);
        var flee = new EnemyFleeModule { FleeDistance = fleeDistance };
        var creature = Arena.Creature(100, new NavMeshCharacterMovement { MovementSpeed = 10 }, flee).At(0, 0);
        arena.Wait(0.1f);
        var aggressor = new Vector3(0, 0, -distance);
        // TryFlee comes last because it starts the run, and the checks before it must pass first.
        Assert.Equal(flees, flee.CanFlee() && flee.InFleeRange(aggressor) && flee.TryFlee(aggressor));
        if (!flees)
            return;
        // Fleeing 5 units at speed 10 takes half a second: after 0.4 s it still runs, after 0.9 s
        // it stands at z = 5, straight away from the aggressor.
        arena.Wait(0.4f);
        Assert.True(flee.IsFleeing);
        arena.Wait(0.5f);
        Assert.False(flee.IsFleeing);
        Assert.Equal(5, creature.Object.Position.Z, 0.1f);
        // A second flight is refused right after the first and allowed two seconds later.
        Assert.False(flee.TryFlee(creature.Object.Position));
        arena.Wait(2);
        Assert.True(flee.TryFlee(creature.Object.Position));
    }

    [Fact]
    public void A_pocketer_slips_away_unless_it_is_struck()
    {
        using var arena = new Arena();
        Arena.Floor(60);
        // Both ends are 2, so the time before it tries to leave is fixed.
        var purse = new TreasureGoblinModule { _duratrionMin = 2, _durationMax = 2 };
        var body = new SceneObject { Name = "Body" };
        var gone = 0;
        var creature = Arena.Creature(100, purse, new DeathModule(), new EnemyGraphicsModule { _graphicsParent = body }).At(0, 0);
        Character.OnCharacterDestroyed += _ => gone++;
        Assert.Equal((false, false), (body.Active, purse.CanMove));
        arena.Wait(0.5f);
        Assert.Equal((true, true), (body.Active, purse.CanMove));

        // At 2.5 s it has stopped to slip away. The strike breaks that off, and by 4 s it can move
        // again. The next attempt then has to start over, so it is still there at 6 s and gone by
        // 7 s.
        arena.Wait(2);
        Assert.False(purse.CanMove);
        creature.Strike(1);
        arena.Wait(1.5f);
        Assert.True(purse.CanMove);
        arena.Wait(2);
        Assert.Equal(0, gone);
        arena.Wait(1);
        Assert.Equal((1, false), (gone, creature.Exists()));
    }

    [Theory]
    [InlineData(GameDifficulty.Easy, 0)]
    [InlineData(GameDifficulty.Nightmare1, 3)]
    [InlineData(GameDifficulty.Nightmare5, 4)]
    public void Elites_get_more_random_strengths_with_each_difficulty(GameDifficulty difficulty, int random)
    {
        using var arena = new Arena();
        // Eight equal entries give every tested difficulty the same thing to draw from, so only
        // the number drawn differs.
        List<BonusModStorage> certain = [.. Enumerable.Repeat(new BonusModStorage(new BonusData(BonusType.HealthPercent, 1)), 8)];
        // The pool offers four different bonuses, so the four expected at the highest difficulty
        // use up all of them.
        List<BonusModStorage> pool = [.. Enumerable.Repeat(
            new BonusModStorage(new(BonusType.Dodge, 1), new(BonusType.AttackSpeed, 1), new(BonusType.MovementSpeed, 1), new(BonusType.DamagePercent, 1)), 8)];
        var elite = new EliteModule
        {
            _difficultyGuaranteedBonusesMods = certain,
            _difficultyRandomBonusesMods = pool,
            ApplyBonuses = true,
            Difficulty = difficulty,
        };
        var bonuses = Arena.Creature(100, elite, new MinionModule()).Module<BonusesModule>();
        // The one beyond the random ones is the guaranteed health bonus, which is not among the
        // highlighted.
        Assert.Equal(random + 1, bonuses.Mods.Count);
        Assert.Equal(random, bonuses.HighlightedBonuses.Distinct().Count());
        Assert.DoesNotContain(BonusType.HealthPercent, bonuses.HighlightedBonuses);
    }

    [Fact]
    public void The_strongest_stick_steers_and_letting_go_keeps_the_view()
    {
        using var arena = new Arena();
        Arena.Floor(30);
        var (pad, keys) = (new Stick(), new Stick());
        var walk = new NavMeshCharacterMovement { MovementSpeed = 5 };
        var hero = Arena.Hero(100, walk, new DirectionMovementInputModule { _inputBehaviours = [pad, keys] }).At(0, 0);
        arena.Wait(0.04f);
        // For the first 25 frames the pad is stronger, 1 against 0.5. Then both are at 1, and the
        // pad keeps the lead. That makes one second at speed 5 along x, hence the 5 units expected
        // below.
        for (var i = 0; i < 50; i++)
        {
            pad.Push(Vector2.UnitX, 1);
            keys.Push(Vector2.UnitY, i < 25 ? 0.5f : 1);
            arena.Wait(0.02f);
        }

        pad.Push(default, 0);
        keys.Push(default, 0);
        arena.Wait(1);
        Assert.Equal(0, Vector3.Distance(new Vector3(5, 0, 0), hero.Object.Position), 0.2f);
        Assert.Equal(90, hero.Object.Yaw, 0.1f);
    }

    private sealed class Stick : IDirectionInput
    {
        public event Action? OnInputChanged;

        public Vector2 Direction { get; private set; }

        public float Intensity { get; private set; }

        /// <summary>
        /// Both values are set before the event, so a listener never reads a new direction with an
        /// old intensity.
        /// </summary>
        public void Push(Vector2 direction, float intensity)
        {
            (Direction, Intensity) = (direction, intensity);
            OnInputChanged?.Invoke();
        }
    }
}
