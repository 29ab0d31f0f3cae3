/*
 * Tests the small tools that supply objects, chance and delays: ComponentPool, SceneObjectStorage,
 * seeded shuffling and DelayedAction. They share no state here beyond the host that each test
 * creates where it needs a scene or a clock. The private Shot component is merely something to
 * pool or to hang a delay on.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class PoolTests
{
    [Fact]
    public void The_longest_parked_comes_back_first()
    {
        using var host = new TestHost();
        // Parked objects go under this inactive parent, which is what takes them out of the active
        // scene.
        var limbo = World.Add(new SceneObject { Active = false });
        var parent = World.Add(new SceneObject());
        List<string> log = [];
        var pool = new ComponentPool<Shot>(new Template<Shot>("Shot", () => new SceneObject { Components = { new Shot() } }), limbo)
        {
            InstantiateAction = _ => log.Add("made"),
            PutAction = _ => log.Add("parked"),
            GetAction = _ => log.Add("out"),
        };

        var (a, b) = (pool.Get(parent), pool.Get(parent));
        pool.Put(a);
        pool.Put(b);
        // Putting back what is already parked does nothing: the log shows "parked" twice, not
        // three times, and a keeps its place ahead of b.
        pool.Put(a);
        Assert.False(a.Object.ActiveInScene);
        Assert.Same(a, pool.Get(parent));
        Assert.Same(b, pool.Get(parent));
        Assert.True(a.Object.ActiveInScene);
        Assert.Equal(["made", "out", "made", "out", "parked", "parked", "out", "out"], log);
    }

    [Fact]
    public void Unknown_numbers_get_the_placeholder()
    {
        Template missing = new("Missing", () => new SceneObject()), shot = new("Shot", () => new SceneObject());
        var storage = new SceneObjectStorage { MissingObject = missing, [7] = shot, [3] = shot };
        Assert.Same(shot, storage.Get(7));
        Assert.Same(missing, storage.Get(5));
        // Items come sorted by number although 7 was added first, and the placeholder is not among
        // them.
        Assert.Equal([3, 7], storage.GetItems<Template>().Select(item => item.ID));
        // Number 7 is known but is not a template of the requested type. That gives null, not the
        // placeholder.
        Assert.Null(storage.Get<Template<Shot>>(7));
    }

    [Fact]
    public void A_seed_fixes_an_order_and_every_later_draw()
    {
        using var host = new TestHost();
        Assert.Equal(Shuffled(5), Shuffled(5));
        Assert.NotEqual(Shuffled(5), Shuffled(6));

        static List<int> Shuffled(int seed)
        {
            List<int> list = [.. Enumerable.Range(0, 20)];
            list.Shuffle(seed);
            // 0 to 19 add up to 190, a quick check that shuffling neither lost nor doubled an
            // entry.
            Assert.Equal(190, list.Sum());
            // The extra draw from Dice.Rules shows that the seed also settles what is rolled after
            // the shuffle.
            return [.. list, Dice.Rules.Int(0, 1000)];
        }
    }

    [Fact]
    public void A_delayed_action_is_dropped_when_its_component_is_off_by_then()
    {
        using var host = new TestHost();
        var steady = World.Add(new SceneObject()).Add<Shot>();
        var off = World.Add(new SceneObject()).Add<Shot>();
        var asleep = World.Add(new SceneObject()).Add<Shot>();
        List<string> log = [];
        steady.DelayedAction(0.1f, () => log.Add("steady"));
        off.DelayedAction(0.1f, () => log.Add("off"));
        asleep.DelayedAction(0.1f, () => log.Add("asleep"));
        off.Enabled = false;
        // Switching the object off and on again before the time is up also cancels the action, so
        // being active at the due moment is not enough.
        asleep.Object.Active = false;
        asleep.Object.Active = true;
        host.Step(6);
        Assert.Equal(["steady"], log);
    }

    private sealed class Shot : Component;
}
