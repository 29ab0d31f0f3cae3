using Quendal.Online;

namespace Quendal.UI;

/// <summary>An offer that is always paid in the same way.</summary>
internal sealed class ProductShopOfferController : LimitedShopOfferController
{
    internal required PayType _payType;

    protected override PayType ChoosePayType(ShopOffer offer) => _payType;
}
