using System.Collections;

namespace Quendal.Core;

/// <summary>Loads the texts of all languages, once for the program's lifetime, and chooses the player's.</summary>
internal sealed class PrepareLocalization : BaseWorkflowComponent
{
    /// <summary>Name of the sheet of texts.</summary>
    internal string _listID = "Texts";

    public override IEnumerator IE_Execute()
    {
        if (!Localization.Initialized)
            yield return new Spreadsheet().Get(_listID, Load, reason => throw new FileNotFoundException(reason), "tsv");
    }

    internal static void Load(string text)
    {
        var rows = CsvUtility.GetDictionary<string, LocalizationRecord>(text, nameof(LocalizationRecord.ID), false, '\n', '\t');
        foreach (var column in TypeMembers.Of(typeof(LocalizationRecord)).Properties.Values)
        {
            if (column.Name == nameof(LocalizationRecord.ID))
                continue;
            Dictionary<string, string> translations = [];
            foreach (var (key, row) in rows)
                if (column.GetValue(row) is string translation)
                    translations.Add(key, translation);
            Localization.AddLanguage(column.Name, translations);
        }

        Localization.SetLanguage(AppSettings.Instance.Language.Value);
    }
}
