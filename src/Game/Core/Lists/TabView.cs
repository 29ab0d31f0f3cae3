namespace Quendal.Core;

/// <summary>Passes a tab's state on to the actions bound to it.</summary>
internal sealed class TabView : BaseView
{
    [Controller(localTransform: true)] internal TabController _controller = null!;

    private readonly Subscriptions _tabData = new();

    public Action<bool>? OnIsSelectedChanged { get; set; }

    /// <summary>Called with whether the tab is interactable.</summary>
    public Action<bool>? OnIsInteractibleChanged { get; set; }

    public void UI_Click() => _controller.OnClickCommand?.Invoke();

    protected override void Initialize()
    {
        Listen(_controller.TabData, Follow);
        Follow(_controller.TabData.Value);
    }

    protected override void Deinitialize() => _tabData.End();

    protected override void Showed()
    {
        base.Showed();
        Follow(_controller.TabData.Value);
    }

    /// <summary>Shows this tab's present state and all later changes.</summary>
    private void Follow(TabData? data)
    {
        _tabData.End();
        if (data is null)
            return;
        _tabData.Add(data.IsSelected, TellSelected);
        _tabData.Add(data.IsInteactible, TellInteractible);
        TellSelected(data.IsSelected.Value);
        TellInteractible(data.IsInteactible.Value);
    }

    private void TellSelected(bool selected) => OnIsSelectedChanged?.Invoke(selected);

    private void TellInteractible(bool interactible) => OnIsInteractibleChanged?.Invoke(interactible);
}
