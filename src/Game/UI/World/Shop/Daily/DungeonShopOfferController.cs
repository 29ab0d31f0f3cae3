/*
 * Puts one offer of a dungeon shop into a shop slot. Unlike a daily offer it can have several
 * purchases left, so each purchase updates a count.
 */
using Quendal.Online;

namespace Quendal.UI;

internal sealed class DungeonShopOfferController : ShopSlotController
{
    private DungeonShopService _dungeonShopService = null!;
    private DungeonShopOffer _offer = null!;

    public void Set(DungeonShopService service, DungeonShopOffer offer)
    {
        // The slot may have followed another offer before, and its purchases must not update this
        // one.
        Followed.End();
        (_dungeonShopService, _offer) = (service, offer);
        Content.Value = offer.Content.Value;
        Price.Value = offer.Price.Value;
        UpdateCount();
        Followed.Add(offer.PurchasedCount, _ => UpdateCount());
    }

    protected override void Pay(Action<bool> onCompleted) => _dungeonShopService.Buy(_offer, onCompleted);

    private void UpdateCount()
    {
        AvailablePurchaseCount.Value = _offer.GetEstimatedPurchaseCount;
        // Purchased stands for sold out here, so an offer with purchases left stays open after one
        // of them.
        Purchased.Value = _offer.IsSoldOut;
    }
}
