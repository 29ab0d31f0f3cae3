using System.Diagnostics;

namespace Quendal.Engine;

/// <summary>The machine's own clock.</summary>
public sealed class MachineClock : IClockSource
{
    private long _last = Stopwatch.GetTimestamp(), _frame = -1;
    private DateTime _utcNow;

    /// <summary>Read once a frame: two rules of one frame never see two days.</summary>
    public DateTime UtcNow
    {
        get
        {
            if (_frame != Frame.Number)
                (_frame, _utcNow) = (Frame.Number, DateTime.UtcNow);
            return _utcNow;
        }
    }

    public TimeZoneInfo Zone => TimeZoneInfo.Local;

    public TimeSpan NextFrame()
    {
        var now = Stopwatch.GetTimestamp();
        var passed = Stopwatch.GetElapsedTime(_last, now);
        _last = now;
        return passed;
    }
}
