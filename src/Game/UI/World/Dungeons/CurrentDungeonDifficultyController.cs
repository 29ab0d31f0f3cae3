/*
 * Keeps the info of the current difficulty ready for binding. The number that the service reports
 * is only a signal: Refresh then reads the whole row from the service.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.UI;

internal sealed class CurrentDungeonDifficultyController : BaseController
{
    [Inject] internal DungeonService _dungeonService = null!;

    public ObservableProperty<DungeonDifficultyInfoData?> DifficultyInfo { get; } = new();

    protected override void Initialize()
    {
        Listen(_dungeonService.CurrentDifficulty, _ => Refresh());
        Refresh();
    }

    private void Refresh() => DifficultyInfo.Value = _dungeonService.GetCurrentDungeonDifficultyInfo;
}
