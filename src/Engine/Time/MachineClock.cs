using System.Diagnostics;

namespace Quendal.Engine;

/// <summary>The machine's own clock.</summary>
public sealed class MachineClock : IClockSource
{
    private long last = Stopwatch.GetTimestamp(), frame = -1;
    private DateTime utcNow;

    /// <summary>Read once a frame: two rules of one frame never see two days.</summary>
    public DateTime UtcNow
    {
        get
        {
            if (frame != Frame.Number)
                (frame, utcNow) = (Frame.Number, DateTime.UtcNow);
            return utcNow;
        }
    }

    public TimeZoneInfo Zone => TimeZoneInfo.Local;

    public TimeSpan NextFrame()
    {
        var now = Stopwatch.GetTimestamp();
        var passed = Stopwatch.GetElapsedTime(last, now);
        last = now;
        return passed;
    }
}
