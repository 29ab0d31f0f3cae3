using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

internal sealed class DailyShopOfferController : ShopSlotController
{
    [Inject] internal DailyShopService _dailyShopService = null!;

    private DailyShopOffer _offer = null!;

    public void Set(DailyShopOffer offer)
    {
        Followed.End();
        _offer = offer;
        Content.Value = offer.Content.Value;
        Price.Value = offer.Price.Value;
        Purchased.Value = offer.Purchased.Value;
        Followed.Add(offer.Purchased, Purchased.SetValueLaudly);
    }

    protected override void Pay(Action<bool> onCompleted) => _dailyShopService.Buy(_offer, onCompleted);
}
