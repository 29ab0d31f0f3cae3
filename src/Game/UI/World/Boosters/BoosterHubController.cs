using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The window with the player's boosters, and the way to the offer that takes the adverts away.</summary>
internal sealed class BoosterHubController : BaseController
{
    internal required ShopOffer _offer;

    /// <summary>Leaves out those that adverts bring, and the one for a game without them.</summary>
    internal bool _onlyEarned;

    [Inject] internal BoosterService _boosterService = null!;
    [Inject] internal NoAdsService _noAds = null!;
    [Controller] internal ShopOfferDetailController _shopOfferDetailController = null!;

    public ObservableProperty<List<BaseBooster>> Boosters => _boosterService.ActiveBoosters;
    public List<BaseBooster> Listed => _onlyEarned ? _boosterService.Earned : [.. Boosters.Value];
    public ObservableProperty<bool> HideNoAdsInfo => _noAds.IsActive;

    public Action NoAdsInfoClickCommand => () => _shopOfferDetailController.Open(_offer);

    public void MarkAsSeen() => _boosterService.ShowBadge.Value = false;
}
