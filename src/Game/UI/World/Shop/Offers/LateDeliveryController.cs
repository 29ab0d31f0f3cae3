using Quendal.Core;
using Quendal.Data;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Hands out what was paid for in the store when the game ended before its goods were saved.</summary>
internal sealed class LateDeliveryController : ShopOfferController
{
    [Inject] internal BaseIAPController _store = null!;

    /// <summary>Null when nothing waits for the player.</summary>
    public Action? Next => _store.LateDeliveries.Count > 0 ? HandOutNext : null;

    protected override void RefreshAvailability(ShopOffer offer)
    {
    }

    private void HandOutNext()
    {
        var (product, handedOut) = _store.LateDeliveries.Dequeue();
        if (_shopService.GetOffer(product) is { } offer)
        {
            SetOffer(offer);
            _shopService.PurchaseOffer(offer, PayType.IAP);
            HandOut(offer, forMoney: true, keepsWindow: true);
        }

        handedOut();
    }
}
