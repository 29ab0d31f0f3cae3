using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>The game's window: opens wide, can be resized, remembers its place, goes full screen.</summary>
internal sealed class Window : IDisposable
{
    private const string Place = "window";

    private Window()
    {
    }

    public int Width => Raylib.GetRenderWidth();

    public int Height => Raylib.GetRenderHeight();

    /// <summary>Null when there is no display to open it on.</summary>
    public static Window? Open(string title, int width, int height, int samples)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Fatal);
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow;
        Raylib.SetConfigFlags(samples > 1 ? flags | ConfigFlags.Msaa4xHint : flags);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady())
            return null;
        Raylib.SetExitKey(KeyboardKey.Null);
        var window = new Window();
        window.Measure();
        return window;
    }

    public void Measure() => Stage.Window = new Vector2(Width, Height);

    public void Dispose() => Raylib.CloseWindow();
}
