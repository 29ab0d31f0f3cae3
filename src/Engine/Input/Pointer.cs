using System.Numerics;

namespace Quendal.Engine;

/// <summary>The one pointer that the canvas knows: it stands where the system's mouse or a virtual one moved last, and the buttons of both press it.</summary>
public static class Pointer
{
    private static readonly List<VirtualMouse> Virtual = [];
    private static Vector2 _lastMouse;
    private static bool _held, _secondaryHeld;

    static Pointer() => Statics.OnReset(() =>
    {
        Virtual.Clear();
        Position = _lastMouse = default;
        Wheel = 0;
        _held = _secondaryHeld = HasMoved = WentDown = WentUp = SecondaryWentDown = false;
    });

    /// <summary>In pixels from the window's lower left corner.</summary>
    public static Vector2 Position { get; private set; }

    /// <summary>Whether it went elsewhere in this frame.</summary>
    public static bool HasMoved { get; private set; }

    public static bool IsHeld => _held;

    public static bool WentDown { get; private set; }

    public static bool WentUp { get; private set; }

    public static bool SecondaryWentDown { get; private set; }

    /// <summary>Notches turned in this frame, away from the player positive.</summary>
    public static float Wheel { get; private set; }

    /// <summary>Its position in the coordinates of a node.</summary>
    public static Vector2 In(SceneObject node)
    {
        var place = node.ToLocal(new Vector3(Position, 0));
        return new Vector2(place.X, place.Y);
    }

    internal static void Join(VirtualMouse mouse) => Virtual.Add(mouse);

    internal static void Leave(VirtualMouse mouse) => Virtual.Remove(mouse);

    internal static void BeginFrame()
    {
        var before = Position;
        var primary = Input.MouseHeld;
        var secondary = Input.SecondaryHeld;
        Wheel = Devices.Wheel;
        foreach (var mouse in Virtual)
        {
            if (mouse.Follow())
                Position = mouse.Position;
            primary |= mouse.Left?.IsPressed ?? false;
            secondary |= mouse.Right?.IsPressed ?? false;
            Wheel += mouse.Wheel?.Value ?? 0;
        }
        if (Devices.MousePosition != _lastMouse || Input.MouseWentDown)
            Position = _lastMouse = Devices.MousePosition;
        HasMoved = Position != before;

        WentDown = primary && !_held;
        WentUp = !primary && _held;
        SecondaryWentDown = secondary && !_secondaryHeld;
        _held = primary;
        _secondaryHeld = secondary;
    }
}
