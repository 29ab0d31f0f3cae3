using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Mouse buttons that went down since the last look, though they may be up again. The window library tells only how they are now, and a tap on a touchpad is
/// shorter than a slow frame; but until the library looks, the system keeps both events in the window's queue. On macOS it keeps them out of reach.
/// </summary>
internal static unsafe partial class QueuedPresses
{
    private const int ButtonPlace = 84, ButtonPress = 4;

    /// <summary>With the message of Windows and the number of X11.</summary>
    private static readonly (MouseButton Button, uint Message, int Number)[] Buttons =
        [(MouseButton.Left, 0x201, 1), (MouseButton.Right, 0x204, 3), (MouseButton.Middle, 0x207, 2)];

    private static readonly List<MouseButton> Found = [];

    /// <summary>Takes nothing out of the queue. Call it on the window's thread.</summary>
    public static IReadOnlyList<MouseButton> Read()
    {
        Found.Clear();
        var copy = stackalloc byte[X11.EventSize];
        if (OperatingSystem.IsWindows())
        {
            foreach (var (button, message, _) in Buttons)
                if (PeekMessage(copy, 0, message, message, 0) != 0)
                    Found.Add(button);
        }
        else if (X11.Display is not 0 and var display)
            X11.CheckIfEvent(display, copy, &Judge, 0);
        return Found;
    }

    /// <summary>Is asked about each event in the queue, whether to take it out.</summary>
    [UnmanagedCallersOnly]
    private static int Judge(nint display, int* happened, nint argument)
    {
        if (*happened == ButtonPress)
            foreach (var (button, _, number) in Buttons)
                if (happened[ButtonPlace / sizeof(int)] == number)
                    Found.Add(button);
        return 0;
    }

    [LibraryImport("user32", EntryPoint = "PeekMessageW")]
    private static partial int PeekMessage(byte* copy, nint window, uint first, uint last, uint remove);
}
