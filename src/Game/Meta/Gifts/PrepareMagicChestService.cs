/*
 * Builds the magic chest service from design data and the save; without a save, the chest starts
 * filling now.
 */
using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PrepareMagicChestService : PrepareService<MagicChestService>
{
    protected override MagicChestService Create() => new(
        Need<GameDesignDatabase>().MagicChestTiers,
        Saved?.MagicChestLastClaim ?? Clock.UtcNow,
        Need<ProductService>(),
        Need<PlayerPerksService>(),
        Need<HeroTalentsService>(),
        Need<TimeService>());
}
