namespace Quendal.Telemetry;

/// <summary>Owns the analytics from the loader's start until the game reloads.</summary>
internal sealed class AnalyticsPlatformService : IDisposable
{
    public Analytics Analytics { get; } = new();

    public void InitializeAnalytics() => Analytics.InitializeCountersAndEvents();

    public void Dispose() => Analytics.Dispose();
}
