namespace Quendal.Engine;

/// <summary>Confirm, cancel and go sideways by keyboard and pad, for dialogs that are shown while all input maps are blocked.</summary>
public static class PlainAnswers
{
    private static readonly DeviceControl Agree = Devices.Find("<Gamepad>/buttonSouth")!, Decline = Devices.Find("<Gamepad>/buttonEast")!;
    private static readonly DeviceControl[] Sticks = [Devices.Find("<Gamepad>/dpad")!, Devices.Find("<Gamepad>/leftStick")!];

    public static bool Agrees => Devices.Of(Key.Enter).WentDown || Agree.WentDown;

    public static bool Declines => Devices.Of(Key.Escape).WentDown || Decline.WentDown;

    public static bool GoesLeft => Devices.Of(Key.LeftArrow).IsPressed || Devices.Of(Key.A).IsPressed || Leaning < 0;

    public static bool GoesRight => Devices.Of(Key.RightArrow).IsPressed || Devices.Of(Key.D).IsPressed || Leaning > 0;

    /// <summary>-1 or 1 while a stick leans to that side.</summary>
    private static int Leaning => Sticks.Where(stick => MathF.Abs(stick.Stick.X) >= DeviceControl.PressPoint).Sum(stick => MathF.Sign(stick.Stick.X));
}
