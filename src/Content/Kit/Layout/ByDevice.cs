namespace Quendal.Content;

/// <summary>Shows the controls of the device that the player has in hand: the pad's, the mouse's where they differ, and else the keyboard's.</summary>
internal sealed class ByDevice : Component
{
    public required SceneObject Keyboard { get; init; }

    /// <summary>Null for what a pad has no button for.</summary>
    public SceneObject? Pad { get; init; }

    /// <summary>For whoever plays with the mouse alone.</summary>
    public SceneObject? Mouse { get; init; }

    /// <summary>Shows neither to whoever has the mouse in his hand.</summary>
    public bool IsHiddenForMouse { get; init; }

    protected override void WhenActive() => EachFrame();

    protected override void EachFrame()
    {
        var hasPad = Devices.LastUsed == InputDevice.Pad;
        Pad?.Active = hasPad;
        Mouse?.Active = !hasPad && Devices.LastPressed == InputDevice.Mouse;
        Keyboard.Active = Devices.LastUsed == InputDevice.Keyboard || (!hasPad && !IsHiddenForMouse && Mouse is not { Active: true });
    }
}
