/*
 * Checks which messages a trigger collider gives its object, and in what order, as things move,
 * switch, change layer or end. Ear writes messages into one list shared by a test, with + for
 * coming, = for staying and - for leaving, followed by the other side's name. Step empties that
 * list, runs one frame and returns what was heard in it, so a test reads as changes and expected
 * strings in turn. The later tests use a swept shot, whose Mover moves it inside the physics step.
 */
namespace Engine.Tests;

public class TriggerTests
{
    /// <summary>
    /// The layer that the regions made by Region leave out of what they hear.
    /// </summary>
    private const int Unheard = 4;

    private readonly List<string> _heard = [];

    /// <summary>Writes down what its object hears, by the name of the other side, and may answer.</summary>
    private sealed class Ear(List<string> heard) : Component
    {
        /// <summary>
        /// Runs on coming only, after the entry is written, and may move, switch off or destroy
        /// things while messages are still being given out.
        /// </summary>
        public Action<Collider>? Answer;

        protected override void WhenEntered(Collider collider)
        {
            heard.Add($"+{collider.Object.Name}");
            Answer?.Invoke(collider);
        }

        protected override void WhileInside(Collider collider) => heard.Add($"={collider.Object.Name}");

        protected override void WhenLeft(Collider collider) => heard.Add($"-{collider.Object.Name}");
    }

    /// <summary>
    /// Hands itself to the action, so the action can move the object or switch the mover off.
    /// </summary>
    private sealed class Mover(Action<Mover> step) : Component
    {
        protected override void EachPhysicsStep(float seconds) => step(this);
    }

    private static SceneObject Body(string name, Vector3 at) =>
        World.Add(new SceneObject { Name = name, Position = at, Components = { new CharacterCapsule { Radius = 0.4f, Height = 1.8f } } });

    private SceneObject Region(Vector3 at, float radius = 2)
    {
        var sphere = new SphereCollider { IsTrigger = true, Radius = radius, Hears = Layers.Except(Unheard) };
        return World.Add(new SceneObject { Position = at, Components = { sphere, new Ear(_heard) } });
    }

    private string Step(TestHost host)
    {
        // Drops whatever was heard since the last step, so the result covers this one alone.
        _heard.Clear();
        host.Step();
        return string.Join(' ', _heard);
    }

    /// <summary>
    /// The rows build on each other and must stay in order. The region reaches 2 and the hero's
    /// capsule 0.4, so he is inside at a distance of 1 and outside at 5; shrunk to 0.1, the region
    /// no longer reaches him at 1. Switching either side off gives no leaving message, but it is
    /// forgotten that he was inside, so he comes anew afterwards. From the row with another region
    /// on, two ears write into the list.
    /// </summary>
    [Fact]
    public void A_region_hears_of_coming_staying_and_leaving_whoever_moved_and_of_no_switching_off()
    {
        using var host = new TestHost();
        var region = Region(Vector3.Zero);
        var sphere = region.Get<SphereCollider>()!;
        var hero = Body("hero", new Vector3(5, 0, 0));
        var capsule = hero.Get<Collider>()!;

        (string What, Action Do, string Heard)[] script =
        [
            ("far away", () => { }, ""),
            ("he walks in", () => hero.Position = new Vector3(1, 0, 0), "+hero"),
            ("he stays", () => { }, "=hero"),
            ("he walks out", () => hero.Position = new Vector3(5, 0, 0), "-hero"),
            ("the region comes to him", () => region.Position = new Vector3(4, 0, 0), "+hero"),
            ("it shrinks", () => sphere.Radius = 0.1f, "-hero"),
            ("it grows", () => sphere.Radius = 2, "+hero"),
            ("he dies", () => capsule.Enabled = false, ""),
            ("he is revived", () => capsule.Enabled = true, "+hero"),
            ("he is off and on between two steps", () => { hero.Active = false; hero.Active = true; }, "+hero"),
            ("the region is off and on between two steps", () => { sphere.Enabled = false; sphere.Enabled = true; }, "+hero"),
            ("the region is off", () => region.Active = false, ""),
            ("it appears around him", () => region.Active = true, "+hero"),
            ("he goes to a layer that it does not hear", () => hero.Layer = Unheard, "-hero"),
            ("he comes back", () => hero.Layer = 5, "+hero"),
            ("another region comes", () => Region(region.Position), "=hero +hero"),
            ("he becomes a trigger himself", () => capsule.IsTrigger = true, ""),
            ("and solid again", () => capsule.IsTrigger = false, "+hero +hero"),
            ("he is destroyed", hero.Destroy, ""),
        ];
        foreach (var (what, act, expected) in script)
        {
            act();
            // The row's name stands on both sides only so that a failure shows which row it was.
            Assert.Equal((what, expected), (what, Step(host)));
        }
    }

    [Fact]
    public void A_trigger_on_a_moved_parent_or_below_a_scaled_one_is_where_it_is_seen()
    {
        using var host = new TestHost();
        Body("hero", new Vector3(0, 0, 6));
        var cart = World.Add(new SceneObject { LocalScale = new Vector3(2) });
        // The cart doubles the radius to 2. With the capsule's 0.4 that spans the distance of 2
        // left once the cart is at z 4; the unscaled radius would reach only 1.4.
        Region(Vector3.Zero, radius: 1).AttachTo(cart, Keep.Local);

        Assert.Equal("", Step(host));
        cart.Rotation = Turn.ByYaw(90);
        cart.Position = new Vector3(0, 0, 4);
        Assert.Equal("+hero", Step(host));
    }

    [Fact]
    public void What_a_message_switches_off_is_not_told_of_any_more()
    {
        using var host = new TestHost();
        var region = Region(Vector3.Zero);
        var bodies = new[] { Body("a", Vector3.UnitX), Body("b", -Vector3.UnitX), Body("c", Vector3.UnitZ) };
        // All three bodies come in the same step, but the answer to the first switches off the
        // second before its turn, so that one must go unheard.
        region.Get<Ear>()!.Answer = _ => bodies[1].Active = false;

        Assert.Equal("+a +c", Step(host));
        bodies[1].Active = true;
        region.Get<Ear>()!.Answer = _ => region.Destroy();
        // The other two are still inside, yet no staying message follows, because the region is
        // gone after its first answer.
        Assert.Equal("+b", Step(host));
    }

    /// <summary>A shot at 40 m/s along +z, past plates 5 cm thick at 0.2, 0.4 and 0.6 m, of which the second was made first.</summary>
    private SceneObject Shot(Action<Mover>? move = null)
    {
        // Made out of order, so an order of creation cannot pass for the order along the way.
        foreach (var (name, z) in new[] { ("second", 0.4f), ("first", 0.2f), ("third", 0.6f) })
            World.Add(new SceneObject { Name = name, Position = new Vector3(0, 0, z), Components = { new BoxCollider { Size = new Vector3(1, 1, 0.05f) } } });
        // The usual move is 0.8 in one step, beyond all three plates, and follows the shot's own
        // forward, so turning the shot sends it back.
        return World.Add(new SceneObject
        {
            Components =
            {
                new SphereCollider { IsTrigger = true, Swept = true, Radius = 0.05f },
                new Ear(_heard),
                new Mover(move ?? (mover => mover.Object.Position += mover.Object.Forward * 0.8f)),
            },
        });
    }

    [Fact]
    public void A_fast_shot_meets_thin_plates_in_order_and_stands_where_it_struck()
    {
        using var host = new TestHost();
        var shot = Shot();
        var places = new List<float>();
        shot.Get<Ear>()!.Answer = _ => places.Add(shot.Position.Z);

        Assert.Equal("+first +second +third", Step(host));
        // The shot stands where its surface touches the plate: for the first, 0.2 less half the
        // thickness of 0.025 and the radius of 0.05 gives 0.125.
        Assert.Equal([0.125f, 0.325f, 0.525f], places.Select(z => MathF.Round(z, 3)));
        // During the messages the shot stood at the plates; afterwards it is at the end of its
        // full move.
        Assert.Equal(new Vector3(0, 0, 0.8f), shot.Position);
        Assert.Equal("-first -second -third", Step(host));
    }

    [Fact]
    public void A_shot_that_ends_or_bounces_never_reaches_what_lay_behind()
    {
        using var host = new TestHost();
        var shot = Shot();
        // Turning round in the answer ends the flight there: the rest of the step is dropped, and
        // the next step moves the shot back from 0.125 and away from the plate.
        shot.Get<Ear>()!.Answer = _ => shot.Rotation = Turn.ByYaw(180);
        Assert.Equal("+first", Step(host));
        Assert.Equal(0.125f, shot.Position.Z, 3);
        Assert.Equal("-first", Step(host));

        (shot.Position, shot.Rotation) = (Vector3.Zero, Quaternion.Identity);
        shot.Get<Ear>()!.Answer = _ => shot.Destroy();
        Assert.Equal("+first", Step(host));
    }

    [Fact]
    public void Neither_the_way_out_of_the_pool_nor_a_teleport_is_swept()
    {
        using var host = new TestHost();
        var pool = World.Add(new SceneObject { Active = false });
        // This mover does nothing, so the shot moves only where the test puts it.
        var shot = Shot(_ => { });
        // The plates lie between the old place and this one, so a sweep along the jump would hear
        // all three.
        shot.Position = new Vector3(0, 0, 2);
        Assert.Equal("", Step(host));

        shot.AttachTo(pool);
        shot.Position = new Vector3(0, 0, -2);
        // The shot was moved while inactive in the pool, and coming back must start from the new
        // place, not draw a line from the old one.
        shot.AttachTo(null);
        Assert.Equal("", Step(host));

        // out of the pool by a mover, in the midst of a step
        var archer = World.Add(new SceneObject());
        archer.Components.Add(new Mover(mover =>
        {
            shot.AttachTo(pool);
            shot.Position = new Vector3(0, 0, 2);
            shot.AttachTo(null);
            // Switches itself off, so the trip through the pool happens in one step only.
            mover.Enabled = false;
        }));
        host.Step();
        Assert.Equal("", Step(host));
    }
}
