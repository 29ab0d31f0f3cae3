using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Widgets
{
    /// <summary>A row of tabs that the page keys turn too. None is selected at first.</summary>
    /// <param name="width">The width of each tab.</param>
    /// <param name="tabs">Each shows the view on its page and hides the others; the owner gives the pages their place, with their content switched off.</param>
    public static Widget<TabsPanelController, Node> Tabs(float width, params (string Title, Node Page, BaseBadgeController? Badge)[] tabs)
    {
        Node[] buttons = [.. tabs.Select(tab => Tab(tab.Title, width).Badged(tab.Badge))];
        var view = new TabsPanelView
        {
            _tabControllers = [.. buttons.Select(button => button.Get<TabController>()!)],
            _tabContentViews = [.. tabs.Select(tab => tab.Page.Get<BaseView>()!)],
        };
        return new("Tabs", new TabsPanelController { _tabsCount = tabs.Length }, Kit.Tabs(buttons).Sized(tabs.Length * (width + 6) + 10, 92), view);
    }

    private static Node Tab(string title, float width)
    {
        var view = new TabView();
        var tab = Kit.Tab(title, isChosen: false, view.UI_Click, width);
        var control = tab.Get<TabControl>()!;
        control.Text.Shrinks = true;
        control.Text.Node.Free().Over(new Margins(16, 15)); // room for one line: a long title shrinks and does not wrap
        view.OnIsSelectedChanged = isSelected => control.IsChosen = isSelected;
        view.OnIsInteractibleChanged = isOpen => control.Interactable = isOpen;
        return tab.With(new TabController(), view);
    }
}
