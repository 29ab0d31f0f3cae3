namespace Quendal.Engine;

/// <summary>What a node asks of the layout it stands in.</summary>
public sealed class LayoutSize : Component
{
    public float MinWidth
    {
        get;
        set => Set(ref field, value);
    }

    public float MinHeight
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Its share of the room that is left over, against that of its neighbours; 0 for none.</summary>
    public float Grow
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Keeps to its anchors and takes no room: a badge on the corner of a list.</summary>
    public bool Free
    {
        get;
        set => Set(ref field, value);
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        (Object as Node)?.Relayout();
    }
}
