namespace Quendal.Engine;

/// <summary>
/// The engine without a window: owns clocks, dice, log and a user folder, and steps frames as told. A test reads like a short scene: load the room, step two
/// seconds, expect the door open. An error that the test does not expect fails it at the step that logged it.
/// </summary>
public sealed partial class TestHost : IDisposable
{
    private readonly List<string> errors = [];
    private readonly Dictionary<string, bool> expected = [];
    private readonly int seed;
    private readonly string folder = Directory.CreateTempSubdirectory("quendal-").FullName;
    private TestClock clock;

    public TestHost(int seed = 1, DateTime? utc = null)
    {
        this.seed = seed;
        clock = new TestClock(utc ?? new DateTime(2025, 1, 15, 10, 0, 0));
        Log.Written += Hear;
        Start();
    }

    public DateTime UtcNow => clock.UtcNow;

    public TimeZoneInfo Zone
    {
        get => clock.Zone;
        set => clock.Zone = value;
    }

    /// <summary>All that was logged, for tests about the log itself.</summary>
    public List<string> Lines { get; } = [];

    /// <summary>An error whose text holds these words must come, once or more, before the test ends, and does not fail it.</summary>
    public void ExpectError(string words) => expected[words] = false;

    /// <summary>Opens a scene at once, as the first frame after a load would find it.</summary>
    public void Load(string scene)
    {
        Scenes.Load(scene);
        Frame.End();
        Check();
    }

    public void Step(int frames = 1, float seconds = 0.02f)
    {
        clock.Length = TimeSpan.FromTicks(After.ToTicks(seconds));
        for (var i = 0; i < frames; i++)
        {
            Frame.Run();
            Frame.BeforeDrawing();
            Frame.End();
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
    public void Restart()
    {
        End();
        clock = new TestClock(clock.UtcNow) { Zone = clock.Zone };
        Start();
    }

    /// <summary>Like <see cref="Restart"/>, but the program is killed: nothing that it would still write at its end reaches the folder.</summary>
    public void Kill()
    {
        var nowhere = Directory.CreateTempSubdirectory("quendal-").FullName;
        Files.UserFolder = nowhere;
        Restart();
        Directory.Delete(nowhere, recursive: true);
    }

    public void Dispose()
    {
        End();
        Log.Written -= Hear;
        Log.Output = Console.Error;
        Directory.Delete(folder, recursive: true);
        Check();
        if (expected.FirstOrDefault(error => !error.Value).Key is { } missing)
            throw new InvalidOperationException($"The expected error never came: {missing}");
    }

    private void Start()
    {
        Statics.Reset();
        Log.Output = null;
        Files.UserFolder = folder;
        Host.Browser = page => Links.Add(page.AbsoluteUri);
        Clock.Source = clock;
        Dice.Chance = null;
        Dice.Rules.Seed(seed);
        Dice.Looks.Seed(seed + 1);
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
        if (expected.Keys.FirstOrDefault(words => text.Contains(words, StringComparison.Ordinal)) is { } match)
            expected[match] = true;
        else
            errors.Add(text);
    }

    private void Check()
    {
        if (errors.Count == 0)
            return;
        var text = string.Join('\n', errors);
        errors.Clear();
        throw new InvalidOperationException($"Logged as an error:\n{text}");
    }
}
