namespace Quendal.Core;

/// <summary>The button of one tab; its panel gives it the tab's data.</summary>
internal sealed class TabController : BaseController
{
    public ObservableProperty<TabData?> TabData { get; } = new();

    public Action? OnClickCommand { get; set; }

    protected override void Initialize() => OnClickCommand = () => TabData.Value?.Clicked();
}
