using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Up to three bundles at the side of the world page.</summary>
internal sealed class PromotedShopOfferThumbnailsController : BaseController
{
    [Inject] internal PromoteShopOfferService _promoteOfferService = null!;
    [Inject] internal TownPlaces _places = null!;
    [Controller] internal ShopOfferDetailController _shopOfferDetailController = null!;

    /// <summary>None before the town has a place for them.</summary>
    public ObservableProperty<List<ShopOffer>> Offers { get; } = new() { Value = [] };

    public Action<int> ShowOfferCommand => index => _shopOfferDetailController.Open(Offers.Value.ElementAtOrDefault(index));

    protected override void Initialize()
    {
        Listen(_promoteOfferService.Thumbnails, _ => Refresh());
        Listen(Refresh, h => _places.Opened += h, h => _places.Opened -= h);
        Refresh();
    }

    private void Refresh() => Offers.Value = _places.IsOpen(TownPlace.Parcels) ? _promoteOfferService.Thumbnails.Value : [];
}
