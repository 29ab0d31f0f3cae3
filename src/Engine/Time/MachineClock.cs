using System.Diagnostics;

namespace Quendal.Engine;

/// <summary>The machine's own clock.</summary>
public sealed class MachineClock : IClockSource
{
    private long last = Stopwatch.GetTimestamp();

    public DateTime UtcNow => DateTime.UtcNow;

    public TimeZoneInfo Zone => TimeZoneInfo.Local;

    public TimeSpan NextFrame()
    {
        var now = Stopwatch.GetTimestamp();
        var passed = Stopwatch.GetElapsedTime(last, now);
        last = now;
        return passed;
    }
}
