/*
 * Fills the window with a purchase widget for the controller's current offer, rebuilds it when
 * that offer changes, and reports the offer as viewed when the window shows.
 */
using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

internal sealed class ShopOfferDetailView : BaseView
{
    internal required LocalizeText _title;
    internal required SceneObject _offerParent;

    /// <summary>For offers that have no full template of their own.</summary>
    internal required ITemplate<ShopOfferController> _template;

    [Controller(localTransform: true)] internal ShopOfferDetailController _controller = null!;

    protected override void Initialize() => Bind(_controller.Offer, UpdateOffer);

    protected override void Showing() => _controller.OnShowedCommand();

    private void UpdateOffer(ShopOffer? offer)
    {
        // Clearing comes before the null check, so a null offer leaves the parent empty and an
        // earlier widget never stays beside the new one.
        _offerParent.DestroyChildren();
        if (offer is null)
            return;
        _title.LocID = offer.Title;
        var widget = ShopOfferController.Create(offer.CustomFullDetail ?? _template, _offerParent, offer);
        widget.BuyCommand = payType =>
        {
            _controller.BuyCommand();
            widget.Buy(payType, openWithouthCloseFocused: true);
        };
    }
}
