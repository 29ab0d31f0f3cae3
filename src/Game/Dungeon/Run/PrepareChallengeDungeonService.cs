/*
 * Builds the challenge dungeon service from the design database, the saved entries and the
 * services it needs.
 */
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.Dungeon;

internal sealed class PrepareChallengeDungeonService : PrepareService<ChallengeDungeonService>
{
    protected override ChallengeDungeonService Create()
    {
        // An ID of 1000 is already a challenge, 999 still campaign; sorted by Order, the query
        // runs only when spread into the list below.
        var dungeons = Need<GameDesignDatabase>().Dungeons.Values
            .Where(dungeon => dungeon.ID >= DungeonService.ChallengeDungeonsIDs)
            .OrderBy(dungeon => dungeon.Order)
            .Select(ChallengeDungeonData.Create);
        return new ChallengeDungeonService(
            [.. dungeons],
            Saved?.ChallengeDungeonEntries,
            Need<DungeonShops>(),
            Need<LevelSystem>(DIConstants.Player),
            Need<ProductService>(),
            Need<TimeService>());
    }
}
