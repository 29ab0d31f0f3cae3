namespace Quendal.Engine;

/// <summary>Where time comes from: the machine, a test, or the tour.</summary>
public interface IClockSource
{
    /// <summary>How long the frame now beginning counts.</summary>
    TimeSpan NextFrame();

    DateTime UtcNow { get; }

    TimeZoneInfo Zone { get; }
}

/// <summary>
/// The game's clocks. They count whole 100 ns ticks, so ten steps of 0.02 s are exactly 0.2 s, and stand still within a frame.
/// Inside a physics step <see cref="Time"/> and <see cref="Delta"/> are the step's own.
/// </summary>
public static class Clock
{
    /// <summary>Each scene begins here: far from 0, which many rules read as "long ago", and small enough for single precision.</summary>
    internal const long SceneStart = 100 * TimeSpan.TicksPerSecond;

    internal const long Step = TimeSpan.TicksPerSecond / 50;

    /// <summary>Game seconds of each physics step.</summary>
    public const float PhysicsStep = (float)Step / TimeSpan.TicksPerSecond;

    private const long LongestFrame = TimeSpan.TicksPerSecond / 10;

    private static long _sceneOffset = SceneStart, _gameTicks, _cappedRealTicks, _realTicks, _delta, _realDelta, _stepsDone;
    private static float _scale = 1, _nextScale = 1;
    private static long? _insideStep;

    static Clock() => Statics.OnReset(() =>
    {
        _sceneOffset = SceneStart;
        _gameTicks = _cappedRealTicks = _realTicks = _delta = _realDelta = _stepsDone = 0;
        _scale = _nextScale = 1;
        _insideStep = null;
        Held = false;
        Source = new MachineClock();
    });

    public static IClockSource Source { get; set; } = new MachineClock();

    /// <summary>Game seconds of this scene, from 100 on.</summary>
    public static float Time => (float)((_sceneOffset + GameTicks) / (double)TimeSpan.TicksPerSecond);

    /// <summary>Game seconds since the program started: for what outlives its scene.</summary>
    public static double TotalTime => GameTicks / (double)TimeSpan.TicksPerSecond;

    /// <summary>Seconds of real time since the program started, long frames in full.</summary>
    public static double RealTime => _realTicks / (double)TimeSpan.TicksPerSecond;

    /// <summary>Game seconds of this frame; 0 while paused.</summary>
    public static float Delta => (_insideStep.HasValue ? Step : _delta) / (float)TimeSpan.TicksPerSecond;

    /// <summary>Real seconds of this frame, at most 0.1, so that a loading frame cannot throw a fade forward.</summary>
    public static float RealDelta => _realDelta / (float)TimeSpan.TicksPerSecond;

    /// <summary>0 paused, 1 as usual. A new scale counts from the next frame.</summary>
    public static float Scale
    {
        get => _nextScale;
        set => _nextScale = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 100);
    }

    /// <summary>The game stands still whatever its scale, which the game may change meanwhile.</summary>
    internal static bool Held { get; set; }

    public static DateTime UtcNow => Source.UtcNow;

    public static DateTime LocalNow => ToLocal(Source.UtcNow);

    /// <summary>Game ticks since the program started, of the physics step while one runs.</summary>
    internal static long GameTicks => _insideStep ?? _gameTicks;

    /// <summary>The sum of all <see cref="RealDelta"/>: what real-time waits count.</summary>
    internal static long WaitTicks => _cappedRealTicks;

    internal static bool InsideStep => _insideStep.HasValue;

    /// <summary>Counts physics steps; tells which step a pose was written in.</summary>
    internal static long StepsDone => _stepsDone;

    /// <summary>How much of the next physics step has passed, 0 to 1.</summary>
    internal static float ShareOfNextStep => (_gameTicks - _stepsDone * Step) / (float)Step;

    /// <summary>The minimum and maximum dates are left unchanged: offers without end use the maximum.</summary>
    public static DateTime ToLocal(DateTime utc)
    {
        var ticks = utc.Ticks + Source.Zone.GetUtcOffset(DateTime.SpecifyKind(utc, DateTimeKind.Utc)).Ticks;
        return new DateTime(Math.Clamp(ticks, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks), DateTimeKind.Local);
    }

    internal static void BeginFrame()
    {
        var passed = Math.Max(0, Source.NextFrame().Ticks);
        _realTicks += passed;
        _realDelta = Math.Min(passed, LongestFrame);
        _cappedRealTicks += _realDelta;
        _scale = Held ? 0 : _nextScale;
        _delta = _scale == 1 ? _realDelta : (long)Math.Round(_realDelta * (double)_scale, MidpointRounding.ToEven);
        _gameTicks += _delta;
    }

    /// <summary>True while game time holds another whole step; the clocks then read that step's end.</summary>
    internal static bool BeginStep()
    {
        var end = (_stepsDone + 1) * Step;
        if (end > _gameTicks)
            return false;
        _stepsDone++;
        _insideStep = end;
        return true;
    }

    internal static void EndStep() => _insideStep = null;

    internal static void BeginScene() => _sceneOffset = SceneStart - _gameTicks;
}
