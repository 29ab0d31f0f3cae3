using Quendal.Online;

namespace Quendal.UI;

/// <summary>A chest offer. It shows the cheapest way of paying that is available: free, an advert, a key, and only then its proper price.</summary>
internal sealed class ChestShopOfferController : LimitedShopOfferController
{
    private static readonly PayType[] Cheaper = [PayType.Gift, PayType.Ads, PayType.SecondaryProduct];

    protected override PayType ChoosePayType(ShopOffer offer) =>
        Cheaper.FirstOrDefault(payType => _shopService.CanPurchase(offer, payType), offer.PrimaryProduct.IsAvailable ? PayType.PrimaryProduct : PayType.Ads);
}
