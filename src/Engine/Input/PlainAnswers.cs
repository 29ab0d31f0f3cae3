namespace Quendal.Engine;

/// <summary>Answers by keyboard and pad while all input maps are silent.</summary>
public static class PlainAnswers
{
    private static readonly DeviceControl Agree = Devices.Find("<Gamepad>/buttonSouth")!, Decline = Devices.Find("<Gamepad>/buttonEast")!;

    public static bool Agrees => Devices.Of(Key.Enter).WentDown || Agree.WentDown;

    public static bool Declines => Devices.Of(Key.Escape).WentDown || Decline.WentDown;
}
