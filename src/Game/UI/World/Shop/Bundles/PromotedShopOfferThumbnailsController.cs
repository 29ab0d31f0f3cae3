using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Up to three bundles at the side of the world page.</summary>
internal sealed class PromotedShopOfferThumbnailsController : BaseController
{
    [Inject] internal PromoteShopOfferService _promoteOfferService = null!;
    [Controller] internal ShopOfferDetailController _shopOfferDetailController = null!;

    public ObservableProperty<List<ShopOffer>> Offers => _promoteOfferService.Thumbnails;

    public Action<int> ShowOfferCommand => index => _shopOfferDetailController.Open(Offers.Value.ElementAtOrDefault(index));
}
