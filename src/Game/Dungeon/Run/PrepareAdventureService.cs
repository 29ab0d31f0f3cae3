using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Dungeon;

internal sealed class PrepareAdventureService : PrepareService<AdventureService>
{
    protected override AdventureService Create() => new(Saved?.Adventure is { } run && CanGoOn(run) ? run : null, Need<RandomizeService>());

    /// <summary>A run whose dungeon or difficulty an update has taken away would never load.</summary>
    private bool CanGoOn(AdventureData run) =>
        run.DungeonID > 0 && Need<GameDesignDatabase>().Dungeons.GetValueOrDefault(run.DungeonID)?.Difficulties?.ElementAtOrDefault(run.Difficulty) is not null;
}
