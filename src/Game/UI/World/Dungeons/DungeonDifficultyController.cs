/*
 * Turns one difficulty row into values that a card can bind to. SetData stores the row and fills
 * all of them. After that, a change of the current difficulty renews only Selected, and a level-up
 * renews Locked and IsNew; both do nothing until a row has been set.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One difficulty, wherever it is shown: as the current one, in the list, in detail.</summary>
internal sealed class DungeonDifficultyController : BaseController
{
    private const int FirstDungeon = 1;

    /// <summary>Small pictures by difficulty, large ones from 100 on.</summary>
    internal SpriteStorage? _icons;

    [Inject] internal DungeonService _dungeonService = null!;
    [Inject(DIConstants.Player)] internal LevelSystem _levelSystem = null!;

    /// <summary>Keys of texts. The last one names the difficulty that opens this one.</summary>
    public readonly ObservableProperty<string> Name = new() { Value = "" }, Description = new() { Value = "" }, PreviousName = new() { Value = "" };

    public readonly ObservableProperty<Sprite?> Icon = new(), Thumbnail = new();

    public readonly ObservableProperty<int> RequiredLevel = new();

    public readonly ObservableProperty<bool> Locked = new(), Selected = new();

    /// <summary>It has opened, and the player has not been there yet.</summary>
    public readonly ObservableProperty<bool> IsNew = new();

    private DungeonDifficultyInfoData? _data;

    public void SetData(DungeonDifficultyInfoData? difficulty)
    {
        Preinitialize();
        // Null leaves the former row and its values on show.
        if (difficulty is null)
            return;
        _data = difficulty;
        (Name.Value, Description.Value) = (difficulty.Name, difficulty.Description);
        // The difficulty's number doubles as its index in the service's list, so difficulty 2
        // takes the name at index 1. For difficulty 0 the index is -1, which finds nothing, and
        // the key becomes empty.
        PreviousName.Value = _dungeonService.DungeonDifficultiesInfo.ElementAtOrDefault((int)difficulty.Difficulty - 1)?.Name ?? "";
        (Icon.Value, Thumbnail.Value) = (_icons?.Get(difficulty.IconID), _icons?.Get(difficulty.ThumbnailID));
        RequiredLevel.Value = difficulty.RequiredLevel;
        UpdateLocked();
        UpdateSelected(_dungeonService.CurrentDifficulty.Value);
    }

    protected override void Initialize()
    {
        Listen(_dungeonService.CurrentDifficulty, UpdateSelected);
        Listen((int _, List<ProductStack> _) => UpdateLocked(), h => _levelSystem.OnLevelUp += h, h => _levelSystem.OnLevelUp -= h);
    }

    private void UpdateLocked()
    {
        if (_data is not { } data)
            return;
        Locked.Value = !_dungeonService.IsDifficultyAvailable((int)data.Difficulty, _levelSystem.CurrentLevel);
        // Uses the Locked value set just above, so the order matters. Difficulty 0 is never new; a
        // higher one is while it is open and the first dungeon has not been visited on it.
        IsNew.Value = !Locked.Value && data.Difficulty > 0 && !_dungeonService.IsVisited(FirstDungeon, (int)data.Difficulty);
    }

    private void UpdateSelected(int current)
    {
        if (_data is { } data)
            Selected.Value = (int)data.Difficulty == current;
    }
}
