using System.Numerics;

namespace Quendal.Engine;

public enum Axis { Horizontal, Vertical }

/// <summary>Where something stands in room that is larger than itself.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

internal static class Alignment
{
    /// <summary>How much of the free room lies at the left and below.</summary>
    public static Vector2 Share(this Align align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
