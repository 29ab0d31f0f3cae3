using System.Collections;

namespace Quendal.Core;

/// <summary>Loads the texts of all languages, once for the program's lifetime, and chooses the player's.</summary>
internal sealed class PrepareLocalization : BaseWorkflowComponent
{
    /// <summary>Texts by the sheet, the language and their key. What is shipped never changes: a game that starts again in the same process has it.</summary>
    private static readonly Dictionary<string, Dictionary<string, Dictionary<string, string>>> Known = [];

    /// <summary>Name of the sheet of texts.</summary>
    internal string _listID = "Texts";

    public override IEnumerator IE_Execute()
    {
        if (Localization.Initialized)
            yield break;
        if (Known.TryGetValue(_listID, out var texts))
            Take(texts);
        else
            yield return new Spreadsheet().Get(_listID, text => Take(Known[_listID] = Read(text)), reason => throw new FileNotFoundException(reason), "tsv");
    }

    internal static void Load(string text) => Take(Read(text));

    private static Dictionary<string, Dictionary<string, string>> Read(string text)
    {
        var rows = CsvUtility.GetDictionary<string, LocalizationRecord>(text, nameof(LocalizationRecord.ID), false, '\n', '\t');
        Dictionary<string, Dictionary<string, string>> languages = [];
        foreach (var column in TypeMembers.Of(typeof(LocalizationRecord)).Properties.Values)
        {
            if (column.Name == nameof(LocalizationRecord.ID))
                continue;
            var translations = languages[column.Name] = [];
            foreach (var (key, row) in rows)
                if (column.GetValue(row) is string translation)
                    translations.Add(key, translation);
        }

        return languages;
    }

    private static void Take(Dictionary<string, Dictionary<string, string>> languages)
    {
        foreach (var (language, translations) in languages)
            Localization.AddLanguage(language, translations);
        Localization.SetLanguage(AppSettings.Instance.Language.Value);
    }
}
