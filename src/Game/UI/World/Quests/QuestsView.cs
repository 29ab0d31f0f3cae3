/*
 * Ties the tabs, the claim-all button and the daily reset text to the controller. The selected tab
 * travels both ways: the controller's choice selects a tab in the panel, and the panel's change is
 * written back to the controller.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class QuestsView : BaseView
{
    internal required TabsPanelController _tabsPanelController;
    internal required Button _claimAllButton;
    internal required SceneObject _dailyResetCountdownParent;
    internal required LocalizeText _dailyReset;

    [Controller] internal QuestsController _controller = null!;

    public void UI_ClaimAllClick() => _controller.ClaimAllCommand();

    protected override void Initialize()
    {
        // The enum's number is the tab's index, so both must keep the same order.
        Bind(_controller.SelectedTab, tab => _tabsPanelController.Select((int)tab));
        Bind(_controller.ClaimAllIsAvalable, available => _claimAllButton.Interactable = available);
        Bind(_controller.DayRewardsWait, wait => _dailyReset.LocID = wait ? "ui/daily_quests_claim" : "ui/daily_quests_reset");
        Listen(HandleTab, h => _tabsPanelController.OnSelectedChanged += h, h => _tabsPanelController.OnSelectedChanged -= h);
    }

    protected override void Showing()
    {
        // Set before the refresh, which may itself select the daily tab.
        _tabsPanelController.TabsData[(int)QuestTabs.Daily].IsInteactible.Value = _controller.HasDaily;
        _controller.RefreshCommand();
    }

    private void HandleTab(int index)
    {
        _controller.SelectedTab.Value = (QuestTabs)index;
        _dailyResetCountdownParent.Active = index == (int)QuestTabs.Daily;
    }
}
