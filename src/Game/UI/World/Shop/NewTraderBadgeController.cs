using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A mark in the visit in which the trader comes, if the player can pay what he asks for a chest. Until then he had no use for gems.</summary>
internal sealed class NewTraderBadgeController : BaseBadgeController
{
    internal required ProductStack _price;

    [Inject] internal TownPlaces _places = null!;
    [Inject] internal ProductService _products = null!;

    protected override void Initialize()
    {
        Listen(Refresh, h => _places.Opened += h, h => _places.Opened -= h);
        Refresh();
    }

    private void Refresh() => ShowMark(_places.News.Contains(TownPlace.Shop) && _products.CanPay(_price));
}
