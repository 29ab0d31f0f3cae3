/*
 * Builds the adventure booster service from its table in the design database.
 */
using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PrepareAdventureBoosterService : PrepareService<AdventureBoosterService>
{
    protected override AdventureBoosterService Create() => new(Need<GameDesignDatabase>().AdventureBoosters);
}
