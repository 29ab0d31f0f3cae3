using System.Numerics;

namespace Quendal.Engine;

/// <summary>One graphic as it has to be drawn in this frame.</summary>
/// <param name="Rect">The node's rectangle, in its own units.</param>
/// <param name="ToWindow">From the node's units to pixels of the window, from its lower left corner.</param>
/// <param name="Opacity">The product of all fade groups above; the graphic's own colour is not in it.</param>
public readonly record struct DrawnGraphic(Graphic Graphic, Rect Rect, Matrix3x2 ToWindow, float Opacity, ClipArea Clip)
{
    /// <summary>The upright rectangle round it, in pixels.</summary>
    public Rect Pixels => ClipArea.Around(Rect, ToWindow);
}

/// <summary>Where the masks above a graphic let it show, in pixels of the window.</summary>
/// <param name="Softness">Width of the edge along which it fades out.</param>
public readonly record struct ClipArea(Rect Area, float Softness)
{
    internal static Rect Around(Rect rect, in Matrix3x2 to)
    {
        var a = Vector2.Transform(rect.Min, to);
        var b = Vector2.Transform(rect.Max, to);
        var c = Vector2.Transform(new Vector2(rect.Left, rect.Top), to);
        var d = Vector2.Transform(new Vector2(rect.Right, rect.Bottom), to);
        return Rect.Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}
