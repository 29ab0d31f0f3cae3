namespace Quendal.Content;

/// <summary>The windows about one item.</summary>
internal static class ItemWindows
{
    public static Node[] Build() =>
    [
        ItemDetailWindow.Build(),
        ComparatorWindow.Build(),
        RespecWindow.Build(),
    ];
}
