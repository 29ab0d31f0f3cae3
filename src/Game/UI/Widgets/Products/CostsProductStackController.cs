/*
 * Extends a product stack with the player's own amount, read from the product service when a stack
 * is set and again whenever that product's count changes.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A price beside what the player has of it.</summary>
internal sealed class CostsProductStackController : ProductStackController
{
    [Inject] internal ProductService _productService = null!;

    public ObservableProperty<int> AvailableCount { get; } = new();

    public override void SetProductStack(ProductStack? stack)
    {
        Preinitialize();
        base.SetProductStack(stack);
        // A null stack leaves the last amount standing; the base has cleared Stack by then, so
        // Follow ignores later changes.
        if (stack is not null)
            AvailableCount.Value = _productService.GetProductCount(stack.ProductID);
    }

    protected override void Initialize() => Listen(Follow, h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);

    private void Follow(ProductCountChangeArgs change)
    {
        if (Stack?.ProductID == change.ProductID)
            AvailableCount.Value = _productService.GetProductCount(change.ProductID);
    }
}
