/*
 * Plays feedbacks and a timeline frame by frame and checks where their effects leave objects, and
 * when the end is reported. Ended callbacks raise the shared counter _ended, and the tests compare
 * it with the number of steps taken at 0.02 s each. Feedbacks run on while the game clock is
 * stopped; a timeline waits for it.
 */
namespace Engine.Tests;

public sealed class FeedbackTests : IDisposable
{
    private readonly TestHost _host = new();
    /// <summary>
    /// Must stay below the host: initializers run in textual order, and this one already adds to
    /// the World.
    /// </summary>
    private readonly SceneObject _icon = World.Add(new SceneObject { Name = "Icon" });
    private int _ended;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void It_runs_in_real_time_while_the_game_stands_still_and_ends_to_the_frame()
    {
        var slot = World.Add(new SceneObject { LocalPosition = new Vector3(10, 0, 0) });
        var fly = new Feedback { Effects = { new MoveEffect { Target = _icon, Length = 0.2f } }, Ended = () => _ended++ };
        World.Add(new SceneObject { Components = { fly } });
        // The goal is given after building but before Play, through the effect found by its type.
        fly.Find<MoveEffect>()!.Destination = slot;
        Clock.Scale = 0;

        fly.Play();
        // Five steps are 0.1 s of 0.2 s, so the icon is halfway to x = 10. After nine it still
        // plays; the tenth ends it exactly on the goal.
        _host.Step(5);
        Assert.Equal(5, _icon.Position.X, 0.001f);
        _host.Step(4);
        Assert.Equal((0, true), (_ended, fly.IsPlaying));
        _host.Step();

        Assert.Equal((1, false, 10f), (_ended, fly.IsPlaying, _icon.Position.X));
    }

    /// <summary>A gained curse flies to its slot, a window slides in from below.</summary>
    [Fact]
    public void Nodes_stay_where_an_effect_left_them_when_the_window_changes_its_size()
    {
        var slot = new Node { Anchor = Anchor.TopRight, Size = new Vector2(50) };
        var curse = new Node { Size = new Vector2(50) };
        var panel = new Node { Size = new Vector2(300) };
        var group = new FadeGroup();
        var feedback = new Feedback
        {
            Effects =
            {
                new MoveEffect { Target = curse, Destination = slot, Length = 0.1f },
                new SlideEffect { Target = panel, From = new Vector2(0, -500), Length = 0.2f },
                new FadeEffect { Target = group, From = 0, Length = 0.2f },
            },
        };
        World.Add(new Node { Components = { new Canvas(), feedback, group }, Children = { slot, curse, panel } });

        feedback.Play();
        // Play itself applies the starting values, so no frame shows the panel in place or the
        // group opaque before they move.
        Assert.Equal((-500f, 0f), (panel.Offset.Y, group.Opacity));
        _host.Step(10);
        Assert.Equal(slot.Position, curse.Position);
        // The slide has ended at offset zero, so the panel follows its anchor to the new centre:
        // 900 / 2 = 450 and 700 / 2 = 350.
        Screen.Size = new Vector2(900, 700);

        Assert.Equal((Vector2.Zero, 1f), (panel.Offset, group.Opacity));
        Assert.Equal(new Vector2(450, 350), panel.Corners.Center);
    }

    /// <summary>A window waits for the end before it hides.</summary>
    [Theory]
    [InlineData(true, true, false)]
    [InlineData(false, true, true)]
    [InlineData(true, false, true)]
    public void Without_anything_to_play_or_switched_off_it_has_ended_when_the_call_returns(bool active, bool enabled, bool filled)
    {
        var feedback = new Feedback { Enabled = enabled, Ended = () => _ended++ };
        if (filled)
            feedback.Effects.Add(new ScaleEffect { Target = _icon, Length = 1 });
        World.Add(new SceneObject { Active = active, Components = { feedback } });

        // The rows cover no effects, an inactive object and a disabled component. No step follows,
        // so Ended must be called within Play, and only once.
        feedback.Play();

        Assert.Equal(1, _ended);
    }

    [Fact]
    public void One_effect_that_fails_holds_up_no_other()
    {
        // The expected report names the object, the component and the failing effect.
        _host.ExpectError("Popup (Feedback, CallEffect)");
        var feedback = new Feedback
        {
            Effects =
            {
                new CallEffect { Call = () => throw new InvalidOperationException("no sound") }, new SwitchEffect { Target = _icon, On = false, At = 0.1f },
            },
            Ended = () => _ended++,
        };
        World.Add(new SceneObject { Name = "Popup", Components = { feedback } });

        feedback.Play();
        // Five steps reach the switch at 0.1 s. It still runs after the throw at the start, and
        // the end is still reported.
        _host.Step(5);

        Assert.Equal((1, false), (_ended, _icon.Active));
    }

    [Fact]
    public void Played_again_by_its_own_end_it_goes_on_and_what_shook_stands_where_it_stood()
    {
        var feedback = new Feedback { Effects = { new ShakeEffect { Target = _icon, By = Vector3.One, Length = 0.1f } } };
        // Set after construction because the callback needs the variable feedback, which its own
        // initializer could not use.
        feedback.Ended = () =>
        {
            if (++_ended < 3)
                feedback.Play();
        };
        World.Add(new SceneObject { Components = { feedback } });

        feedback.Play();
        // One shake takes five steps, so after seven the second play is under way and the icon is
        // off its place.
        _host.Step(7);
        Assert.Equal(1, _ended);
        Assert.NotEqual(default, _icon.Position);
        // Twenty more steps cover the third play as well. The icon must return to zero, which
        // fails if a replay takes a shaken position for the resting one.
        _host.Step(20);

        Assert.Equal((3, false), (_ended, feedback.IsPlaying));
        Assert.Equal(0, _icon.Position.Length(), 0.00001f);
    }

    [Fact]
    public void A_timeline_stands_still_with_the_game_and_plays_whom_it_was_bound_to()
    {
        var hero = new Animator { States = [new AnimatorState("Idle"), new AnimatorState("Fall")] };
        var scene = new Timeline { Effects = { new AnimatorEffect { Track = "Hero", State = "Fall", At = 0.1f } } };
        World.Add(new SceneObject { Components = { hero, scene } });

        // Bind returns false for Villain, as no effect here has a track of that name.
        Assert.Equal((true, false), (scene.Bind("Hero", hero), scene.Bind("Villain", hero)));
        scene.Play();
        Clock.Scale = 0;
        // Ten steps would pass the 0.1 s mark twice over, but none count while the scale is zero;
        // the five after it do.
        _host.Step(10);
        Assert.Equal("Idle", hero.State);
        Clock.Scale = 1;
        _host.Step(5);

        Assert.Equal("Fall", hero.State);
    }
}
