using System.Numerics;

namespace Quendal.Engine;

/// <summary>One key, button, trigger or stick. Whoever reads the devices writes its state; the engine looks at it once a frame.</summary>
public sealed class DeviceControl(string path)
{
    /// <summary>From this value on a button counts as pressed.</summary>
    internal const float PressPoint = 0.5f;

    private bool _wasPressed;

    public string Path => path;

    public InputDevice Device { get; } =
        path.StartsWith("<Mouse>") ? InputDevice.Mouse : path.StartsWith("<Keyboard>") ? InputDevice.Keyboard : InputDevice.Pad;

    /// <summary>Where a stick or a directional pad stands, -1 to 1 on both axes, up and right positive.</summary>
    public Vector2 Stick { get; set; }

    /// <summary>How far a key, button or trigger is pressed, 0 to 1.</summary>
    public float Value { get; set; }

    public bool IsPressed
    {
        get => Value >= PressPoint;
        set => Value = value ? 1 : 0;
    }

    public bool WentDown { get; private set; }

    /// <summary>A button that is pressed, or a stick that is tilted far enough to count as pressed.</summary>
    internal bool IsInUse => IsPressed || Stick.Length() >= PressPoint;

    internal void BeginFrame()
    {
        WentDown = IsPressed && !_wasPressed;
        _wasPressed = IsPressed;
    }

    internal void Reset()
    {
        Stick = default;
        Value = 0;
        WentDown = _wasPressed = false;
    }
}
