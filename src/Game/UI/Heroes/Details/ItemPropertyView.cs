/*
 * Draws one line of an item's panel, passing the lock state, icon and finished text from
 * ItemPropertyController straight to the widgets, without formatting anything itself.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class ItemPropertyView : BaseView
{
    internal required Action<bool> _locked;
    internal required Image _icon;
    internal required Action<string> _text;

    [Controller(localTransform: true)] internal ItemPropertyController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.IsLocked, _locked);
        Bind(_controller.Icon, icon => _icon.Sprite = icon);
        Bind(_controller.Text, _text);
    }
}
