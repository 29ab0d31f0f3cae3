/*
 * Hands out the shop service's own bundle property, so a change there reaches the list directly.
 */
using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>All bundles side by side.</summary>
internal sealed class ShopOffersListController : BaseController
{
    [Inject] internal ShopService _shopService = null!;

    public ObservableProperty<List<ShopOffer>> Offers => _shopService.BundlesProvider.Bundles;
}
