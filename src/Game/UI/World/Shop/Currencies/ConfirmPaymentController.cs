using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>Shows once more what is bought and what it costs, for a price button that asks before it pays.</summary>
internal sealed class ConfirmPaymentController : BaseController
{
    private Action? _callback;

    public ObservableProperty<ProductStack?> Item { get; } = new();

    public ObservableProperty<PaymentData> Price { get; } = new();

    public ObservableProperty<bool> IsAvailable { get; } = new();

    /// <summary>The keys of what the seller calls it and says of it. Null for goods that are called what they are.</summary>
    public (string Title, string Text)? Words { get; private set; }

    public Action ConfirmCommand => () => _callback?.Invoke();

    public void SetData(ProductStack item, PaymentData price, bool isAvailable, Action? callback, (string Title, string Text)? words = null)
    {
        Words = words;
        Item.Value = null;
        Item.Value = item;
        Price.Value = price;
        IsAvailable.Value = isAvailable;
        _callback = callback;
    }
}
