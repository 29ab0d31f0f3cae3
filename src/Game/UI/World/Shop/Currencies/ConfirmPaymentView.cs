/*
 * Shows the item, the price and whether it can be paid, as the controller's SetData gives them,
 * and passes the confirmation back to it.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class ConfirmPaymentView : BaseView
{
    internal required ItemThumbnailController _itemThumbnail;
    internal required LocalizeText _title, _description;
    internal required PaymentPriceController _priceController;

    [Controller(localTransform: true)] internal ConfirmPaymentController _controller = null!;

    public void UI_Confirm() => _controller.ConfirmCommand();

    protected override void Initialize()
    {
        Bind(_controller.Item, UpdateItem);
        Bind(_controller.Price, _priceController.SetPayment);
        Bind(_controller.IsAvailable, available => _priceController.IsPaymentAvailable = available);
    }

    private void UpdateItem(ProductStack? item)
    {
        // The controller sets null before each item, so that the same stack is announced again.
        // That step has nothing to draw.
        if (item is null)
            return;
        // Must come before the words, since the thumbnail's own title and description are used
        // when the seller gives none.
        _itemThumbnail.SetStack(item);
        _itemThumbnail.ViewOnlyDetail = true;
        (_title.LocID, _description.LocID) = _controller.Words ?? (_itemThumbnail.Title.Value, _itemThumbnail.Description.Value);
    }
}
