using System.Text;
using System.Text.Json;

namespace Quendal.Engine;

/// <summary>
/// Small values that outlive the program: one whole number, one fraction or one text to a key. Every change goes to the disk at once.
/// A key that is absent, or holds another kind, reads as 0 or none.
/// </summary>
public static class Preferences
{
    private const string FileName = "Preferences.json";

    private static Content? content;
    private static bool unwritable;

    static Preferences() => Statics.OnReset(Forget);

    private static Content Current => content ??= Load();

    public static bool Has(string key) => Current.Ints.ContainsKey(key) || Current.Floats.ContainsKey(key) || Current.Texts.ContainsKey(key);

    public static int Int(string key) => Current.Ints.GetValueOrDefault(key);

    public static float Float(string key) => Current.Floats.GetValueOrDefault(key);

    public static string? Text(string key) => Current.Texts.GetValueOrDefault(key);

    public static void Set(string key, int value) => Set(Current.Ints, key, value);

    public static void Set(string key, float value) => Set(Current.Floats, key, value);

    /// <summary>No text removes the key.</summary>
    public static void Set(string key, string? value)
    {
        if (value is null)
            Remove(key);
        else
            Set(Current.Texts, key, value);
    }

    public static void Remove(string key)
    {
        if (Drop(key))
            Save();
    }

    public static void Clear()
    {
        content = new Content();
        Save();
    }

    /// <summary>The next question reads the file anew.</summary>
    internal static void Forget() => (content, unwritable) = (null, false);

    private static void Set<T>(Dictionary<string, T> kind, string key, T value)
    {
        if (kind.TryGetValue(key, out var old) && EqualityComparer<T>.Default.Equals(old, value))
            return;
        Drop(key);
        kind[key] = value;
        Save();
    }

    private static bool Drop(string key) => Current.Ints.Remove(key) | Current.Floats.Remove(key) | Current.Texts.Remove(key);

    /// <summary>A disk that takes nothing must not stop the game: the values hold until it ends, and the log tells once.</summary>
    private static void Save()
    {
        try
        {
            Files.WriteWhole(FileName, Encoding.UTF8.GetBytes(Json.Write(Current)));
            unwritable = false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (!unwritable)
                Log.Error($"Preferences are not kept: {failure.Message}");
            unwritable = true;
        }
    }

    private static Content Load()
    {
        try
        {
            if (!Files.Exists(FileName))
                return new Content();
            return Json.Read<Content>(Encoding.UTF8.GetString(Files.ReadWhole(FileName))) is { Ints: { }, Floats: { }, Texts: { } } read
                ? read
                : throw new JsonException("a part is missing");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"Preferences start anew, the old ones could not be read{PutAside()}: {failure.Message}");
            return new Content();
        }
    }

    private static string PutAside()
    {
        const string aside = "Preferences.unreadable.json";
        try
        {
            Files.Move(FileName, aside);
            return $" and are now called {aside}";
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    private sealed class Content
    {
        public Dictionary<string, int> Ints { get; set; } = [];

        public Dictionary<string, float> Floats { get; set; } = [];

        public Dictionary<string, string> Texts { get; set; } = [];
    }
}
