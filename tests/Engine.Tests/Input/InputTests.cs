/*
 * Drives the shipped input actions through simulated devices and checks what actions and the
 * pointer report. A test changes device state, steps the host so that the change is read, then
 * asserts; switching a map or a block takes effect without a step. xUnit builds a new instance for
 * each case, so the host and actions start afresh, and Dispose ends the host.
 */
namespace Engine.Tests;

public sealed class InputTests : IDisposable
{
    /// <summary>
    /// Field initializers run in textual order, so the host exists before the actions are read.
    /// </summary>
    private readonly TestHost _host = new();
    private readonly InputActions _actions = InputActions.FromJson(Shipped);

    private static string Shipped { get; } = File.ReadAllText(Path.Combine(Files.ShippedFolder, "Input", "GameControllerInputActions.json"));

    public void Dispose() => _host.Dispose();

    /// <summary>A held stick works when a window closes; the space bar that closed it does not charge an attack.</summary>
    [Fact]
    public void Switching_a_map_on_takes_held_sticks_but_wants_fresh_presses()
    {
        // The map is still off here, so both actions read as zero although stick and key are held.
        var (movement, charge) = (_actions["Gameplay"]["Movement"], _actions["Gameplay"]["Charge"]);
        _host.Tilt("Gameplay", "Movement", new Vector2(0, 0.5f));
        Devices.Of(Key.Space).IsPressed = true;
        _host.Step();
        Assert.Equal((default, 0f), (movement.Vector, charge.Value));

        // Switching on takes the tilt over at once, as the next assertion runs without a step.
        _actions["Gameplay"].Enabled = true;

        Assert.Equal(new Vector2(0, 0.5f), movement.Vector);
        // Space has been down since before the map was on, so even two more steps do not make it a
        // press.
        _host.Step(2);
        Assert.False(charge.IsPressed || charge.InProgress);

        // This press begins while the map is on, so it counts although the old Space is still
        // down.
        _host.Hold("Gameplay", "Charge");
        _host.Step();
        Assert.True(charge.PressedNow && charge.PerformedNow && charge.IsPressed);
        // Both holds must end, or the action would stay pressed and Space could not give a fresh
        // press below.
        _host.LetGo("Gameplay", "Charge");
        Devices.Of(Key.Space).IsPressed = false;
        _host.Step();
        Assert.False(charge.IsPressed);
        Devices.Of(Key.Space).IsPressed = true;
        _host.Step();
        Assert.True(charge.PressedNow);
        // PressedNow lasts a single step, while IsPressed lasts as long as the key.
        _host.Step();
        Assert.Equal((false, true), (charge.PressedNow, charge.IsPressed));

        // Key and stick are still held, yet both actions read as zero without a step.
        _actions["Gameplay"].Enabled = false;
        Assert.Equal((false, default), (charge.IsPressed, movement.Vector));
    }

    [Fact]
    public void A_block_silences_its_scope_at_once_and_what_was_held_meanwhile_wants_a_fresh_press()
    {
        _actions["GUI"].Enabled = _actions["Gameplay"].Enabled = true;
        _host.Hold("GUI", "PrimaryButton");
        _host.Step();

        // Two blocks overlap: the first covers the interface, the second everything. Disposing one
        // lifts only its own share, so the GUI map stays silent after the advert has gone.
        var fade = Input.Block(InputScope.Interface);
        var advert = Input.Block(InputScope.All);
        Assert.Equal((false, false), (_actions["GUI"]["PrimaryButton"].IsPressed, _actions["Gameplay"]["Charge"].IsPressed));
        advert.Dispose();
        // Escape goes down while only the interface is blocked, so the back action of Gameplay
        // hears it and that of GUI does not.
        Devices.Of(Key.Escape).IsPressed = true;
        _host.Step();
        Assert.Equal((false, false), (Input.CancelDown, _actions["GUI"]["BackButton"].PressedNow));
        Assert.True(_actions["Gameplay"]["BackButton"].PressedNow);

        // The button has been down throughout, but the block cut that press off, so it stays
        // unpressed until let go and pressed again.
        fade.Dispose();
        _host.Step();
        Assert.False(_actions["GUI"]["PrimaryButton"].IsPressed);
    }

    [Theory]
    [InlineData("GUI", "MoveCursorToNextButtonUp", "<Gamepad>/dpad", 0, 1)]
    [InlineData("GUI", "MovePageLeft", "<Gamepad>/rightStick", -1, 0)]
    [InlineData("GUI", "ScrollUpDown", "<Gamepad>/rightStick", 0, -0.7f)]
    public void Parts_of_sticks_move_actions_of_their_own(string map, string action, string stick, float x, float y)
    {
        _actions[map].Enabled = true;

        Devices.Find(stick)!.Stick = new Vector2(x, y);
        _host.Step();

        Assert.True(_actions[map][action].PerformedNow);
        // A direction action reports how far its own part is pushed, so x = -1 gives MovePageLeft
        // a value of 1; ScrollUpDown keeps the sign and gives -0.7.
        Assert.Equal(action == "ScrollUpDown" ? y : 1, _actions[map][action].Value);
        Assert.False(_actions[map]["MoveCursorToNextButtonDown"].InProgress || _actions[map]["MovePageRight"].InProgress);
    }

    /// <summary>
    /// Each row pairs a faulty text with words the message must hold, compared without regard to
    /// case, since the message may write a property name differently.
    /// </summary>
    [Theory]
    [InlineData("", "cannot be read")]
    [InlineData("""{"Maps":[{"Name":"GUI","Scope":"Interface","Actions":[{"Name":"A","Kind":"Knob","Bindings":[]}]}]}""", "Kind")]
    [InlineData("""{"Maps":[{"Name":"GUI","Scope":"Interface"}]}""", "actions")]
    [InlineData("""{"Maps":[{"Name":"GUI","Scope":"Interface","Actions":[]},{"Name":"GUI","Scope":"Interface","Actions":[]}]}""", "GUI twice")]
    public void A_broken_input_file_says_what_is_wrong(string text, string words) =>
        Assert.Contains(words, Assert.Throws<FormatException>(() => InputActions.FromJson(text)).Message, StringComparison.OrdinalIgnoreCase);

    [Fact]
    public void A_missing_map_or_action_is_named()
    {
        // The map lookup fails in the first line, the action lookup inside an existing map in the
        // second.
        Assert.Contains("Menu", Assert.Throws<KeyNotFoundException>(() => _actions["Menu"]).Message);
        Assert.Contains("Jump", Assert.Throws<KeyNotFoundException>(() => _actions["GUI"]["Jump"]).Message);
    }

    [Fact]
    public void The_pointer_stands_where_either_mouse_moved_last_and_both_press_it()
    {
        _actions["GUI"].Enabled = true;
        var cursor = new VirtualMouse { Position = new Vector2(10, 10), Stick = _actions["GUI"]["MoveCursorFree"], Left = _actions["GUI"]["PrimaryButton"] };
        World.Add(new SceneObject { Components = { cursor } });

        Devices.MousePosition = new Vector2(300, 200);
        _host.Step();
        Assert.Equal(new Vector2(300, 200), Pointer.Position);

        // A full tilt for 0.1 s moves the cursor 90 units, from x = 10 to 100. It starts from its
        // own place, not from where the real mouse left the pointer.
        _host.Tilt("GUI", "MoveCursorFree", Vector2.UnitX);
        _host.Step(seconds: 0.1f);
        Assert.Equal(new Vector2(100, 10), Pointer.Position);

        _host.Tilt("GUI", "MoveCursorFree", default);
        _host.Hold("GUI", "PrimaryButton");
        _host.Step();
        Assert.Equal((true, true, new Vector2(100, 10)), (Pointer.WentDown, Pointer.IsHeld, Pointer.Position));
        // The real button goes down in the same frame in which the virtual one is let go, so the
        // pointer stays held and reports neither a new press nor a release.
        Devices.Find("<Mouse>/leftButton")!.IsPressed = true;
        _host.LetGo("GUI", "PrimaryButton");
        _host.Step();
        Assert.Equal((false, true, false), (Pointer.WentDown, Pointer.IsHeld, Pointer.WentUp));
    }
}
