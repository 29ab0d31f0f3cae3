using System.Runtime.InteropServices;

namespace Quendal.Engine.Desktop;

/// <summary>The window system of Linux, for what the window library does not pass on.</summary>
internal static unsafe partial class X11
{
    /// <summary>In bytes.</summary>
    public const int EventSize = 192, KeymapSize = 32;

    /// <summary>The window's connection; 0 on other systems.</summary>
    public static nint Display => OperatingSystem.IsLinux() ? CurrentDisplay() : 0;

    /// <summary>Asks the judge about each event in the queue, whether to take it out. Returns 0 if it took none.</summary>
    [LibraryImport("libX11.so.6", EntryPoint = "XCheckIfEvent")]
    public static partial int CheckIfEvent(nint display, byte* taken, delegate* unmanaged<nint, int*, nint, int> judge, nint argument);

    /// <summary>Sent to the program's own window without a mask, it comes back behind all that waits there.</summary>
    [LibraryImport("libX11.so.6", EntryPoint = "XSendEvent")]
    public static partial int SendEvent(nint display, nint window, int toParents, nint mask, byte* happened);

    /// <summary>Gets a bit for each key that is really held down.</summary>
    [LibraryImport("libX11.so.6", EntryPoint = "XQueryKeymap")]
    public static partial int QueryKeymap(nint display, byte* keys);

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentDisplay();
}
