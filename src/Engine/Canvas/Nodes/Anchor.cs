using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Where a node holds on to its parent, and by which point of its own. <see cref="Min"/> and <see cref="Max"/> are fractions of the parent: together they
/// are a point, apart they stretch the node.
/// </summary>
public readonly record struct Anchor(Vector2 Min, Vector2 Max, Vector2 Pivot)
{
    public static readonly Anchor TopLeft = At(0, 1), Top = At(0.5f, 1), TopRight = At(1, 1), Left = At(0, 0.5f), Center = At(0.5f, 0.5f),
        Right = At(1, 0.5f), BottomLeft = At(0, 0), Bottom = At(0.5f, 0), BottomRight = At(1, 0);

    /// <summary>As large as the parent, less the margins.</summary>
    public static readonly Anchor Fill = new(Vector2.Zero, Vector2.One, new Vector2(0.5f));

    /// <summary>Along one edge of the parent, from end to end.</summary>
    public static readonly Anchor TopEdge = new(new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1)),
        BottomEdge = new(Vector2.Zero, new Vector2(1, 0), new Vector2(0.5f, 0));

    /// <summary>A point of the parent, held by the same point of the node.</summary>
    public static Anchor At(float x, float y) => new(new Vector2(x, y), new Vector2(x, y), new Vector2(x, y));
}
