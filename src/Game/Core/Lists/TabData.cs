namespace Quendal.Core;

/// <summary>The state of one tab, shared by its panel and its button.</summary>
internal sealed class TabData
{
    public event Action<TabData>? OnClicked;

    public ObservableProperty<bool> IsSelected { get; } = new();

    /// <summary>A tab that is not takes no click and is passed over by nothing else either.</summary>
    public ObservableProperty<bool> IsInteactible { get; } = new() { Value = true };

    public void Clicked() => OnClicked?.Invoke(this);
}
