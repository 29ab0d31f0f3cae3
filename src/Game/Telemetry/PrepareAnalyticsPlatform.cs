using Quendal.Meta;

namespace Quendal.Telemetry;

internal sealed class PrepareAnalyticsPlatform : PrepareService<AnalyticsPlatformService>
{
    /// <summary>Call when the loader has made every service.</summary>
    public void InitializeAnalytics() => Need<AnalyticsPlatformService>().InitializeAnalytics();

    protected override AnalyticsPlatformService Create() => new();
}
