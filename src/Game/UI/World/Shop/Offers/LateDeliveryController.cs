using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Hands out what was paid for in the store when the game ended before its goods were saved.</summary>
internal sealed class LateDeliveryController : ShopOfferController
{
    [Inject] internal BaseIAPController _store = null!;

    /// <summary>False when nothing waits for the player.</summary>
    public bool HandOutNext()
    {
        if (!_store.LateDeliveries.TryDequeue(out var delivery))
            return false;
        var (product, handedOut) = delivery;
        if (_shopService.GetOffer(product) is { } offer)
        {
            SetOffer(offer);
            _shopService.PurchaseOffer(offer, PayType.IAP);
            HandOut(offer, forMoney: true, keepsWindow: true);
        }

        handedOut();
        return true;
    }

    protected override void RefreshAvailability(ShopOffer offer)
    {
    }
}
