/*
 * Checks how characters pick targets: by cone, by distance, by line of sight and by presence.
 * Scenes are made of plain objects on chosen layers, and since the searches repeat at intervals,
 * most tests wait a fraction of a second before they read the result. The layer masks given to the
 * sensors must match the layers of the walls and targets, or nothing is found or hidden.
 */
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;

namespace Game.Tests.Characters;

public class PerceptionTests
{
    /// <summary>
    /// A view angle of 90 means 45 degrees to either side. The target at (-3, 1) is near enough but
    /// about 72 degrees off, and the one at distance 7 is beyond the radius of 5.
    /// </summary>
    [Theory]
    [InlineData(0, 3, true, true)]
    [InlineData(0, 3, false, false)]
    [InlineData(0, 7, true, false)]
    [InlineData(-3, 1, true, false)]
    [InlineData(2, 3, true, false)]
    public void A_cone_finds_valid_targets_within_its_range_and_angle_that_no_wall_hides(float x, float z, bool isValid, bool isFound)
    {
        using var arena = new Arena();
        var view = new MeshView();
        var cone = new FieldOfView
        {
            _view = view,
            _targetMask = Layers.Of(GameLayers.Creature),
            _obstacleMask = Layers.Of(GameLayers.Wall),
            ViewRadius = 5,
            ViewAngle = 90,
            TargetDetected = new Material(),
            IsValidTarget = _ => isValid,
        };
        World.Add(new SceneObject { Components = { cone, view } });
        // The wall stands on the line to (2, 3), at 0.6 of the way. That target is 3.6 away and
        // about 34 degrees off, inside the cone, so only the wall can hide it. The line straight
        // ahead stays free.
        World.Add(new SceneObject { Layer = GameLayers.Wall, Position = new Vector3(1.2f, 0, 1.8f), Components = { new BoxCollider { Size = Vector3.One } } });
        var target = World.Add(new SceneObject { Layer = GameLayers.Creature, Position = new Vector3(x, 0, z), Components = { new SphereCollider() } });
        List<SceneObject> told = [];
        cone.OnTargeted += told.Add;

        // The handler is added before the search starts. Waiting 0.3 seconds with a delay of 0.2
        // leaves time for one search, so each target is told once and both lists agree.
        cone.Run(cone.FindTargetsWithDelay(0.2f));
        arena.Wait(0.3f);

        Assert.Equal(isFound ? [target] : [], cone.VisibleTargets);
        Assert.Equal(cone.VisibleTargets, told);
        Assert.Equal(isFound, view.Material == cone.TargetDetected);
    }

    [Fact]
    public void The_nearest_living_enemy_is_the_target_from_round_to_round()
    {
        using var arena = new Arena();
        var eyes = new NearestEnemyModule { _enemyTags = ["Enemy"] };
        var hero = Arena.Hero(100, eyes);
        var (near, far) = (Arena.Creature(100), Arena.Creature(100));
        near.Object.Position = new Vector3(0, 0, 2);
        far.Object.Position = new Vector3(0, 0, 5);
        arena.Wait(0.1f);
        Assert.Same(near, eyes.Enemy);

        // Death is noticed without any wait, and the next enemy takes over at once. An enemy
        // destroyed without dying is noticed only after a while, hence the wait further down.
        near.Strike(100);
        Assert.Same(far, eyes.Enemy);
        far.Object.Destroy();
        arena.Wait(0.3f);
        Assert.Null(eyes.Enemy);

        var late = Arena.Creature(100);
        late.Object.Position = new Vector3(0, 0, 9);
        arena.Wait(0.1f);
        Assert.Same(late, eyes.Enemy);
        // The end of a round clears the target although the enemy still lives. The start of the
        // next finds it again without waiting for a search.
        hero.Controller.RoundEnded();
        Assert.Null(eyes.Enemy);
        hero.Controller.RoundStarted();
        Assert.Same(late, eyes.Enemy);
    }

    [Fact]
    public void Whoever_hides_behind_a_wall_is_passed_over()
    {
        using var arena = new Arena();
        var sight = new LineOfSight { _obstaclesMask = Layers.Of(10) };
        // The hidden creature is 3 units away and the visible one 6. By distance alone the first
        // would win, so the result shows that a blocked line removes a candidate before the
        // nearest is chosen.
        var eyes = new NearestEnemyModule { _enemyTags = ["Enemy"], _LOS = sight };
        Arena.Hero(100, eyes).Object.Components.Add(sight);
        Arena.Creature(100).Object.Position = new Vector3(0, 0, 3);
        var seen = Arena.Creature(100);
        seen.Object.Position = new Vector3(6, 0, 0);
        World.Add(new SceneObject { Layer = 10, Position = new Vector3(0, 0, 1.5f), Components = { new BoxCollider { Size = new Vector3(1, 3, 0.2f) } } });
        arena.Wait(0.1f);
        Assert.Same(seen, eyes.Enemy);
    }

    /// <summary>Some crates are there only for heroes who have a nose for them: the others would shoot at thin air.</summary>
    [Fact]
    public void A_thing_that_was_taken_out_of_sight_is_no_target_until_it_is_back()
    {
        using var arena = new Arena();
        var things = new NearestMapObjectModule { _mapObjectTags = [Tags.Destructible] };
        Arena.Hero(100, things).Object.Components.Add(new SphereCollider { IsTrigger = true, Radius = 3 });
        var crate = World.Add(Breakables.Crate(0, 2));
        List<bool> seen = [];
        // The crate never moves; it is only switched off and on within the trigger's reach. The
        // module must therefore notice the change by itself and not rely on the crate leaving the
        // trigger.
        foreach (var isThere in (bool[])[true, false, true])
        {
            crate.Active = isThere;
            arena.Wait(0.3f);
            seen.Add(things.MapObject is not null);
        }

        Assert.Equal([true, false, true], seen);
    }

    /// <summary>The hero's brush past a rock that he leans against: over open floor nobody would understand why he does not shoot.</summary>
    [Theory]
    [InlineData(0.6f, 2, false, false)]
    [InlineData(0.1f, 2, false, false)]
    [InlineData(-0.1f, 2, false, true)]
    [InlineData(0.1f, 0.8f, false, false)]
    [InlineData(0.1f, 0.8f, true, true)]
    [InlineData(0.6f, 0.8f, true, false)]
    [InlineData(0.1f, 2, true, false)]
    public void Nobody_aims_past_an_edge_that_his_shots_would_strike(float overlap, float ahead, bool isHero, bool isFree)
    {
        // Half the width of a shot, as the placing of the rock uses it. The rock is 2 wide, so its
        // near edge lies at shot - overlap: 0.1 puts it at 0.1, in the way of a shot, -0.1 puts it
        // at 0.3, clear of it, and 0.6 puts it at -0.4, across the middle line.
        const float shot = 0.2f;
        using var arena = new Arena();
        // The flag makes a difference in one situation only: the rock is close, at 0.8, and the
        // overlap slight. At 2, or when the rock covers the middle line, the hero is stopped like
        // everybody else.
        var sight = new LineOfSight { _obstaclesMask = Layers.Of(GameLayers.Wall), _shootsOverRailings = isHero };
        World.Add(new SceneObject { Components = { sight } });
        var rock = World.Add(new SceneObject { Layer = GameLayers.Wall, Components = { new BoxCollider { Size = new Vector3(2, 2, 1) } } });
        rock.Position = new Vector3(1 + shot - overlap, 0, ahead);
        arena.Wait(0.1f);
        Assert.Equal(isFree, !sight.StopsShots(new Vector3(0, 0, 4)));
    }
}
