/*
 * Puts one offer of the day into a shop slot: Set copies its values and follows its purchase, and
 * Pay leaves the buying to the service.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

internal sealed class DailyShopOfferController : ShopSlotController
{
    [Inject] internal DailyShopService _dailyShopService = null!;

    private DailyShopOffer _offer = null!;

    public void Set(DailyShopOffer offer)
    {
        // Ends the following of the previous offer, whose purchase would otherwise mark this one
        // as bought.
        Followed.End();
        _offer = offer;
        Content.Value = LootContext.Current.Fitted(new ProductStack(offer.Content.Value)); // rolled in a run or read from the save, it has no level
        Price.Value = offer.Price.Value;
        Purchased.Value = offer.Purchased.Value;
        Followed.Add(offer.Purchased, Purchased.SetValueLaudly);
    }

    protected override void Pay(Action<bool> onCompleted) => _dailyShopService.Buy(_offer, onCompleted);
}
