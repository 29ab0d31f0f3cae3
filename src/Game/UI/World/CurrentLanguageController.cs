using Quendal.Core;

namespace Quendal.UI;

/// <summary>The language of all texts, and the way to the next one.</summary>
internal sealed class CurrentLanguageController : BaseController
{
    /// <summary>By the number that the machine has for it.</summary>
    public ObservableProperty<int> Language { get; private set; } = new();

    public void Step(int by) => Language.Value = Localization.Neighbour(Language.Value, by);

    protected override void Initialize() => Language = AppSettings.Instance.Language;
}
