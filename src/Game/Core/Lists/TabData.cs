namespace Quendal.Core;

/// <summary>The state of one tab, shared by its panel and its button.</summary>
internal sealed class TabData
{
    public event Action<TabData>? OnClicked;

    public ObservableProperty<bool> IsSelected { get; } = new();

    /// <summary>Whether the tab is interactable. One that is not cannot be selected, and the page keys do not skip over it.</summary>
    public ObservableProperty<bool> IsInteactible { get; } = new() { Value = true };

    public void Clicked() => OnClicked?.Invoke(this);
}
