using System.Diagnostics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>The engine in a window: runs its frames and draws them. The tour steps it by hand, the game lets it run.</summary>
public sealed class DesktopGame : IDisposable
{
    /// <summary>Exit code of a machine without a display.</summary>
    public const int NoDisplay = 3;

    internal const string NeedsDisplay = "Quendal needs a display to open its window, and found none.";

    /// <summary>Seconds after which a second instance closes its message and ends by itself.</summary>
    private const float SecondInstanceStays = 6;

    /// <summary>So many frames of a new scene follow each other without a pause. The scenes of the start last no longer, and players wait for them.</summary>
    private const int HastyFrames = 8;

    /// <summary>Nobody sees a minimised game, but it hears of the end, and saves.</summary>
    private const int UnseenFrameRate = 10;

    /// <summary>So many times each frame the devices are looked at, where there is time to spare.</summary>
    private const int Looks = 4;

    private readonly CanvasRenderer _canvas = new();
    private readonly PortraitAlbum _portraits;
    private readonly Housekeeping _housekeeping = new();
    private readonly WindowDevices _devices = new();
    private SceneRenderer? _scene;
    private GraphicsSettings _settings;
    private LevelTrial? _trial;
    private string? _keep;
    private Scene? _drawnScene;

    private DesktopGame(Window window, GraphicsSettings settings)
    {
        Window = window;
        _settings = settings;
        _portraits = new PortraitAlbum((portrait, side) => new PortraitCamera(Scene).Take(portrait, side));
        Connect();
    }

    /// <summary>Builds the screen that is shown when the game cannot go on, from the reason and the action of its button.</summary>
    public Func<string, Action, Node>? FailureScreen { get; set; }

    /// <summary>Raised with the name of a scene after its first picture.</summary>
    public event Action<string>? SceneShown;

    public Sprite Icon { set => WindowIcon.Set(value); }

    /// <summary>Made when there is first something to draw: by then the player's own graphics level is known, and no shader is compiled twice.</summary>
    internal SceneRenderer Scene => _scene ??= new SceneRenderer(_settings);

    internal CanvasRenderer Interface => _canvas;

    internal Window Window { get; }

    /// <summary>
    /// Opens the window where it was last, with the graphics level that suits the machine. Null, with a line in the log, when there is no display.
    /// </summary>
    /// <param name="driverAdvice">What to tell a player whose machine has no driver that can draw the game.</param>
    public static DesktopGame? Open(string title, Func<string> driverAdvice)
    {
        NativeWindowLog.DriverAdvice = driverAdvice;

        // a game that failed before it began only has a message to show, and leaves the preferences alone
        if (Host.HasEnded)
            return Open(title, 1280, 720, GraphicsSettings.Of(0));

        // multisampling is fixed when a window is created, so a hidden window probes the graphics card first
        if (Window.OpenHidden(title) is not { } probe)
            return ReportNoDisplay();
        (Host.Level, var isSure) = GraphicsCard.SuitedLevel();
        var settings = GraphicsSettings.Of(Host.Level);
        var window = settings.Samples == 1 ? probe.Show() : Window.Reopen(title, settings.Samples);
        return window is null ? ReportNoDisplay() : new DesktopGame(window, settings) { _trial = isSure ? null : new LevelTrial() };
    }

    internal static DesktopGame? Open(string title, int width, int height, GraphicsSettings settings)
    {
        Host.Level = settings.Level;
        return Window.Open(title, width, height, settings.Samples) is { } window ? new DesktopGame(window, settings) : ReportNoDisplay();
    }

    /// <summary>Runs until the game has ended, also when the window is closed: it saves first.</summary>
    public void Run()
    {
        Devices.Source = _devices;
        try
        {
            if (!Host.HasEnded)
                Play();
        }
        catch (Exception failure)
        {
            Host.Crash(failure);
        }
        if (Host.Failure is { } reason && FailureScreen is { } build)
            Show(build, reason);
    }

    /// <summary>Hooks the engine up to the window; called at the start and after the engine has been reset.</summary>
    internal void Connect()
    {
        Host.Level = _settings.Level;
        Portrait.Album = _portraits;
    }

    /// <summary>Runs one frame; without <paramref name="draw"/> only the rules run.</summary>
    internal void Step(bool draw = true)
    {
        _devices.Look();
        Window.Measure();
        Frame.Run();
        Frame.BeforeDrawing();
        if (draw)
            Draw();
        Frame.End();
        _housekeeping.AfterFrame();
    }

    /// <summary>Runs one frame and saves a screenshot of it.</summary>
    internal void Step(string picture)
    {
        _keep = picture;
        Step();
    }

    public void Dispose()
    {
        Portrait.Album = null;
        _portraits.Dispose();
        _canvas.Dispose();
        _scene?.Dispose();
        Window.Dispose();
        Errands.Disk.Finish(Errands.Patience);
    }

    private void Play()
    {
        using var sound = SoundOutput.Open();
        var (shown, frames) = ("", 0);
        while (!Host.HasEnded)
        {
            var (start, drawn, isSeen) = (Stopwatch.GetTimestamp(), Scenes.Active, !Window.IsMinimised);
            Step(draw: isSeen);
            if (isSeen)
                _trial?.Add(Stopwatch.GetElapsedTime(start));
            if (frames++ >= HastyFrames)
                AwaitNext(start);
            if (drawn == shown)
                continue;
            (shown, frames) = (drawn, 0);
            SceneShown?.Invoke(drawn);
            Log.Info($"Scene {drawn} is shown");
        }
    }

    /// <summary>Shows the failure screen until the player closes it. Nothing else on the screen works meanwhile, not even the game's own pointer.</summary>
    private void Show(Func<string, Action, Node> build, string reason)
    {
        var end = Host.FailureCause == FailureCause.SecondInstance ? Raylib.GetTime() + SecondInstanceStays : double.MaxValue;
        World.Add(build(reason, Host.Quit));
        Input.MouseVisible = true;
        using var block = Input.Block(InputScope.All);
        while (!Host.WantsToQuit && Raylib.GetTime() < end)
        {
            var start = Stopwatch.GetTimestamp();
            _devices.Look();
            Window.Measure();
            Frame.RunInterface();
            if (PlainAnswers.Agrees || PlainAnswers.Declines)
                Host.Quit();
            Frame.BeforeDrawing();
            if (!Window.IsMinimised)
                Draw();
            AwaitNext(start);
        }
    }

    /// <summary>Looks at the devices several times meanwhile.</summary>
    private void AwaitNext(long frame)
    {
        while (true)
        {
            var isSeen = !Window.IsMinimised;
            var length = 1000.0 / (isSeen ? Host.FrameRate : UnseenFrameRate);
            var left = length - Stopwatch.GetElapsedTime(frame).TotalMilliseconds;
            if (left <= 0)
                return;

            // a sleep may last a little too long; the library waits exactly, but not without working for a part of the time
            if (isSeen && left < 2 * length / Looks)
                Raylib.WaitTime(left / 1000);
            else
                Thread.Sleep((int)length / Looks);
            _devices.Look();
        }
    }

    private static DesktopGame? ReportNoDisplay()
    {
        Log.Error(NeedsDisplay);
        return null;
    }

    private void Draw()
    {
        if (_settings.Level != Host.Level)
        {
            _settings = GraphicsSettings.Of(Host.Level);
            _scene?.Dispose();
            _scene = null;
        }
        Raylib.BeginDrawing();

        // the cover of a new scene must look like that of the last from its first frame on
        var hidden = _canvas.Compose(whole: _keep is not null || _drawnScene != Scenes.Current);
        _drawnScene = Scenes.Current;
        if (_scene is not null || Stage.Cameras.Count > 0)
            Scene.DrawFrame(Window.PixelWidth, Window.PixelHeight, hidden);
        _canvas.Draw(Window.PixelWidth, Window.PixelHeight);
        if (_keep is { } path)
            ScreenPicture.Save(path, Window.PixelWidth, Window.PixelHeight);
        _keep = null;
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
    }
}
