/*
 * Shows one product stack by binding the icon, title, count and shortage of its
 * ProductStackController to the widgets that are set; each of them is optional, and an absent one
 * is skipped.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class ProductStackView : BaseView
{
    internal Image? _icon;
    internal Label? _count;
    internal LocalizeText? _title;
    internal Button? _button;

    /// <summary>Colours the count by whether the player has enough.</summary>
    internal bool _changeCountColor;

    internal Color _normalColor = Color.White, _missingColor = "#ff0000";

    [Controller(localTransform: true)] internal ProductStackController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Icon, picture => _icon?.Sprite = picture);
        Bind(_controller.Title, key => _title?.LocID = key);
        Bind(_controller.Count, count => _count?.Text = TextFormat.Number(count));
        Bind(_controller.Missing, missing =>
        {
            if (_changeCountColor)
                _count?.Color = missing ? _missingColor : _normalColor;
            // Stands outside the check of _changeCountColor: a shortage blocks the press even
            // where the count keeps its colour.
            _button?.Interactable = !missing;
        });
    }
}
