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
        KeysAreGuarded = PointerIsGuarded = IsWriting = false;
        Unguarded = null;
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

    /// <summary>While true keys and pads do nothing in the interface, and what is held then has to be let go before it counts again.</summary>
    public static bool KeysAreGuarded { get; set; }

    /// <summary>While true the mouse, too, presses nothing on the screen.</summary>
    public static bool PointerIsGuarded { get; set; }

    /// <summary>The guard lets these pass; null for none.</summary>
    public static IReadOnlySet<DeviceControl>? Unguarded { get; set; }

    public static bool WentDown(Key key) =>
        !IsBlocked(InputScope.Interface) && Devices.Of(key) is { WentDown: true } control && !IsTaken(control, InputScope.Interface);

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

    /// <summary>A text line has the keys in this frame. The press that chose it is not for it, nor is the one that leaves it for anybody else.</summary>
    internal static bool IsWriting { get; private set; }

    /// <summary>Whether somebody else owns the control: first the text line that is being written in, then the guard.</summary>
    internal static bool IsTaken(DeviceControl control, InputScope scope) =>
        (IsWriting && TextField.Takes(control)) || (KeysAreGuarded && scope == InputScope.Interface && !IsUnguarded(control));

    public static bool IsBlocked(InputScope scope) => (_blocked & scope) != 0;

    private static bool IsUnguarded(DeviceControl control) =>
        control.Device == InputDevice.Mouse || Unguarded?.Contains(control) == true;

    internal static void Listen(InputActions actions) => Listening.Add(actions);

    internal static InputAction Action(string map, string name) =>
        Listening.SelectMany(actions => actions.Maps).FirstOrDefault(candidate => candidate.Name == map)?[name]
        ?? throw new KeyNotFoundException($"There is no input map {map}");

    internal static void BeginFrame()
    {
        Devices.BeginFrame();
        IsWriting = CanvasInput.Selected?.Get<TextField>() is { Interactable: true };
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
