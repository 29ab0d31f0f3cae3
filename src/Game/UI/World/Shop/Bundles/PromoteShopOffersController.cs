using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The popup with bundles that greets the player. It closes itself when none is left in it.</summary>
internal sealed class PromoteShopOffersController : BaseController
{
    [Inject] internal PromoteShopOfferService _promoteOfferService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal ShopService _shopService = null!;

    private bool _isShown;

    public ObservableProperty<List<ShopOffer>> Offers => _promoteOfferService.Offers;

    public Action OnShowedCommand => Showed;

    public Action OnClosed => MarkAsShowed;

    protected override void Initialize()
    {
        Listen(CloseIfEmpty, h => _promoteOfferService.OnChanged += h, h => _promoteOfferService.OnChanged -= h);
        Listen((WindowView _) => CloseIfEmpty(), h => _windowManager.OnClosed += h, h => _windowManager.OnClosed -= h);
    }

    private void Showed()
    {
        _isShown = true;
        _promoteOfferService.MarkAsGreeted();
        CloseIfEmpty();
    }

    /// <summary>What was seen here stays out of the popup for some hours.</summary>
    private void MarkAsShowed()
    {
        if (_isShown)
            Offers.Value.ForEach(_shopService.MarkAsViewed);
        _isShown = false;
    }

    private void CloseIfEmpty()
    {
        if (Offers.Value.Count == 0 && _windowManager.IsFocusedWindow(MainMenuWindows.PromoteShopOffers))
            CloseWindow();
    }
}
