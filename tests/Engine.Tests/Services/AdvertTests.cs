namespace Engine.Tests;

public sealed class AdvertTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly List<string> told = [];

    public AdvertTests()
    {
        var adverts = host.Adverts;
        adverts.Ready += (kind, ready) => told.Add(ready ? "ready" : "not ready");
        adverts.Opened += _ => told.Add("opened");
        adverts.Rewarded += _ => told.Add("rewarded");
        adverts.Shown += _ => told.Add("shown");
        adverts.ShowFailed += _ => told.Add("failed");
        adverts.Closed += _ => told.Add("closed");
    }

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(AdvertKind.Rewarded, false, "ready, not ready, opened, rewarded, closed")]
    [InlineData(AdvertKind.Rewarded, true, "ready, not ready, opened, closed")]
    [InlineData(AdvertKind.Interstitial, false, "ready, not ready, opened, shown, closed")]
    [InlineData(AdvertKind.Interstitial, true, "ready, not ready, opened, shown, closed")]
    public void Each_advert_tells_its_own_story_in_later_frames(AdvertKind kind, bool skipped, string story)
    {
        host.Adverts.PauseGame = true;
        host.Adverts.Load(kind);
        Assert.Empty(told);
        host.Step();

        host.Adverts.Show(kind, "Revive");
        Assert.True(Input.IsBlocked(InputScope.Gameplay) && told.Count == 1);
        host.Step(2);
        var (time, panel) = (Clock.TotalTime, host.Adverts.Showing!);
        if (skipped)
            panel.Skip();
        else
            host.Step(240);
        Assert.Equal(3, told.Count);
        Assert.Equal(time, Clock.TotalTime);

        host.Until(() => told.Contains("closed"), limit: 1);
        host.Step(2);
        Assert.Equal(story, string.Join(", ", told));
        Assert.False(Input.IsBlocked(InputScope.All));
        Assert.True(Clock.TotalTime > time);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void One_that_cannot_be_shown_only_fails(bool loaded)
    {
        if (loaded)
            host.Adverts.Load(AdvertKind.Rewarded);
        host.Step();
        told.Clear();
        host.AdvertsFail = loaded;

        host.Adverts.Show(AdvertKind.Rewarded);
        Assert.Empty(told);
        host.Step(3);

        Assert.Equal(["failed"], told);
        Assert.False(Input.IsBlocked(InputScope.All));
    }

    /// <summary>The handler of the reward may close the window that had stopped the game.</summary>
    [Fact]
    public void The_game_goes_on_at_the_speed_it_was_given_meanwhile()
    {
        host.ExpectError("no reward");
        host.Adverts.PauseGame = true;
        host.Adverts.Rewarded += _ =>
        {
            Clock.Scale = 1.5f;
            throw new InvalidOperationException("no reward");
        };
        Clock.Scale = 0;
        host.Adverts.Load(AdvertKind.Rewarded);
        host.Step();

        host.Adverts.Show(AdvertKind.Rewarded);
        host.Until(() => told.Contains("closed"));
        host.Step();

        Assert.Equal(0.03f, Clock.Delta, 0.0001f);
    }
}
