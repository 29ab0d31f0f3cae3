/*
 * Notes the real time when loading starts and logs the difference as an analytics event when it
 * ends.
 */
using Quendal.Core;
using Quendal.Telemetry;

namespace Quendal.Data;

/// <summary>Reports how many real seconds the loader took.</summary>
internal sealed class LoaderLoadingTimeMeasure : BaseController
{
    [Inject] internal AnalyticsPlatformService _analytics = null!;

    /// <summary>
    /// Stays 0 until loading starts; ending first would report the whole clock reading.
    /// </summary>
    private double _loadingStartTime;

    public void HandleLoadingStarted() => _loadingStartTime = Clock.RealTime;

    public void HandleLoadingEnded() =>
        _analytics.Analytics.LogCustomEvent("LoaderLoadingEnded", new AnalyticsParameterDouble("loadingTime", Clock.RealTime - _loadingStartTime));
}
