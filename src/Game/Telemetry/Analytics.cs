using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Telemetry;

/// <summary>Sends events about what the player does. Those of the game follow by themselves once its services exist.</summary>
internal sealed class Analytics : IDisposable
{
    /// <summary>Static, because a reload makes everything anew but is no new start of the program.</summary>
    private static bool _hasOpened, _hasCountedSession;

    private readonly Subscriptions _subscriptions = new();

    static Analytics() => Statics.OnReset(() => _hasOpened = _hasCountedSession = false);

    public Analytics()
    {
        Outside.Analytics.Enable();
        if (!_hasOpened)
            Outside.Analytics.ApplicationOpened();
        _hasOpened = true;
    }

    /// <summary>Null until <see cref="InitializeCountersAndEvents"/>.</summary>
    public AnalyticsCounters? Counters { get; private set; }

    /// <inheritdoc cref="Counters"/>
    public AnalyticsStateVariables? StateVariables { get; private set; }

    /// <summary>The counters subscribe first, so each event is sent with counts that already include it.</summary>
    public void InitializeCountersAndEvents()
    {
        var services = Workflow.Instance.DIContainer;
        Counters = new AnalyticsCounters(services.Get<AdventureService>()!);
        if (!_hasCountedSession)
            Counters.CountStart();
        _hasCountedSession = true;
        Counters.Subscribe(_subscriptions, services);
        StateVariables = new AnalyticsStateVariables(services);
        new AnalyticsEvents(this, Counters, StateVariables).Subscribe(_subscriptions, services);
    }

    public void LogCustomEvent(string eventName, params IEnumerable<AnalyticsParameter> parameters) =>
        Outside.Analytics.Log(eventName, [.. parameters.Select(parameter => parameter.ToPlatformParameter())]);

    public void Dispose() => _subscriptions.End();
}
