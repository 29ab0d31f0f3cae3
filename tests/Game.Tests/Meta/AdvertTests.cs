/*
 * Checks how the game's speed is bought with adverts and how a purchase does away with them. The
 * speed tests run on a full Account, whose Host plays, skips or fails the adverts, and read the
 * result from Clock.Scale. The purchase test needs no account: it ties a NoAdsService to a small
 * Store and goes through its start and its sales by hand.
 */
using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;

namespace Game.Tests.Meta;

/// <summary>The speed of the game, which costs an advert, and the purchase that spares the player all of them.</summary>
public sealed class AdvertTests : IDisposable
{
    private readonly Account _account = new();

    private GameSpeedService Speed => _account.Get<GameSpeedService>();

    public void Dispose() => _account.Dispose();

    [Fact]
    public void An_advert_buys_ten_minutes_of_any_speed()
    {
        Speed.TryToChangeSpeed();
        _account.Host.Step(2);
        Assert.Equal("Ads_Stack", _account.Host.Adverts.Showing?.Placement);
        // Asking again while the advert is showing must not count as a second step: the speed
        // below is 1.25 and not 1.5.
        Speed.TryToChangeSpeed(); // impatient
        _account.Host.Until(() => _account.Host.Adverts.Showing is null);
        Assert.Equal((1.25f, true, false), (Clock.Scale, Speed.CoundownIsRunning.Value, Speed.AdConfirmRequired.Value));

        Speed.TryToChangeSpeed();
        Assert.Equal(1.5f, Clock.Scale);
        Speed.TryToChangeSpeed();
        Speed.TryToChangeSpeed();
        // Two more steps lead from 1.5 round to 1.25 again, all within the time that one advert
        // bought.
        Assert.Equal(1.25f, Clock.Scale);

        _account.Host.Sleep(GameSpeedService.LimitedNoAdsDuration);
        // The end of the time is noticed in a frame, not during the sleep. Speed falls back to 1
        // and the next change asks for an advert again.
        _account.Host.Step();
        Assert.Equal((1f, false, true), (Clock.Scale, Speed.CoundownIsRunning.Value, Speed.AdConfirmRequired.Value));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_skipped_or_failed_advert_buys_nothing(bool fails)
    {
        _account.Host.AdvertsFail = fails;
        Speed.TryToChangeSpeed();
        _account.Host.Step(2);
        // A failed advert may never have opened, hence the null check; an open one is closed
        // early, which counts as skipped.
        _account.Host.Adverts.Showing?.Close();
        _account.Host.Step(3);
        Assert.Equal((1f, true), (Clock.Scale, Speed.AdConfirmRequired.Value));

        _account.Host.AdvertsFail = false;
        Speed.TryToChangeSpeed();
        _account.Host.Step(2);
        // The failure must leave nothing pending, or this second request would not bring up an
        // advert.
        Assert.NotNull(_account.Host.Adverts.Showing);
    }

    [Fact]
    public void During_a_pause_the_speed_waits_for_its_end()
    {
        // With adverts off the speed changes at once, so the pause is the only thing that can hold
        // it back.
        _account.Get<NoAdsService>().SetActiveState(true);
        var pause = new Pause();
        PauseController.Instance.RegisterPauseContext(pause);
        PauseController.Instance.RegisterPausable(new TimeScalePausable());
        pause.PauseContext.Paused.Value = true;

        Speed.TryToChangeSpeed();
        // The new speed is remembered but must not set the clock going; it shows as 1.25 once the
        // pause ends.
        Assert.Equal(0, Clock.Scale);
        pause.PauseContext.Paused.Value = false;
        Assert.Equal(1.25f, Clock.Scale);
    }

    /// <summary>
    /// "earlier" is a receipt the store already holds, "now" a sale during the session. Any
    /// purchase, even gems, turns off the intersticials, but only no_ads makes the service active.
    /// A saved state alone makes it active without touching the intersticials.
    /// </summary>
    [Theory]
    [InlineData(false, "no_ads", "", true, true)]
    [InlineData(false, "gems", "", false, true)]
    [InlineData(false, "", "no_ads", true, true)]
    [InlineData(false, "", "gems", false, true)]
    [InlineData(false, "", "", false, false)]
    [InlineData(true, "", "", true, false)] // bought on another machine
    public void The_store_or_the_save_knows_who_has_paid(bool isSaved, string earlier, string now, bool active, bool noIntersticials)
    {
        var store = new Store { Receipts = { earlier } };
        var service = new NoAdsService(store, "no_ads", defaultActiveState: isSaved);
        store.Start(false);
        // After a failed start only the save counts: even the case with an earlier no_ads receipt
        // is still inactive here.
        Assert.Equal(isSaved, service.IsActive.Value);
        store.Start(true);
        if (now != "")
            store.Sell(now);
        Assert.Equal((active, noIntersticials), (service.IsActive.Value, service.DisabledIntersticial.Value));
    }

    private sealed class Pause : IPauseContextProvider
    {
        public PauseContext PauseContext { get; } = new();
    }

    private sealed class Store : BaseIAPController
    {
        public HashSet<string> Receipts { get; } = [];

        public void Start(bool success)
        {
            // Set before the notice goes out, so that a listener which asks at once finds the
            // store ready.
            IsInitialized = success;
            NotifyInitialized(success);
        }

        /// <summary>
        /// Sends the notice without adding a receipt, so the "now" cases rest on the notice alone.
        /// </summary>
        public void Sell(string id) => NotifyPurchase(new StoreProduct(id, StoreProductType.NonConsumable, id, 1));

        public override bool IsPurchased(string id) => Receipts.Contains(id);

        /// <summary>
        /// The cases without an earlier purchase put an empty ID into Receipts, which must not pass
        /// for one.
        /// </summary>
        public override bool IsAnyPurchased() => Receipts.Any(id => id != "");

        public override bool CanPurchase(string id) => true;

        public override void Purchase(string id, Action? onSuccess, Action<string>? onFailed) => Sell(id);

        public override void RestorePurchases(Action? onSuccess, Action? onFailed) => onSuccess?.Invoke();

        public override string GetLocalizedPriceString(string id) => "";
    }
}
