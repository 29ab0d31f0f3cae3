using Quendal.Core;

namespace Quendal.Telemetry;

/// <summary>Turns what happens in the game into analytics events: the run's and the town's, each in a file of its own.</summary>
internal sealed partial class AnalyticsEvents(Analytics analytics, AnalyticsCounters counters, AnalyticsStateVariables state)
{
    public void Subscribe(Subscriptions to, DIContainer services)
    {
        SubscribeToRun(to);
        SubscribeToTown(to, services);
    }

    private static AnalyticsParameter Number(string name, long value) => new AnalyticsParameterLong(name, value);

    private static AnalyticsParameter Text(string name, string value) => new AnalyticsParameterString(name, value);

    private void SendCustomEvent(string name, ParamType[] types, params AnalyticsParameter[] extra) =>
        analytics.LogCustomEvent(name, GenerateParameters(types).Concat(extra));

    /// <summary>Makes a listener for a game event that has no parameters of its own.</summary>
    private Action Sender(string name, ParamType[] types) => () => SendCustomEvent(name, types);
}
