namespace Quendal.Core;

/// <summary>One entry of a list; stands beside the controller that holds what the entry shows.</summary>
internal sealed class ListItemController : BaseController
{
    public event Action<int>? OnSelectedIndex;

    public ObservableProperty<bool> Selected { get; } = new();

    public ObservableProperty<bool> IsVisible { get; } = new();

    public int Index { get; set; }

    /// <summary>What a tap does: as a rule the list selects the entry.</summary>
    public Action? OnSelectedCommand { get; set; }

    protected override void Initialize()
    {
        IsVisible.Value = true;
        OnSelectedCommand = () => OnSelectedIndex?.Invoke(Index);
    }
}
