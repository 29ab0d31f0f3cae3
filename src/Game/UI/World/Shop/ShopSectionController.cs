using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>A place for one section of the shop: on its page, or in a window that offers more of a currency.</summary>
internal sealed class ShopSectionController : BaseController
{
    private ShopSectionData? _data;

    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    public ObservableProperty<Template?> Content { get; } = new();

    public ObservableProperty<bool> IsVisible { get; } = new() { Value = true };

    /// <summary>Null hides the section.</summary>
    public void SetData(ShopSectionData? data)
    {
        LetGo();
        _data = data;
        IsVisible.Value = data is { IsVisible.Value: true };
        if (data is null)
            return;
        Title.Value = data.Title;
        Content.Value = data.Content;
        IsVisible.HookTo(data.IsVisible);
    }

    protected override void Deinitialize() => LetGo();

    private void LetGo()
    {
        if (_data is { } data)
            IsVisible.UnhookFrom(data.IsVisible);
    }
}
