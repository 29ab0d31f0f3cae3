using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>An offer that can be bought again and again, within limits. While its way of paying is used up, a countdown takes the price's place.</summary>
internal abstract class LimitedShopOfferController : ShopOfferController
{
    private Routine? _waiting;

    public ObservableProperty<bool> CanShowButton { get; } = new();

    /// <summary>Below 0 without a limit.</summary>
    public ObservableProperty<int> AvailablePurchasesCount { get; } = new();

    protected abstract PayType ChoosePayType(ShopOffer offer);

    protected override void Initialize()
    {
        base.Initialize();
        Listen(ProductCountChanged, h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
    }

    /// <summary>Starts waiting for the end of a limit again: that routine stops when the object is switched off.</summary>
    protected override void WhenActive()
    {
        if (IsInitialized)
            Refresh();
    }

    protected override void RefreshAvailability(ShopOffer offer)
    {
        PayType = ChoosePayType(offer);
        Price.Value = PriceOf(offer, PayType);
        IsAvailable.Value = _shopService.CanPurchase(offer, PayType);
        AvailablePurchasesCount.Value = _shopService.GetAvailablePurchaseCount(offer, PayType);
        CanShowButton.Value = _shopService.IsAvailablePurchase(offer, PayType);
        if (!CanShowButton.Value)
            EndOfCountdown.Value = _shopService.GetEndOfLimitInterval(offer, PayType);
        ShowCountdown.Value = !CanShowButton.Value;
        AwaitEndOfLimit(offer);
    }

    /// <summary>Waits for the limit of any way of paying, not only the shown one: an advert comes back in place of the price in gems.</summary>
    private void AwaitEndOfLimit(ShopOffer offer)
    {
        _waiting?.Stop();
        if (Object.ActiveInScene && _shopService.GetNextEndOfLimit(offer) is { } end)
            _waiting = this.DelayedAction(After.Utc(end), Refresh);
    }

    private void ProductCountChanged(ProductCountChangeArgs change)
    {
        if (change.ProductID == _offer?.PrimaryProduct.ProductStack.ProductID || change.ProductID == _offer?.SecondaryProduct.ProductStack.ProductID)
            Refresh();
    }
}
