namespace Quendal.Core;

/// <summary>
/// While the menus' <see cref="VirtualCursor"/> is not in use, the cursor image follows the mouse and hides soon after the mouse stops, but not while somebody
/// aims with it.
/// </summary>
internal sealed class HideCursor : Component
{
    /// <summary>Real seconds for which it stays in a fight for whoever walks by keys and aims with the mouse. Who plays by mouse alone keeps it.</summary>
    private const float Aiming = 6;

    internal required VirtualCursor _cursor;
    internal required Graphic _graphic;

    /// <summary>Real seconds.</summary>
    internal float _delay = 2;

    /// <summary>Whether there may be something to aim at.</summary>
    internal Func<bool> _isFighting = () => false;

    private Vector2 _lastMouse;
    private double _lastMoved = double.NegativeInfinity;

    protected override void WhenCreated() => _lastMouse = Input.MousePosition;

    protected override void EachFrameLate()
    {
        var mouse = Input.MousePosition;
        if (mouse != _lastMouse)
            (_lastMouse, _lastMoved) = (mouse, Clock.RealTime);
        if (_cursor.Enabled)
            return;
        var isInHand = Input.MouseHeld || Input.SecondaryHeld || (_isFighting() && Devices.LastPressed == InputDevice.Mouse);
        _graphic.Enabled = isInHand || Clock.RealTime - _lastMoved <= (_isFighting() ? Aiming : _delay);
        Object.Position = new Vector3(mouse, 0);
    }
}
