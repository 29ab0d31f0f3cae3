namespace Quendal.Core;

/// <summary>
/// While the menus' <see cref="VirtualCursor"/> is not in use, the cursor image follows the mouse and hides soon after the mouse stops, but not while somebody
/// aims with it.
/// </summary>
internal sealed class HideCursor : Component
{
    internal required VirtualCursor _cursor;
    internal required Graphic _graphic;

    /// <summary>Real seconds.</summary>
    internal float _delay = 2;

    /// <summary>Whether whoever plays with the mouse may want to aim at any moment.</summary>
    internal Func<bool> _isAiming = () => false;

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
        _graphic.Enabled = Clock.RealTime - _lastMoved <= _delay || Input.MouseHeld || Input.SecondaryHeld
            || (Devices.LastPressed == InputDevice.Mouse && _isAiming());
        Object.Position = new Vector3(mouse, 0);
    }
}
