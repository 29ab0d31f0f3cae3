namespace Quendal.Core;

/// <summary>Keeps its content inside the part of the window that nothing covers.</summary>
internal sealed class SafeAreaContent : Component
{
    internal required Node _content;

    public List<SafeAreaContentOffetProvidet> OffsetProviders { get; init; } = [];

    public void ApplySafeArea()
    {
        var area = Screen.SafeArea;
        foreach (var provider in OffsetProviders)
            if (provider.Exists())
                area = area.Shrink(provider.Offset);
        _content.AnchorMin = area.Min / Screen.Size;
        _content.AnchorMax = area.Max / Screen.Size;
    }

    protected override void WhenStarted()
    {
        ApplySafeArea();
        OffsetProviders.ForEach(provider => provider.OnChanged += ApplySafeArea);
    }

    protected override void WhenDestroyed() => OffsetProviders.ForEach(provider => provider.OnChanged -= ApplySafeArea);
}
