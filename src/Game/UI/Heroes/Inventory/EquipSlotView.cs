/*
 * Shows one equipment slot: the icon of its item type and the thumbnail of the worn item, whose
 * show state is switched off while the slot is empty.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class EquipSlotView : BaseView
{
    internal required Image _itemTypeIcon;
    internal required ItemThumbnailController _itemControler;
    internal required ItemThumbnailView _itemView;

    [Controller(localTransform: true)] internal EquipSlotController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.ItemTypeIcon, icon => _itemTypeIcon.Sprite = icon);
        Bind(_controller.Item, item =>
        {
            _itemControler.SetData(item);
            _itemView.SetShowState(item is not null);
        });
    }
}
