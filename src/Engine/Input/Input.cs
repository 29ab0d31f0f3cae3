using System.Numerics;

namespace Quendal.Engine;

/// <summary>What the player does apart from the actions of the input maps. Keys read here serve the interface and are silent while it is blocked.</summary>
public static class Input
{
    private static readonly List<InputActions> Listening = [];
    private static readonly List<InputBlock> Blocks = [];
    private static readonly Dictionary<string, float> Axes = [];
    private static InputScope _blocked;

    static Input() => Statics.OnReset(() =>
    {
        Listening.Clear();
        Blocks.Clear();
        Axes.Clear();
        _blocked = InputScope.None;
        MouseVisible = true;
        KeysAreGuarded = false;
    });

    /// <summary>Whether the system's pointer is shown over the window.</summary>
    public static bool MouseVisible { get; set; } = true;

    /// <summary>In pixels from the window's lower left corner.</summary>
    public static Vector2 MousePosition => Devices.MousePosition;

    public static bool MouseHeld => Primary.IsPressed;

    public static bool MouseWentDown => Primary.WentDown;

    public static bool SecondaryHeld => Secondary.IsPressed;

    public static bool CancelDown => WentDown(Key.Escape);

    private static DeviceControl Primary { get; } = Devices.Find("<Mouse>/leftButton")!;

    private static DeviceControl Secondary { get; } = Devices.Find("<Mouse>/rightButton")!;

    public static bool WentDown(Key key) => !IsBlocked(InputScope.Interface) && Devices.Of(key).WentDown;

    /// <summary>An axis that something on the screen moves, like a stick drawn under the thumb; 0 when nothing does.</summary>
    public static float Axis(string name) => Axes.GetValueOrDefault(name);

    public static void SetAxis(string name, float value) => Axes[name] = value;

    /// <summary>
    /// Silences the maps of a scope, and with the interface its pointer events, from this very call until the token is disposed of. Several may be held.
    /// </summary>
    public static IDisposable Block(InputScope scope)
    {
        var block = new InputBlock(scope);
        Blocks.Add(block);
        _blocked |= scope;
        return block;
    }

    /// <summary>While true keys and pads move no action of the interface; what is held then has to be let go before it counts again.</summary>
    public static bool KeysAreGuarded { get; set; }

    internal static bool IsTaken(InputDevice device, InputScope scope) =>
        (device == InputDevice.Keyboard && CanvasInput.Selected?.Get<TextField>() is not null)
        || (KeysAreGuarded && device != InputDevice.Mouse && scope == InputScope.Interface);

    public static bool IsBlocked(InputScope scope) => (_blocked & scope) != 0;

    internal static void Listen(InputActions actions) => Listening.Add(actions);

    internal static InputAction Action(string map, string name) =>
        Listening.SelectMany(actions => actions.Maps).FirstOrDefault(candidate => candidate.Name == map)?[name]
        ?? throw new KeyNotFoundException($"There is no input map {map}");

    internal static void BeginFrame()
    {
        Devices.BeginFrame();
        foreach (var actions in Listening)
            foreach (var map in actions.Maps)
                map.Update();
        Pointer.BeginFrame();
    }

    private sealed class InputBlock(InputScope scope) : IDisposable
    {
        public void Dispose()
        {
            Blocks.Remove(this);
            _blocked = Blocks.Aggregate(InputScope.None, (all, block) => all | block.Scope);
        }

        private InputScope Scope => scope;
    }
}
