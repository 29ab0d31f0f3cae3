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
        if (Preferences.Has(SizeX))
            Restore();
        else
            FillScreen();
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        if (Preferences.Int(Full) != 0)
            Raylib.ToggleBorderlessWindowed();
        Measure();
        return this;
    }

    /// <summary>Opens with that size and does not remember its place, for the tour and for measurements.</summary>
    public static Window? Open(string title, int width, int height, int samples) => Open(title, width, height, samples, remembers: false, 0);

    /// <summary>Call once a frame: reads the size, and handles the keys that belong to the window.</summary>
    public void Measure()
    {
        // some systems shrink a minimised window to nothing, and nothing can be placed in that
        if (PixelWidth > 0 && PixelHeight > 0)
            Screen.Size = new System.Numerics.Vector2(PixelWidth, PixelHeight);
        Screen.DotsPerInch = 96 * Raylib.GetWindowScaleDPI().X;
        var alt = Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt);
        if (Raylib.IsKeyPressed(KeyboardKey.F11) || alt && Raylib.IsKeyPressed(KeyboardKey.Enter))
            Raylib.ToggleBorderlessWindowed();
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
        Raylib.SetMouseScale(1, 1);
        Raylib.SetWindowMinSize(Least, Least);
        var window = new Window(remembers);
        window.Measure();
        return window;
    }

    /// <summary>The first time: three quarters of the screen, in its middle.</summary>
    private void FillScreen()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var (screenWidth, screenHeight) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var height = (int)Math.Min(screenHeight * 0.75f, screenWidth * 0.75f * 9 / 16);
        if (height <= Height)
            return;
        Raylib.SetWindowSize(height * 16 / 9, height);
        Raylib.SetWindowPosition((screenWidth - height * 16 / 9) / 2, (screenHeight - height) / 2);
    }

    /// <summary>The screen may be another one by now, or gone: the window is never larger than the one it opens on.</summary>
    private static void Restore()
    {
        var (x, y) = (Preferences.Int(PlaceX), Preferences.Int(PlaceY));
        var known = MonitorAt(x, y);
        var monitor = known ?? Raylib.GetCurrentMonitor();
        var (screenWidth, screenHeight) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var width = Math.Max(Least, Math.Min(Preferences.Int(SizeX), screenWidth));
        var height = Math.Max(Least, Math.Min(Preferences.Int(SizeY), screenHeight));
        Raylib.SetWindowSize(width, height);
        if (known is null || width != Preferences.Int(SizeX) || height != Preferences.Int(SizeY))
        {
            var corner = Raylib.GetMonitorPosition(monitor);
            (x, y) = ((int)corner.X + (screenWidth - width) / 2, (int)corner.Y + (screenHeight - height) / 2);
        }
        Raylib.SetWindowPosition(x, y);
    }

    /// <summary>The monitor that would show enough of a window with this upper left corner; null when none does.</summary>
    private static int? MonitorAt(int x, int y)
    {
        for (var i = 0; i < Raylib.GetMonitorCount(); i++)
        {
            var corner = Raylib.GetMonitorPosition(i);
            if (x >= corner.X - 50 && y >= corner.Y - 50 && x < corner.X + Raylib.GetMonitorWidth(i) - 100 && y < corner.Y + Raylib.GetMonitorHeight(i) - 100)
                return i;
        }
        return null;
    }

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
