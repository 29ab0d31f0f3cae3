/*
 * Checks walking, slowing, waiting for a round and turning, by comparing positions and angles with
 * speed times waited time. The walking tests lay a floor before they create the character, and
 * they use a speed of 4 units a second. An order given with MoveTo is kept by the movement module,
 * while Move acts for the frame in which it is called.
 */
using Quendal.Characters;

namespace Game.Tests.Characters;

public class MovementTests
{
    [Fact]
    public void A_frozen_creature_stands_and_then_walks_on()
    {
        using var arena = new Arena();
        Arena.Floor(30);
        var (walk, frost) = (new NavMeshCharacterMovement { MovementSpeed = 4 }, new FrostBurnModule());
        var creature = Arena.Creature(100, walk, frost).At(0, -10);
        walk.MoveTo(new Vector3(0, 0, 10));
        arena.Wait(1);
        var frozenAt = creature.Object.Position.Z;
        // One second at speed 4 would end at -6 at best. The range allows up to one unit less for
        // getting under way.
        Assert.InRange(frozenAt, -7, -6);
        Assert.True(walk.InMovement);

        frost.ApplyFrostBurn();
        arena.Wait(0.9f);
        Assert.Equal(frozenAt, creature.Object.Position.Z, 0.1f);
        Assert.False(walk.InMovement);

        // No second MoveTo is given: the old order has to survive the frost. In 1.1 seconds speed
        // 4 covers at most 4.4 units, so getting at least 3 further means that the frost ended
        // soon after the last check.
        arena.Wait(1.1f);
        Assert.InRange(creature.Object.Position.Z, frozenAt + 3, frozenAt + 5);
    }

    /// <summary>
    /// Fifty frames of 0.02 seconds make one second, so the way equals 4 * (1 - slowdown). For 1.5
    /// that would be -2, and the hero has to stand still instead.
    /// </summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(0.5f, 2)]
    [InlineData(1.5f, 0)]
    public void Slowdowns_never_turn_the_hero_back(float slowdown, float way)
    {
        using var arena = new Arena();
        Arena.Floor(30);
        var walk = new NavMeshCharacterMovement { MovementSpeed = 4 };
        var hero = Arena.Hero(100, walk, new SlowdownModule()).At(0, 0);
        hero.Slowdown("mud", slowdown, 5);
        for (var frame = 0; frame < 50; frame++)
        {
            arena.Wait(0.02f);
            walk.Move(Vector3.UnitX);
        }

        Assert.Equal(way, hero.Object.Position.X, 0.05f);
        // The multiplier itself is not cut off at zero: a slowdown of 1.5 reads -0.5 here. Whoever
        // uses it for movement must deal with negative values.
        Assert.Equal(1 - slowdown, walk.MovementSpeedMultiplier);
    }

    [Fact]
    public void A_hero_made_before_the_first_round_obeys_once_it_begins()
    {
        using var arena = new Arena(started: false);
        Arena.Floor(30);
        // The order is given while no round is running, and for a second nothing happens. Once the
        // room is prepared the hero obeys it without being told again: 5 units at speed 4 take
        // 1.25 of the 2 seconds.
        arena.Map.InvokeDestroyLevelScene();
        var walk = new NavMeshCharacterMovement { MovementSpeed = 4 };
        var hero = Arena.Hero(100, walk).At(0, 0);
        walk.MoveTo(new Vector3(5, 0, 0));
        arena.Wait(1);
        Assert.Equal(0, hero.Object.Position.X);

        arena.Map.InvokeRoomPrepared();
        arena.Wait(2);
        Assert.Equal(5, hero.Object.Position.X, 0.1f);
    }

    [Fact]
    public void It_turns_at_its_speed_or_at_once()
    {
        using var arena = new Arena();
        var look = new MovementModule { RotationSpeed = 90 };
        var hero = Arena.Hero(100, look);
        arena.Wait(0.02f);
        look.LookTo(new Vector3(5, 3, 0));
        // The target lies at 90 degrees, and half a second at 90 degrees a second gets halfway
        // there. Its height of 3 does not matter to the yaw.
        arena.Wait(0.5f);
        Assert.Equal(45, hero.Object.Yaw, 0.1f);

        Assert.True(look.LookDirection(-Vector3.UnitZ, instant: true));
        Assert.Equal(180, hero.Object.Yaw, 0.1f);
        // A look at his own position has no direction, so the call reports false.
        Assert.False(look.LookTo(hero.Object.Position, instant: true));
    }
}
