using Quendal.Data;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>A heap of materials that the trader buys. He pays straight into the purse: nobody wants to unpack coins.</summary>
internal sealed class SurplusShopOfferController : LimitedShopOfferController
{
    protected override PayType ChoosePayType(ShopOffer offer) => PayType.PrimaryProduct;

    protected override List<ProductStack>? GenerateReward(ShopOffer offer)
    {
        foreach (var coins in base.GenerateReward(offer) ?? [])
            _productService.AddProduct(coins);
        return null;
    }
}
