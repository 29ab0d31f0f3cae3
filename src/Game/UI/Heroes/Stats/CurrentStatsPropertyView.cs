/*
 * Copies the icon and the text from its CurrentStatsPropertyController to the widgets through two
 * bindings, and keeps no state of its own.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class CurrentStatsPropertyView : BaseView
{
    internal required Image _icon;
    internal required Action<string> _text;

    [Controller(localTransform: true)] internal CurrentStatsPropertyController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Icon, icon => _icon.Sprite = icon);
        Bind(_controller.Text, _text);
    }
}
