using System.Diagnostics;
using Playing;
using Quendal.Core;
using Quendal.Engine.Desktop;
using Raylib_cs;

namespace Tour;

/// <summary>
/// Drives the game's window with a clock of its own, 1/30 s a frame as fast as the machine goes, so that no picture depends on the machine.
/// </summary>
internal sealed class Guide : IDisposable, IClockSource
{
    private const float FrameLength = 1 / 30f;

    public static readonly (int Width, int Height)[] Sizes = [(1080, 1920), (720, 1280), (1280, 720)];

    private readonly DesktopGame _game;
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("Quendal tour");
    private readonly List<string> _errors = [];
    private string _stop = "";
    private int _scenes;

    private Guide(DesktopGame game)
    {
        _game = game;
        Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error)
                _errors.Add($"{_stop}: {text}");
        };
    }

    public DateTime UtcNow { get; private set; } = new(2025, 1, 15, 10, 0, 0, DateTimeKind.Utc);

    public TimeZoneInfo Zone => TimeZoneInfo.Utc;

    /// <summary>Null on a machine without a display.</summary>
    public static Guide? Start()
    {
        var game = DesktopGame.Open("Quendal", 1280, 720, GraphicsSettings.High);
        return game is null ? null : new Guide(game);
    }

    public int Visit(Stop[] stops)
    {
        foreach (var next in stops.Where(stop => Claims.Take(stop.Name)))
        {
            _stop = next.Name;
            var watch = Stopwatch.StartNew();
            Begin();
            try
            {
                next.Visit(this);
            }
            catch (Exception failure)
            {
                Log.Error("The stop ended early", failure);
            }
            Console.WriteLine($"{_stop,-16} {watch.Elapsed.TotalSeconds,6:N1} s");
        }
        Clear();
        foreach (var error in _errors)
            Console.WriteLine(error);
        return _errors.Count == 0 ? 0 : 1;
    }

    /// <summary>Each stop finds the game as if it had just been started for the first time.</summary>
    public void Begin()
    {
        Restart();
        Clear();
        _folder.Create();
    }

    /// <summary>The last save may still be on its way.</summary>
    private void Clear()
    {
        Quendal.Engine.Errands.Disk.Finish();
        _folder.Delete(recursive: true);
    }

    /// <summary>The program ends and starts anew on the same folder.</summary>
    public void Restart()
    {
        Scenes.End();
        Statics.Reset();
        Files.UserFolder = _folder.FullName;
        Clock.Source = this;
        Dice.Chance = null;
        _game.Connect();
    }

    /// <summary>Starts the game from the save of a player with that past, and waits for the town.</summary>
    /// <param name="dismiss">Closes the windows that greet him.</param>
    public void Town(Past past, bool dismiss = true)
    {
        Begin();
        past.Save(happened => Until(happened));
        Restart();
        Past.StartGame();
        Until(() => Session.IsInTown);
        if (dismiss)
            CloseWindows();
        Run(0.5f);
    }

    /// <summary>Switches to the language with the longest texts, French.</summary>
    public void SpeakAtLength()
    {
        Tongue.Change("fr");
        Pass(0.1f);
    }

    /// <summary>Closes the window in front.</summary>
    public static void CloseWindow() => Session.Get<WindowManager>().CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: false);

    /// <summary>Closes every window of the scene, also those that the closing brings up.</summary>
    public void CloseWindows()
    {
        var windows = Session.Get<WindowManager>();
        do
        {
            Until(() =>
            {
                windows.Close(windows.FocusedWindow);
                return windows.FocusedWindow is null;
            });
            Run(0.6f); // the town's next greeting may take half a second
        }
        while (windows.FocusedWindow is not null);
    }

    /// <summary>Replaces all that is there.</summary>
    public void Open(Func<IEnumerable<SceneObject>> scene)
    {
        var name = $"{_stop} {++_scenes}";
        Scenes.Define(name, 1000 + _scenes, scene);
        Scenes.Load(name);
        Run(2 * FrameLength);
    }

    /// <summary>Lets the game go on; one frame a second is drawn, to meet what goes wrong only in drawing.</summary>
    public void Run(float seconds)
    {
        for (var i = 1; i <= MathF.Round(seconds / FrameLength); i++)
            _game.Step(draw: i % 30 == 10);
    }

    /// <summary>Lets the game go on without drawing.</summary>
    public void Pass(float seconds)
    {
        for (var i = 1; i <= MathF.Round(seconds / FrameLength); i++)
            _game.Step(draw: false);
    }

    /// <summary>Lets the game go on until something has happened; an error after so many seconds without it.</summary>
    public void Until(Func<bool> happened, float most = 10)
    {
        for (var seconds = 0f; !happened(); seconds += FrameLength)
        {
            if (seconds > most)
            {
                Log.Error($"Nothing came of it in {most} s");
                _game.Step(Choice.PathOf($"{_stop}-stuck"));
                return;
            }
            _game.Step(draw: false);
        }
    }

    /// <summary>Keeps what the window shows now, in a tall, a small tall and a wide window.</summary>
    public void Picture(string name = "")
    {
        foreach (var (width, height) in Sizes)
            Picture(name, width, height);
    }

    /// <summary>Keeps what the window shows now in the two small sizes, and leaves the window wide.</summary>
    public void TallAndWide(string name)
    {
        Picture(name, 720, 1280);
        Picture(name, 1280, 720);
    }

    public void Picture(string name, int width, int height)
    {
        var isResized = Screen.Size != new Vector2(width, height);
        Raylib.SetWindowSize(width, height);
        var scale = Clock.Scale;
        Clock.Scale = 0;
        _game.Step(draw: isResized); // the window learns of its new size only by drawing
        _game.Step();
        _game.Step(Choice.PathOf($"{_stop}{(name == "" ? "" : "-")}{name}-{width}x{height}"));
        foreach (var fault in Legibility.Faults())
            Log.Error($"{name} at {width} x {height}: {fault}");
        Clock.Scale = scale;
    }

    /// <summary>For a script that points at things: they stay where they are in the pictures of that size.</summary>
    public void Resize(int width, int height)
    {
        Raylib.SetWindowSize(width, height);
        _game.Step();
        _game.Step();
    }

    /// <summary>Takes so many moments while the game goes on.</summary>
    public void Shoot(Film film, int moments, float interval)
    {
        var isResized = Screen.Size != new Vector2(film.Width, film.Height);
        Raylib.SetWindowSize(film.Width, film.Height);
        _game.Step(draw: isResized);
        var path = Path.Combine(_folder.FullName, "film.png");
        for (var i = 0; i < moments; i++)
        {
            for (var frame = 1; frame < MathF.Round(interval / FrameLength); frame++)
                _game.Step(draw: false);
            _game.Step(path);
            film.Add(path);
        }
    }

    /// <summary>Lets one frame pass and keeps its picture.</summary>
    public void Keep(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        _game.Step(path);
    }

    public void Sleep(TimeSpan time) => UtcNow += time;

    public TimeSpan NextFrame()
    {
        UtcNow += TimeSpan.FromSeconds(FrameLength);
        return TimeSpan.FromSeconds(FrameLength);
    }

    public void Dispose() => _game.Dispose();
}
