using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>How many parcels of the guild wait in the shop and cost nothing.</summary>
internal sealed class ParcelsBadgeController : BaseBadgeController
{
    [Inject] internal ShopService _shopService = null!;

    protected override void Initialize()
    {
        Listen(_shopService.BundlesProvider.Bundles, _ => Refresh());
        Refresh();
    }

    private void Refresh() => ShowCount(_shopService.CountGifts(_shopService.BundlesProvider.Bundles.Value));
}
