/*
 * Creates the booster service from design data, save and the services it depends on, then connects
 * it to the daily quest points.
 */
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Meta;

internal sealed class PrepareBoosterService : PrepareService<BoosterService>
{
    protected override BoosterService Create()
    {
        // a saved level that this version lacks is not an error in the design data
        var data = Need<GameDesignDatabase>().Boosters;
        // Drops saved boosters whose ID or level index is not in the data. Without a save this is
        // null and the service starts empty.
        var known = Saved?.Boosters.Where(saved => data.GetValueOrDefault(saved.BoosterID)?.Levels.ElementAtOrDefault(saved.BoosterLevel) is not null);
        var boosters = new BoosterService(
            data,
            known ?? [],
            Need<TimeService>(),
            Need<NoAdsService>(),
            Need<DungeonService>(),
            Services.Get<QuendalRemoteConfig>());
        Need<DailyQuestChestsSystem>().Points.OnValueChanged += boosters.HandleDailyQuestPoints;
        return boosters;
    }
}
