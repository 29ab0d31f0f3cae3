using System.Diagnostics.Tracing;

namespace Bench;

/// <summary>Hears of each method that the runtime compiles because somebody calls it: the frame waits for that. The bench's own are left out.</summary>
internal sealed class Compiled : EventListener
{
    private const EventKeywords Compiling = (EventKeywords)0x10;

    /// <summary>Where a method's flags say how it was compiled. Good code that takes the place of quick code is made beside the game.</summary>
    private const int WayShift = 7, WayMask = 7, Better = 4;

    private readonly List<string> _methods = [];

    /// <summary>Those since the last time.</summary>
    public List<string> Take()
    {
        lock (_methods)
        {
            List<string> taken = [.. _methods];
            _methods.Clear();
            return taken;
        }
    }

    protected override void OnEventSourceCreated(EventSource source)
    {
        if (source.Name == "Microsoft-Windows-DotNETRuntime")
            EnableEvents(source, EventLevel.Verbose, Compiling);
    }

    protected override void OnEventWritten(EventWrittenEventArgs written)
    {
        if (written is not { EventName: { } name, Payload: [_, _, _, _, _, uint flags, string type, string method, ..] }
            || !name.StartsWith("MethodLoadVerbose", StringComparison.Ordinal) || (flags >> WayShift & WayMask) >= Better
            || type.StartsWith(nameof(Bench), StringComparison.Ordinal) || type.StartsWith(nameof(Playing), StringComparison.Ordinal))
            return;
        lock (_methods)
            _methods.Add($"{type}.{method}");
    }
}
