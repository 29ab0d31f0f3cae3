/*
 * Builds the advert ladder from design entry 1 and the saved progress; without a save, the service
 * starts from defaults.
 */
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Online;

internal sealed class PrepareAdsStackService : PrepareService<AdsStackService>
{
    private const int STACK_DATA_ID = 1;

    protected override AdsStackService Create() =>
        new(Need<GameDesignDatabase>().AdsStacks[STACK_DATA_ID], Saved?.AdsStack, Need<ProductService>(), Need<TimeService>());
}
