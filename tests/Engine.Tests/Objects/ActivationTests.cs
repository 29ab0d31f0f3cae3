/*
 * Pins down when and in what order components get their hooks as objects are added, moved,
 * switched and destroyed. Witness components write their name and the hook into the shared _log,
 * and the tests compare the whole list, so an extra or missing call fails too. Each test runs its
 * own host, and xUnit's new instance per test gives it an empty log.
 */
namespace Engine.Tests;

public class ActivationTests
{
    private readonly List<string> _log = [];

    private Witness Witness(string name) => new(name, _log);

    [Fact]
    public void A_parked_object_has_no_hooks_until_it_is_first_taken_out()
    {
        using var host = new TestHost();
        var holder = World.Add(new SceneObject { Active = false });
        var field = World.Add(new SceneObject());
        var coin = new SceneObject { Components = { Witness("coin") } };

        // The holder is inactive, so the coin gets not even its created hook, however many frames
        // pass.
        coin.AttachTo(holder);
        host.Step(2);
        Assert.Empty(_log);

        coin.AttachTo(field);
        Assert.Equal(["coin created", "coin active"], _log);

        // Parking and taking out again repeats only the inactive and active hooks; created ran
        // once.
        coin.AttachTo(holder);
        coin.AttachTo(field);
        Assert.Equal(["coin created", "coin active", "coin inactive", "coin active"], _log);
    }

    [Fact]
    public void A_new_tree_is_created_as_a_whole_then_activated_and_started_in_the_next_frame()
    {
        using var host = new TestHost();
        // Creation goes through the whole tree before the first activation, so an active hook can
        // rely on each component of the tree having been created. The early witness goes first
        // although it is listed after a.
        World.Add(new SceneObject
        {
            Components = { Witness("a"), new EarlyWitness("early", _log) },
            Children = { new SceneObject { Components = { Witness("b") } }, Witness("c") },
        });
        Assert.Equal(
            ["early created", "a created", "b created", "c created", "early active", "a active", "b active", "c active"], _log);

        _log.Clear();
        // Started waits for the next step and keeps the same order.
        host.Step();
        Assert.Equal(["early started", "a started", "b started", "c started"], _log);
    }

    [Fact]
    public void An_object_that_switches_itself_off_while_created_waits_for_its_other_hooks()
    {
        using var host = new TestHost();
        var badge = new SceneObject();
        var witness = Witness("badge");
        // Runs inside the created hook, before the object would be activated, so active and
        // started are held back until it is switched on again below.
        witness.Then["created"] = () => badge.Active = false;
        badge.Components.Add(witness);

        World.Add(badge);
        host.Step();
        Assert.Equal(["badge created"], _log);

        badge.Active = true;
        host.Step();
        Assert.Equal(["badge created", "badge active", "badge started"], _log);
    }

    [Fact]
    public void The_last_state_asked_for_inside_a_hook_wins()
    {
        using var host = new TestHost();
        var door = new SceneObject();
        var (first, second) = (Witness("first"), Witness("second"));
        door.Components.Add([first, second]);
        World.Add(door);
        _log.Clear();

        // The first witness switches the door back on while it is being switched off. The second
        // has not been told yet and hears of neither change, so its state stays in step with the
        // door's.
        first.Then["inactive"] = () => door.Active = true;
        door.Active = false;

        Assert.True(door.ActiveInScene);
        Assert.Equal(["first inactive", "first active"], _log);
    }

    [Fact]
    public void A_switched_off_component_is_created_but_neither_activated_nor_started()
    {
        using var host = new TestHost();
        var witness = Witness("a");
        witness.Enabled = false;
        World.Add(new SceneObject { Components = { witness } });
        host.Step();
        Assert.Equal(["a created"], _log);

        // Switching on does not repeat the created hook, which ran when the object was added.
        witness.Enabled = true;
        host.Step();
        Assert.Equal(["a created", "a active", "a started"], _log);
    }

    [Fact]
    public void Frame_hooks_follow_execution_order_and_then_the_order_of_activation()
    {
        using var host = new TestHost();
        List<string> frames = [];
        var parked = World.Add(new SceneObject { Components = { new Framer("parked", frames) } });
        World.Add(new SceneObject { Components = { new Framer("a", frames), new EarlyFramer("early", frames) } });
        host.Step();
        // Switching off and on moves the parked framer to the end of its order, so it now runs
        // after a, though it was added first. The early one stays ahead by its execution order.
        parked.Active = false;
        parked.Active = true;
        // Drops the calls from the step before, which ran in the old order.
        frames.Clear();
        host.Step();
        Assert.Equal(["early", "a", "parked"], frames);
    }

    [Fact]
    public void A_component_that_throws_in_every_hook_is_named_and_the_frame_goes_on()
    {
        using var host = new TestHost();
        // Reports give the object's path, the component type and the hook, so each of the eight
        // hooks must be told apart.
        foreach (var hook in (string[])["Created", "Active", "Started", "EachPhysicsStep", "EachFrame", "EachFrameLate", "Inactive", "Destroyed"])
            host.ExpectError($"/Cursed (Thrower, {hook})");
        var cursed = World.Add(new SceneObject { Name = "Cursed", Components = { new Thrower() } });
        var counter = World.Add(new SceneObject()).Add<Counter>();

        // Three steps here and one after Destroy make the four frames of the counter: no throw may
        // cut a frame short for others. The last step also brings the inactive and destroyed
        // hooks.
        host.Step(3);
        cursed.Destroy();
        host.Step();

        Assert.Equal(4, counter.Frames);
    }

    /// <summary>
    /// Not sealed, as EarlyFramer inherits it and differs only in its execution order.
    /// </summary>
    private class Framer(string name, List<string> frames) : Component
    {
        protected override void EachFrame() => frames.Add(name);
    }

    [ExecutionOrder(-100)]
    private sealed class EarlyFramer(string name, List<string> frames) : Framer(name, frames);

    private sealed class Thrower : Component
    {
        protected override void WhenCreated() => Throw();

        protected override void WhenActive() => Throw();

        protected override void WhenStarted() => Throw();

        protected override void EachPhysicsStep(float step) => Throw();

        protected override void EachFrame() => Throw();

        protected override void EachFrameLate() => Throw();

        protected override void WhenInactive() => Throw();

        protected override void WhenDestroyed() => Throw();

        private static void Throw() => throw new InvalidOperationException("cursed");
    }
}
