namespace Quendal.UI;

/// <summary>The view of chests, coins and single products.</summary>
internal sealed class LimitedShopOfferView : ShopOfferView<LimitedShopOfferController>
{
    /// <summary>The purchases left, while there is a limit.</summary>
    internal BaseBadgeController? _counter;

    protected override void Initialize()
    {
        base.Initialize();
        Bind(_controller.CanShowButton, shown => _paymentPriceController.Object.Active = shown);
        Bind(_controller.AvailablePurchasesCount, left => _counter?.ShowCount(left));
    }
}
