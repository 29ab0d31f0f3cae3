/*
 * Chooses the way of paying for an offer and decides whether it can still be bought, again on each
 * refresh from the base class or the store's initialisation.
 */
using Quendal.Online;

namespace Quendal.UI;

/// <summary>A bundle, or anything else that is first of all sold in the store.</summary>
internal class IAPShopOfferController : ShopOfferController
{
    private static readonly PayType[] Preferred = [PayType.IAP, PayType.PrimaryProduct, PayType.SecondaryProduct];

    protected override void Initialize()
    {
        base.Initialize();
        Listen(_shopService.IAPInitialized, _ => Refresh());
    }

    protected override void RefreshAvailability(ShopOffer offer)
    {
        // The order of Preferred decides: with IAP unavailable and the primary product available,
        // PrimaryProduct wins. The offer must have a method for all three.
        PayType = Preferred.FirstOrDefault(payType => offer.GetPaymentMethod(payType)!.IsAvailable, PayType.Gift);
        Price.Value = PriceOf(offer, PayType);
        ShowFirstPurchaseInfo.Value = _shopService.GetShopOfferInteraction(offer, PayType.IAP).TotalPurchasesCount == 0;
        IsAvailable.Value = CanBeBought(offer);
    }

    /// <summary>
    /// The first arm takes offers unavailable in the store, so the later arms see only available
    /// ones.
    /// </summary>
    protected virtual bool CanBeBought(ShopOffer offer) => offer.IAP switch
    {
        { IsAvailable: false } => offer.Consumable || _shopService.IsAvailablePurchase(offer, PayType),
        { IAPID: "" } => _shopService.AnyIAPPurchased,
        _ => offer.Consumable || !_shopService.IsIAPPurchased(offer),
    };
}
