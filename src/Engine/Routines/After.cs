namespace Quendal.Engine;

/// <summary>Timed waits for routines. They are stateless and may be reused; each lasts at least until the next frame.</summary>
public sealed class After
{
    /// <summary>A cache, because the same few waits come again and again in a fight; an entry stays until another takes its slot.</summary>
    private static readonly After?[] Known = new After?[61];

    private readonly long _ticks;
    private readonly Kind _kind;

    private After(Kind kind, long ticks) => (_kind, _ticks) = (kind, ticks);

    private enum Kind { Game, Real, Utc }

    /// <summary>Game time: stands still while the game is paused.</summary>
    public static After Seconds(float seconds)
    {
        var ticks = ToTicks(seconds);
        ref var known = ref Known[ticks % Known.Length];
        return known?._ticks == ticks ? known : known = new After(Kind.Game, ticks);
    }

    /// <summary>Real time, a long frame counting 0.1 s at most, like fades and feedback.</summary>
    public static After RealSeconds(float seconds) => new(Kind.Real, ToTicks(seconds));

    /// <summary>Over once the clock is past that moment.</summary>
    public static After Utc(DateTime moment) => new(Kind.Utc, moment.Ticks);

    internal static long ToTicks(float seconds) =>
        seconds >= 1e9f ? long.MaxValue / 4 : (long)Math.Round(Math.Max(seconds, 0) * (double)TimeSpan.TicksPerSecond, MidpointRounding.ToEven);

    internal long DueFromNow() => _kind switch
    {
        Kind.Game => Clock.GameTicks + _ticks,
        Kind.Real => Clock.WaitTicks + _ticks,
        _ => _ticks,
    };

    internal bool IsOver(long due) => _kind switch
    {
        Kind.Game => Clock.GameTicks >= due,
        Kind.Real => Clock.WaitTicks >= due,
        _ => Clock.UtcNow.Ticks > due,
    };
}
