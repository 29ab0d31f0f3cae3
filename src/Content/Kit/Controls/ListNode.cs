namespace Quendal.Content;

/// <summary>A list that scrolls where it is longer than its room.</summary>
internal sealed class ListNode : Node
{
    /// <summary>Entries are children of this node.</summary>
    public required Node Items { get; init; }

    public required Scroller Scroller { get; init; }
}
