/*
 * Gathers input in two steps and hands it to the game through Devices and Host. Look polls the
 * window library and adds up what would be lost by the next poll: taps, typed letters, wheel turns
 * and a wish to close. Read then publishes the present state of all controls, lays the gathered
 * taps over it and empties the store. Look may run several times before each Read, and it judges
 * whether a press is new by the IsPressed that the last Read left.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Keyboard, mouse and pads of the machine, and what happens to the window itself.</summary>
internal sealed class WindowDevices : IInputSource
{
    private const int MostPads = 4;

    /// <summary>
    /// Built once, when the class is first used. One control may stand for several keys, and any of
    /// them presses it.
    /// </summary>
    private static readonly (DeviceControl Control, KeyboardKey[] Keys)[] Keyboard =
        [.. Enum.GetValues<Key>().Select(key => (Devices.Of(key), KeysOf(key)))];

    private static readonly (DeviceControl Control, MouseButton Button)[] Mouse =
    [
        (Control("<Mouse>/leftButton"), MouseButton.Left),
        (Control("<Mouse>/rightButton"), MouseButton.Right),
        (Control("<Mouse>/middleButton"), MouseButton.Middle),
        (Control("<Mouse>/backButton"), MouseButton.Back),
        (Control("<Mouse>/forwardButton"), MouseButton.Forward),
    ];

    private static readonly (DeviceControl Control, GamepadButton Button)[] Buttons =
    [
        (Control("<Gamepad>/buttonSouth"), GamepadButton.RightFaceDown),
        (Control("<Gamepad>/buttonEast"), GamepadButton.RightFaceRight),
        (Control("<Gamepad>/buttonWest"), GamepadButton.RightFaceLeft),
        (Control("<Gamepad>/buttonNorth"), GamepadButton.RightFaceUp),
        (Control("<Gamepad>/leftShoulder"), GamepadButton.LeftTrigger1),
        (Control("<Gamepad>/rightShoulder"), GamepadButton.RightTrigger1),
        (Control("<Gamepad>/leftStickPress"), GamepadButton.LeftThumb),
        (Control("<Gamepad>/rightStickPress"), GamepadButton.RightThumb),
        (Control("<Gamepad>/start"), GamepadButton.MiddleRight),
        (Control("<Gamepad>/select"), GamepadButton.MiddleLeft),
    ];

    private static readonly (DeviceControl Control, GamepadAxis Axis)[] Triggers =
    [
        (Control("<Gamepad>/leftTrigger"), GamepadAxis.LeftTrigger),
        (Control("<Gamepad>/rightTrigger"), GamepadAxis.RightTrigger),
    ];

    private static readonly DeviceControl LeftStick = Control("<Gamepad>/leftStick");
    private static readonly DeviceControl RightStick = Control("<Gamepad>/rightStick");
    private static readonly DeviceControl Cross = Control("<Gamepad>/dpad");

    /// <summary>What went down since the last frame, though it may be up again.</summary>
    private readonly HashSet<DeviceControl> _tapped = [];

    private readonly StringBuilder _typed = new();
    private float _wheel;
    private bool _isClosed;
    /// <summary>
    /// What the library was last told, so that the cursor is shown or hidden only on a change.
    /// </summary>
    private bool _mouseVisible = true;

    /// <summary>
    /// Takes in what happened since the last look, which the window library forgets at the next one. The more looks a frame has, the shorter the presses
    /// that are seen.
    /// </summary>
    public void Look()
    {
        // Both this and the next call look into the system's queue, which polling empties, so they
        // must come before it.
        var pressed = QueuedPresses.Read();
        BorrowedKeyboard.LetGo();
        Raylib.PollInputEvents();
        // Gathered with "or", as the wheel is with a sum, so that a later look in the same frame
        // does not wipe out an earlier one.
        _isClosed |= Raylib.WindowShouldClose();
        _wheel += Raylib.GetMouseWheelMove();
        // Each call takes one code point from the library's queue, and 0 means that it is empty.
        // Going through Rune turns a code point above 0xFFFF into the two chars that a string
        // needs.
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            _typed.Append(new Rune(letter));
        while ((KeyboardKey)Raylib.GetKeyPressed() is not KeyboardKey.Null and var key)
            Tap(key);
        // A button counts if it is down now or if its press was still waiting in the queue. The
        // queue is searched for left, right and middle only, so the other two count only while
        // they are down at a look.
        foreach (var (control, button) in Mouse)
            Note(control, Raylib.IsMouseButtonDown(button) || pressed.Contains(button));
        foreach (var (control, button) in Buttons)
            Note(control, AnyPad(button));
    }

    public void Read()
    {
        Host.Focused = Raylib.IsWindowFocused();
        Host.Minimised = Window.IsMinimised;
        if (_isClosed)
            Host.Close();
        foreach (var (control, keys) in Keyboard)
            control.IsPressed = IsDown(keys);
        ReadMouse();
        ReadPads();
        // Must follow all the plain readings, which would set a tap back to false. A key that went
        // down and up between two Reads is thus pressed for exactly one frame: the next Read finds
        // it up and the set empty.
        foreach (var control in _tapped)
            control.IsPressed = true;
        (Devices.Typed, Devices.Wheel) = (_typed.ToString(), _wheel);
        _tapped.Clear();
        _typed.Clear();
        (_wheel, _isClosed) = (0, false);
    }

    private void Tap(KeyboardKey key)
    {
        // Alt may be up again by now. Keys leave the queue in the order they were pressed, so an
        // Alt tapped just before Enter is already in the set.
        var withAlt = IsDown(KeysOf(Key.Alt)) || _tapped.Contains(Devices.Of(Key.Alt));
        if (key is KeyboardKey.F11 || (withAlt && key is KeyboardKey.Enter))
            Host.FullScreen = !Host.FullScreen;
        // The key that switched to full screen is noted like any other, so the game still sees it.
        // Controls without this key get false, which changes nothing.
        foreach (var (control, keys) in Keyboard)
            Note(control, keys.Contains(key));
    }

    /// <summary>What was down already is let go at once.</summary>
    private void Note(DeviceControl control, bool isDown)
    {
        if (isDown && !control.IsPressed)
            _tapped.Add(control);
    }

    private void ReadMouse()
    {
        foreach (var (control, button) in Mouse)
            control.IsPressed = Raylib.IsMouseButtonDown(button);
        // From points, counted down from the top, to pixels counted up from the bottom. With 2
        // pixels per point and a height of 1080, a Y of 200 becomes 400 and then 680.
        var at = Raylib.GetMousePosition() * Window.PixelsPerPoint;
        Devices.MousePosition = at with { Y = Raylib.GetRenderHeight() - at.Y };

        if (_mouseVisible == Input.MouseVisible)
            return;
        _mouseVisible = Input.MouseVisible;
        if (_mouseVisible)
            Raylib.ShowCursor();
        else
            Raylib.HideCursor();
    }

    /// <summary>Whichever pad is used counts; of two, the one pushed further.</summary>
    private static void ReadPads()
    {
        foreach (var (control, button) in Buttons)
            control.IsPressed = AnyPad(button);
        // The library gives -1 for a trigger at rest and 1 for one fully pulled, which becomes 0
        // to 1: half pulled, 0 gives 0.5. Without a pad the rest value of -1 comes back, and so 0.
        foreach (var (control, axis) in Triggers)
            control.Value = (Furthest(axis, -1) + 1) / 2;
        LeftStick.Stick = Stick(GamepadAxis.LeftX, GamepadAxis.LeftY);
        RightStick.Stick = Stick(GamepadAxis.RightX, GamepadAxis.RightY);
        // Opposite directions held together cancel out to 0.
        Cross.Stick = new Vector2(
            One(GamepadButton.LeftFaceRight) - One(GamepadButton.LeftFaceLeft),
            One(GamepadButton.LeftFaceUp) - One(GamepadButton.LeftFaceDown));
    }

    /// <summary>
    /// The library counts down as positive, so Y is turned round. Each axis picks its pad for
    /// itself, so X and Y may come from different pads.
    /// </summary>
    private static Vector2 Stick(GamepadAxis x, GamepadAxis y) => Devices.WithoutNoise(new Vector2(Furthest(x, 0), -Furthest(y, 0)));

    /// <summary>
    /// Measures from the rest position, not from 0. With a rest of -1, pads at -0.2 and 0.6 are 0.8
    /// and 1.6 away, so 0.6 wins. On a tie the pad with the lower number stays.
    /// </summary>
    private static float Furthest(GamepadAxis axis, float rest)
    {
        var furthest = rest;
        for (var pad = 0; pad < MostPads; pad++)
        {
            if (!Raylib.IsGamepadAvailable(pad))
                continue;
            var moved = Raylib.GetGamepadAxisMovement(pad, axis);
            if (MathF.Abs(moved - rest) > MathF.Abs(furthest - rest))
                furthest = moved;
        }
        return furthest;
    }

    private static float One(GamepadButton button) => AnyPad(button) ? 1 : 0;

    private static bool AnyPad(GamepadButton button)
    {
        for (var pad = 0; pad < MostPads; pad++)
            if (Raylib.IsGamepadButtonDown(pad, button))
                return true;
        return false;
    }

    private static bool IsDown(KeyboardKey[] keys)
    {
        foreach (var key in keys)
            if (Raylib.IsKeyDown(key))
                return true;
        return false;
    }

    private static DeviceControl Control(string path) => Devices.Find(path)!;

    /// <summary>
    /// Keys without a line of their own must have the same name in both enums. Otherwise Parse
    /// throws while the table above is built, and the class cannot be used at all.
    /// </summary>
    private static KeyboardKey[] KeysOf(Key key) => key switch
    {
        Key.Enter => [KeyboardKey.Enter, KeyboardKey.KpEnter],
        Key.UpArrow => [KeyboardKey.Up],
        Key.DownArrow => [KeyboardKey.Down],
        Key.LeftArrow => [KeyboardKey.Left],
        Key.RightArrow => [KeyboardKey.Right],
        Key.Shift => [KeyboardKey.LeftShift, KeyboardKey.RightShift],
        Key.Ctrl => [KeyboardKey.LeftControl, KeyboardKey.RightControl],
        Key.Alt => [KeyboardKey.LeftAlt, KeyboardKey.RightAlt],
        _ => [Enum.Parse<KeyboardKey>(key.ToString())],
    };
}
