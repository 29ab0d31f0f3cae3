using System.Numerics;

namespace Quendal.Engine;

/// <summary>A control, or one direction or axis of a stick, that moves an action.</summary>
internal sealed class InputBinding
{
    private readonly string _path;
    private readonly DeviceControl _control;
    private readonly Func<DeviceControl, Vector2> _read;
    private bool _waitsForRelease;

    private InputBinding(string path, DeviceControl control, Func<DeviceControl, Vector2> read) => (_path, _control, _read) = (path, control, read);

    public DeviceControl Control => _control;

    /// <summary>Whether the binding is a whole control, not just one direction of a stick or a directional pad.</summary>
    public bool IsWhole => Devices.Find(_path) == _control;

    /// <summary>Null for a device or control that this machine does not know.</summary>
    public static InputBinding? For(string path)
    {
        if (Devices.Find(path) is { } whole)
            return new InputBinding(path, whole, static control => control.Stick + new Vector2(control.Value, 0));
        var slash = path.LastIndexOf('/');
        return slash > 0 && Devices.Find(path[..slash]) is { } stick && Part(path[(slash + 1)..]) is { } part ? new InputBinding(path, stick, part) : null;
    }

    public Vector2 Read(InputScope scope)
    {
        var state = _read(_control);
        if (Input.IsTaken(_control, scope))
        {
            _waitsForRelease = IsPressed(state);
            return default;
        }
        if (!_waitsForRelease)
            return state;
        _waitsForRelease = IsPressed(state);
        return default;
    }

    /// <summary>What is held now has to be let go before it counts.</summary>
    public void WaitForRelease() => _waitsForRelease = IsPressed(_read(_control));

    private static bool IsPressed(Vector2 state) => state.Length() >= DeviceControl.PressPoint;

    private static Func<DeviceControl, Vector2>? Part(string name) => name switch
    {
        "x" => static control => new Vector2(control.Stick.X, 0),
        "y" => static control => new Vector2(control.Stick.Y, 0),
        "right" => static control => new Vector2(MathF.Max(0, control.Stick.X), 0),
        "left" => static control => new Vector2(MathF.Max(0, -control.Stick.X), 0),
        "up" => static control => new Vector2(MathF.Max(0, control.Stick.Y), 0),
        "down" => static control => new Vector2(MathF.Max(0, -control.Stick.Y), 0),
        _ => null,
    };
}
