/*
 * Checks the daily reset and the one-time timers of TimeService against a host whose clock the
 * tests move by hand. The clock starts one minute before the reset hour of the first test. Both
 * the reset and the timers fire only once their moment has passed.
 */
using Quendal.Meta;

namespace Game.Tests.Meta;

public sealed class TimeTests : IDisposable
{
    private readonly TestHost _host = new(utc: new DateTime(2025, 1, 15, 4, 59, 0));
    private readonly List<string> _called = [];

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_day_turns_once_also_when_the_machine_slept()
    {
        using var time = new TimeService(5);
        var days = 0;
        time.OnReseted += () => days++;
        Assert.Equal(new DateTime(2025, 1, 15, 5, 0, 0), time.GetNextDailyReset());

        // Exactly at five the day has not turned yet; the next frame turns it.
        _host.Sleep(TimeSpan.FromSeconds(59.98)); // and a frame: five sharp
        Assert.Equal(0, days);
        _host.Step();
        Assert.Equal((1, new DateTime(2025, 1, 16, 5, 0, 0)), (days, time.GetNextDailyReset()));

        // From five o'clock, 30 hours pass one more reset, and the frames after it must not count
        // it again.
        _host.Sleep(TimeSpan.FromHours(30));
        _host.Step(5);
        Assert.Equal(2, days);
        Assert.Equal(24 * 3600, time.GetSecondsToNextDailyResetFrom(new DateTime(2025, 1, 16, 5, 0, 0)));
    }

    [Fact]
    public void A_timer_calls_once_and_only_when_its_time_is_past()
    {
        var time = new TimeService(0);
        var moment = _host.UtcNow.AddSeconds(10);
        // A moment that is not ahead of the clock brings no call. The same callback at the same
        // moment, given twice below, is called once.
        time.InvokeAt(_host.UtcNow, First);
        time.InvokeAt(moment, First);
        time.InvokeAt(moment, First);
        time.InvokeAt(moment, Second);
        time.InvokeAt(moment.AddHours(1), Second);

        _host.Sleep(TimeSpan.FromSeconds(9));
        Assert.Empty(_called);
        _host.Sleep(TimeSpan.FromSeconds(2));
        Assert.Equal(["first", "second"], _called);

        // The second entry for Second, an hour later, is still pending and must be dropped here.
        time.Dispose(); // the application starts anew
        _host.Sleep(TimeSpan.FromHours(2));
        Assert.Equal(2, _called.Count);

        void First()
        {
            Assert.True(time.IsExpired(moment));
            _called.Add("first");
        }

        void Second() => _called.Add("second");
    }
}
