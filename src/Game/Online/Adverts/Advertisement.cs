using Quendal.Core;

namespace Quendal.Online;

/// <summary>
/// Shows all adverts. Each show ends in exactly one of finished, skipped and failed; interstitials keep their distance from the start and from the last advert.
/// Until it is initialised nothing is ready and every show fails. Lives on the application object.
/// </summary>
internal sealed class Advertisement : SceneSingleton<Advertisement>, IIntersticialAds
{
    internal BaseAdsController? _adsController;
    internal bool _loadRewardedAdOnInitize;
    internal bool _loadIntersticialAdOnInitize;
    internal bool _loadBannerAdOnInitialize;
    internal bool _showBannerAdOnInitialize;

    /// <summary>Seconds from the initialisation to the first interstitial.</summary>
    internal int _firstAdShowInterval = 180;

    /// <summary>Seconds from a finished advert of either kind to the next interstitial.</summary>
    internal int _nextAdShowInterval = 120;

    private bool _followsController;
    private DateTime _initializedAt;
    private DateTime _lastAdShowedAt;

    public event Action? OnInitialized;

    public event Action<bool>? OnIntersticialAdsReadyStateChanged;

    public event Action<bool>? OnRewardedAdsReadyStateChanged;

    public event Action<bool>? OnBannerDisplayStateChanged;

    /// <summary>Replaces the setting while it is not null.</summary>
    public int? FirstAdShowInterval { get; set; }

    /// <inheritdoc cref="FirstAdShowInterval"/>
    public int? NextAdShowInterval { get; set; }

    public bool IsInitialized { get; private set; }

    public bool IsRewardedAdDisplayed { get; private set; }

    public bool IsIntersticialAdDisplayed { get; private set; }

    public bool IsIntersticialAdsReady => Controller is { IsIntersticialAdsReady: true };

    public bool IsRewardedAdsReady => Controller is { IsRewardedAdsReady: true };

    public bool IsBannerDisplayed => Controller is { IsBannerDisplayed: true };

    /// <summary>Null until the initialisation has succeeded.</summary>
    private BaseAdsController? Controller => IsInitialized ? _adsController : null;

    /// <summary>May be called again while there is no answer yet, or after a failure.</summary>
    public void Initialize()
    {
        if (_adsController is not { } controller)
            return;
        if (!_followsController)
        {
            _followsController = true;
            controller.OnIntersticialAdsReadyStateChanged += ready => OnIntersticialAdsReadyStateChanged?.Invoke(ready);
            controller.OnRewardedAdsReadyStateChanged += ready => OnRewardedAdsReadyStateChanged?.Invoke(ready);
            controller.OnBannerDisplayStateChanged += displayed => OnBannerDisplayStateChanged?.Invoke(displayed);
        }

        controller.Initialize(HandleInitialized);
    }

    public void LoadRewardedAds() => Controller?.LoadRewardedAds();

    public void LoadIntersticialAds() => Controller?.LoadIntersticialAds();

    public void LoadBannerAd() => Controller?.LoadBannerAds();

    public void ShowBanner() => Controller?.ShowBanner();

    public void HideBanner() => Controller?.HideBanner();

    public bool IsTimeToShowIntersticialAd() =>
        Clock.UtcNow >= _initializedAt.AddSeconds(FirstAdShowInterval ?? _firstAdShowInterval)
        && Clock.UtcNow > _lastAdShowedAt.AddSeconds(NextAdShowInterval ?? _nextAdShowInterval);

    public void ShowRewardedAds(Action? onFinished, Action? onSkipped, Action? onFailed, string? placementID)
    {
        if (Controller is { } controller)
            Show(controller.ShowRewardedAds, displayed => IsRewardedAdDisplayed = displayed, new(onFinished, onSkipped, onFailed), placementID);
        else
            onFailed?.Invoke();
    }

    public void ShowIntersticialAds(Action? onFinished, Action? onSkipped, Action? onFailed, string? placementID)
    {
        if (Controller is { } controller && IsTimeToShowIntersticialAd())
            Show(controller.ShowIntersticialAds, displayed => IsIntersticialAdDisplayed = displayed, new(onFinished, onSkipped, onFailed), placementID);
        else
            onFailed?.Invoke();
    }

    private void HandleInitialized(bool succeeded)
    {
        IsInitialized = succeeded;
        if (!succeeded)
            return;
        _initializedAt = Clock.UtcNow;
        if (_loadRewardedAdOnInitize)
            LoadRewardedAds();
        if (_loadIntersticialAdOnInitize)
            LoadIntersticialAds();
        if (_loadBannerAdOnInitialize)
            LoadBannerAd();
        if (_loadBannerAdOnInitialize && _showBannerAdOnInitialize)
            ShowBanner();
        OnInitialized?.Invoke();
    }

    /// <summary>A watched advert is also closed, which the controller reports as skipped: only the first outcome counts.</summary>
    private void Show(Action<Action, Action, Action, string?> show, Action<bool> setDisplayed, AdOutcomes caller, string? placementID)
    {
        var hasEnded = false;
        setDisplayed(true);
        show(() => End(caller.Finished, finished: true), () => End(caller.Skipped), () => End(caller.Failed), placementID);

        void End(Action? callback, bool finished = false)
        {
            if (hasEnded)
                return;
            hasEnded = true;
            setDisplayed(false);
            if (finished)
                _lastAdShowedAt = Clock.UtcNow;
            callback?.Invoke();
        }
    }
}
