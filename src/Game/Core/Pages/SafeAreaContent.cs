/*
 * Turns the screen's safe area, less the offset of each existing provider, into anchors, scale and
 * size of the content, at start and again on each provider's OnChanged.
 */
namespace Quendal.Core;

/// <summary>Lays its content out as in a window that is only as large as the part that nothing covers.</summary>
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
        _content.LocalScale = new Vector3(Screen.UnitIn(area.Size) / Screen.Unit);
        // Makes up for the scale: for 1000 pixels with Screen.Unit 2 and UnitIn 1, the scale is
        // 0.5 and the size 1000 - 500 = 500.
        _content.Size = area.Size / Screen.UnitIn(area.Size) - area.Size / Screen.Unit;
    }

    protected override void WhenStarted()
    {
        ApplySafeArea();
        OffsetProviders.ForEach(provider => provider.OnChanged += ApplySafeArea);
    }

    protected override void WhenDestroyed() => OffsetProviders.ForEach(provider => provider.OnChanged -= ApplySafeArea);
}
