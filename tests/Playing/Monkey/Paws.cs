/*
 * Drives random input through shared device state: a move writes to a control or to the mouse,
 * then lets frames pass so that the game can read it. The dice choose the target and the timing.
 * Clicks and the wheel go through PointAtControl, which moves the mouse onto a selectable and
 * counts the choice, and simple presses end in Tap. A held key outlives its move, so LetGo must be
 * called to return the controls to rest.
 */
using Quendal.Core;

namespace Playing;

/// <summary>What a monkey does to mouse, keys and pad. Each method is one move, and returns its description.</summary>
/// <param name="step">Lets so many frames pass.</param>
internal sealed class Paws(Dice dice, Action<int> step)
{
    private static readonly DeviceControl MouseButton = Devices.Find("<Mouse>/leftButton")!;

    /// <summary>
    /// Repeated entries get a larger share of the draws: Enter fills 3 of the 22 places,
    /// buttonSouth 2.
    /// </summary>
    private static readonly DeviceControl[] Keys =
    [
        .. new[] { Key.Enter, Key.Enter, Key.Enter, Key.Space, Key.Backspace, Key.PageUp, Key.PageDown, Key.W, Key.A, Key.S, Key.D }.Select(Devices.Of),
        .. new[] { Key.UpArrow, Key.DownArrow, Key.LeftArrow, Key.RightArrow }.Select(Devices.Of),
        .. Pad("buttonSouth", "buttonSouth", "start", "leftShoulder", "rightShoulder", "leftTrigger", "rightTrigger"),
    ];

    private static readonly DeviceControl[] BackKeys = [Devices.Of(Key.Escape), .. Pad("buttonEast")];

    private static readonly DeviceControl[] Sticks = [.. Pad("dpad", "leftStick", "rightStick")];

    /// <summary>How often each control was chosen, by its path. He prefers the least known, which leads him into every corner.</summary>
    private readonly Dictionary<string, int> _chosen = [];

    private Vector2 Anywhere => new Vector2(dice.Unit(), dice.Unit()) * Screen.Size;

    public static void LetGo()
    {
        // Covers every control that a move here can press or tilt. No frame passes, so the game
        // sees the release only with the next step.
        foreach (var control in Keys.Concat(BackKeys).Concat(Sticks).Append(MouseButton))
            (control.IsPressed, control.Stick) = (false, default);
    }

    public string Click() => ClickControl(times: 1);

    /// <summary>
    /// The upper bound is exclusive, so this is two or three clicks.
    /// </summary>
    public string DoubleClick() => ClickControl(times: dice.Int(2, 4));

    /// <summary>The back key comes in the very frame in which the click counts.</summary>
    public string ClickAndBack()
    {
        var name = PointAtControl();
        MouseButton.IsPressed = true;
        step(1);
        // No step follows this release: the first one comes inside Back, after its key went down,
        // so both fall into one frame.
        MouseButton.IsPressed = false;
        return $"click {name} with {Back()}";
    }

    public string BlindClick()
    {
        Devices.MousePosition = Anywhere;
        Tap(MouseButton);
        return $"click at {Devices.MousePosition:N0}";
    }

    public string Drag()
    {
        const int frames = 5;
        var (from, to) = (Anywhere, Anywhere);
        // Both ends count, so the drag lasts six frames, at 0, 0.2, 0.4, 0.6, 0.8 and 1 of the
        // way.
        for (var i = 0; i <= frames; i++)
        {
            (Devices.MousePosition, MouseButton.IsPressed) = (Vector2.Lerp(from, to, i / (float)frames), true);
            step(1);
        }

        MouseButton.IsPressed = false;
        return $"drag from {from:N0} to {to:N0}";
    }

    public string Scroll()
    {
        var name = PointAtControl();
        Devices.Wheel = dice.Int(-12, 8);
        step(1);
        // Put back to zero, or the wheel would go on turning in later frames.
        Devices.Wheel = 0;
        return $"wheel over {name}";
    }

    public string Back() => Tap(dice.OneOf(BackKeys));

    public string PressKey() => Tap(dice.OneOf(Keys));

    /// <summary>It stays down until it is pressed again, or all are let go.</summary>
    public string HoldKey()
    {
        var key = dice.OneOf(Keys);
        key.IsPressed = true;
        return $"hold {key.Path}";
    }

    public string Tilt()
    {
        var stick = dice.OneOf(Sticks);
        stick.Stick = Vector2.Normalize(dice.InDisc());
        step(dice.Int(1, 8));
        stick.Stick = default;
        return stick.Path;
    }

    public string Type()
    {
        var text = dice.OneOf<string>(["THANKS", " ", "<b>{0}", "../?&=%", "žлß"]);
        Devices.Typed = text;
        step(1);
        Devices.Typed = "";
        return $"type {text}";
    }

    private static IEnumerable<DeviceControl> Pad(params string[] names) => names.Select(name => Devices.Find($"<Gamepad>/{name}")!);

    private string ClickControl(int times)
    {
        var name = PointAtControl();
        for (var i = 0; i < times; i++)
            Tap(MouseButton);
        return $"click {times} x {name}";
    }

    private string PointAtControl()
    {
        // The fewest choices tend to win, but chance has a say: an unused control scores 0.2 to 1,
        // one chosen four times 1 to 5. The first in that order that nothing covers is taken.
        var control = CanvasInput.Selectables
            .Where(control => control.Node.Corners.Center.Y is > 0 and var height && height < Screen.Size.Y)
            .OrderBy(control => (1 + _chosen.GetValueOrDefault(control.Node.Path)) * dice.Float(0.2f, 1))
            .FirstOrDefault(control => NextSelectable.IsInFront(control.Node));
        Devices.MousePosition = control?.Node.Corners.Center ?? Anywhere;
        // Without a control the mouse has gone to a random point, and nothing is counted.
        if (control?.Node.Path is not { } path)
            return "nothing";
        _chosen[path] = _chosen.GetValueOrDefault(path) + 1;
        return path;
    }

    private string Tap(DeviceControl control)
    {
        control.IsPressed = true;
        step(1);
        control.IsPressed = false;
        // The release needs a frame of its own, or the taps of a double click would merge into one
        // long press.
        step(1);
        return control.Path;
    }
}
