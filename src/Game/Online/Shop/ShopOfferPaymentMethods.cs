using Quendal.Data;

namespace Quendal.Online;

/// <summary>One way to pay for an offer. Every offer has all five, most of them switched off.</summary>
internal class ShopOfferPaymentMethod
{
    public bool IsAvailable { get; init; }
}

internal class RepeatableShopOfferPaymentMethod : ShopOfferPaymentMethod
{
    /// <summary>Purchases in one interval; not read when that is unlimited.</summary>
    public int CountPerLimit { get; init; }

    public ShopOfferLimitInterval LimitInterval { get; init; }
}

internal sealed class ShopOfferIAPPaymentMethod : ShopOfferPaymentMethod
{
    /// <summary>The store's product. Empty for a gift to those who have bought anything in the store.</summary>
    public string IAPID { get; init; } = "";
}

internal sealed class ShopOfferProductPaymentMethod : RepeatableShopOfferPaymentMethod
{
    public ProductStack ProductStack { get; init; } = new();
}

internal sealed class ShopOfferAdsPaymentMethod : RepeatableShopOfferPaymentMethod
{
    public string PlacementID { get; init; } = "";
}

internal sealed class ShopOfferFreePaymentMethod : RepeatableShopOfferPaymentMethod;
