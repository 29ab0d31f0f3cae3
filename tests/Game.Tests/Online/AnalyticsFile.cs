using System.Text.Json;

namespace Game.Tests.Online;

/// <summary>Reads what the game writes when the setting <see cref="Setting"/> names the file <see cref="Name"/>.</summary>
internal sealed class AnalyticsFile
{
    public const string Setting = "AnalyticsFile", Name = "events.jsonl";

    private int _read;

    public static string Names(IEnumerable<Event> events) => string.Join(' ', events.Select(e => e.Name));

    /// <summary>The events written since the last call.</summary>
    public List<Event> NewEvents()
    {
        var lines = File.ReadAllLines(Path.Combine(Files.UserFolder, Name))[_read..];
        _read += lines.Length;
        return
        [
            .. lines.Select(line => JsonDocument.Parse(line).RootElement).Select(line => new Event(
                line.GetProperty("event").GetString()!,
                line.GetProperty("parameters").EnumerateObject().ToDictionary(parameter => parameter.Name, parameter => parameter.Value))),
        ];
    }

    public sealed record Event(string Name, Dictionary<string, JsonElement> Values)
    {
        public int this[string parameter] => Values[parameter].GetInt32();
    }
}
