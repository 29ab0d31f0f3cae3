/*
 * Couples a name with a long, double or string, so that event code can pass mixed kinds in one
 * sequence of AnalyticsParameter and have each turned into an AnalyticsValue when it is sent.
 */
namespace Quendal.Telemetry;

/// <summary>A named value that goes with an analytics event.</summary>
internal abstract class AnalyticsParameter(string name)
{
    public string GetNameAsString() => name;

    public abstract AnalyticsValue ToPlatformParameter();
}

/// <summary>
/// Keeps the value in its own type; a subclass only has to fix T.
/// </summary>
internal abstract class TypedAnalyticsParameter<T>(string name, T value) : AnalyticsParameter(name) where T : notnull
{
    public override AnalyticsValue ToPlatformParameter() => new(GetNameAsString(), value);

    public override string ToString() => $"{GetNameAsString()}: {value}";
}

internal sealed class AnalyticsParameterLong(string name, long value) : TypedAnalyticsParameter<long>(name, value);

internal sealed class AnalyticsParameterDouble(string name, double value) : TypedAnalyticsParameter<double>(name, value);

internal sealed class AnalyticsParameterString(string name, string value) : TypedAnalyticsParameter<string>(name, value);
