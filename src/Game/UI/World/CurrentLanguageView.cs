/*
 * Shows the current language's name, while two buttons step to its neighbours. The bound number
 * only triggers the update; Localization supplies the name.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class CurrentLanguageView : BaseView
{
    internal required Label _text;

    [Controller] internal CurrentLanguageController _controller = null!;

    public void UI_Next() => _controller.Step(1);

    public void UI_Previous() => _controller.Step(-1);

    protected override void Initialize() => Bind(_controller.Language, _ => _text.Text = Localization.GetLanguageName(Localization.CurrentLanguage));
}
