/*
 * Builds the promotion service on the shop's own bundles, its view records and the clock.
 */
using Quendal.Meta;

namespace Quendal.Online;

internal sealed class PreparePromoteShopOfferService : PrepareService<PromoteShopOfferService>
{
    protected override PromoteShopOfferService Create() => new(Need<ShopService>().BundlesProvider, Need<TimeService>(), Need<ShopService>());
}
