/*
 * Fills the item panels each time the window is shown and compares the first two with each other.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class EquipItemComparatorView : BaseView
{
    internal required ItemDetailController[] _itemControllers;

    [Controller(localTransform: true)] internal EquipItemComparatorController _controller = null!;

    protected override void Showing()
    {
        _itemControllers.Fill(_controller.Items.Value, (panel, item) => panel.SetData(item, stack: null, noSetPieces: false));
        if (_controller.Items.Value.Count < 2)
            return;
        // Both panels have their items by now, which each comparison relies on.
        _itemControllers[0].CompareWith(_itemControllers[1]);
        _itemControllers[1].CompareWith(_itemControllers[0]);
    }
}
