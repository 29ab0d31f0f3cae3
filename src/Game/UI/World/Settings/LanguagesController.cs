using Quendal.Core;

namespace Quendal.UI;

/// <summary>The language of all texts.</summary>
internal class LanguagesController : BaseController
{
    /// <summary>The setting itself: the system's number for the language.</summary>
    public ObservableProperty<int> Language { get; private set; } = new();

    protected override void Initialize() => Language = AppSettings.Instance.Language;
}

/// <summary>The current language, for a label that only names it.</summary>
internal sealed class CurrentLanguageController : LanguagesController;
