/*
 * Shows the carousel's current bundle as a single widget, with arrows and page markers around it.
 * Arrows and markers only send commands; the controller then changes its values, and the bindings
 * redraw from those. The widget is replaced whenever another offer arrives.
 */
using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

internal sealed class ShopOffersCarouselView : BaseView
{
    internal required SceneObject _previous, _next;

    /// <summary>The markers of the pages.</summary>
    internal required ListController _pagesController;

    /// <summary>For bundles that have no compact template of their own.</summary>
    internal required ITemplate<ShopOfferController> _template;

    internal required SceneObject _offerParent;

    [Controller(localTransform: true)] internal ShopOffersCarouselController _controller = null!;

    private ShopOfferController? _current;

    public void UI_Previous() => _controller.PreviousCommand();

    public void UI_Next() => _controller.NextCommand();

    protected override void Initialize()
    {
        // A marker sends its index straight to the controller, which clamps it.
        _pagesController.OnItemSelectedCommand = _controller.SelectCommand;
        Bind(_controller.Offer, UpdateOffer);
        Bind(_controller.Offers, pages => _pagesController.Items.Value = pages);
        Bind(_controller.SelectedIndex, _pagesController.SelectedIndex.SetValueLaudly);
        Bind(_controller.ShowPrevious, shown => _previous.Active = shown);
        Bind(_controller.ShowNext, shown => _next.Active = shown);
    }

    private void UpdateOffer(ShopOffer? offer)
    {
        // The old widget goes first, as the parent holds one at a time. A null offer, which comes
        // when there are no bundles, leaves it empty.
        _current?.Object.Destroy();
        _current = offer is null ? null : ShopOfferController.Create(offer.CustomCompactDetail ?? _template, _offerParent, offer);
    }
}
