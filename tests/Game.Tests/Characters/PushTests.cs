/*
 * Checks movement forced on characters from outside: knockback, the hook's pull and teleporting.
 * Every test lays a floor first and compares final positions, mostly to a thousandth, since these
 * moves must end at an exact place. For the hook the order is to register the projectile, pull,
 * and unregister it. Puller stands in for the hook where only the release matters.
 */
using Game.Tests.Abilities;
using Quendal.Abilities;
using Quendal.Characters;

namespace Game.Tests.Characters;

public class PushTests
{
    /// <summary>
    /// Neither the length of the given vector nor the duration may change the distance: it only
    /// points the way. A duration of zero must work as well, and the wait of 0.5 outlasts the
    /// longest push of 0.3.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 3)]
    [InlineData(0.3f, 30, 3)]
    [InlineData(0.07f, 5, 3)]
    public void A_push_goes_exactly_as_far_as_it_should(float duration, float length, float distance)
    {
        using var arena = new Arena();
        Arena.Floor(30);
        var creature = Arena.Creature(100, new KnockbackModule()).At(0, 0);
        creature.Knockback(new Vector3(length, 0, 0), distance, duration);
        arena.Wait(0.5f);
        Assert.Equal(distance, creature.Object.Position.X, 0.001f);
    }

    /// <summary>
    /// A common creature is pulled from 8 to 2.5. One that is already nearer, at 2, is not pushed
    /// out to that distance, and a boss does not move.
    /// </summary>
    [Theory]
    [InlineData(CreatureQuality.Common, 8, 2.5f)]
    [InlineData(CreatureQuality.Common, 2, 2)]
    [InlineData(CreatureQuality.Boss, 8, 8)]
    public void What_the_hook_hits_is_dragged_to_the_hero(CreatureQuality quality, float from, float to)
    {
        // A function builds the hook and its line together, so each registered projectile gets a
        // pair of its own. The line must be both referenced by the hook and present on the object.
        var line = new Template<GraplingHook>("Hook", () =>
        {
            var line = new Polyline();
            return new SceneObject { Components = { new GraplingHook { _line = line }, line } };
        });
        var hook = new GraplingHookModule { _hookTemplate = line };
        using var range = new Shooter(hook);
        Arena.Floor(40);
        // Standing the hero at the origin makes the creature's coordinate equal to its distance
        // from him.
        range.Hero.At(0, 0);
        var creature = Arena.Creature(100, new PullModule()).At(0, from);
        creature.Quality = quality;
        var shot = range.Shoot<Projectile>();
        hook.RegisterProjectile(shot);
        Assert.Single(World.All<GraplingHook>());

        hook.TryPull(creature, shot);
        range.Wait(0.2f);
        Assert.Equal(to, creature.Object.Position.Z, 0.001f);
        hook.UnregisterProjectile(shot);
        Assert.Empty(World.All<GraplingHook>());
    }

    [Fact]
    public void Who_dies_on_the_hook_is_let_go()
    {
        var puller = new Puller();
        using var arena = new Arena();
        Arena.Floor(30);
        var creature = Arena.Creature(100, new PullModule()).At(0, 9);
        creature.PullToDistance(puller, Vector3.Zero, 1, 5);
        arena.Wait(0.1f);
        creature.Strike(100);
        // Death must release the creature exactly once. That it stays where it fell afterwards
        // shows that the drag has really ended.
        Assert.Equal([creature], puller.LetGo);
        var fell = creature.Object.Position;
        arena.Wait(0.1f);
        Assert.Equal(fell, creature.Object.Position);
    }

    [Fact]
    public void A_teleport_ends_on_the_ground_and_behind_the_other()
    {
        using var arena = new Arena();
        Arena.Floor(20);
        var (jump, walk) = (new TeleportModule(), new NavMeshCharacterMovement { MovementSpeed = 5 });
        var hero = Arena.Hero(100, jump, walk).At(0, 0);
        // The walk in the opposite direction is started on purpose. Half a second after the jump
        // the hero must still stand on the spot, so teleporting has to drop the old order.
        walk.MoveTo(new Vector3(-8, 0, 0));
        var other = Arena.Creature(100).At(5, 5);
        other.Object.Rotation = Turn.ByYaw(90);
        arena.Wait(0.1f);

        jump.TeleportTo(TeleportModule.ComputeBehindPosition(other), other.Object.Yaw);
        arena.Wait(0.5f);
        // The other stands at (5, 5) and looks along the first axis, so one unit behind it is (4,
        // 5).
        Assert.Equal(0, Vector3.Distance(new Vector3(4, 0, 5), hero.Object.Position), 0.001f);
        Assert.Equal(90, hero.Object.Yaw, 0.1f);
        // The floor of 20 reaches to 10, so the wanted point lies just beside it. The hero must be
        // brought back onto the edge.
        jump.TeleportTo(new Vector3(10.2f, 0, 0), 0);
        Assert.InRange(hero.Object.Position.X, 9, 10);
    }

    /// <summary>
    /// Records who is let go and otherwise never objects: CanPull stays true, so a release in the
    /// test comes from the creature's side.
    /// </summary>
    private sealed class Puller : IPuller
    {
        public List<IPullable> LetGo { get; } = [];

        public bool CanPull => true;

        public Vector3 PullDirection => Vector3.UnitZ;

        public float PullDistance => 1;

        public void StopPulling(IPullable pullable) => LetGo.Add(pullable);
    }
}
