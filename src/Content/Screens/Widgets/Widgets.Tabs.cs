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
        Widget<TabsPanelController, Node>? panel = null;
        Node[] buttons = [];
        buttons = [.. tabs.Select(tab => Tab(tab.Title, width, Fit).Badged(tab.Badge))];
        var view = new TabsPanelView
        {
            _tabControllers = [.. buttons.Select(button => button.Get<TabController>()!)],
            _tabContentViews = [.. tabs.Select(tab => tab.Page.Get<BaseView>()!)],
        };
        panel = new("Tabs", new TabsPanelController { _tabsCount = tabs.Length }, Kit.Tabs(buttons), view);
        Fit();
        return panel;

        void Fit() => panel?.Sized(buttons.Count(button => button.Active) * (width + 6) + 10, 92);
    }

    /// <param name="fit">Called when it comes or goes: a tab that is not open yet is not there.</param>
    private static Node Tab(string title, float width, Action fit)
    {
        var view = new TabView();
        var tab = Kit.Tab(title, isChosen: false, view.UI_Click, width);
        var control = tab.Get<TabControl>()!;
        control.Text.Shrinks = true;
        control.Text.Node.Free().Over(new Margins(16, 15)); // room for one line: a long title shrinks and does not wrap
        view.OnIsSelectedChanged = isSelected => control.IsChosen = isSelected;
        view.OnIsInteractibleChanged = isOpen =>
        {
            tab.Active = control.Interactable = isOpen;
            fit();
        };
        return tab.With(new TabController(), view);
    }
}
