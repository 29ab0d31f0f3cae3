using System.Runtime.InteropServices;

namespace Quendal.Engine.Desktop;

/// <summary>
/// On Linux the window manager takes the keyboard while the player chooses a window with Alt and Tab. If he stays with the game, the window library never hears
/// that he let go of Alt, and Enter would switch to full screen from then on.
/// </summary>
internal static unsafe class BorrowedKeyboard
{
    private const int FocusIn = 9, FocusOut = 10;

    /// <summary>Places in an event.</summary>
    private const int Kind = 0, Window = 32 / sizeof(int), Reason = 40 / sizeof(int);

    private const int Plain = 0, GivenBack = 2;

    /// <summary>Call it on the window's thread, before the library looks: that lets go of all keys when it hears that the window lost the focus.</summary>
    public static void LetGo()
    {
        var display = X11.Display;
        var change = stackalloc byte[X11.EventSize];
        if (display == 0 || X11.CheckIfEvent(display, change, &IsGivenBack, 0) == 0 || IsAnyKeyDown(display))
            return;
        ((int*)change)[Reason] = Plain;
        foreach (var kind in (ReadOnlySpan<int>)[FocusOut, FocusIn])
        {
            ((int*)change)[Kind] = kind;
            _ = X11.SendEvent(display, ((int*)change)[Window], toParents: 0, mask: 0, change);
        }
    }

    private static bool IsAnyKeyDown(nint display)
    {
        var keys = stackalloc byte[X11.KeymapSize];
        _ = X11.QueryKeymap(display, keys);
        return new ReadOnlySpan<byte>(keys, X11.KeymapSize).ContainsAnyExcept((byte)0);
    }

    [UnmanagedCallersOnly]
    private static int IsGivenBack(nint display, int* happened, nint argument) => happened[Kind] == FocusIn && happened[Reason] == GivenBack ? 1 : 0;
}
