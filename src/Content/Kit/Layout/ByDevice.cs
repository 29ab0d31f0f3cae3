namespace Quendal.Content;

/// <summary>Shows the pad's controls while a pad is in use, and else the keyboard's.</summary>
internal sealed class ByDevice : Component
{
    public required SceneObject Keyboard { get; init; }

    public required SceneObject Pad { get; init; }

    /// <summary>Shows neither to whoever has the mouse in his hand.</summary>
    public bool IsHiddenForMouse { get; init; }

    protected override void WhenActive() => EachFrame();

    protected override void EachFrame()
    {
        Pad.Active = Devices.LastUsed == InputDevice.Pad;
        Keyboard.Active = Devices.LastUsed == InputDevice.Keyboard || (!Pad.Active && !IsHiddenForMouse);
    }
}
