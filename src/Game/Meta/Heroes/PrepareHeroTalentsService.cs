/*
 * Builds the talent service, whose constructor already learns free talents through the product and
 * hero services.
 */
using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PrepareHeroTalentsService : PrepareService<HeroTalentsService>
{
    protected override HeroTalentsService Create() =>
        new(Need<GameDesignDatabase>().TalentTrees, Saved?.HeroTalentLevels ?? [], Need<ProductService>(), Need<HeroService>());
}
