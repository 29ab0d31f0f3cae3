using Quendal.Core;

namespace Quendal.UI;

internal sealed class CurrenciesBarView : BaseView
{
    internal required ProductCountController[] _productCountControllers;

    [Controller(localTransform: true)] internal CurrenciesBarController _controller = null!;

    protected override void Initialize() => Bind(_controller.CurrencyIDs, UpdateCurrencies);

    /// <summary>A counter changes its product while it is hidden, or it would roll from the old amount to the new one.</summary>
    private void UpdateCurrencies(List<int>? productIDs)
    {
        foreach (var counter in _productCountControllers)
            counter.Object.Active = false;
        foreach (var (counter, productID) in _productCountControllers.Zip(productIDs ?? []))
        {
            counter.SetProductID(productID);
            counter.Object.Active = true;
        }
    }
}
