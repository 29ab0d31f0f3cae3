using Quendal.Core;
using Quendal.Data;

namespace Quendal.Online;

internal sealed class DungeonShopOffer(ProductStack content, ProductStack? price, int purchaseCountLimit, int purchasedCount = 0)
{
    public ObservableProperty<ProductStack> Content { get; } = new() { Value = content };

    /// <summary>Null when a save held a price of 0; such a slot cannot be bought.</summary>
    public ObservableProperty<ProductStack?> Price { get; } = new() { Value = price };

    public ObservableProperty<int> PurchasedCount { get; } = new() { Value = purchasedCount };

    /// <summary>0 or less for any number.</summary>
    public ObservableProperty<int> PurchaseCountLimit { get; } = new() { Value = purchaseCountLimit };

    /// <summary>The purchases left; means nothing for a slot without a limit.</summary>
    public int GetEstimatedPurchaseCount => PurchaseCountLimit.Value - PurchasedCount.Value;

    public bool IsSoldOut => PurchaseCountLimit.Value > 0 && GetEstimatedPurchaseCount <= 0;
}
