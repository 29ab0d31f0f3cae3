using Quendal.Core;

namespace Quendal.Online;

/// <summary>A section as one screen shows it.</summary>
internal sealed class ShopSectionData(ShopSection section)
{
    public ObservableProperty<bool> IsVisible { get; } = new() { Value = true };

    public string Title { get; } = section.Title;

    public Template Content { get; } = section.Content;
}
