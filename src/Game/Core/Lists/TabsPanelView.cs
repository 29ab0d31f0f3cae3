namespace Quendal.Core;

/// <summary>Shows the content of the selected tab. A focusable panel returns to its default tab by the back action.</summary>
internal sealed class TabsPanelView : BaseView, IFocusable
{
    internal List<TabController> _tabControllers = [];
    internal List<BaseView> _tabContentViews = [];

    [Controller(localTransform: true)] internal TabsPanelController _controller = null!;

    public bool Focusable { get; set; }

    public int FocusableDefaultIndex { get; set; }

    /// <summary>The tab to select each time the panel is shown; -1 leaves it as it was.</summary>
    public int SelectIndexOnShow { get; set; } = -1;

    public void LostFocus() => _controller.Select(FocusableDefaultIndex);

    protected override void Initialize()
    {
        Listen(Follow, h => _controller.OnSelectedChanged += h, h => _controller.OnSelectedChanged -= h);
        foreach (var (tab, data) in _tabControllers.Zip(_controller.TabsData))
            tab.TabData.Value = data;
    }

    protected override void Showed()
    {
        base.Showed();
        if (SelectIndexOnShow >= 0)
            _controller.Select(SelectIndexOnShow);
    }

    protected override void Hiden() => FocusManager.Leave(this);

    private void Follow(int selected)
    {
        if (Focusable && selected == FocusableDefaultIndex)
            FocusManager.Leave(this);
        else if (Focusable)
            FocusManager.Enter(this);

        for (var i = 0; i < _tabContentViews.Count; i++)
            SetContentShowState(i, i == selected);
    }

    private void SetContentShowState(int index, bool state)
    {
        if (_tabContentViews[index].IsShowed == state)
            return;
        _tabContentViews[index].SetShowState(state);
        _controller.TabsData.ElementAtOrDefault(index)?.IsSelected.Value = state;
    }
}
