using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Looks through the difficulties; only <see cref="Select"/> changes the current one.</summary>
internal sealed class SelectDungeonDifficultyController : BaseController
{
    /// <summary>A tap selects at once, for windows without a confirm button.</summary>
    internal bool _autoConfirm;

    [Inject] internal DungeonService _dungeonService = null!;
    [Inject(DIConstants.Player)] internal LevelSystem _levelSystem = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal InfoMessageController? _infoMessage;

    public ObservableProperty<List<DungeonDifficultyInfoData>> Difficulties { get; } = new() { Value = [] };

    /// <summary>The difficulty being looked at, which need not be the current one.</summary>
    public ObservableProperty<int> SelectedDifficulty { get; } = new();

    public ObservableProperty<bool> CanSelect { get; } = new();

    public Action<int> SetDifficultyCommand => SetDifficulty;

    public Action SelectCommand => Select;

    public Action RefreshCommand => Refresh;

    protected override void Initialize() => Difficulties.Value = _dungeonService.DungeonDifficultiesInfo;

    private void SetDifficulty(int difficulty)
    {
        LookAt(difficulty);
        if (_autoConfirm)
            Select();
    }

    /// <summary>Makes it the current difficulty, or tells the player why it is locked.</summary>
    private void Select()
    {
        if (!CanSelect.Value)
        {
            _infoMessage?.ShowMessage(Reason());
            return;
        }

        _dungeonService.SelectDifficulty(SelectedDifficulty.Value);
        SaveSystem.Save();
        _windowManager.Close(MainMenuWindows.GameDifficulty);
    }

    private void Refresh() => LookAt(_dungeonService.CurrentDifficulty.Value);

    private void LookAt(int difficulty)
    {
        SelectedDifficulty.Value = difficulty;
        CanSelect.Value = _dungeonService.IsDifficultyAvailable(difficulty, _levelSystem.CurrentLevel);
    }

    private string Reason() => Difficulties.Value.ElementAtOrDefault(SelectedDifficulty.Value) is { ReadyToProduction: true } info
        ? BonusText.Fill("ui/required_level", TextFormat.Number(info.RequiredLevel + 1), "level")
        : Localization.Get("ui/under_development");
}
