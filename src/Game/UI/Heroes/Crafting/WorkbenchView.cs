/*
 * Shows a workbench as two lists, products and material slots, and passes clicks on their entries
 * to the controller by index. A change of the controller's lists goes to the list controllers,
 * whose entries are set up by the fill methods. Those methods read the data back from the
 * controller by the entry's index.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class WorkbenchView : BaseView
{
    /// <summary>Its entries carry an <see cref="ItemThumbnailController"/>.</summary>
    internal required ListController _productsController;

    /// <summary>Its entries carry a <see cref="WorkbenchSlotController"/>.</summary>
    internal required ListController _slotsController;

    internal required BaseView _infoView;

    [Controller(localTransform: true)] internal WorkbenchController _controller = null!;

    protected override void Initialize()
    {
        // Both fill commands are set before the bindings, so no list can receive items while it
        // has no way to fill its entries.
        _productsController.ListItemInitializeCommand = FillProduct;
        _slotsController.ListItemInitializeCommand = FillSlot;
        Bind(_controller.Products, UpdateProducts);
        Bind(_controller.Slots, _slotsController.Items.SetValueLaudly);
        Bind(_controller.ShowInfo, _infoView.SetShowState);
    }

    private void UpdateProducts(List<ItemStack>? products)
    {
        _productsController.Items.SetValueLaudly(products);
        // Only null hides the list; an empty one leaves it active.
        _productsController.Object.Active = products is not null;
    }

    private void FillProduct(ListItemController entry)
    {
        entry.OnSelectedCommand = () => _controller.OnProductSlotClickCommand(entry.Index);
        var thumbnail = entry.Object.Get<ItemThumbnailController>()!;
        thumbnail.SetStack(_controller.Products.Value?.ElementAtOrDefault(entry.Index));
        thumbnail.ViewOnlyDetail = true;
    }

    private void FillSlot(ListItemController entry)
    {
        entry.OnSelectedCommand = () => _controller.OnMaterialSlotClickCommand(entry.Index);
        // SetSlot first ends the subscriptions to the entry's former slot, so an entry can be
        // filled again without following two slots.
        entry.Object.Get<WorkbenchSlotController>()!.SetSlot(_controller.Slots.Value.ElementAtOrDefault(entry.Index));
    }
}
