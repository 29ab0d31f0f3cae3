using Quendal.Data;
using Quendal.Online;

namespace Quendal.Meta;

internal sealed class PrepareNoAdsService : PrepareService<NoAdsService>
{
    /// <summary>The offer of the shop that takes the adverts away.</summary>
    internal required ShopOffer _noAdsOffer;

    /// <summary>The save knows a purchase before the store has answered.</summary>
    protected override NoAdsService Create()
    {
        var record = Services.Get<SaveBinaryData>()?.ShopOfferInteractions.GetValueOrDefault(_noAdsOffer.GetOfferInteractionID(PayType.IAP));
        return new NoAdsService(Services.Get<BaseIAPController>(), _noAdsOffer.IAP.IAPID, record is { TotalPurchasesCount: > 0 });
    }
}
