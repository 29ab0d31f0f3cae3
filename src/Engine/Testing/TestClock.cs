namespace Quendal.Engine;

/// <summary>A clock that moves only when told, in steps of any length.</summary>
internal sealed class TestClock(DateTime utc) : IClockSource
{
    public DateTime UtcNow { get; set; } = DateTime.SpecifyKind(utc, DateTimeKind.Utc);

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public TimeSpan Length { get; set; }

    public TimeSpan NextFrame()
    {
        UtcNow += Length;
        return Length;
    }
}
