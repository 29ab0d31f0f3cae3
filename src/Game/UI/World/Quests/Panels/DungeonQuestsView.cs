using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

internal sealed class DungeonQuestsView : QuestPanelView
{
    internal required LocalizeText _dungeonName;
    internal required ListController _currentDungeonlistController;
    internal required ListController _otherDungeonslistController;
    internal required SceneObject _otherDungeonsQuestParent;
    internal required SceneObject _claimAllButton;

    [Inject] internal DungeonService _dungeonService = null!;
    [Controller] internal DungeonQuestsController _controller = null!;

    public void UI_ClaimAllClick() => _controller.ClaimAllCommand();

    protected override void Initialize()
    {
        QuestController.FillRowsOf(_currentDungeonlistController);
        QuestController.FillRowsOf(_otherDungeonslistController);
        Bind(_dungeonService.CurrentDungeon, dungeon => _dungeonName.LocID = dungeon?.Name ?? "");
        Bind(_controller.AnyRewards, any => _claimAllButton.Active = any);
        Follow(_controller.CurrentDungeonQuests);
        Follow(_controller.OtherDungeonsQuests);
    }

    protected override void Refresh() => _controller.RefreshCommand();

    protected override void ShowLists()
    {
        _currentDungeonlistController.Items.Value = _controller.CurrentDungeonQuests.Value;
        _otherDungeonslistController.Items.Value = _controller.OtherDungeonsQuests.Value;
        _otherDungeonsQuestParent.Active = _controller.OtherDungeonsQuests.Value.Count > 0;
    }
}
