namespace Quendal.Engine;

/// <summary>
/// The engine without a window: owns clocks, dice, log and a user folder, and steps frames as told. A test reads like a short scene: load the room, step two
/// seconds, expect the door open. An error that the test does not expect fails it at the step that logged it.
/// </summary>
public sealed partial class TestHost : IDisposable
{
    private readonly List<string> _errors = [];
    private readonly Dictionary<string, bool> _expected = [];
    private readonly int _seed;
    private readonly string _folder = Directory.CreateTempSubdirectory("quendal-").FullName;
    private TestClock _clock;
    private bool _isUsed;

    public TestHost(int seed = 1, DateTime? utc = null)
    {
        _seed = seed;
        _clock = new TestClock(utc ?? new DateTime(2025, 1, 15, 10, 0, 0));
        Log.Written += Hear;
        Start();
    }

    public DateTime UtcNow => _clock.UtcNow;

    public TimeZoneInfo Zone
    {
        get => _clock.Zone;
        set => _clock.Zone = value;
    }

    /// <summary>All that decides how things will go on it; null once something has happened there, or while it keeps its files elsewhere.</summary>
    public (int Seed, DateTime Utc, TimeZoneInfo Zone)? Origin =>
        _isUsed || Files.UserFolder != _folder || Directory.EnumerateFileSystemEntries(_folder).Any() ? null : (_seed, UtcNow, Zone);

    /// <summary>All that was logged, for tests about the log itself.</summary>
    public List<string> Lines { get; } = [];

    /// <summary>An error whose text holds these words must come, once or more, before the test ends, and does not fail it.</summary>
    public void ExpectError(string words) => _expected[words] = false;

    /// <summary>Opens a scene at once, as the first frame after a load would find it.</summary>
    public void Load(string scene)
    {
        _isUsed = true;
        Scenes.Load(scene);
        Frame.End();
        Check();
    }

    public void Step(int frames = 1, float seconds = 0.02f)
    {
        _isUsed = true;
        _clock.Length = TimeSpan.FromTicks(After.ToTicks(seconds));
        for (var i = 0; i < frames; i++)
        {
            Errands.Cloud.Settle(Http.TimeLimit);
            Frame.Run();
            Frame.BeforeDrawing();
            Frame.End();
            Errands.Cloud.Settle(Http.TimeLimit);
            Check();
        }
    }

    /// <summary>Steps frames of 0.02 s until it holds; fails once the limit of seconds has passed.</summary>
    public void Until(Func<bool> holds, float limit = 10)
    {
        for (var passed = 0f; !holds(); passed += 0.02f)
        {
            if (passed > limit)
                throw new TimeoutException($"Still not so after {limit} s");
            Step();
        }
    }

    /// <summary>The program ends and starts anew on the same folder, at the same moment of the calendar.</summary>
    public void Restart() => RestartAt(_clock.UtcNow);

    /// <summary>Like <see cref="Restart"/>, but the program is killed: nothing that it would still write at its end reaches the folder.</summary>
    public void Kill()
    {
        var nowhere = Directory.CreateTempSubdirectory("quendal-").FullName;
        Files.UserFolder = nowhere;
        Restart();
        Directory.Delete(nowhere, recursive: true);
    }

    /// <summary>What the program leaves behind when it ends: the moment and its files.</summary>
    public Legacy Leave() => new(UtcNow, Directory.GetFiles(_folder, "*", SearchOption.AllDirectories)
        .ToDictionary(file => Path.GetRelativePath(_folder, file), File.ReadAllBytes));

    /// <summary>The program starts anew on what it left behind on another host.</summary>
    public void TakeOver(Legacy legacy)
    {
        foreach (var (name, content) in legacy.Files)
        {
            var file = Path.Combine(_folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, content);
        }
        RestartAt(legacy.Utc);
    }

    public void Dispose()
    {
        End();
        Log.Written -= Hear;
        Log.Output = Console.Error;
        Directory.Delete(_folder, recursive: true);
        Check();
        if (_expected.FirstOrDefault(error => !error.Value).Key is { } missing)
            throw new InvalidOperationException($"The expected error never came: {missing}");
    }

    private void RestartAt(DateTime utc)
    {
        End();
        _clock = new TestClock(utc) { Zone = _clock.Zone };
        Start();
    }

    private void Start()
    {
        Statics.Reset();
        Log.Output = null;
        Files.UserFolder = _folder;
        Files.MayLosePower = false;
        Errands.Disk.IsPrompt = true;
        Host.BuildsAhead = false;
        Host.Browser = page => Links.Add(page.AbsoluteUri);
        Clock.Source = _clock;
        Dice.Chance = null;
        Dice.Rules.Seed(_seed);
        Dice.Looks.Seed(_seed + 1);
    }

    private static void End()
    {
        Scenes.End();
        Statics.Reset();
    }

    private void Hear(LogLevel level, string text)
    {
        Lines.Add(text);
        if (level != LogLevel.Error)
            return;
        if (_expected.Keys.FirstOrDefault(words => text.Contains(words, StringComparison.Ordinal)) is { } match)
            _expected[match] = true;
        else
            _errors.Add(text);
    }

    private void Check()
    {
        if (_errors.Count == 0)
            return;
        var text = string.Join('\n', _errors);
        _errors.Clear();
        throw new InvalidOperationException($"Logged as an error:\n{text}");
    }

    public sealed record Legacy(DateTime Utc, IReadOnlyDictionary<string, byte[]> Files);
}
