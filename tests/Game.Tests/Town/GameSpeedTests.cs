/*
 * Checks that a chosen speed of 1.25 holds in this run and the next, while the town between them,
 * even after a new start, runs at 1.
 */
using Quendal.Meta;

namespace Game.Tests.Town;

public sealed class GameSpeedTests : RealTown
{
    [Fact]
    public void A_chosen_speed_is_that_of_every_run_and_never_that_of_the_town()
    {
        Get<NoAdsService>().IsActive.Value = true;
        Play();
        Dismiss();
        Get<GameSpeedService>().TryToChangeSpeed();
        Host.Step(2);
        Assert.Equal(1.25f, Clock.Scale);

        Runs.ClearAdventure();
        VisitAgain();
        Dismiss();
        Assert.Equal(1, Clock.Scale);

        Play();
        Dismiss();
        Assert.Equal(1.25f, Clock.Scale);
    }
}
