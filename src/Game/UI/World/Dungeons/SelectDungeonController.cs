using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>Looks through the campaign's dungeons. The one on show when the window closes becomes the current one, unless it is locked.</summary>
internal sealed class SelectDungeonController : BaseController
{
    [Inject] internal DungeonService _dungeonService = null!;
    [Controller] internal SelectDungeonDifficultyController _difficultyController = null!;

    public ObservableProperty<List<DungeonData>> Dungeons { get; } = new() { Value = [] };

    public ObservableProperty<int> SelectedIndex { get; } = new();

    public Action<int> SetDungeonCommand => SetDungeon;

    public Action RefreshCommand => Refresh;

    public Action ConfirmCommand => Confirm;

    /// <summary>Null when the dungeon on show is locked on the current difficulty.</summary>
    public DungeonData? Choice => Dungeons.Value.ElementAtOrDefault(SelectedIndex.Value) is { } dungeon
        && !_dungeonService.IsLocked(dungeon, _dungeonService.CurrentDifficulty.Value) ? dungeon : null;

    protected override void Initialize()
    {
        Listen(_difficultyController.SelectedDifficulty, Follow);
        Dungeons.Value = _dungeonService.GetDungeonsInMenu();
    }

    private void SetDungeon(int index) => SelectedIndex.Value = index;

    /// <summary>Begins with the current dungeon, whatever difficulties the player has looked at before.</summary>
    private void Refresh()
    {
        _difficultyController.RefreshCommand();
        Follow(_difficultyController.SelectedDifficulty.Value);
    }

    private void Confirm()
    {
        if (Choice is not { } dungeon || dungeon == _dungeonService.CurrentDungeon.Value)
            return;
        _dungeonService.SelectDungeon(dungeon);
        SaveSystem.Save();
    }

    /// <summary>Shows the dungeon that was chosen last on the difficulty being looked at.</summary>
    private void Follow(int difficulty) => SelectedIndex.Value = Dungeons.Value.IndexOf(_dungeonService.GetCurrentDungeon(difficulty)!);
}
