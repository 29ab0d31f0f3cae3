using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>A badge that points to the next difficulty once the player has finished this one, until he has been there.</summary>
internal sealed class GameDifficultyBadgeController : BaseBadgeController
{
    private const int FirstDungeon = 1;

    [Inject] internal DungeonService _dungeonService = null!;

    protected override void Initialize()
    {
        Listen(_dungeonService.CurrentDifficulty, Refresh);
        Refresh(_dungeonService.CurrentDifficulty.Value);
    }

    private void Refresh(int difficulty)
    {
        var calls = difficulty != (int)GameDifficulty.Nightmare2
            && _dungeonService.IsFinishedAllDungeonsOnDifficulty(difficulty)
            && !_dungeonService.IsVisited(FirstDungeon, difficulty + 1);
        ShowMark(calls);
    }
}
