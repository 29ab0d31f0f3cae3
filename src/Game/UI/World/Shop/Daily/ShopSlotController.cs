using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>One slot of a shop that makes up its own offers: a stack for a price.</summary>
internal abstract class ShopSlotController : BaseController
{
    [Controller] internal RewardsController _rewardsController = null!;

    public ObservableProperty<ProductStack?> Content { get; } = new();

    /// <summary>Null for an advert.</summary>
    public ObservableProperty<ProductStack?> Price { get; } = new();

    /// <summary>Sold out.</summary>
    public ObservableProperty<bool> Purchased { get; } = new();

    /// <summary>How often it can still be bought. Without a limit it means nothing, but is 0 or less.</summary>
    public ObservableProperty<int> AvailablePurchaseCount { get; } = new();

    public Action BuyCommand => Buy;

    /// <summary>The subscriptions to the shown slot.</summary>
    protected Subscriptions Followed { get; } = new();

    protected abstract void Pay(Action<bool> onCompleted);

    protected override void Deinitialize() => Followed.End();

    /// <summary>The content is read first: while an advert runs, the day may change and the slot with it.</summary>
    private void Buy()
    {
        if (Content.Value is not { } content)
            return;
        Pay(bought =>
        {
            if (bought)
                _rewardsController.Grant([content]);
        });
    }
}
