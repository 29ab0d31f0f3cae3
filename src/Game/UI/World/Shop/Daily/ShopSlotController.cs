using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>One offer of the daily shop or of a challenge dungeon's shop: a stack of products for a price.</summary>
internal abstract class ShopSlotController : BaseController
{
    [Controller] internal RewardsController _rewardsController = null!;

    public ObservableProperty<ProductStack?> Content { get; } = new();

    /// <summary>Null for an advert.</summary>
    public ObservableProperty<ProductStack?> Price { get; } = new();

    /// <summary>Sold out.</summary>
    public ObservableProperty<bool> Purchased { get; } = new();

    /// <summary>How many purchases are left; 0 or less where their number has no limit.</summary>
    public ObservableProperty<int> AvailablePurchaseCount { get; } = new();

    public Action BuyCommand => Buy;

    /// <summary>They end when another slot is shown.</summary>
    protected Subscriptions Followed { get; } = new();

    protected abstract void Pay(Action<bool> onCompleted);

    protected override void Deinitialize() => Followed.End();

    /// <summary>Grants what the player saw when he pressed the button: while an advert runs, a new day may bring another offer.</summary>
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
