/*
 * Appends analytics events to a file for as long as logging is enabled. Log turns an event into
 * its finished line at once and leaves only the append to Errands.Disk. Events that come before
 * Enable are dropped, not kept for later.
 */
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Quendal.Engine;

/// <summary>Writes each event as one line of JSON into the file named by the setting "AnalyticsFile". Without one nothing is written anywhere.</summary>
public sealed class FileAnalytics : IAnalytics
{
    private static readonly JsonWriterOptions Form = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private bool _enabled;

    public void Enable() => _enabled = true;

    public void ApplicationOpened() => Log("app_open");

    public void Log(string name, params ReadOnlySpan<AnalyticsValue> parameters)
    {
        if (!_enabled || Host.Setting("AnalyticsFile") is not { } file)
            return;
        // Built before the errand is sent, because a lambda cannot capture a span and the time has
        // to be the event's. An absolute path in the setting replaces the user folder.
        var (path, line) = (Path.Combine(Files.UserFolder, file), Line(name, parameters));
        Errands.Disk.Send(() => Write(path, line));
    }

    private void Write(string path, string line)
    {
        try
        {
            File.AppendAllText(path, line);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // One failed append drops later events until Enable is called again.
            _enabled = false;
            Engine.Log.Warning($"Events are not written: {failure.Message}");
        }
    }

    private static string Line(string name, ReadOnlySpan<AnalyticsValue> parameters)
    {
        using var text = new MemoryStream();
        // Disposing the writer flushes its buffer into the stream, so this block must end before
        // the text is read.
        using (var line = new Utf8JsonWriter(text, Form))
        {
            line.WriteStartObject();
            line.WriteString("event", name);
            line.WriteString("time", Clock.UtcNow);
            line.WriteStartObject("parameters");
            foreach (var (parameter, value) in parameters)
            {
                line.WritePropertyName(parameter);
                // Declared as object, the value is written by its runtime type: 3 stays a number.
                JsonSerializer.Serialize(line, value);
            }
            line.WriteEndObject();
            line.WriteEndObject();
        }
        return Encoding.UTF8.GetString(text.ToArray()) + "\n";
    }
}
