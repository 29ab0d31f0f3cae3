using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Data;

internal sealed class PrepareDungeonService : PrepareService<DungeonService>
{
    private const float FirstAddaptiveDifficultyRatio = 0.6f;

    /// <summary>Each with the account level, counted from 0, that opens it.</summary>
    private static readonly (GameDifficulty Difficulty, int Level)[] Difficulties =
    [
        (GameDifficulty.Easy, 0), (GameDifficulty.Medium, 14), (GameDifficulty.Hard, 39), (GameDifficulty.Nightmare1, 79), (GameDifficulty.Nightmare2, 79),
    ];

    protected override DungeonService Create()
    {
        List<DungeonData> dungeons = [.. Need<GameDesignDatabase>().Dungeons.Values.Where(dungeon => dungeon.ID >= 0).OrderBy(dungeon => dungeon.Order)];
        var difficulties = Difficulties.Select(entry =>
            new DungeonDifficultyInfoData { Difficulty = entry.Difficulty, RequiredLevel = entry.Level, ReadyToProduction = true });
        return new DungeonService(dungeons, Saved?.DungeonsProgress, SelectedDungeons(), [.. difficulties], SelectedDifficulty())
        {
            AddaptiveDifficultyRatio = Saved?.AddaptiveDifficultyRatio ?? FirstAddaptiveDifficultyRatio,
        };
    }

    /// <summary>Falls back to Easy for a difficulty that is not offered: the service's lists would grow up to that number, however large.</summary>
    private int SelectedDifficulty() => Saved?.SelectedDungeonDifficulty is int saved and >= 0 && saved < Difficulties.Length ? saved : 0;

    /// <summary>Old saves know one dungeon for all difficulties.</summary>
    private List<int> SelectedDungeons()
    {
        if (Saved is not { } saved)
            return [DungeonService.FirstDungeonID];
        var selected = saved.SelectedDungeonIDOnDifficulties is { Count: > 0 } known ? known : [saved.SelectedDungeonID];
        return selected is [<= 0] ? [DungeonService.FirstDungeonID] : selected;
    }
}
