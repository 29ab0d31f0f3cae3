namespace Quendal.Content;

/// <summary>One item, alone and beside a worn one.</summary>
internal static class ItemWindows
{
    public static Node[] Build(bool inTown) =>
    [
        ItemDetailWindow.Build(inTown),
        ComparatorWindow.Build(),
    ];
}
