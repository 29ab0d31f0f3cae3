using Quendal.Core;

namespace Quendal.UI;

/// <summary>The list of a tab, whether of story, side-story or daily quests.</summary>
internal sealed class QuestGroupsView : QuestPanelView
{
    internal required ListController _listController;

    /// <summary>Shown in place of an empty list.</summary>
    internal SceneObject? _emptyParent;

    /// <summary>If set, the list is scrolled to its top at each showing.</summary>
    internal Scroller? _scrollView;

    [Controller(localTransform: true)] internal QuestGroupsController _controller = null!;

    protected override void Initialize()
    {
        _listController.ListItemInitializeCommand = item =>
            ControllerLocator.Get<QuestGroupController>(item)!.SetData((QuestGroupData)_listController.Items.Value![item.Index]!);
        Follow(_controller.QuestGroups);
    }

    protected override void Showing()
    {
        // a window that opens wakes the views of all its tabs
        if (!IsShowed)
            return;
        base.Showing();
        _scrollView?.VerticalPosition = 1;
    }

    protected override void Refresh() => _controller.Refresh();

    protected override void ShowLists()
    {
        _listController.Items.Value = _controller.QuestGroups.Value;
        _emptyParent?.Active = _controller.QuestGroups.Value.Count == 0;
    }
}
