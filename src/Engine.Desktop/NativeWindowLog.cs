using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Keeps the native library's own lines out of the console. One of them matters: without a display, or a driver for it, the library says so and then
/// falls over; the game ends before that, with a clear message.
/// </summary>
internal static unsafe class NativeWindowLog
{
    private const string Failure = "GLFW: Failed to initialize";

    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* text, sbyte* values)
    {
        if (Marshal.PtrToStringUTF8((nint)text)?.StartsWith(Failure, StringComparison.Ordinal) != true)
            return;
        Log.Error(DesktopGame.NeedsDisplay);
        Environment.Exit(DesktopGame.NoDisplay);
    }
}
