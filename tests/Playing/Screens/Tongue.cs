using Quendal.Core;
using Quendal.UI;

namespace Playing;

/// <summary>The language that the game speaks.</summary>
internal static class Tongue
{
    /// <summary>Puts the game into each of its languages, and in the end back into the present one.</summary>
    public static IEnumerable<string> Each()
    {
        foreach (var _ in LanguagesView.Offered)
        {
            yield return Localization.CurrentLanguage;
            Change();
        }
    }

    /// <summary>To the next in the settings' order, round and round.</summary>
    public static void Change()
    {
        var (offered, current) = (LanguagesView.Offered, AppSettings.Instance.Language);
        current.Value = offered[(Array.FindIndex(offered, language => language.Number == current.Value) + 1) % offered.Length].Number;
    }

    public static void Change(string code)
    {
        while (Localization.CurrentLanguage != code)
            Change();
    }
}
