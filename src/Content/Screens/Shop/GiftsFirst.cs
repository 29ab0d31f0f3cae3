using Quendal.Core;
using Quendal.Online;

namespace Quendal.Content;

/// <summary>Parcels come to the top of the shop as soon as one of them costs nothing. They stay there until the town is entered again.</summary>
internal sealed class GiftsFirst : BaseController
{
    [Inject] internal ShopService _shopService = null!;

    internal required Node Parcels { get; init; }

    internal required Node Front { get; init; }

    protected override void Initialize()
    {
        Listen(_shopService.BundlesProvider.Bundles, _ => Refresh());
        Refresh();
    }

    private void Refresh()
    {
        if (_shopService.CountGifts(_shopService.BundlesProvider.Bundles.Value) > 0)
            Parcels.AttachTo(Front, Keep.Local);
    }
}
