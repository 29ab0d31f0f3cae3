/*
 * Holds one slot of the daily shop in observable values, so that DailyShopService can mark it
 * purchased without replacing the offer in the list.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Online;

internal sealed class DailyShopOffer(ProductStack content, ProductStack? price, bool purchased = false)
{
    public ObservableProperty<ProductStack> Content { get; } = new() { Value = content };

    /// <summary>Null for the offer that costs an advert.</summary>
    public ObservableProperty<ProductStack?> Price { get; } = new() { Value = price };

    public ObservableProperty<bool> Purchased { get; } = new() { Value = purchased };
}
