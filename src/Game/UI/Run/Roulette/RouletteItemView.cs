/*
 * Redraws one field of the wheel whenever RouletteView puts another stack into its controller's
 * Item.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class RouletteItemView : BaseView
{
    internal required Image _icon;
    internal required Label _count;
    internal Action<ItemRarity>? _rarity;

    [Controller(localTransform: true)] internal RouletteItemController _controller = null!;

    protected override void Initialize() => Bind(_controller.Item, item =>
    {
        _icon.Sprite = item.Icon;
        // Emptied without ShowCount, so that no earlier number stays.
        _count.Text = item.ShowCount ? TextFormat.Number(item.Count) : "";
        _rarity?.Invoke(item.Rarity);
    });
}
