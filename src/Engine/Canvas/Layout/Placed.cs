/*
 * Walks a node's child list and skips inactive or free nodes and whatever is no node, so that
 * measuring and placing meet children in the same order.
 */
namespace Quendal.Engine;

/// <summary>The children that a layout places, in order; enumerating them allocates nothing.</summary>
internal ref struct Placed(Node node)
{
    private readonly List<SceneObject>? _items = node.ChildItems;
    private int _next;

    public Node Current { get; private set; } = null!;

    /// <summary>
    /// Returns a copy, which keeps its own position.
    /// </summary>
    public readonly Placed GetEnumerator() => this;

    public bool MoveNext()
    {
        while (_items is not null && _next < _items.Count)
        {
            if (_items[_next++] is not Node { Active: true, IsFree: false } child)
                continue;
            Current = child;
            return true;
        }
        return false;
    }
}
