using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Keeps the native library's own lines out of the console. Some of them matter: without a display, or a driver for it, the library says so and then crashes;
/// the game ends before that, with a clear message.
/// </summary>
internal static unsafe class NativeWindowLog
{
    private const string Failure = "GLFW: Failed to initialize";

    /// <summary>No OpenGL, one that is too old, no pixel format; and what else Windows and X11 have against drawing with it.</summary>
    private static readonly string[] NoDriver =
    [
        "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545", "GLFW: Error: 65544 Description: WGL", "GLFW: Error: 65544 Description: GLX",
    ];

    public static Func<string>? DriverAdvice { get; set; }

    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* text, sbyte* values)
    {
        if (Raylib.IsWindowReady())
            return;
        var line = Logging.GetLogMessage((nint)text, (nint)values);
        if (line.StartsWith(Failure, StringComparison.Ordinal))
            Log.Error(DesktopGame.NeedsDisplay);
        else if (Array.Exists(NoDriver, start => line.StartsWith(start, StringComparison.Ordinal)))
        {
            Log.Error($"Quendal needs a graphics driver with OpenGL 3.3, and found none. {line}");
            if (DriverAdvice is { } advice)
                MessageBox.Show(advice());
        }
        else
            return;
        Environment.Exit(DesktopGame.NoDisplay);
    }
}
