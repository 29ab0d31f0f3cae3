using System.Numerics;

namespace Quendal.Engine;

/// <summary>Reads the machine's devices into <see cref="Devices"/> at the start of each frame.</summary>
public interface IInputSource
{
    void Read();
}

/// <summary>Every control the game can be played with. Several pads act as one: the source keeps the strongest state.</summary>
public static class Devices
{
    /// <summary>A stick pushed so far already leads the hero, and is no longer just worn.</summary>
    private const float Tilted = 0.25f;

    private static readonly Dictionary<string, DeviceControl> Controls = Make();
    private static readonly DeviceControl[] Keys = [.. Enum.GetValues<Key>().Select(key => Controls[PathOf(key)])];
    private static Vector2 _lastMouse;

    static Devices() => Statics.OnReset(() =>
    {
        Source = null;
        MousePosition = _lastMouse = default;
        (LastUsed, LastPressed, KeysHeld) = (InputDevice.None, InputDevice.None, false);
        Wheel = 0;
        Typed = "";
        foreach (var control in Controls.Values)
            control.Reset();
    });

    /// <summary>The window's devices; null in tests, which write the controls themselves.</summary>
    public static IInputSource? Source { get; set; }

    /// <summary>In pixels from the window's lower left corner.</summary>
    public static Vector2 MousePosition { get; set; }

    /// <summary>Notches turned in this frame, away from the player positive.</summary>
    public static float Wheel { get; set; }

    /// <summary>The letters typed in this frame.</summary>
    public static string Typed { get; set; } = "";

    /// <summary>The device that was moved or pressed last.</summary>
    public static InputDevice LastUsed { get; private set; }

    /// <summary>The device whose button, key or stick was used last: whoever plays by keys moves the mouse now and then, too.</summary>
    public static InputDevice LastPressed { get; private set; }

    /// <summary>Some key is down, or some button or stick of a pad is in use.</summary>
    public static bool KeysHeld { get; private set; }

    public static DeviceControl Of(Key key) => Keys[(int)key];

    /// <summary>Finds a control by a path like "&lt;Gamepad&gt;/buttonSouth"; null for a device or control that this machine does not know.</summary>
    public static DeviceControl? Find(string path) => Controls.GetValueOrDefault(path);

    /// <summary>What the player is likely to press first. It counts as pressed until he has pressed anything, but nothing as used.</summary>
    public static void Expect(InputDevice device)
    {
        if (LastPressed == InputDevice.None)
            LastPressed = device;
    }

    /// <summary>Applies dead zones: a stick at rest is never quite still, and seldom reaches its rim.</summary>
    public static Vector2 WithoutNoise(Vector2 stick)
    {
        const float rest = 0.125f, rim = 0.925f;
        var length = stick.Length();
        return length <= rest ? default : stick / length * MathF.Min((length - rest) / (rim - rest), 1);
    }

    internal static void BeginFrame()
    {
        Source?.Read();
        KeysHeld = false;
        foreach (var control in Controls.Values)
        {
            control.BeginFrame();
            if (!control.IsInUse && control.Stick.Length() < Tilted)
                continue;
            LastUsed = LastPressed = control.Device;
            KeysHeld |= control.IsInUse && control.Device != InputDevice.Mouse;
        }
        // the first position is where the mouse lay at the start
        if (MousePosition != _lastMouse && _lastMouse != default)
            LastUsed = InputDevice.Mouse;
        _lastMouse = MousePosition;
    }

    private static string PathOf(Key key)
    {
        var name = key.ToString();
        return $"<Keyboard>/{char.ToLowerInvariant(name[0])}{name[1..]}";
    }

    private static Dictionary<string, DeviceControl> Make()
    {
        string[] others =
        [
            "<Mouse>/leftButton", "<Mouse>/rightButton", "<Mouse>/middleButton", "<Mouse>/backButton", "<Mouse>/forwardButton",
            "<Gamepad>/leftStick", "<Gamepad>/rightStick", "<Gamepad>/dpad", "<Gamepad>/leftStickPress", "<Gamepad>/rightStickPress",
            "<Gamepad>/buttonSouth", "<Gamepad>/buttonEast", "<Gamepad>/buttonWest", "<Gamepad>/buttonNorth",
            "<Gamepad>/leftShoulder", "<Gamepad>/rightShoulder", "<Gamepad>/leftTrigger", "<Gamepad>/rightTrigger", "<Gamepad>/start", "<Gamepad>/select",
            "<Joystick>/stick", "<Joystick>/trigger",
        ];
        return Enum.GetValues<Key>().Select(PathOf).Concat(others).ToDictionary(path => path, path => new DeviceControl(path));
    }
}
