namespace Quendal.Core;

/// <summary>Small values that services keep by key.</summary>
internal static class PreferenceStorage
{
    public static void SaveToInt(string key, int value) => Preferences.Set(key, value);

    public static void SaveToFloat(string key, float value) => Preferences.Set(key, value);

    public static void SavetoString(string key, string? value) => Preferences.Set(key, value);

    /// <summary>Returns the text that was stored.</summary>
    public static string SaveToJson(string key, object value)
    {
        var json = Json.Write(value);
        Preferences.Set(key, json);
        return json;
    }

    public static int LoadFromInt(string key) => Preferences.Int(key);

    public static float LoadFromFloat(string key) => Preferences.Float(key);

    public static string? LoadFromString(string key) => Preferences.Text(key);

    /// <summary>Throws when the stored text is no <typeparamref name="T"/>.</summary>
    public static T? LoadFromJson<T>(string key) => Preferences.Text(key) is { } json ? Json.Read<T>(json) : default;

    public static bool HasKey(string key) => Preferences.Has(key);

    public static void Clear(string key) => Preferences.Remove(key);
}
