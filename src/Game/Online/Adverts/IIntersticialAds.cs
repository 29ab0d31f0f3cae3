namespace Quendal.Online;

/// <summary>
/// Adverts that start by themselves between two rooms. Exactly one of the three callbacks follows each one asked for, at once if it is refused.
/// </summary>
internal interface IIntersticialAds
{
    bool IsIntersticialAdsReady { get; }

    void LoadIntersticialAds();

    void ShowIntersticialAds(Action finished, Action skipped, Action failed, string? placement);
}
