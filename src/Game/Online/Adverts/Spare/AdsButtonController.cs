/*
 * Connects a button to one kind of advert, chosen by _rewarded. Readiness flows from the events of
 * Advertisement into AdsReady, and a click on ClickCommand requests a show that ends in one of the
 * owner's three callbacks.
 */
using Quendal.Core;

namespace Quendal.Online;

/// <summary>A plain button that shows an advert and tells its owner how that ended.</summary>
internal sealed class AdsButtonController : BaseController
{
    /// <summary>If false, an interstitial is shown.</summary>
    internal bool _rewarded;

    [Inject] internal Advertisement _adsController = null!;

    public Action? OnAdsFinished { get; set; }

    public Action? OnAdsSkipped { get; set; }

    public Action? OnAdsFailed { get; set; }

    public ObservableProperty<bool> AdsReady { get; } = new();

    public Action ClickCommand => _rewarded ? ShowRewarded : ShowIntersticial;

    protected override void Initialize()
    {
        if (_rewarded)
            Listen(SetReady, h => _adsController.OnRewardedAdsReadyStateChanged += h, h => _adsController.OnRewardedAdsReadyStateChanged -= h);
        else
            Listen(SetReady, h => _adsController.OnIntersticialAdsReadyStateChanged += h, h => _adsController.OnIntersticialAdsReadyStateChanged -= h);
        // The events report only changes, so the present state has to be read once here.
        SetReady(_rewarded ? _adsController.IsRewardedAdsReady : _adsController.IsIntersticialAdsReady);
    }

    private void SetReady(bool ready) => AdsReady.Value = ready;

    private void ShowRewarded() => _adsController.ShowRewardedAds(OnAdsFinished, OnAdsSkipped, OnAdsFailed, null);

    /// <summary>
    /// AdsReady does not cover the waiting times: with the default of 180 seconds, a click 60
    /// seconds after initialisation calls OnAdsFailed at once.
    /// </summary>
    private void ShowIntersticial() => _adsController.ShowIntersticialAds(OnAdsFinished, OnAdsSkipped, OnAdsFailed, null);
}
