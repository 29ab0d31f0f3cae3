/*
 * Builds the town's talk from the four services whose state decides which lines fit.
 */
using Quendal.Dungeon;

namespace Quendal.Meta;

internal sealed class PrepareTownTalk : PrepareService<TownTalk>
{
    protected override TownTalk Create() => new(Need<DungeonService>(), Need<HeroService>(), Need<ProductService>(), Need<PlayerPerksService>());
}
