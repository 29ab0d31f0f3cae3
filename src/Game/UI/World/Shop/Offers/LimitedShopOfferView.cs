namespace Quendal.UI;

/// <summary>The view of chests, coins and single products.</summary>
internal sealed class LimitedShopOfferView : ShopOfferView<LimitedShopOfferController>
{
    /// <summary>The purchases left, while there is a limit.</summary>
    internal BaseBadgeController? _counter;

    /// <summary>Takes the price's place while no purchase is left.</summary>
    internal SceneObject? _usedUp;

    protected override void Initialize()
    {
        base.Initialize();
        Bind(_controller.CanShowButton, shown =>
        {
            _paymentPriceController.Object.Active = shown;
            _usedUp?.Active = !shown;
        });
        Bind(_controller.AvailablePurchasesCount, left => _counter?.ShowCount(left));
    }
}
