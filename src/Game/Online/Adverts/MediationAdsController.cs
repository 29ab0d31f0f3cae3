/*
 * Translates between the calls of Advertisement and the events of Outside.Adverts. Initialize
 * subscribes to the service once and starts the enabled kinds; the first Started report answers
 * the caller. A show stores its three callbacks in _pending under its kind, where the service's
 * later events look them up and pass them to End, which calls back and loads the next advert.
 * Loading goes through AdsConsentHandler first. Initialize has to precede the shows, since no
 * outcome is heard before it subscribes.
 */
using Quendal.Core;

namespace Quendal.Online;

/// <summary>Drives the platform's adverts. While one is open the game stands still and is silent; after each, the next one is loaded.</summary>
internal sealed class MediationAdsController : BaseAdsController
{
    private const string Platform = "Quendal adverts";

    internal string _appKey = "";
    internal bool _debug;
    internal bool _initializeRewardedAds = true;
    internal bool _initializeIntersticialAds = true;
    internal bool _initializeBannerAds = true;
    internal BannerPosition _bannerPosition = BannerPosition.Top;

    /// <summary>The callbacks of the last show of each kind.</summary>
    private readonly Dictionary<AdvertKind, AdOutcomes> _pending = [];

    /// <summary>
    /// Set by Initialize and cleared by the first Started report, so that later reports find null
    /// and call nobody.
    /// </summary>
    private Action<bool>? _initializationCallback;
    private bool _initialized;

    /// <summary>
    /// Reads ask the service directly, while HandleReady assigns the inherited setter. That setter
    /// compares with the base's own stored value, which serves only to decide whether the change
    /// event is raised.
    /// </summary>
    public override bool IsIntersticialAdsReady => Service.IsReady(AdvertKind.Interstitial);

    public override bool IsRewardedAdsReady => Service.IsReady(AdvertKind.Rewarded);

    private static IAdverts Service => Outside.Adverts;

    /// <summary>A further call only replaces the callback.</summary>
    public override void Initialize(Action<bool> callback)
    {
        _initializationCallback = callback;
        if (_initialized)
            return;
        _initialized = true;
        Service.PauseGame = true;
        // Subscribing comes before the first Start, so that a report made during Start is not
        // missed.
        Subscribe();
        if (_initializeRewardedAds)
            Start(AdvertKind.Rewarded);
        if (_initializeIntersticialAds)
            Start(AdvertKind.Interstitial);
        if (_initializeBannerAds)
            Start(AdvertKind.Banner);
    }

    public override void LoadRewardedAds() => Load(AdvertKind.Rewarded);

    public override void LoadIntersticialAds() => Load(AdvertKind.Interstitial);

    public override void LoadBannerAds() => Load(AdvertKind.Banner);

    public override void ShowIntersticialAds(Action onFinished, Action onSkipped, Action onFailed, string? placementID) =>
        Show(AdvertKind.Interstitial, new(onFinished, onSkipped, onFailed), placementID);

    public override void ShowRewardedAds(Action onFinished, Action onSkipped, Action onFailed, string? placementID) =>
        Show(AdvertKind.Rewarded, new(onFinished, onSkipped, onFailed), placementID);

    public override void ShowBanner()
    {
        Say("Show", AdvertKind.Banner);
        Service.ShowBanner();
        // Records the request and not an answer of the service; the change event it raises is what
        // moves the screens below the banner.
        IsBannerDisplayed = true;
    }

    public override void HideBanner()
    {
        Say("Hide", AdvertKind.Banner);
        Service.HideBanner();
        IsBannerDisplayed = false;
    }

    protected override void WhenPaused(bool paused)
    {
        if (_initialized)
            Service.AppPaused(paused);
    }

    /// <summary>
    /// The lambdas look up Pending when the event arrives, so they get the callbacks of the latest
    /// show of that kind. One show can raise several events: for a watched rewarded advert,
    /// Rewarded calls Finished and a following Closed calls Skipped, which Advertisement ignores
    /// because the show has already ended.
    /// </summary>
    private void Subscribe()
    {
        Service.Started += HandleStarted;
        Service.Impression += HandleImpression;
        Service.Ready += HandleReady;
        Service.Opened += HandleOpened;
        Service.Rewarded += kind => End("Rewarded", kind, Pending(kind).Finished);
        Service.Shown += kind => End("Shown", kind, Pending(kind).Finished);
        Service.ShowFailed += kind => End("ShowFailed", kind, Pending(kind).Failed);
        // Adding the delegates runs Skipped first and Unmute after it. With no stored callback the
        // sum is Unmute alone, so closing restores the sound in either case.
        Service.Closed += kind => End("Closed", kind, Pending(kind).Skipped + AppSettings.Instance.Unmute);
    }

    /// <summary>
    /// A kind that was never shown gives a default AdOutcomes, whose callbacks are null and are
    /// skipped by End.
    /// </summary>
    private AdOutcomes Pending(AdvertKind kind) => _pending.GetValueOrDefault(kind);

    private void Start(AdvertKind kind)
    {
        Say("Start", kind);
        Service.Start(_appKey, kind);
    }

    /// <summary>Loads the advert regardless of the player's answer about consent.</summary>
    private void Load(AdvertKind kind)
    {
        Say("Load", kind);
        AdsConsentHandler.Instance.UpdateConsentIfRequired(_ =>
        {
            if (kind == AdvertKind.Banner)
                Service.LoadBanner(_bannerPosition);
            else
                Service.Load(kind);
        });
    }

    private void Show(AdvertKind kind, AdOutcomes outcomes, string? placementID)
    {
        Say("Show", kind);
        // A refused show ends here with its own Failed callback and is not stored, so the entry of
        // an earlier show stays in place. End then requests a load, so that a later try may
        // succeed.
        if (!Service.IsReady(kind))
        {
            End("NotReady", kind, outcomes.Failed);
            return;
        }

        // Stored before Service.Show, because the service may report an outcome while that call is
        // still running.
        _pending[kind] = outcomes;
        Service.Show(kind, string.IsNullOrEmpty(placementID) ? null : placementID);
    }

    private void End(string how, AdvertKind kind, Action? callback)
    {
        Say(how, kind);
        // The callback runs before the next load is requested. Entries stay in _pending, since a
        // further event of the same show may still need them.
        callback?.Invoke();
        Load(kind);
    }

    /// <summary>The service reports its start once for each kind; only the first report counts.</summary>
    private void HandleStarted()
    {
        Say("Started");
        var callback = _initializationCallback;
        // Cleared before the call, so that a callback which calls Initialize again does not have
        // its new callback wiped.
        _initializationCallback = null;
        callback?.Invoke(true);
    }

    private void HandleReady(AdvertKind kind, bool ready)
    {
        Say(ready ? "Ready" : "Unavailable", kind);
        if (kind == AdvertKind.Rewarded)
            IsRewardedAdsReady = ready;
        else if (kind == AdvertKind.Interstitial)
            IsIntersticialAdsReady = ready;
        else
            IsBannerAdsReady = ready;
    }

    private void HandleOpened(AdvertKind kind)
    {
        Say("Opened", kind);
        AppSettings.Instance.Mute();
    }

    private void HandleImpression(AdvertImpression impression)
    {
        Say("Impression");
        Outside.Analytics.Log(
            "custom_ad_impression",
            new("ad_platform", Platform),
            new("ad_source", impression.Source),
            new("ad_unit_name", impression.Unit),
            new("ad_format", impression.Format),
            new("currency", "USD"),
            new("value", impression.Revenue ?? 0));
    }

    private void Say(string what, AdvertKind? kind = null)
    {
        if (_debug)
            Log.Info($"[{nameof(MediationAdsController)}] {what} {kind}");
    }
}
