/*
 * Keeps a label on the name of the current language, by binding the setting to the text key that
 * LanguagesView finds for it.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class CurrentLanguageView : BaseView
{
    internal required LocalizeText _text;

    [Controller(localTransform: true)] internal CurrentLanguageController _controller = null!;

    protected override void Initialize() => Bind(_controller.Language, language => _text.LocID = LanguagesView.GetLanguageLocID(language));
}
