using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

internal sealed class PromoteShopOffersView : BaseView
{
    internal required SceneObject _offersParent;

    /// <summary>For bundles that have no compact template of their own.</summary>
    internal required ITemplate<ShopOfferController> _template;

    [Controller(localTransform: true)] internal PromoteShopOffersController _controller = null!;

    /// <summary>Called with how many offers there are, so that the frame can fit them.</summary>
    public Action<int>? OnCountChanged { get; set; }

    protected override void Initialize() => Bind(_controller.Offers, UpdateOffers);

    protected override void Showed()
    {
        base.Showed();
        _controller.OnShowedCommand();
    }

    protected override void Hiden() => _controller.OnClosed();

    private void UpdateOffers(List<ShopOffer> offers)
    {
        _offersParent.DestroyChildren();
        foreach (var offer in offers)
        {
            var widget = ShopOfferController.Create(offer.CustomCompactDetail ?? _template, _offersParent, offer);
            widget.BuyCommand = payType => widget.Buy(payType, openWithouthCloseFocused: true);
        }
        OnCountChanged?.Invoke(offers.Count);
    }
}
