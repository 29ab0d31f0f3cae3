/*
 * Creates the redeem service around the save's own list, so newly used codes land there directly.
 */
using Quendal.Meta;

namespace Quendal.Online;

internal sealed class PrepareRedeemCodeService : PrepareService<RedeemCodeService>
{
    internal required string _serverUrl;

    protected override RedeemCodeService Create() => new(Saved?.UsedRedeemCodes ?? [], _serverUrl, Need<ProductService>());
}
