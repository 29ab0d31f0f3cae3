/*
 * Pins down how game time, real time and the calendar move with the host's steps of 0.02 seconds.
 */
namespace Engine.Tests;

public sealed class ClockTests : IDisposable
{
    private readonly TestHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Each_scene_begins_its_own_time_and_the_total_goes_on()
    {
        Scenes.Define("Menu", 1, () => []);
        _host.Step(50);
        // Fifty steps make one second. A scene's time begins at 100, hence 101, while the total
        // begins at 0.
        Assert.Equal((101f, 1d), (Clock.Time, Clock.TotalTime));

        _host.Load("Menu");

        Assert.Equal((100f, 1d), (Clock.Time, Clock.TotalTime));
    }

    [Fact]
    public void A_new_scale_counts_from_the_next_frame_and_never_touches_real_time()
    {
        _host.Step();
        Clock.Scale = 1.5f;
        Assert.Equal(0.02f, Clock.Delta);

        _host.Step();
        // The new frame is 0.02 x 1.5 = 0.03 long, yet real time has only gone on by two steps of
        // 0.02.
        Assert.Equal((0.03f, 0.02f, 0.04d), (Clock.Delta, Clock.RealDelta, Clock.RealTime));
    }

    [Fact]
    public void The_calendar_stands_still_within_a_frame()
    {
        var clock = new MachineClock();
        var before = clock.UtcNow;
        // Waits until the system's time has really moved on, or the equality below would prove
        // nothing.
        SpinWait.SpinUntil(() => DateTime.UtcNow > before);
        Assert.Equal(before, clock.UtcNow);

        _host.Step();
        Assert.True(clock.UtcNow > before);
    }

    /// <summary>Offers without an end use the latest date, also east of Greenwich.</summary>
    [Fact]
    public void Local_time_stays_within_the_calendar()
    {
        _host.Zone = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(9), null, null);
        // Nine hours more would pass the last date a DateTime can hold, so the result stops there.
        Assert.Equal(DateTime.MaxValue, Clock.ToLocal(DateTime.MaxValue));
        Assert.Equal(new DateTime(2025, 1, 15, 19, 0, 0), Clock.LocalNow);

        _host.Zone = TimeZoneInfo.CreateCustomTimeZone("west", TimeSpan.FromHours(-9), null, null);
        Assert.Equal(DateTime.MinValue, Clock.ToLocal(DateTime.MinValue));
    }
}
