/*
 * Checks three separate pieces of the advert code: the consent form that comes before a load, the
 * button that offers an advert, and the hash for test devices. The first two run on an Account
 * whose simulated host is stepped by hand; the hash needs no game.
 */
using Game.Tests.Meta;
using Quendal.Online;

namespace Game.Tests.Online;

public sealed class AdvertConsentTests
{
    [Fact]
    public void A_load_waits_for_the_consent_form_and_one_asked_for_meanwhile_is_dropped()
    {
        using var account = new Account();
        account.Host.Set("AdvertConsent", "Required");
        account.Get<Advertisement>().LoadBannerAd();
        var answered = false;
        // Comes while the load's own request is still open. Its callback is never called, so
        // answered stays false although consent is obtained.
        AdsConsentHandler.Instance.UpdateConsentIfRequired(_ => answered = true);
        Assert.Null(account.Host.Adverts.Banner);

        account.Host.Step(4);
        Assert.Equal((ConsentStatus.Obtained, BannerPosition.Top, false), (Outside.Consent.Status, account.Host.Adverts.Banner, answered));
    }

    [Fact]
    public void The_plain_advert_button_follows_readiness_and_tells_one_outcome()
    {
        List<string> told = [];
        var button = new Button();
        var controller = new AdsButtonController { _rewarded = true, OnAdsFinished = () => told.Add("finished"), OnAdsSkipped = () => told.Add("skipped") };
        var view = new AdsButtonView { _button = button, _onAdsReady = () => told.Add("ready"), _onAdsUnavailable = () => told.Add("unavailable") };
        using var account = new Account(null, new Node { Components = { controller, view, button } });
        button.Click();
        account.Host.Step(300);
        // The click uses up the loaded advert, hence "unavailable"; the last "ready" is the next
        // advert. No "skipped" may stand beside "finished".
        Assert.Equal(["ready", "unavailable", "finished", "ready"], told);
    }

    [Fact]
    public void Letters_beyond_ASCII_are_hashed_as_question_marks()
    {
        Assert.Equal("9098b617171e5464c43a69093fed6963", AdsTestDeviceUtility.CalculateMD5Hash("abc"));
        // An ASCII encoding turns é into a question mark, so both texts give the same bytes.
        Assert.Equal(AdsTestDeviceUtility.CalculateMD5Hash("a?"), AdsTestDeviceUtility.CalculateMD5Hash("aé"));
    }
}
