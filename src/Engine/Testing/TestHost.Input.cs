using System.Numerics;

namespace Quendal.Engine;

/// <summary>Simulated keys and pad. What is held stays held until it is let go.</summary>
public sealed partial class TestHost
{
    public void Press(Key key)
    {
        Devices.Of(key).IsPressed = true;
        Step();
        Devices.Of(key).IsPressed = false;
        Step();
    }

    public void Hold(string map, string action) => ControlOf(map, action).IsPressed = true;

    public void LetGo(string map, string action) => ControlOf(map, action).IsPressed = false;

    /// <summary>Up and right positive, 1 at the rim.</summary>
    public void Tilt(string map, string action, Vector2 stick) => ControlOf(map, action).Stick = stick;

    private static DeviceControl ControlOf(string map, string action) =>
        Input.Action(map, action).FirstControl ?? throw new InvalidOperationException($"No control moves {map}/{action}");
}
