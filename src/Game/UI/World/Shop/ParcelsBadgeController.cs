using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>How many parcels of the guild wait in the shop and cost nothing.</summary>
internal sealed class ParcelsBadgeController : BaseBadgeController
{
    /// <summary>False shows the mark of what waits in place of the number.</summary>
    internal bool _counts = true;

    [Inject] internal ShopService _shopService = null!;

    protected override void Initialize()
    {
        Listen(_shopService.BundlesProvider.Bundles, _ => Refresh());
        Refresh();
    }

    private void Refresh()
    {
        var parcels = _shopService.CountGifts(_shopService.BundlesProvider.Bundles.Value);
        if (_counts)
            ShowCount(parcels);
        else
            ShowMark(parcels > 0);
    }
}
