/*
 * Builds the dungeon service from the design database and the save, with defaults where nothing is
 * saved.
 */
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Dungeon;

internal sealed class PrepareDungeonService : PrepareService<DungeonService>
{
    private const float DefaultAdaptiveDifficulty = 0.6f;

    /// <summary>The account levels that open the difficulties, Easy first.</summary>
    private static readonly int[] RequiredLevels = [0, 14, 39, 79, 79];

    protected override DungeonService Create()
    {
        // Drops the debug dungeon, -1, but keeps challenges. The sorting matters: the service
        // finds the next and previous dungeon by list position.
        var dungeons = Need<GameDesignDatabase>().Dungeons.Values.Where(dungeon => dungeon.ID >= 0).OrderBy(dungeon => dungeon.Order);
        // The index becomes the difficulty, so the levels must stand in the order of
        // GameDifficulty.
        var difficulties = RequiredLevels.Select((level, difficulty) =>
            new DungeonDifficultyInfoData { Difficulty = (GameDifficulty)difficulty, RequiredLevel = level, ReadyToProduction = true });
        return new DungeonService([.. dungeons], Saved?.DungeonsProgress, SelectedDungeons(), [.. difficulties], Saved?.SelectedDungeonDifficulty ?? 0)
        {
            AddaptiveDifficultyRatio = Saved?.AddaptiveDifficultyRatio ?? DefaultAdaptiveDifficulty,
        };
    }

    /// <summary>Old saves know one dungeon for all difficulties.</summary>
    private List<int> SelectedDungeons()
    {
        // An old save with dungeon 3 gives [3]; the service pads the list when a higher difficulty
        // is selected.
        var selected = Saved?.SelectedDungeonIDOnDifficulties is { Count: > 0 } list ? list : [Saved?.SelectedDungeonID ?? DungeonService.FirstDungeonID];
        // Only a single entry is checked: [0] becomes [1], but [0, 2] stays.
        return selected is [<= 0] ? [DungeonService.FirstDungeonID] : selected;
    }
}
