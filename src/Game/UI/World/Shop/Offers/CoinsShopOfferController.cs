using Quendal.Data;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>One of the three heaps of coins: the first for an advert, the others for gems.</summary>
internal sealed class CoinsShopOfferController : LimitedShopOfferController
{
    private static readonly int[] Amounts = [900, 4500, 12000];

    internal required int _coinsOfferIndex;

    protected override PayType ChoosePayType(ShopOffer offer) => _coinsOfferIndex == 0 ? PayType.Ads : PayType.PrimaryProduct;

    protected override List<ProductStack> GenerateReward(ShopOffer offer) => [new(ProductID.Coins, Amounts[_coinsOfferIndex])];
}
