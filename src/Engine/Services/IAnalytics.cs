namespace Quendal.Engine;

/// <summary>A named integer, float or string that goes with an event.</summary>
public readonly record struct AnalyticsValue(string Name, object Value);

/// <summary>Receives the analytics events about what players do.</summary>
public interface IAnalytics
{
    void Enable();

    void ApplicationOpened();

    /// <summary>The parameters keep their order.</summary>
    void Log(string name, params ReadOnlySpan<AnalyticsValue> parameters);
}
