/*
 * Checks where scene objects stand and face, alone and below a parent, and what templates make of
 * their builders. The pose tests set local or world values and read the other side back, mostly
 * without a frame step, so poses must be right at once. The template tests use two small
 * components: Holder keeps what the builder gave it and the place it saw in its created hook, and
 * Starter runs an action in its started hook.
 */
namespace Engine.Tests;

public class PlacementTests
{
    [Fact]
    public void Forward_is_ahead_right_is_right_and_positive_yaw_turns_clockwise()
    {
        // A quarter turn clockwise, seen from above, takes forward from +Z to +X and right from +X
        // to -Z.
        var hero = new SceneObject { LocalRotation = Turn.ByYaw(90) };
        Assert.Equal(90, hero.Yaw, 3);
        Assert.True(Vector3.Distance(Vector3.UnitX, hero.Forward) < 1e-5f);
        Assert.True(Vector3.Distance(-Vector3.UnitZ, hero.Right) < 1e-5f);
        Assert.True(Turn.Along(new Vector3(0, -1, 1)).X > 0, "looking down is positive pitch");
        // A zero vector has no direction, so no turn at all is expected for it.
        Assert.Equal(Quaternion.Identity, Turn.Along(Vector3.Zero));
    }

    /// <summary>
    /// The child starts at x 5 and the parent at z 10. World keeps the place, Local keeps the
    /// offset and so ends at (5, 0, 10), and Reset drops the offset and ends on the parent. Mind
    /// that world z comes before world x in the rows.
    /// </summary>
    [Theory]
    [InlineData(Keep.World, 5, 0, 5)]
    [InlineData(Keep.Local, 5, 10, 5)]
    [InlineData(Keep.Reset, 0, 10, 0)]
    public void A_new_parent_leaves_of_the_pose_what_was_asked_for(Keep keep, float localX, float worldZ, float worldX)
    {
        using var host = new TestHost();
        var parent = World.Add(new SceneObject { LocalPosition = new Vector3(0, 0, 10) });
        var child = World.Add(new SceneObject { LocalPosition = new Vector3(5, 0, 0) });

        child.AttachTo(parent, keep);

        Assert.Equal(localX, child.LocalPosition.X);
        Assert.Equal(new Vector3(worldX, 0, worldZ), child.Position);
    }

    [Fact]
    public void Moving_a_parent_moves_what_stands_on_it()
    {
        using var host = new TestHost();
        var hand = new SceneObject { LocalPosition = new Vector3(1, 1, 0) };
        var body = World.Add(new SceneObject { LocalScale = new Vector3(2), Children = { new SceneObject { Children = { hand } } } });
        // The scale of the body reaches the hand through the plain object between them: (1, 1, 0)
        // times 2.
        Assert.Equal(new Vector3(2, 2, 0), hand.Position);

        body.Position = new Vector3(0, 0, 3);
        body.Rotation = Turn.ByYaw(180);

        // Half a turn takes the scaled offset (2, 2, 0) to (-2, 2, 0), and the body's place adds 3
        // to z. ToLocal must undo the scale as well as the turn.
        Assert.True(Vector3.Distance(new Vector3(-2, 2, 3), hand.Position) < 1e-5f);
        Assert.True(Vector3.Distance(new Vector3(1, 1, 0), body.ToLocal(hand.Position)) < 1e-5f);
    }

    [Fact]
    public void Two_creations_from_a_template_share_records_but_no_state()
    {
        using var host = new TestHost();
        var shared = new object();
        var template = new Template<Holder>("Pot", () =>
        {
            // Made inside the builder, so each creation has its own; the shared object is captured
            // from outside and stays one.
            var inner = new SceneObject();
            return new SceneObject { LocalPosition = Vector3.One, Components = { new Holder { Shared = shared, Inner = inner } }, Children = { inner } };
        });

        var (a, b) = (template.Create(), template.Create(at: new Vector3(7, 0, 0)));

        Assert.Same(a.Shared, b.Shared);
        Assert.NotSame(a.Inner, b.Inner);
        Assert.Same(b.Object, b.Inner.Parent);
        // The second place is the one noted in the created hook, so the place given to Create must
        // be set before that hook runs.
        Assert.Equal((Vector3.One, new Vector3(7, 0, 0)), (a.Object.Position, b.PlaceWhenCreated));
    }

    [Fact]
    public void A_template_that_throws_is_named_and_the_frame_goes_on()
    {
        using var host = new TestHost();
        var broken = new Template("Broken lamp", () => throw new InvalidOperationException("no glass"));
        host.ExpectError("Broken lamp");
        World.Add(new SceneObject { Name = "Street", Components = { new Starter(() => broken.Create()) } });
        // Added after the failing object, so its one frame shows that the error did not cut the
        // step short.
        var counter = World.Add(new SceneObject()).Add<Counter>();
        host.Step();
        Assert.Equal(1, counter.Frames);
    }

    private sealed class Holder : Component
    {
        public object? Shared { get; init; }

        public required SceneObject Inner { get; init; }

        public Vector3 PlaceWhenCreated { get; private set; }

        protected override void WhenCreated() => PlaceWhenCreated = Object.Position;
    }

    private sealed class Starter(Action start) : Component
    {
        protected override void WhenStarted() => start();
    }
}
