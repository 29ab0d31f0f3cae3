/*
 * Moves the current dungeon one step through the service and saves at once. The commands leave the
 * button flags alone: CurrentDungeon reports the change, and HandleDungeon then asks the service
 * again whether there is a neighbour on either side.
 */
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>Steps through the campaign's dungeons, locked ones too: their cards say what they wait for.</summary>
internal sealed class DungeonSelectorController : BaseController
{
    [Inject] internal DungeonService _dungeonService = null!;

    public ObservableProperty<bool> ShowPreviousButton { get; } = new();

    public ObservableProperty<bool> ShowNextButton { get; } = new();

    public Action NextDungeonCommand => Next;

    public Action PreviousDungeonCommand => Previous;

    protected override void Initialize()
    {
        Listen(_dungeonService.CurrentDungeon, _ => HandleDungeon());
        HandleDungeon();
    }

    private void Next()
    {
        _dungeonService.SelectNextDungeon();
        // Saved after the step, so that the new choice is part of what is stored.
        SaveSystem.Save();
    }

    private void Previous()
    {
        _dungeonService.SelectPreviousDungeon();
        SaveSystem.Save();
    }

    private void HandleDungeon()
    {
        ShowPreviousButton.Value = _dungeonService.IsAvailablePreviousDungeon;
        ShowNextButton.Value = _dungeonService.IsAvalableNextDungeon;
    }
}
