namespace Quendal.Content;

/// <summary>Shows the controls of the device that the player has in hand: the pad's, the mouse's where they differ, and else the keyboard's.</summary>
internal sealed class ByDevice : Component
{
    public required SceneObject Keyboard { get; init; }

    /// <summary>Null for what a pad has no button for.</summary>
    public SceneObject? Pad { get; init; }

    /// <summary>For whoever plays with the mouse alone.</summary>
    public SceneObject? Mouse { get; init; }

    /// <summary>It tells how to charge: whoever has last done so with the mouse sees the mouse, though he walks by keys.</summary>
    public bool IsForCharge { get; init; }

    /// <summary>Shows neither to whoever has the mouse in his hand.</summary>
    public bool IsHiddenForMouse { get; init; }

    private static bool _chargesByMouse;

    static ByDevice() => Statics.OnReset(() => _chargesByMouse = false);

    protected override void WhenActive() => EachFrame();

    protected override void EachFrame()
    {
        var hasPad = (Devices.LastUsed == InputDevice.None ? Devices.LastPressed : Devices.LastUsed) == InputDevice.Pad;
        Pad?.Active = hasPad;
        if (IsForCharge)
            _chargesByMouse = Input.SecondaryHeld || (_chargesByMouse && !Devices.Of(Key.Space).IsPressed);
        var hasMouse = IsForCharge && _chargesByMouse;
        Mouse?.Active = !hasPad && (hasMouse || Devices.LastPressed == InputDevice.Mouse);
        Keyboard.Active = !hasMouse && (Devices.LastUsed == InputDevice.Keyboard || (!hasPad && !IsHiddenForMouse && Mouse is not { Active: true }));
    }
}
