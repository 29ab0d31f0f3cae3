/*
 * Shows the chosen dungeon's quests above the rewards waiting in other dungeons. The base class
 * has the controller refresh at each showing, then calls ShowLists; while the panel is open, a
 * changed list reaches the rows only after the base class's short delay.
 */
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

internal sealed class DungeonQuestsView : QuestPanelView
{
    internal required LocalizeText _dungeonName;
    internal required ListController _currentDungeonlistController;
    internal required ListController _otherDungeonslistController;
    internal required SceneObject _otherDungeonsQuestParent;

    /// <summary>Beside the chosen dungeon's name, and above the rewards of the others. Either takes all, and the upper one of the two is shown.</summary>
    internal required SceneObject _claimAllButton, _claimAllAbove;

    [Inject] internal DungeonService _dungeonService = null!;
    [Controller] internal DungeonQuestsController _controller = null!;

    public void UI_ClaimAllClick() => _controller.ClaimAllCommand();

    protected override void Initialize()
    {
        QuestController.FillRowsOf(_currentDungeonlistController);
        QuestController.FillRowsOf(_otherDungeonslistController);
        Bind(_dungeonService.CurrentDungeon, dungeon => _dungeonName.LocID = dungeon?.Name ?? "");
        Bind(_controller.AnyRewards, _ => ShowClaimAll());
        Follow(_controller.CurrentDungeonQuests);
        Follow(_controller.OtherDungeonsQuests);
    }

    protected override void Refresh() => _controller.RefreshCommand();

    protected override void ShowLists()
    {
        _currentDungeonlistController.Items.Value = _controller.CurrentDungeonQuests.Value;
        _otherDungeonslistController.Items.Value = _controller.OtherDungeonsQuests.Value;
        _otherDungeonsQuestParent.Active = _controller.OtherDungeonsQuests.Value.Count > 0;
        // Comes after the section's Active is set, because ShowClaimAll reads it.
        ShowClaimAll();
    }

    /// <summary>
    /// With a reward waiting only in the chosen dungeon, the others' section is hidden and
    /// _claimAllButton shows. Once that section is visible, _claimAllButton is off and
    /// _claimAllAbove serves instead.
    /// </summary>
    private void ShowClaimAll() =>
        (_claimAllAbove.Active, _claimAllButton.Active) = (_controller.AnyRewards.Value, _controller.AnyRewards.Value && !_otherDungeonsQuestParent.Active);
}
