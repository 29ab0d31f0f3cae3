/*
 * Passes each slot change to the EquipSlotController of the same layer; a layer without one is
 * ignored. Showing requests every slot again, so the page opens with what is worn now.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class EquipInventoryView : BaseView
{
    internal required List<EquipSlotController> _slots;

    [Controller(localTransform: true)] internal EquipInventoryController _controller = null!;

    protected override void Initialize() => Listen(UpdateSlot, h => _controller.OnSlotChanged += h, h => _controller.OnSlotChanged -= h);

    protected override void Showing() => _controller.RefreshCommand();

    private void UpdateSlot(EquipLayer layer, EquipItem? item) => _slots.Find(slot => slot.Layer == layer)?.SetItem(item);
}
