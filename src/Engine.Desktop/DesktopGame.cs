using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>The engine in a window: runs its frames and draws them. The tour steps it by hand, the game lets it run.</summary>
public sealed class DesktopGame : IDisposable
{
    /// <summary>Exit code of a machine without a display.</summary>
    public const int NoDisplay = 3;

    private readonly Window window;
    private readonly SceneRenderer scene;
    private readonly CanvasRenderer canvas = new();
    private string? keep;

    private DesktopGame(Window window, GraphicsSettings settings)
    {
        this.window = window;
        scene = new SceneRenderer(settings);
    }

    internal SceneRenderer Scene => scene;

    internal Window Window => window;

    /// <summary>Null, with a line in the log, when there is no display.</summary>
    internal static DesktopGame? Open(string title, int width, int height, GraphicsSettings settings)
    {
        if (Window.Open(title, width, height, settings.Samples) is { } window)
            return new DesktopGame(window, settings);
        Log.Error("Quendal needs a display to open its window, and found none.");
        return null;
    }

    /// <summary>Runs until the game has ended, also when the window is closed: it saves first.</summary>
    internal void Run()
    {
        Devices.Source = new WindowDevices();
        using var sound = SoundOutput.Open();
        while (!Host.HasEnded)
        {
            Raylib.SetTargetFPS(Host.FrameRate);
            if (Raylib.WindowShouldClose())
                Host.Quit();
            Step();
        }
    }

    /// <summary>One frame. Without drawing, the game only lives on.</summary>
    internal void Step(bool draw = true)
    {
        window.Measure();
        Frame.Run();
        Frame.BeforeDrawing();
        if (draw)
            Draw();
        Frame.End();
    }

    public void Dispose()
    {
        canvas.Dispose();
        scene.Dispose();
        window.Dispose();
    }

    /// <summary>One frame whose picture is kept.</summary>
    internal void Step(string picture)
    {
        keep = picture;
        Step();
    }

    private void Draw()
    {
        Raylib.BeginDrawing();
        scene.DrawFrame(window.Width, window.Height);
        canvas.Draw(window.Width, window.Height);
        if (keep is { } path)
            ScreenPicture.Save(path, window.Width, window.Height);
        keep = null;
        Raylib.EndDrawing();
    }
}
