/*
 * Runs a small world without a window and checks what reaches the picture: bodies, crowd meshes,
 * mounted things, particles, cameras and the cover. Each test first makes a TestHost, then adds
 * objects to the World, and Step lets the frames pass in which they move. The host is disposed at
 * the end of each test, since Stage, Camera, Clock and Input are reached through static members.
 */
namespace Engine.Tests;

public class StageTests
{
    [Fact]
    public void What_is_switched_off_or_destroyed_is_no_longer_drawn()
    {
        using var host = new TestHost();
        var figure = Figure.Solid("Stone", m => m.Box(1, 1, 1));
        var (first, second) = (new Model(figure), new Model(figure));
        var root = World.Add(new SceneObject { Children = { first, second } });
        Assert.Equal(2, Stage.Bodies.Count);

        first.Enabled = false;
        Assert.Equal(1, Stage.Bodies.Count);
        // Switched on again first, so that destroying the root has to take both children off the
        // stage at once.
        first.Enabled = true;
        root.Destroy();
        Assert.Equal(0, Stage.Bodies.Count);
    }

    /// <summary>In a crowd a figure is drawn with fewer faces. To build those in the midst of a fight would hold up a frame.</summary>
    [Fact]
    public void What_is_hidden_or_waits_for_its_use_can_be_drawn_in_a_crowd_at_once()
    {
        using var host = new TestHost();
        var built = 0;
        Figure[] figures = [Counted("Coin"), Counted("Rat")];
        // Neither figure is on show when Prepare runs: one sits in an inactive object, the other
        // only in a template built ahead.
        World.Add(new SceneObject { Active = false, Components = { new Model(figures[0]) } });
        new Template("Rat", () => new SceneObject { Components = { new Model(figures[1]) } }).BuildAhead(most: 1);

        Stage.Prepare();

        // Counted after Prepare and before the crowd meshes are read. If reading one still had to
        // build its shape, the count would rise and the last check would fail.
        var before = built;
        Assert.All(figures, figure => Assert.NotEqual(0, figure.CrowdMesh.Triangles + figure.CrowdHull.Triangles));
        Assert.Equal(before, built);

        Figure Counted(string name) => Figure.Solid(name, m =>
        {
            built++;
            m.Box(1, 1, 1);
        });
    }

    [Fact]
    public void A_thing_in_a_hand_follows_it()
    {
        using var host = new TestHost();
        // The arm hangs from (0, 1, 0) with the hand 1 below it. Turned by -90 degrees about x,
        // that offset points along +z, so with the body at x = 5 the hand comes to (5, 1, 1).
        var body = new Model(new Figure("Body") { Movements = new Movements { ["idle"] = new Clip(loop: 1) { { 0, "arm x-90" } } } }
            .With("arm", "", 0, 1, 0, m => m.Box(0.1f, 1, 0.1f))
            .Mounting("hand", "arm", 0, -1, 0));
        World.Add(new SceneObject { Position = new Vector3(5, 0, 0), Components = { body } });
        var thing = new SceneObject();
        body.Mount("hand").Children.Add(thing);

        host.Step();

        Assert.True(Vector3.Distance(new Vector3(5, 1, 1), thing.Position) < 0.001f, thing.Position.ToString());
    }

    [Fact]
    public void Whoever_changes_his_clothes_goes_on_moving_and_is_seen_by_the_same_cameras()
    {
        const int Layer = 7;
        using var host = new TestHost();
        var moves = new Movements { ["idle"] = new Clip(loop: 1) { { 0, "arm x0" } }, ["wave"] = new Clip(loop: 1) { { 0, "arm x-90" } } };
        var body = new Model(Dressed(0.1f));
        World.Add(new SceneObject { Components = { body } }).SetLayerBelow(Layer);
        // A movement other than idle, since a rig that merely started afresh with the new figure
        // could otherwise pass for one that went on.
        body.Rig!.Play("wave");
        host.Step();

        // Both figures share the same movements, so "wave" exists in the new one too. The layer
        // was set on the object before the change and must reach the new figure's item.
        body.Figure = Dressed(0.2f);

        Assert.Equal(("wave", Layer), (body.Rig!.Carrying, body.Item!.Layer));

        Figure Dressed(float width) => new Figure("Body") { Movements = moves }.With("arm", "", 0, 1, 0, m => m.Box(width, 1, width));
    }

    [Fact]
    public void Particles_end_and_can_be_led_elsewhere()
    {
        using var host = new TestHost();
        // Both ends of Life are equal, which leaves nothing to chance about when the five
        // particles end.
        var burst = new Particles { Burst = 5, Life = (0.2f, 0.2f), Duration = 0.1f };
        World.Add(new SceneObject { Components = { burst } });
        host.Step();
        Assert.Equal((true, 5), (burst.IsPlaying, burst.Living.Length));

        // Living is asked again for the check, so this holds only if it hands out the particles
        // themselves and not copies.
        burst.Living[0].Position = new Vector3(9, 9, 9);
        Assert.Equal(new Vector3(9, 9, 9), burst.Living[0].Position);
        host.Step(frames: 15);
        Assert.False(burst.IsPlaying);
    }

    [Fact]
    public void The_main_camera_is_looked_up_again_when_it_is_gone()
    {
        using var host = new TestHost();
        // A camera that draws into a texture does not count as the main one, so Main stays null
        // although a camera exists.
        var picture = World.Add(new SceneObject { Components = { new Camera { Target = new Texture(8, 8) } } });
        Assert.Null(Camera.Main);
        var first = World.Add(new SceneObject { Components = { new Camera() } });
        var tagged = World.Add(new SceneObject { Tag = "MainCamera", Components = { new Camera() } });

        Assert.Same(tagged, Camera.Main!.Object);
        // Main was read just before, so an answer kept from then would now be a destroyed camera.
        // The untagged camera takes over, not the one with a texture.
        tagged.Destroy();
        Assert.Same(first, Camera.Main!.Object);
        Assert.True(picture.Exists());
    }

    [Fact]
    public void The_cover_is_opaque_first_and_exactly_clear_after_its_second()
    {
        using var host = new TestHost();
        var cover = new Cover();
        World.Add(new Node { Components = { new FadeGroup(), cover } });
        host.Step();
        Assert.Equal((1f, true), (cover.Opacity, Input.IsBlocked(InputScope.Interface)));

        // With the game's time standing still, the cover can open only by a clock that Scale does
        // not touch.
        Clock.Scale = 0;
        cover.Open();
        host.Step(frames: 48);
        // After 48 frames a trace must be left, and after 52 it must be exactly 0, not merely
        // close, with the input free again.
        Assert.InRange(cover.Opacity, 0.0001f, 0.1f);
        host.Step(frames: 4);
        Assert.Equal((0f, false), (cover.Opacity, Input.IsBlocked(InputScope.Interface)));
    }

    /// <summary>Memory is tidied up then. Later, it would hold up whoever waits for the cover.</summary>
    [Fact]
    public void A_cover_is_dark_before_it_is_closed()
    {
        using var host = new TestHost();
        var cover = new Cover();
        World.Add(new Node { Components = { new FadeGroup(), cover } });
        cover.Open(0);
        host.Step();
        // The count is static and may already stand above 0, so only its growth is compared.
        var before = Cover.Closings;

        cover.Close();
        host.Until(() => Cover.Closings > before);
        // The count has to rise while the cover is still slightly clear. Sixty frames later it is
        // fully opaque, and the count has risen only once.
        Assert.InRange(cover.Opacity, 0.9f, 0.999f);
        host.Step(frames: 60);
        Assert.Equal((1f, before + 1), (cover.Opacity, Cover.Closings));
    }
}
