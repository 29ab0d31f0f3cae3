namespace Quendal.Engine;

/// <summary>
/// Small values that outlive the program: one int, float or string for each key. Changes go to the disk by themselves, unless told otherwise. A key that is
/// absent, or holds another kind, reads as 0 or null.
/// </summary>
public static class Preferences
{
    private static StoredRecord<Content> _store = new("Preferences");
    private static Content? _content;

    /// <summary>Whether there are changes that are not written to the file yet.</summary>
    private static bool _isAhead;

    static Preferences() => Statics.OnReset(() => (_content, _store, _isAhead) = (null, new StoredRecord<Content>("Preferences"), false));

    /// <summary>The file was damaged when this program started: a key that is absent may have been there.</summary>
    public static bool AreLost => Current is not null && _store.IsLost;

    private static Content Current => _content ??= _store.Load();

    /// <summary>Reads an empty record, on any thread: the first reading of a kind of JSON takes far longer than all later ones.</summary>
    public static void Rehearse() => Json.Read<Content>(Json.Write(new Content()));

    public static bool Has(string key) => Current.Ints.ContainsKey(key) || Current.Floats.ContainsKey(key) || Current.Texts.ContainsKey(key);

    public static int Int(string key) => Current.Ints.GetValueOrDefault(key);

    public static float Float(string key) => Current.Floats.GetValueOrDefault(key);

    public static string? Text(string key) => Current.Texts.GetValueOrDefault(key);

    public static void Set(string key, int value) => Set(Current.Ints, key, value);

    public static void Set(string key, float value) => Set(Current.Floats, key, value);

    /// <summary>For a value that changes in every frame: it can be read at once, and reaches the disk with <see cref="Flush"/> or any other change.</summary>
    public static void SetUnflushed(string key, float value) => Put(Current.Floats, key, value);

    /// <summary>Also writes what the disk has refused, so that nothing is lost once it has room again.</summary>
    public static void Flush()
    {
        if (_isAhead || _store.IsRefused)
            _store.Save(Current);
        _isAhead = false;
    }

    /// <summary>A null value removes the key.</summary>
    public static void Set(string key, string? value)
    {
        if (value is null)
            Remove(key);
        else
            Set(Current.Texts, key, value);
    }

    public static void Remove(string key)
    {
        _isAhead |= Drop(key);
        Flush();
    }

    public static void Clear()
    {
        (_content, _isAhead) = (new Content(), true);
        Flush();
    }

    private static void Set<T>(Dictionary<string, T> kind, string key, T value)
    {
        Put(kind, key, value);
        Flush();
    }

    private static void Put<T>(Dictionary<string, T> kind, string key, T value)
    {
        if (kind.TryGetValue(key, out var old) && EqualityComparer<T>.Default.Equals(old, value))
            return;
        Drop(key);
        kind[key] = value;
        _isAhead = true;
    }

    private static bool Drop(string key) => Current.Ints.Remove(key) | Current.Floats.Remove(key) | Current.Texts.Remove(key);

    private sealed class Content
    {
        public Dictionary<string, int> Ints { get; set => field = value ?? []; } = [];

        public Dictionary<string, float> Floats { get; set => field = value ?? []; } = [];

        public Dictionary<string, string> Texts { get; set => field = value ?? []; } = [];
    }
}
