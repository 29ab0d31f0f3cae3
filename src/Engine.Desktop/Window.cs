using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>The game's window: opens wide, can be resized, remembers its place, goes full screen with F11 or Alt and Enter.</summary>
internal sealed class Window : IDisposable
{
    private const int Width = 1280, Height = 720, Least = 360;
    private const string PlaceX = "Window.X", PlaceY = "Window.Y", SizeX = "Window.Width", SizeY = "Window.Height", Full = "Window.Full";

    private readonly bool _remembers;

    private Window(bool remembers) => _remembers = remembers;

    /// <summary>Counts windows; what is loaded on the graphics card belongs to one of them.</summary>
    public static int Number { get; private set; }

    public int PixelWidth => Raylib.GetRenderWidth();

    public int PixelHeight => Raylib.GetRenderHeight();

    /// <summary>macOS counts places on the screen in points, which hold several pixels on a fine display; other systems count in pixels.</summary>
    public static Vector2 PixelsPerPoint => OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One;

    public static bool IsMinimised => Raylib.IsWindowMinimized();

    /// <summary>Opens a hidden window, only to identify the graphics card. Null when there is no display.</summary>
    public static Window? OpenHidden(string title) => Open(title, Width, Height, 1, remembers: true, ConfigFlags.HiddenWindow);

    /// <summary>Replaces the hidden window with a multisampled one.</summary>
    public static Window? Reopen(string title, int samples)
    {
        Raylib.CloseWindow();
        return Open(title, Width, Height, samples, remembers: true, ConfigFlags.HiddenWindow)?.Show();
    }

    /// <summary>Shows it where it was closed last.</summary>
    public Window Show()
    {
        Place();
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Host.FullScreen = Preferences.Int(Full) != 0;
        Measure();
        return this;
    }

    /// <summary>Opens with that size and does not remember its place, for the tour and for measurements.</summary>
    public static Window? Open(string title, int width, int height, int samples) => Open(title, width, height, samples, remembers: false, 0);

    /// <summary>Call once a frame.</summary>
    public void Measure()
    {
        Cover();

        // some systems shrink a minimised window to nothing, and nothing can be placed in that
        if (PixelWidth > 0 && PixelHeight > 0)
            Screen.Size = new Vector2(PixelWidth, PixelHeight);
        Screen.DotsPerInch = 96 * Raylib.GetWindowScaleDPI().X;
        GiveWayToOthers();
    }

    public void Dispose()
    {
        if (_remembers)
            Remember();
        Raylib.CloseWindow();
    }

    private static Window? Open(string title, int width, int height, int samples, bool remembers, ConfigFlags more)
    {
        NativeWindowLog.Listen();
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow | more;
        Raylib.SetConfigFlags(samples > 1 ? flags | ConfigFlags.Msaa4xHint : flags);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady())
            return null;
        Number++;
        Raylib.SetExitKey(KeyboardKey.Null);

        // the library opens a scaled window larger than it is told, and holds the mouse to the size it was told
        Raylib.SetMouseScale(1, 1);
        Raylib.SetWindowMinSize(Least, Least);
        var window = new Window(remembers);
        window.Measure();
        return window;
    }

    /// <summary>The screen may be another one by now, or gone: the window is never larger than the one it opens on.</summary>
    private static void Place()
    {
        var isKnown = Preferences.Has(SizeX);
        var place = new Vector2(Preferences.Int(PlaceX), Preferences.Int(PlaceY));
        var found = isKnown ? MonitorAt(place) : null;
        var monitor = found ?? Raylib.GetCurrentMonitor();
        var screen = SizeOf(monitor);
        var wanted = isKnown ? new Vector2(Preferences.Int(SizeX), Preferences.Int(SizeY)) : FirstSize(screen);
        var size = Vector2.Max(new Vector2(Least), Vector2.Min(wanted, screen));
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        if (found is null || size != wanted)
            place = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    /// <summary>Three quarters of a large screen.</summary>
    private static Vector2 FirstSize(Vector2 screen)
    {
        var height = (int)MathF.Max(Height, MathF.Min(screen.Y * 0.75f, screen.X * 0.75f * Height / Width));
        return new Vector2(height * Width / Height, height);
    }

    /// <summary>The monitor that would show enough of a window with this upper left corner; null when none does.</summary>
    private static int? MonitorAt(Vector2 place)
    {
        for (var monitor = 0; monitor < Raylib.GetMonitorCount(); monitor++)
        {
            var within = place - Raylib.GetMonitorPosition(monitor);
            var most = SizeOf(monitor) - new Vector2(100);
            if (within.X >= -50 && within.Y >= -50 && within.X < most.X && within.Y < most.Y)
                return monitor;
        }
        return null;
    }

    /// <summary>Follows the player's wish, and tells what became of it.</summary>
    private static void Cover()
    {
        if (Host.FullScreen != Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode))
            Raylib.ToggleBorderlessWindowed();
        Host.FullScreen = Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
    }

    private static Vector2 SizeOf(int monitor) => new(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));

    /// <summary>A full-screen window lies over the system's task bars only while it has the focus, so that other programs can be seen.</summary>
    private static void GiveWayToOthers()
    {
        var isOnTop = Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode) && Raylib.IsWindowFocused();
        if (isOnTop == Raylib.IsWindowState(ConfigFlags.TopmostWindow))
            return;
        if (isOnTop)
            Raylib.SetWindowState(ConfigFlags.TopmostWindow);
        else
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    private static void Remember()
    {
        // it may have been moved during the last frame
        Raylib.PollInputEvents();
        var full = Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        Preferences.Set(Full, full ? 1 : 0);
        if (full || Raylib.IsWindowMinimized())
            return;
        var place = Raylib.GetWindowPosition();
        Preferences.Set(PlaceX, (int)place.X);
        Preferences.Set(PlaceY, (int)place.Y);
        Preferences.Set(SizeX, Raylib.GetScreenWidth());
        Preferences.Set(SizeY, Raylib.GetScreenHeight());
    }
}
