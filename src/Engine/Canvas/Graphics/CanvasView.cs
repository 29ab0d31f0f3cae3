using System.Numerics;

namespace Quendal.Engine;

/// <summary>Goes through all canvases as they look now: for drawing, and for what lies under a point.</summary>
public static class CanvasView
{
    /// <summary>Units that a picture may reach beyond its node, by an outline, a shadow or light.</summary>
    internal const float Reach = 60;

    /// <summary>What is fainter changes no pixel, and a fade that ends beside 0 by a rounding error would lie over the whole window for good.</summary>
    private const float Faintest = 0.5f / 255;

    private static DrawnGraphic[] _drawn = new DrawnGraphic[256];
    private static int _count;

    static CanvasView() => Statics.OnReset(() =>
    {
        Array.Clear(_drawn);
        _count = 0;
    });

    /// <summary>
    /// Everything to draw, from back to front; valid until the next call. Texts have their letters
    /// in place. What is hidden, clear or outside of its masks is left out.
    /// </summary>
    public static ReadOnlySpan<DrawnGraphic> Collect()
    {
        Array.Clear(_drawn, 0, _count);
        _count = 0;
        var whole = new ClipArea(new Rect(default, Screen.Size), 0);
        foreach (var canvas in Canvas.Shown)
        {
            var node = (Node)canvas.Object;
            node.Settle();
            Draw(node, Matrix3x2.Identity, 1, 1, whole);
        }
        return _drawn.AsSpan(0, _count);
    }

    /// <summary>
    /// All graphics under the point that take input, from back to front. Of a group that takes none only the click areas count: they still keep the
    /// pointer from what lies behind.
    /// </summary>
    internal static void FindHits(Vector2 point, List<Graphic> found, bool onlyAboveBlocks = false)
    {
        foreach (var canvas in Canvas.Shown)
        {
            if (onlyAboveBlocks && !canvas.AboveBlocks)
                continue;
            var node = (Node)canvas.Object;
            node.Settle();
            Hit(node, point, takesInput: true, found);
        }
    }

    private static void Draw(Node node, in Matrix3x2 parent, float opacity, float opacityOfTexts, ClipArea clip)
    {
        if (node.Fade is { Enabled: true } fade)
            (opacity, opacityOfTexts) = (opacity * fade.Opacity, fade.KeepsTexts ? opacityOfTexts : opacityOfTexts * fade.Opacity);
        if (opacity < Faintest || node.OwnCanvas is { Enabled: false })
            return;
        var toWindow = node.Transform * parent;
        var rect = node.LocalRect;
        if (node.Mask is { Enabled: true } mask)
        {
            var area = ClipArea.Around(rect, toWindow).Within(clip.Area);
            if (area.IsEmpty)
                return;
            clip = new ClipArea(area, mask.Softness > 0 ? mask.Softness * Screen.Unit : clip.Softness);
        }
        foreach (var component in node.ComponentSpan)
            if (component.Kind.IsGraphic && component is Graphic { Enabled: true, IsVisible: true } graphic)
                Add(graphic, rect, toWindow, graphic is Label ? opacityOfTexts : opacity, clip);
        if (node.ChildItems is not { } items)
            return;
        var isPaged = node.Layout is PageScroller;
        foreach (var item in items)
        {
            if (item is not Node { Active: true } child)
                continue;
            // the pages beside the one that is shown hold most of a menu
            if (isPaged && ClipArea.Around(child.LocalRect, child.Transform * toWindow).Within(clip.Area).IsEmpty)
                continue;
            Draw(child, toWindow, opacity, opacityOfTexts, clip);
        }
    }

    private static void Add(Graphic graphic, Rect rect, in Matrix3x2 toWindow, float opacity, ClipArea clip)
    {
        if (ClipArea.Around(rect.Shrink(-Reach), toWindow).Within(clip.Area).IsEmpty)
            return;
        graphic.Prepare(rect);
        if (_count == _drawn.Length)
            Array.Resize(ref _drawn, _count * 2);
        _drawn[_count++] = new DrawnGraphic(graphic, rect, toWindow, opacity, clip);
    }

    private static void Hit(Node node, Vector2 point, bool takesInput, List<Graphic> found)
    {
        if (node.IgnoresPointer || node.OwnCanvas is { Enabled: false } || node.Fade is { Enabled: true, Opacity: <= 0 })
            return;
        takesInput &= node.Fade is not { Enabled: true, TakesInput: false };
        point = node.Inside(point);
        var isInside = node.LocalRect.Contains(point);
        if (!isInside && (node.Mask is { Enabled: true } || node.Parent is Node { Layout: PageScroller }))
            return;
        if (isInside)
            foreach (var component in node.ComponentSpan)
                if (component.Kind.IsGraphic && component is Graphic { Enabled: true, IsSolid: true } graphic && (takesInput || graphic is ClickArea))
                    found.Add(graphic);
        if (node.ChildItems is not { } items)
            return;
        foreach (var item in items)
            if (item is Node { Active: true } child)
                Hit(child, point, takesInput, found);
    }
}
