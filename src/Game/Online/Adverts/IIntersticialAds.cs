namespace Quendal.Online;

/// <summary>
/// Interstitial adverts, which start by themselves between two rooms. Each request gets exactly one of the three callbacks, at once if it is refused.
/// </summary>
internal interface IIntersticialAds
{
    bool IsIntersticialAdsReady { get; }

    void LoadIntersticialAds();

    void ShowIntersticialAds(Action finished, Action skipped, Action failed, string? placement);
}
