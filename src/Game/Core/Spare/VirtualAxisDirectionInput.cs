/*
 * Reads both axes each frame and raises the event only when Follow reports true, by which time
 * Direction and Intensity can be read.
 */
namespace Quendal.Core;

/// <summary>Steering by a <see cref="ScreenStick"/> that moves these two axes.</summary>
internal sealed class VirtualAxisDirectionInput : Component, IDirectionInput
{
    public const string HorizontalAxis = "HorizontalVirtualJoystick", VerticalAxis = "VerticalVirtualJoystick";

    /// <summary>
    /// Not readonly: Follow must change this value in place, not a copy.
    /// </summary>
    private Steering _steering;

    public event Action? OnInputChanged;

    public Vector2 Direction => _steering.Direction;

    public float Intensity => _steering.Intensity;

    protected override void EachFrame()
    {
        if (_steering.Follow(new Vector2(Input.Axis(HorizontalAxis), Input.Axis(VerticalAxis))))
            OnInputChanged?.Invoke();
    }
}
