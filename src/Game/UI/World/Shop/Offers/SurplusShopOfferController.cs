using Quendal.Core;
using Quendal.Data;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>
/// A heap of materials that the trader buys. He pays straight into the purse: nobody wants to unpack coins. Before the first heap of a material he asks, and
/// whenever the player may have pressed without having chosen it.
/// </summary>
internal sealed class SurplusShopOfferController : LimitedShopOfferController
{
    internal required Func<bool> _isHasty;

    protected override void Initialize()
    {
        base.Initialize();
        BuyCommand = Sell;
    }

    protected override PayType ChoosePayType(ShopOffer offer) => PayType.PrimaryProduct;

    protected override List<ProductStack>? GenerateReward(ShopOffer offer)
    {
        foreach (var coins in base.GenerateReward(offer) ?? [])
            _productService.AddProduct(coins);
        return null;
    }

    private void Sell(PayType payType)
    {
        if (_offer is not { } heap)
            return;
        if (_shopService.GetShopOfferInteraction(heap, payType).TotalPurchasesCount > 0 && !_isHasty())
            Buy(payType, openWithouthCloseFocused: true);
        else
        {
            _windowManager.OpenDialog(
                BonusText.Fill("shop/surplus_sure", $"{heap.PrimaryProduct.ProductStack.Count}"),
                Dialog.ResultType.YesOrNo,
                () => Buy(payType, openWithouthCloseFocused: true),
                positiveText: Localization.Get("ui/sell"),
                negativeText: Localization.Get("ui/back"),
                title: Localization.Get(heap.Title),
                loses: Dialog.ButtonType.Positive);
        }
    }
}
