using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>A heap of materials that the trader buys. He pays by the level of the account, straight into the purse: nobody wants to unpack coins.</summary>
internal sealed class SurplusShopOfferController : LimitedShopOfferController
{
    [Inject(DIConstants.Player)] internal LevelSystem _levelSystem = null!;

    protected override void Initialize()
    {
        base.Initialize();
        Listen((int _, List<ProductStack> _) => SetOffer(Offer), h => _levelSystem.OnLevelUp += h, h => _levelSystem.OnLevelUp -= h);
    }

    protected override PayType ChoosePayType(ShopOffer offer) => PayType.PrimaryProduct;

    protected override List<ProductStack>? GenerateReward(ShopOffer offer)
    {
        foreach (var coins in base.GenerateReward(offer) ?? [])
            _productService.AddProduct(coins);
        return null;
    }
}
