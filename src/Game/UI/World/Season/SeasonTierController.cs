using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The head of the pass's track or of the advert track, which leads to the offer that opens it.</summary>
internal sealed class SeasonTierController : BaseController
{
    internal required RewardsCellType _type;
    internal required ShopOffer _offer;

    [Inject] internal NoAdsService _noAds = null!;
    [Inject] internal SeasonService _seasonService = null!;
    [Controller] internal ShopOfferDetailController _shopOfferDetailController = null!;

    public ObservableProperty<bool> Activated => _type == RewardsCellType.IAP ? _seasonService.SeasonPassActivated : _noAds.IsActive;

    public Action ActivateCommand => Activate;

    private void Activate()
    {
        if (!Activated.Value)
            _shopOfferDetailController.Open(_offer);
    }
}
