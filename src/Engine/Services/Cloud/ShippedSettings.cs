using System.Globalization;
using System.Text.Json;

namespace Quendal.Engine;

/// <summary>
/// Answers from the file "Config/RemoteConfig" that came with the game. So that a season never ends for good, the file may name the running month:
/// "$month" is its number counted through the years, "$ofYear" the one from 1 to 12, "$first" and "$next" are the first moments of it and of the
/// next one, "$third" runs from 1 to 3.
/// </summary>
public sealed class ShippedSettings : IRemoteSettings
{
    private Dictionary<string, JsonElement> _values = [];

    public event Action<RemoteOrigin>? Fetched;

    public bool IsSignedIn { get; private set; }

    public IOperation SignIn()
    {
        var signIn = new Answer();
        News.Post(() => IsSignedIn = signIn.IsDone = true);
        return signIn;
    }

    public void Fetch(RemoteRequest request) => News.Post(() =>
    {
        _values = Read(Assets.Text("Config/RemoteConfig"), Clock.UtcNow);
        Fetched?.Invoke(RemoteOrigin.Default);
    });

    public string Json(string key) => _values.TryGetValue(key, out var value) ? value.GetRawText() : "{}";

    public string Text(string key) => _values.TryGetValue(key, out var value) ? value.ToString() : "";

    internal static Dictionary<string, JsonElement> Read(string? text, DateTime now)
    {
        if (text is null)
            return [];
        var first = new DateTime(now.Year, now.Month, 1, 0, 0, 0, DateTimeKind.Utc);
        var month = now.Year * 12 + now.Month;
        text = text
            .Replace("\"$month\"", month.ToString(CultureInfo.InvariantCulture))
            .Replace("\"$ofYear\"", now.Month.ToString(CultureInfo.InvariantCulture))
            .Replace("\"$third\"", (month % 3 + 1).ToString(CultureInfo.InvariantCulture))
            .Replace("\"$first\"", Engine.Json.Write(first))
            .Replace("\"$next\"", Engine.Json.Write(first.AddMonths(1)));
        try
        {
            return Engine.Json.Read<Dictionary<string, JsonElement>>(text) ?? [];
        }
        catch (JsonException failure)
        {
            Log.Error($"The shipped settings cannot be read: {failure.Message}");
            return [];
        }
    }

    private sealed class Answer : IOperation
    {
        public bool IsDone { get; set; }
    }
}
