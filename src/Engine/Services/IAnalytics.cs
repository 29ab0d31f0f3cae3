namespace Quendal.Engine;

/// <summary>A named whole number, fraction or text that goes with an event.</summary>
public readonly record struct AnalyticsValue(string Name, object Value);

/// <summary>Tells the makers what players do.</summary>
public interface IAnalytics
{
    void Enable();

    void ApplicationOpened();

    /// <summary>The parameters keep their order.</summary>
    void Log(string name, params ReadOnlySpan<AnalyticsValue> parameters);
}
