namespace Quendal.Engine;

/// <summary>
/// Gives the node's children their places. Inactive ones take no room; those that a <see cref="LayoutSize"/> sets free keep to their anchors.
/// </summary>
public abstract class Layout : Component
{
    /// <summary>Room between neighbours.</summary>
    public float Gap
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Room between the node's edges and what it holds.</summary>
    public Margins Padding
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    public Align Align
    {
        get;
        set => Set(ref field, value);
    }

    internal abstract (float Least, float Wanted) WantsWidth(Node node);

    internal abstract float WantsHeight(Node node, float width);

    internal abstract void Place(Node node, Rect room);

    internal void Arrange(Node node)
    {
        Place(node, node.LocalRect.Shrink(Padding));
        if (node.ChildItems is not { } items)
            return;
        foreach (var item in items)
            if (item is Node child && !Places(child))
                child.PlaceInParent(node);
    }

    internal override void Joined() => (Object as Node)?.Relayout();

    internal override void Left() => (Object as Node)?.Relayout();

    private protected static bool Places(Node child) => child is { Active: true, IsFree: false };

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        (Object as Node)?.Relayout();
    }
}
