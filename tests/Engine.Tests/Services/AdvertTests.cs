/*
 * Plays adverts on a TestHost and records the events of the advert service as words in _told, so
 * that a whole run can be compared as one sentence. The constructor subscribes before any test
 * loads an advert. Load and Show tell nothing themselves: events arrive during later steps, while
 * Show blocks gameplay input at once.
 */
namespace Engine.Tests;

public sealed class AdvertTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly List<string> _told = [];

    public AdvertTests()
    {
        var adverts = _host.Adverts;
        adverts.Ready += (kind, ready) => _told.Add(ready ? "ready" : "not ready");
        adverts.Opened += _ => _told.Add("opened");
        adverts.Rewarded += _ => _told.Add("rewarded");
        adverts.Shown += _ => _told.Add("shown");
        adverts.ShowFailed += _ => _told.Add("failed");
        adverts.Closed += _ => _told.Add("closed");
    }

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(AdvertKind.Rewarded, false, "ready, not ready, opened, rewarded, closed")]
    [InlineData(AdvertKind.Rewarded, true, "ready, not ready, opened, closed")]
    [InlineData(AdvertKind.Interstitial, false, "ready, not ready, opened, shown, closed")]
    [InlineData(AdvertKind.Interstitial, true, "ready, not ready, opened, shown, closed")]
    public void Each_advert_tells_its_own_story_in_later_frames(AdvertKind kind, bool skipped, string story)
    {
        _host.Adverts.PauseGame = true;
        _host.Adverts.Load(kind);
        Assert.Empty(_told);
        _host.Step();

        _host.Adverts.Show(kind, "Revive");
        Assert.True(Input.IsBlocked(InputScope.Gameplay) && _told.Count == 1);
        _host.Step(2);
        var (time, panel) = (Clock.TotalTime, _host.Adverts.Showing!);
        // A skipped advert is closed by hand, the other gets 240 more frames. Skipping costs only
        // the reward; an interstitial counts as shown either way.
        if (skipped)
            panel.Close();
        else
            _host.Step(240);
        // Ready, not ready and opened have been told; the outcome is still to come, even right
        // after Close. The clock has not moved since the advert opened, because PauseGame is set.
        Assert.Equal(3, _told.Count);
        Assert.Equal(time, Clock.TotalTime);

        _host.Until(() => _told.Contains("closed"), limit: 1);
        _host.Step(2);
        Assert.Equal(story, string.Join(", ", _told));
        Assert.False(Input.IsBlocked(InputScope.All));
        Assert.True(Clock.TotalTime > time);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void One_that_cannot_be_shown_only_fails(bool loaded)
    {
        if (loaded)
            _host.Adverts.Load(AdvertKind.Rewarded);
        _host.Step();
        _told.Clear();
        // Covers two causes: an advert that was loaded but fails in the host, and one that was
        // never loaded.
        _host.AdvertsFail = loaded;

        _host.Adverts.Show(AdvertKind.Rewarded);
        Assert.Empty(_told);
        _host.Step(3);

        Assert.Equal(["failed"], _told);
        Assert.False(Input.IsBlocked(InputScope.All));
    }

    /// <summary>The handler of the reward may close the window that had stopped the game.</summary>
    [Fact]
    public void The_game_goes_on_at_the_speed_it_was_given_meanwhile()
    {
        _host.ExpectError("no reward");
        _host.Adverts.PauseGame = true;
        // The handler sets a new speed and then throws. The advert must still close, and must not
        // put back the scale of 0 that held when it was shown.
        _host.Adverts.Rewarded += _ =>
        {
            Clock.Scale = 1.5f;
            throw new InvalidOperationException("no reward");
        };
        Clock.Scale = 0;
        _host.Adverts.Load(AdvertKind.Rewarded);
        _host.Step();

        _host.Adverts.Show(AdvertKind.Rewarded);
        _host.Until(() => _told.Contains("closed"));
        _host.Step();

        // 0.03 is the new scale of 1.5 times a frame of 0.02 seconds.
        Assert.Equal(0.03f, Clock.Delta, 0.0001f);
    }
}
