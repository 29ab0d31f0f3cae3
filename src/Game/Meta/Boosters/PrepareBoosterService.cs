using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Meta;

internal sealed class PrepareBoosterService : PrepareService<BoosterService>
{
    protected override BoosterService Create()
    {
        var boosters = new BoosterService(
            Need<GameDesignDatabase>().Boosters,
            Saved?.Boosters ?? [],
            Need<TimeService>(),
            Need<NoAdsService>(),
            Need<DungeonService>(),
            Services.Get<QuendalRemoteConfig>());
        Need<DailyQuestChestsSystem>().Points.OnValueChanged += boosters.HandleDailyQuestPoints;
        return boosters;
    }
}
