/*
 * Publishes the icon and owned amount of one product, and opens the windows for its details or for
 * getting more currency. Count is always read afresh from the product service, never added up from
 * changes. While rewards are being revealed, changes are held back, and the reveal flag's own
 * change triggers the next reading.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>How many the player has of one product. What he is still being shown counts when he takes it.</summary>
internal sealed class ProductCountController : BaseController
{
    internal required int _productID;
    internal SpriteStorage? _productIcons;

    [Inject] internal ProductService _productService = null!;
    [Inject] internal ItemService _itemService = null!;
    [Controller] internal RewardsController? _rewards;

    public ObservableProperty<Sprite?> Icon { get; } = new();

    public ObservableProperty<int> Count { get; } = new();

    /// <summary>Counts another product from now on.</summary>
    public void SetProductID(int id)
    {
        _productID = id;
        // Without product data or an icon storage the previous picture stays, but the count still
        // moves to the new product.
        if (_productService.GetProductData(id) is { } product && _productIcons is { } icons)
            Icon.Value = icons.Get(product.IconID);
        ShowCount();
    }

    /// <summary>
    /// The detail window needs an item, so one is created from the product with the shown count,
    /// level 0 and common rarity.
    /// </summary>
    public void ShowItemDetail() =>
        Workflow.ControllerLocator.Get<InventoryItemDetailController>()
            ?.Open(_itemService.CreateItem(_productID, Count.Value, 0, ItemRarity.Common), viewOnly: true);

    public void ShowGetMoreGems() => GetMoreCurrencyController.Show(Workflow, ProductID.Gems);

    public void ShowGetMoreCoins() => GetMoreCurrencyController.Show(Workflow, ProductID.Coins);

    protected override void Initialize()
    {
        Listen(Follow, h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
        // Catches up on what Follow skipped: with 10 shown and 5 gained during a reveal, the count
        // stays 10 until the flag changes, then reads 15.
        if (_rewards is { } rewards)
            Listen(rewards.IsRevealing, _ => ShowCount());
        SetProductID(_productID);
    }

    private void Follow(ProductCountChangeArgs change)
    {
        if (change.ProductID == _productID && _rewards is not { IsRevealing.Value: true })
            ShowCount();
    }

    private void ShowCount() => Count.Value = _productService.GetProductCount(_productID);
}
