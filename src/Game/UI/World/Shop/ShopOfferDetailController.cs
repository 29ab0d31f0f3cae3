using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The window that shows one offer in full and sells it.</summary>
internal sealed class ShopOfferDetailController : BaseController
{
    [Inject] internal ShopService _shopService = null!;
    [Inject] internal WindowManager _windowManager = null!;

    public ObservableProperty<ShopOffer?> Offer { get; } = new();

    /// <summary>Closes the window before the purchase, so that the rewards open over what lay below it.</summary>
    public Action BuyCommand => CloseWindow;

    public Action OnShowedCommand => MarkAsShowed;

    public void SetData(ShopOffer? offer) => Offer.Value = offer;

    /// <summary>Opens the window on top of the focused one; does nothing for null.</summary>
    public void Open(ShopOffer? offer)
    {
        if (offer is null)
            return;
        SetData(offer);
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.ShopOfferDetail);
    }

    private void MarkAsShowed()
    {
        if (Offer.Value is { } offer)
            _shopService.MarkAsViewed(offer);
    }
}
