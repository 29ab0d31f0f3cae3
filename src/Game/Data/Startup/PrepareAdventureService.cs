using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Data;

internal sealed class PrepareAdventureService : PrepareService<AdventureService>
{
    protected override AdventureService Create() => new(Saved?.Adventure is { } run && CanGoOn(run) ? run : null, Need<RandomizeService>());

    /// <summary>A run into a dungeon or difficulty that the game no longer has cannot be continued.</summary>
    private bool CanGoOn(AdventureData run) =>
        run.DungeonID > 0 && Need<GameDesignDatabase>().Dungeons.GetValueOrDefault(run.DungeonID)?.Difficulties?.ElementAtOrDefault(run.Difficulty) is not null;
}
