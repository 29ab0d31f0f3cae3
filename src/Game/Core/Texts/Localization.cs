using System.Globalization;

namespace Quendal.Core;

/// <summary>The game's texts by key, in the language of the player's choice.</summary>
internal static class Localization
{
    public const string English = "en";

    /// <summary>The numbers by which the player's setting and the system name a language, and the country that news are asked for.</summary>
    private static readonly (int Number, string Code, string Country)[] Languages =
    [
        (10, English, "US"), (7, "cs", "CZ"), (21, "it", "IT"), (14, "fr", "FR"), (15, "de", "DE"), (34, "es", "SP"), (27, "pl", "PL"), (30, "ru", "RU"),
    ];

    private static readonly Dictionary<string, LanguageData> Data = [];
    private static string _currentLanguageCode = "";

    static Localization() => Statics.OnReset(() =>
    {
        Data.Clear();
        (_currentLanguageCode, CurrentLanguageIsoCode, OnCurrentLanguageChanged) = ("", "", null);
    });

    public static event Action<string>? OnCurrentLanguageChanged;

    /// <summary>True once a language is loaded.</summary>
    public static bool Initialized => Data.Count > 0;

    /// <summary>Empty until the texts are loaded. A language that is not loaded cannot become current.</summary>
    public static string CurrentLanguage
    {
        get => _currentLanguageCode;
        set
        {
            if (value == _currentLanguageCode || !Data.ContainsKey(value))
                return;
            _currentLanguageCode = value;
            OnCurrentLanguageChanged?.Invoke(value);
        }
    }

    /// <summary>Language and country in one: "enUS".</summary>
    public static string CurrentLanguageIsoCode { get; private set; } = "";

    /// <summary>
    /// The text of a key, each old text in <paramref name="replaces"/> replaced by its new one, in turn. A key without a text is its own text.
    /// </summary>
    public static string Get(string locKey, IReadOnlyDictionary<string, string>? replaces = null)
    {
        if (Find(locKey) is not { } text)
            return locKey;
        if (replaces is not null)
            foreach (var (old, replacement) in replaces)
                text = text.Replace(old, replacement);
        return text;
    }

    public static bool HasKey(string locKey) => Find(locKey) is not null;

    public static void SetLanguage(string languageCode)
    {
        CurrentLanguage = languageCode;
        CurrentLanguageIsoCode = languageCode + GetCountryCode(languageCode);
    }

    public static void SetLanguage(int systemLanguage) => SetLanguage(CodeOf(systemLanguage));

    /// <summary>English for every number that stands for no language of the game.</summary>
    public static string CodeOf(int systemLanguage) => Array.Find(Languages, language => language.Number == systemLanguage).Code ?? English;

    public static string GetCountryCode(string code) => Array.Find(Languages, language => language.Code == code).Country ?? "US";

    public static void AddLanguage(string languageCode, Dictionary<string, string> translations)
    {
        var name = NativeName(languageCode);
        Data.Add(languageCode, new LanguageData(char.ToUpperInvariant(name[0]) + name[1..], translations));
    }

    /// <summary>What its speakers call the language.</summary>
    public static string GetLanguageName(string languageCode) => Data.GetValueOrDefault(languageCode)?.Name ?? "UNKNOWN";

    private static string NativeName(string languageCode)
    {
        try
        {
            return new CultureInfo(languageCode).NativeName;
        }
        catch (CultureNotFoundException failure)
        {
            throw new NotSupportedException($"The system has no culture data for \"{languageCode}\". On Linux it comes with the package libicu.", failure);
        }
    }

    private static string? Find(string key) => Data.GetValueOrDefault(_currentLanguageCode)?.Translations.GetValueOrDefault(key);

    private sealed record LanguageData(string Name, Dictionary<string, string> Translations);
}
