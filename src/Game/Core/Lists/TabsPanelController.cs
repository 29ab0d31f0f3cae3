namespace Quendal.Core;

/// <summary>
/// Tabs of which one is selected, also turned by the page keys unless a window lies over them. The keys are read while the panel's object is active, whether
/// it is shown or not, so panels stand below a node that is switched off with their window.
/// </summary>
internal sealed class TabsPanelController : BaseController
{
    internal int _tabsCount;

    private int _selected = -1;

    public event Action<int>? OnSelectedChanged;

    public List<TabData> TabsData { get; } = [];

    private bool IsInFront => Object.GetAbove<WindowView>() == Workflow.DIContainer.Get<WindowManager>()?.FocusedWindow;

    /// <summary>-1 for none. Setting it leaves the tabs' own marks alone: <see cref="Select"/> is for everyday use.</summary>
    public int Selected
    {
        get => _selected;
        set
        {
            if (_selected == value)
                return;
            _selected = value;
            OnSelectedChanged?.Invoke(value);
        }
    }

    public void Select(int index)
    {
        if (!TabsData[index].IsInteactible.Value)
            return;
        Mark(_selected, false);
        Selected = index;
        Mark(index, true);
    }

    public void Deselect(int index)
    {
        Mark(index, false);
        if (index == _selected)
            Selected = -1;
    }

    protected override void Initialize()
    {
        TabsData.Clear();
        for (var i = 0; i < _tabsCount; i++)
        {
            var tab = new TabData();
            tab.OnClicked += clicked => Select(TabsData.IndexOf(clicked));
            TabsData.Add(tab);
        }
    }

    protected override void EachFrame()
    {
        var actions = InputManager.InputActions.GUI;
        if (actions.MovePageLeft.PerformedNow && _selected > 0 && IsInFront)
            Select(_selected - 1);
        else if (actions.MovePageRight.PerformedNow && _selected < TabsData.Count - 1 && IsInFront)
            Select(_selected + 1);
    }

    private void Mark(int index, bool selected)
    {
        TabsData.ElementAtOrDefault(index)?.IsSelected.Value = selected;
    }
}
