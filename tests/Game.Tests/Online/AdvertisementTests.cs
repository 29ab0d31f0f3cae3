/*
 * Shows rewarded adverts, interstitials and the banner in a running outing, and checks both what
 * becomes of the game meanwhile and which callback is called at the end. The constructor brings
 * each test into room 2 with input free. Note makes callbacks that write their name into
 * _outcomes, so a list compared as a whole reveals a wrong outcome, a missing one and one told
 * twice.
 */
using Game.Tests.Run;
using Playing;
using Quendal.Meta;
using Quendal.Online;

namespace Game.Tests.Online;

/// <summary>Adverts in a real run.</summary>
public sealed class AdvertisementTests : RealOuting
{
    private readonly List<string> _outcomes = [];

    public AdvertisementTests()
    {
        Begin(new Outing(1, Room: 2));
        // Clicks and keys are blocked while the room opens; a test that began earlier would
        // mistake that for the block of an advert.
        Host.Until(() => !Input.IsBlocked(InputScope.Interface));
    }

    private static Advertisement Adverts => Get<Advertisement>();

    [Fact]
    public void Behind_an_advert_the_fight_stands_still_and_is_silent()
    {
        // Without a living creature the comparison of places would hold for two empty lists.
        Host.Until(() => Living.Count > 0);
        // The faster speed is paid for with an advert, which is what stops the fight here. The
        // scale of 1.25 is there once it has run.
        Get<GameSpeedService>().TryToChangeSpeed();
        Host.Step(2);
        var (time, places) = (Clock.Time, Living.ConvertAll(creature => creature.Object.Position));
        Wait(4);
        Assert.Equal(time, Clock.Time);
        Assert.Equal(places, Living.ConvertAll(creature => creature.Object.Position));
        Assert.True(Mixer.Main.Level("MusicVolume") < -70);

        // Together with the 4 seconds above this makes 5.2, enough for the advert to end and the
        // music to return to its level of 0.
        Wait(1.2f);
        Assert.Equal((1.25f, 0), (Clock.Scale, Mixer.Main.Level("MusicVolume")));
        Assert.True(Clock.Time > time);
    }

    [Theory]
    [InlineData("finished")]
    [InlineData("skipped")]
    [InlineData("failed")]
    public void A_show_ends_in_one_outcome_and_the_next_advert_is_loaded(string outcome)
    {
        Adverts.Initialize(); // a second call subscribes nothing twice
        Host.AdvertsFail = outcome == "failed";
        Adverts.ShowRewardedAds(Note("finished"), Note("skipped"), Note("failed"), AdPlacement.Revive);
        Host.Step(2);
        if (outcome == "skipped")
            Host.Adverts.Showing!.Close();
        Host.Until(() => !Adverts.IsRewardedAdDisplayed);
        // Leaves time for the next advert to load, and for a second outcome to show itself if
        // there were one.
        Host.Step(5);

        Assert.Equal([outcome], _outcomes);
        Assert.True(Adverts.IsRewardedAdsReady);
        Assert.False(Input.IsBlocked(InputScope.Interface));
    }

    [Fact]
    public void Interstitials_keep_their_distance_from_the_start_and_from_finished_adverts()
    {
        Assert.Same(Adverts, Get<IIntersticialAds>());
        Assert.Equal((180, 120), (Adverts.FirstAdShowInterval, Adverts.NextAdShowInterval)); // from the remote configuration
        Host.Sleep(TimeSpan.FromSeconds(170));
        // 170 seconds lie below the first interval of 180, so the third callback is called at
        // once. Ten more reach it, and the same request is granted.
        Adverts.ShowIntersticialAds(Note("finished"), Note("skipped"), Note("too early"), null);
        Host.Sleep(TimeSpan.FromSeconds(10));
        Adverts.ShowIntersticialAds(Note("finished"), Note("skipped"), Note("failed"), null);
        Host.Until(() => !Adverts.IsIntersticialAdDisplayed);
        Host.Step(5);
        Assert.Equal(["too early", "finished"], _outcomes);

        // The distance of 120 now counts from the advert that has just finished: 119 seconds are
        // too few, 121 are enough.
        Host.Sleep(TimeSpan.FromSeconds(119));
        Assert.False(Adverts.IsTimeToShowIntersticialAd());
        Host.Sleep(TimeSpan.FromSeconds(2));
        Assert.True(Adverts.IsTimeToShowIntersticialAd());
    }

    [Fact]
    public void The_banner_of_a_saved_booster_comes_back_at_the_start_and_covers_no_button()
    {
        var booster = Get<BoosterService>().GetBooster(BoosterService.BANNER_AD_BOOSTER_ID)!;
        var highest = HighestButton();
        booster.IgnoreEffect = false;
        Outside.Network = new Connected();
        booster.TryToApplyEffect();
        Host.Step(2);
        Assert.Equal(highest - 54, HighestButton(), 2f); // the margin above it shrinks too

        Host.CloseWindow();
        Host.Restart();
        // Set before the game starts, so that the banner can come back at once. The booster is not
        // applied again, so it can come only from the save.
        Outside.Network = new Connected();
        Past.StartGame();
        Host.Until(() => Outing.CanBegin);
        Host.Step(2);
        Assert.True(Host.Adverts.IsBannerShown);
        // Heights count from the bottom, so no button may reach into the topmost 53 units, where
        // the banner lies.
        Assert.InRange(HighestButton(), 0, Quendal.Engine.Screen.Size.Y - 53);

        static float HighestButton() => World.All<Button>().Max(button => button.Node.Corners.UpperRight.Y);
    }

    private Action Note(string outcome) => () => _outcomes.Add(outcome);
}
