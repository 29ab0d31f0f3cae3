/*
 * Sets the state of mouse, keyboard and pad controls directly, for the game to read in the frames
 * that the guide runs. Click, Tap and Push therefore run frames between pressing and releasing,
 * while PointAt, Press, Release and Away only change the state and leave the frames to the caller.
 */
namespace Tour;

/// <summary>The player's hand on mouse, keyboard and pad, moved by a script.</summary>
internal static class Hand
{
    private static readonly DeviceControl Button = Devices.Find("<Mouse>/leftButton")!;

    public static void PointAt(Node node) => Devices.MousePosition = node.Corners.Center;

    public static void Press() => Button.IsPressed = true;

    public static void Release() => Button.IsPressed = false;

    public static void Away() => Devices.MousePosition = new Vector2(1, 1);

    public static void Click(Guide guide, Node node)
    {
        PointAt(node);
        // At 1/30 s a frame, 0.04 s rounds to one frame and the 0.07 s after the release to two.
        guide.Run(0.04f);
        Press();
        guide.Run(0.04f);
        Release();
        guide.Run(0.07f);
    }

    public static void Tap(Guide guide, Key key) => Tap(guide, Devices.Of(key));

    /// <summary>Taps a pad button, named like "buttonSouth".</summary>
    public static void Tap(Guide guide, string padButton) => Tap(guide, Devices.Find($"<Gamepad>/{padButton}")!);

    /// <summary>Pushes the directional pad for a moment.</summary>
    public static void Push(Guide guide, Vector2 way)
    {
        var cross = Devices.Find("<Gamepad>/dpad")!;
        cross.Stick = way;
        guide.Run(0.04f);
        cross.Stick = default;
        guide.Run(0.2f);
    }

    private static void Tap(Guide guide, DeviceControl control)
    {
        control.IsPressed = true;
        guide.Run(0.04f);
        control.IsPressed = false;
        guide.Run(0.2f);
    }
}
