/*
 * Drives input from simulated keys, mouse and stick through to windows, buttons and steering. Most
 * tests call Open, which builds a stage with a Shop window, the given controls and a virtual
 * cursor, then open the window and wait for KeyGuard to come down before pressing anything. The
 * window decides which action map is enabled, and a focused text field in turn takes the keys from
 * both window and cursor. Steps between presses give the cursor time to finish its jump, so they
 * belong to the scenario.
 */
using Quendal.Content;
using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Core;

public class InputTests
{
    private readonly List<string> _clicked = [];
    private readonly Page _page = new();
    /// <summary>
    /// Filled by the Open helper, so a test that builds its stage by Stage.Open directly must fetch
    /// its own window manager.
    /// </summary>
    private WindowManager _windows = null!;

    [Fact]
    public void An_open_window_hands_the_keys_to_the_menus()
    {
        using var host = new TestHost();
        Open(host);
        var (menus, run) = (InputManager.InputActions.GUI, InputManager.InputActions.Gameplay);
        Assert.Equal((false, true), (menus.Enabled, run.Enabled));
        _windows.Open("Shop");
        // The test looks at the action maps only after a step, both when the window opens and when
        // it closes.
        host.Step();
        Assert.Equal((true, false), (menus.Enabled, run.Enabled));
        host.Until(() => !KeyGuard.IsUp);
        host.Press(Key.Escape);
        Assert.Null(_windows.FocusedWindow);
        host.Step();
        Assert.True(run.Enabled);
    }

    [Fact]
    public void Keys_that_are_typed_close_and_press_nothing()
    {
        using var host = new TestHost();
        var code = new TextField { Label = Kit.Text() };
        var field = new Node { Offset = new Vector2(0, 300), Size = new Vector2(200, 60), Components = { new ClickArea(), code }, Children = { code.Label } };
        // The button lies below the middle, where the S key would lead the cursor. If typed keys
        // leaked through, Space or Enter would press it and add "near".
        Open(host, field, Kit.Button(() => _clicked.Add("near"), 0, -100));
        _windows.Open("Shop");
        host.Until(() => !KeyGuard.IsUp);

        host.Click(field);
        host.Type("swords");
        host.Press(Key.Backspace);
        // Letters reach the field through Type only; Press sends the bare key, so the text stays
        // "sword", which is "swords" less the one deleted letter.
        host.Press(Key.S);
        Assert.Equal("sword", code.Text);
        // The first Escape only leaves the field. The window must survive it.
        host.Press(Key.Escape);
        Assert.False(UIHelper.IsUIElementActive);
        Assert.True(_windows.IsFocusedWindow("Shop"));

        host.Click(field);
        host.Press(Key.S);
        host.Step(6);
        host.Press(Key.Space);
        host.Press(Key.Enter);
        Assert.False(UIHelper.IsUIElementActive);
        Assert.Empty(_clicked);
        // Outside the field Backspace is a back action and closes the window, while inside it
        // deleted a letter.
        host.Press(Key.Backspace);
        Assert.Null(_windows.FocusedWindow);
    }

    [Fact]
    public void Nobody_steps_out_of_a_tutorial_by_the_back_action()
    {
        using var host = new TestHost();
        var tutorials = new TutorialService(new Tutorial());
        var workflow = Stage.Open(host, [Stage.Window("Shop", _page)],
            new PrepareInputManager(), new Step(services => services.Set(tutorials)), new BackButtonHandler());
        var windows = workflow.DIContainer.Get<WindowManager>()!;
        windows.Open("Shop");
        tutorials.StartPart(tutorials.Tutorial.ForestTutorialPart);
        host.Until(() => !KeyGuard.IsUp);
        // With a tutorial part running the back action is swallowed; the same key closes the
        // window once CurrentPart is null.
        host.Press(Key.Escape);
        Assert.True(windows.IsFocusedWindow("Shop"));

        tutorials.CurrentPart = null;
        host.Press(Key.Escape);
        Assert.Null(windows.FocusedWindow);
    }

    [Fact]
    public void The_cursor_jumps_from_button_to_button_and_presses_them()
    {
        using var host = new TestHost();
        Open(host, Kit.Button(() => _clicked.Add("up"), 0, 300), Kit.Button(() => _clicked.Add("far up"), 20, 500),
            Kit.Button(() => _clicked.Add("right"), 400, 300));
        _windows.Open("Shop");
        host.Until(() => !KeyGuard.IsUp);

        // From the middle, W reaches (0, 300) and D reaches (400, 300). The second D finds nothing
        // further right, so the cursor stays and presses "right" again. A returns to "up", and the
        // arrow key goes on to (20, 500) just as W would.
        Go(Key.W);
        Go(Key.D);
        Go(Key.D);
        Go(Key.A);
        Go(Key.UpArrow);
        Assert.Equal(["up", "right", "right", "up", "far up"], _clicked);

        void Go(Key key)
        {
            // The jump takes several steps, so Space has to wait or it would press at the old
            // place.
            host.Press(key);
            host.Step(6);
            host.Press(Key.Space);
        }
    }

    [Fact]
    public void The_cursor_tells_where_it_cannot_go_and_finds_the_middle_again_once_no_window_is_open()
    {
        using var host = new TestHost();
        Open(host, Kit.Button(() => { }, 0, 300));
        _windows.Open("Shop");
        host.Until(() => !KeyGuard.IsUp);
        var cursor = World.First<VirtualCursor>()!;
        List<string> edges = [];
        (cursor._onOverflowTop, cursor._onOverflowLeft) = (() => edges.Add("top"), () => edges.Add("left"));

        // The first W reaches the only button and reports nothing; the second W finds nothing
        // above and A nothing to the left, giving one report each.
        foreach (var key in (Key[])[Key.W, Key.W, Key.A])
        {
            host.Press(key);
            host.Step(6);
        }

        Assert.Equal(["top", "left"], edges);
        // A position left of the screen, with x at -50, raises the left report again without any
        // key.
        cursor.MoveTo(new Vector2(-50, 200));
        host.Until(() => edges is [_, _, "left", ..]);

        cursor.MoveTo(new Vector2(200));
        host.Step(8);
        // While the window is open this call must not start a jump. After the window closes, the
        // same call brings the cursor to the middle of the screen.
        cursor.CenterOnlyIfOnMainScreen();
        Assert.False(cursor.IsJumping);
        _windows.Close("Shop");
        host.Step();
        cursor.ShowCursor();
        cursor.CenterOnlyIfOnMainScreen();
        host.Step(8);
        Assert.Equal(Screen.Size / 2, cursor.Position);
    }

    [Fact]
    public void In_a_run_the_pointer_is_seen_while_the_mouse_moves()
    {
        using var host = new TestHost();
        var cursor = SceneParts.Cursor();
        Stage.Open(host, [cursor], new PrepareInputManager());
        host.Step(2);
        var arrow = cursor.GetBelow<VirtualCursor>(inactiveToo: true).Single()._graphic;
        // At rest neither the drawn arrow nor the system's own pointer may be visible.
        Assert.False(arrow.Enabled || Input.MouseVisible);

        Devices.MousePosition = new Vector2(300, 200);
        host.Step(2);
        Assert.True(arrow.Enabled);
        Assert.Equal(new Vector3(300, 200, 0), arrow.Object.Position);
        // The mouse stays where it is for these 130 steps, long enough for the arrow to be hidden
        // again.
        host.Step(130);
        Assert.False(arrow.Enabled);
    }

    [Fact]
    public void Stick_and_keys_steer_together()
    {
        using var host = new TestHost();
        Open(host);
        var steering = new JoystickHorizontalVerticalDirectionInput();
        World.Add(new SceneObject { Components = { steering } });
        steering.Initialize();
        var heard = 0;
        steering.OnInputChanged += () => heard++;
        host.Step(2);
        // Initializing and idling must not raise the event, as the direction has not changed from
        // its default.
        Assert.Equal(0, heard);

        host.Hold("Gameplay", "MovementRight");
        host.Hold("Gameplay", "MovementUp");
        host.Step(2);
        Assert.Equal(1, steering.Intensity);
        // Right and up together give a direction of length 1, about 0.7071 on each axis, so the
        // diagonal is no stronger than a straight push.
        Assert.True(Vector2.Distance(new Vector2(0.7071f), steering.Direction) < 0.001f);
        host.LetGo("Gameplay", "MovementRight");
        host.LetGo("Gameplay", "MovementUp");
        host.Step(5);
        Assert.Equal((3, default, 0f), (heard, steering.Direction, steering.Intensity));
    }

    /// <summary>
    /// The controls are siblings of the Shop window rather than its children, and the cursor comes
    /// last. The closing step lets the stage run once before a test acts.
    /// </summary>
    private void Open(TestHost host, params Node[] controls)
    {
        var (mouse, graphic) = (new VirtualMouse(), new Image { TakesInput = false });
        var cursor = new VirtualCursor { _mouse = mouse, _graphic = graphic };
        var workflow = Stage.Open(host,
        [
            Stage.Window("Shop", _page),
            .. controls,
            new Node { Name = "Cursor", Components = { cursor, new VirtualCursorExtensions { _cursor = cursor }, mouse, graphic } },
        ], new PrepareInputManager(), new BackButtonHandler());
        _windows = workflow.DIContainer.Get<WindowManager>()!;
        host.Step();
    }
}
