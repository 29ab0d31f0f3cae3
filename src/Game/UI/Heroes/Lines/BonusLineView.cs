/*
 * Passes the controller's lock state, icon and text to whichever outputs are set, skipping those
 * left null; the sealed classes add no behaviour, only a type of their own for each kind of line.
 */
using Quendal.Core;

namespace Quendal.UI;

internal abstract class BonusLineView : BaseView
{
    internal Action<bool>? _locked;
    internal Image? _icon;
    internal Action<string>? _text;

    [Controller(localTransform: true)] internal BonusLineController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.IsLocked, isLocked => _locked?.Invoke(isLocked));
        Bind(_controller.Icon, icon => _icon?.Sprite = icon);
        Bind(_controller.Text, text => _text?.Invoke(text));
    }
}

internal sealed class ItemPropertyView : BonusLineView;

internal sealed class PerkPropertyView : BonusLineView;

internal sealed class HeroTalentPropertyView : BonusLineView;
