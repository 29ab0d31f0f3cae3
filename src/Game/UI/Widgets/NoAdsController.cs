using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Whether the player has bought the game free of adverts, and the way to that offer.</summary>
internal sealed class NoAdsController : BaseController
{
    internal required ShopOffer _offer;

    [Inject] internal NoAdsService? _noAdsService;
    [Controller] internal ShopOfferDetailController? _shopOfferDetailController;

    /// <summary>The service's own, from <see cref="Initialize"/> on.</summary>
    public ObservableProperty<bool> NoAds { get; private set; } = new();

    public Action NoAdsInfoClickCommand => () => _shopOfferDetailController?.Open(_offer);

    protected override void Initialize() => NoAds = _noAdsService?.IsActive ?? NoAds;
}
