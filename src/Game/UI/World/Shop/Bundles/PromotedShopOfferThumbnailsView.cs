/*
 * Shows the promoted bundles as a list of thumbnails. The controller's offers become the items,
 * Fill hands each item its offer by index, and the index of a selected item goes back to the
 * controller, which opens the details.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class PromotedShopOfferThumbnailsView : BaseView
{
    internal required ListController _thumbnails;

    [Controller(localTransform: true)] internal PromotedShopOfferThumbnailsController _controller = null!;

    protected override void Initialize()
    {
        // Set before the offers are bound, so that items made by the binding are filled.
        _thumbnails.ListItemInitializeCommand = Fill;
        _thumbnails.OnItemSelectedCommand = _controller.ShowOfferCommand;
        Bind(_controller.Offers, _thumbnails.Items.SetValueLaudly);
    }

    private void Fill(ListItemController item) => ControllerLocator.Get<ShopOfferThumbnailController>(item)?.SetData(_controller.Offers.Value[item.Index]);
}
