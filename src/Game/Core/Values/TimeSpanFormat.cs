namespace Quendal.Core;

/// <summary>The largest units a duration may be shown in; minutes and seconds are always possible.</summary>
[Flags]
public enum TimeSpanFormat
{
    None = 0,
    Days = 1,
    Hours = 2,
    Minutes = 4,
    Seconds = 8,
}
