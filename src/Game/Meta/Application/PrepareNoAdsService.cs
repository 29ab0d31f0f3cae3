using Quendal.Data;
using Quendal.Online;

namespace Quendal.Meta;

internal sealed class PrepareNoAdsService : PrepareService<NoAdsService>
{
    /// <summary>The shop offer that takes the adverts away, and what the store calls it.</summary>
    internal required string _noAdsOfferID, _noAdsProductID;

    /// <summary>The save knows a purchase before the store has answered.</summary>
    protected override NoAdsService Create()
    {
        var bought = Services.Get<SaveBinaryData>()?.ShopOfferInteractions.GetValueOrDefault($"{_noAdsOfferID}.IAP") is { TotalPurchasesCount: > 0 };
        return new NoAdsService(Services.Get<BaseIAPController>(), _noAdsProductID, bought);
    }
}
