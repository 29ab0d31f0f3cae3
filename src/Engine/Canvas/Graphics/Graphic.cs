namespace Quendal.Engine;

/// <summary>Something to see on a node, or to hit. Several on one node lie on each other in the order of its components.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Null for the default material.</summary>
    public CanvasMaterial? Material { get; set; }

    /// <summary>Whether the pointer can hit it. Switch it off for decoration that lies over something else.</summary>
    public bool TakesInput { get; set; } = true;

    public Node Node => (Node)Object;

    internal virtual bool IsVisible => Color.A > 0;

    internal virtual bool IsSolid => TakesInput;

    /// <summary>The room it wants on a node whose size is 0, and the least it can do with.</summary>
    internal virtual (float Least, float Wanted) WantsWidth() => default;

    internal virtual float WantsHeight(float width) => 0;

    /// <summary>Called right before it is drawn in that rectangle.</summary>
    internal virtual void Prepare(Rect room) { }

    private protected void ContentChanged() => (Object as Node)?.ContentChanged();
}
