namespace Tour;

/// <summary>The player's hand on the mouse, moved by a script.</summary>
internal static class Hand
{
    private static readonly DeviceControl Button = Devices.Find("<Mouse>/leftButton")!;

    public static void PointAt(Node node) => Devices.MousePosition = node.Corners.Center;

    public static void Press() => Button.IsPressed = true;

    public static void Release() => Button.IsPressed = false;

    public static void Away() => Devices.MousePosition = new Vector2(1, 1);
}
