namespace Quendal.Engine;

/// <summary>Confirm and cancel by keyboard and pad, for dialogs that are shown while all input maps are blocked.</summary>
public static class PlainAnswers
{
    private static readonly DeviceControl Agree = Devices.Find("<Gamepad>/buttonSouth")!, Decline = Devices.Find("<Gamepad>/buttonEast")!;

    public static bool Agrees => Devices.Of(Key.Enter).WentDown || Agree.WentDown;

    public static bool Declines => Devices.Of(Key.Escape).WentDown || Decline.WentDown;
}
