using Quendal.Core;

namespace Quendal.UI;

internal sealed class LanguagesView : BaseView
{
    /// <summary>The languages on offer, in their order: the machine's number, and the key of what their speakers call them.</summary>
    public static readonly (int Number, string LocID)[] Offered =
    [
        (10, "ui/language_english"), (7, "ui/language_czech"), (21, "ui/language_italian"), (14, "ui/language_french"),
        (15, "ui/language_german"), (34, "ui/language_spanish"), (27, "ui/language_polish"), (30, "ui/language_russian"),
    ];

    /// <summary>For each of <see cref="Offered"/>, what marks it as chosen or not.</summary>
    internal List<Action<bool>> _languages = [];

    [Controller(localTransform: true)] internal LanguagesController _controller = null!;

    /// <summary>The index of English for a language that is not on offer.</summary>
    public static int GetLanguageIndex(int language) => Math.Max(0, Array.FindIndex(Offered, offer => offer.Number == language));

    /// <summary>Empty for a language that is not on offer.</summary>
    public static string GetLanguageLocID(int language) => Array.Find(Offered, offer => offer.Number == language).LocID ?? "";

    public void UI_SetLanguage(int index) => _controller.Language.Value = Offered[index >= 0 && index < Offered.Length ? index : 0].Number;

    protected override void Initialize() => Bind(_controller.Language, UpdateLanguage);

    private void UpdateLanguage(int language)
    {
        foreach (var (index, mark) in _languages.Index())
            mark(index == GetLanguageIndex(language));
    }
}
