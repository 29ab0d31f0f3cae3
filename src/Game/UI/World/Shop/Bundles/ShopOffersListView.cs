using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Folded away until the player asks for it, since the carousel shows the same bundles.</summary>
internal sealed class ShopOffersListView : BaseView
{
    internal required SceneObject _offersParent;

    /// <summary>For bundles that have no compact template of their own.</summary>
    internal required ITemplate<ShopOfferController> _universalTemplate;

    /// <summary>Only there while the list would show more than the carousel does.</summary>
    internal required SceneObject _unfoldButton;

    [Controller(localTransform: true)] internal ShopOffersListController _controller = null!;

    private bool _isUnfolded;

    public void UI_Toggle()
    {
        _isUnfolded = !_isUnfolded;
        UpdateOffers(_controller.Offers.Value);
    }

    protected override void Initialize() => Bind(_controller.Offers, UpdateOffers);

    private void UpdateOffers(List<ShopOffer> offers)
    {
        _unfoldButton.Active = offers.Count > 1;
        _offersParent.DestroyChildren();
        _offersParent.Active = _isUnfolded && offers.Count > 1;
        if (_offersParent.Active)
            offers.ForEach(offer => ShopOfferController.Create(offer.CustomCompactDetail ?? _universalTemplate, _offersParent, offer));
    }
}
