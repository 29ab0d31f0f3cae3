/*
 * Writes the name, number and colour of one thing on the floor whenever the controller's values
 * change, which happens in ItemTitleController.Show.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class ItemTitleView : BaseView
{
    internal required LocalizeText _title;
    internal required Label _count;
    internal required ItemRarityColor _itemRarityColor;

    [Controller(localTransform: true)] internal ItemTitleController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Title, title => _title.LocID = title ?? "");
        Bind(_controller.Count, UpdateCount);
        // Common and anything below it stays white; the colour table is asked from the next rarity
        // up.
        Bind(_controller.Rarity, rarity => _title.Text?.Color = rarity <= ItemRarity.Common ? Color.White : _itemRarityColor.GetColor(rarity));
    }

    private void UpdateCount(int count)
    {
        _count.Text = $"x{TextFormat.Number(count)}";
        // A single thing shows its name alone; three show "x3".
        _count.Object.Active = count > 1;
    }
}
