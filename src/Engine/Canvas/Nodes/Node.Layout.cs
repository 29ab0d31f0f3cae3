using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// How a node finds its size and place. A change marks the path up to the root as dirty; reading a rectangle, or the next drawing, then arranges only along the
/// dirty paths. A clean node that keeps its size is moved as a whole, and nothing below it is visited.
/// </summary>
public partial class Node
{
    private static bool _arranging;

    private Vector2 _given;
    private bool _isStale = true;

    // cached until the node is dirty again; a negative width or height is unknown
    private float _leastWidth, _wantedWidth = -1, _wantedHeight = -1, _heightIsFor;

    /// <summary>Hit tests skip this node and all below it: for large numbers of purely visual nodes.</summary>
    public bool IgnoresPointer { get; set; }

    /// <summary>Cached components that drawing and layout need in every frame.</summary>
    internal Layout? Layout { get; private set; }

    internal FitContent? Fit { get; private set; }

    internal LayoutSize? Limits { get; private set; }

    internal FadeGroup? Fade { get; private set; }

    internal Mask? Mask { get; private set; }

    internal Canvas? OwnCanvas { get; private set; }

    /// <summary>True where it wants no place in its parent's layout.</summary>
    internal bool IsFree => Limits is { Free: true };

    internal float Grow => Limits?.Grow ?? 0;

    private bool StretchesAcross => _anchorMin.X != _anchorMax.X;

    private bool StretchesDown => _anchorMin.Y != _anchorMax.Y;

    private bool FitsWidth => Fit is { Enabled: true, Width: true };

    private bool FitsHeight => Fit is { Enabled: true, Height: true };

    /// <summary>Requests a new layout for a change that no property reports: a control calls it when what it shows has another size.</summary>
    public void Relayout()
    {
        for (var at = this; at is { _isStale: false }; at = at.Parent as Node)
            at.Mark();
    }

    /// <summary>Like <see cref="Relayout"/>, for what changes often, like texts: it does nothing where the size is fixed.</summary>
    internal void ContentChanged()
    {
        if (Fit is not null || !_widthIsSet || !_heightIsSet || StretchesAcross || StretchesDown)
            Relayout();
    }

    /// <summary>Forgets what this node and all below it wanted.</summary>
    internal void MeasureAnew()
    {
        Mark();
        if (ChildItems is { } items)
            foreach (var item in items)
                (item as Node)?.MeasureAnew();
    }

    /// <summary>Brings the layout of this node and all above it up to date.</summary>
    internal override void Settle()
    {
        if (_arranging)
            return;
        var above = Parent as Node;
        above?.Settle();
        if (!_isStale)
            return;
        _arranging = true;
        try
        {
            if (above is null)
                PlaceRoot();
            else
                PlaceFree(above);
        }
        finally
        {
            _arranging = false;
        }
    }

    /// <summary>From its own units to those of its parent, or to pixels for a root; valid only while the layout is up to date.</summary>
    internal Matrix3x2 Transform => ToParent;

    internal Vector2 Inside(Vector2 pointOfParent) => FromParent(pointOfParent);

    /// <summary>Places the node by its anchors.</summary>
    internal void PlaceFree(Node above)
    {
        var room = above.LocalRect;
        var span = (_anchorMax - _anchorMin) * room.Size;
        var width = FitsWidth ? WantsWidth().Wanted
            : StretchesAcross || _widthIsSet ? span.X + _size.X
            : Narrow(WantsWidth(), above.Mask is null ? room.Width : float.MaxValue); // what a mask clips need not shrink
        var height = !FitsHeight && (StretchesDown || _heightIsSet) ? span.Y + _size.Y : WantsHeight(width);
        Place(room.Min + _anchorMin * room.Size + span * _pivot + _offset, new Vector2(width, height));
    }

    /// <summary>Places the node in the slot that a layout gives it, in its parent's units.</summary>
    internal void PlaceIn(Rect slot) => Place(slot.Min + _pivot * slot.Size + _offset, slot.Size);

    /// <summary>The least width it can do with, and the one it wants; its own size if that is fixed.</summary>
    internal (float Least, float Wanted) WantsWidth()
    {
        if (_wantedWidth >= 0)
            return (_leastWidth, _wantedWidth);
        var (least, wanted) = _widthIsSet && !StretchesAcross && !FitsWidth ? (_size.X, _size.X) : HoldsWidth();
        if (FitsWidth)
            least = wanted = Fit!.Take(Axis.Horizontal, wanted);
        var floor = Limits?.MinWidth ?? 0;
        (_leastWidth, _wantedWidth) = (MathF.Max(least, floor), MathF.Max(wanted, floor));
        return (_leastWidth, _wantedWidth);
    }

    internal float WantsHeight(float width)
    {
        if (_wantedHeight >= 0 && _heightIsFor == width)
            return _wantedHeight;
        _heightIsFor = width;
        var height = _heightIsSet && !StretchesDown && !FitsHeight ? _size.Y : HoldsHeight(width);
        if (FitsHeight)
            height = Fit!.Take(Axis.Vertical, height);
        return _wantedHeight = MathF.Max(height, Limits?.MinHeight ?? 0);
    }

    /// <summary>Narrows what can be narrower than it wants, like a text, to the available room.</summary>
    internal static float Narrow((float Least, float Wanted) wants, float room) =>
        wants.Wanted <= room ? wants.Wanted : MathF.Max(wants.Least, MathF.Min(room, wants.Wanted));

    internal override void Adopted(Component component)
    {
        switch (component)
        {
            case Layout layout: Layout ??= layout; break;
            case FitContent fit: Fit ??= fit; break;
            case LayoutSize limits: Limits ??= limits; break;
            case FadeGroup fade: Fade ??= fade; break;
            case Mask mask: Mask ??= mask; break;
            case Canvas canvas: OwnCanvas ??= canvas; break;
        }
        Relayout();
    }

    /// <summary>A pose written by code becomes an offset, so that the next arrangement keeps it.</summary>
    internal override void SetLocalPose(Vector3 at, Quaternion turn)
    {
        Settle();
        var by = at - LocalPosition;
        _offset += new Vector2(by.X, by.Y);
        base.SetLocalPose(at, turn);
    }

    /// <summary>A node that enters a layout takes the place that this gives it, wherever it came from.</summary>
    internal override void SetWorldPose(Vector3 at, Quaternion turn, Vector3 size)
    {
        base.SetWorldPose(at, turn, size);
        if (Parent is Node { Layout.Enabled: true } && !IsFree)
            Offset = Vector2.Zero;
    }

    internal override void ResetPose()
    {
        base.ResetPose();
        Offset = Vector2.Zero;
    }

    private void PlaceRoot()
    {
        if (OwnCanvas is { IsRoot: true } canvas)
        {
            var pixels = canvas.PixelRect;
            if (LocalScale.X != canvas.ScaleFactor)
                LocalScale = new Vector3(canvas.ScaleFactor);
            Place(pixels.Min + _pivot * pixels.Size, pixels.Size / canvas.ScaleFactor);
            return;
        }
        var width = _widthIsSet ? _size.X : WantsWidth().Wanted;
        Place(_offset, new Vector2(width, _heightIsSet ? _size.Y : WantsHeight(width)));
    }

    private void Place(Vector2 at, Vector2 newSize)
    {
        MoveTo(at);
        newSize = Vector2.Max(newSize, Vector2.Zero);
        if (!_isStale && newSize == _given)
            return;
        _given = newSize;
        _isStale = false;
        if (Layout is { Enabled: true } layout)
            layout.Arrange(this);
        else if (ChildItems is { } items)
            foreach (var item in items)
                (item as Node)?.PlaceInParent(this);
    }

    /// <summary>For children that no layout places. Hidden ones wait until they are shown or asked for their rectangle.</summary>
    internal void PlaceInParent(Node above)
    {
        if (Active)
            PlaceFree(above);
        else
            Mark();
    }

    private void Mark()
    {
        _isStale = true;
        _wantedWidth = _wantedHeight = -1;
    }

    private (float Least, float Wanted) HoldsWidth()
    {
        if (Layout is { Enabled: true } layout)
            return layout.WantsWidth(this);
        var (least, wanted) = (0f, 0f);
        foreach (var component in ComponentSpan)
        {
            if (component is not Graphic graphic)
                continue;
            var own = graphic.WantsWidth();
            (least, wanted) = (MathF.Max(least, own.Least), MathF.Max(wanted, own.Wanted));
        }
        if (Mask is not null || ChildItems is not { } items)
            return (least, wanted);
        foreach (var item in items)
        {
            if (item is not Node { Active: true, IsFree: false } child)
                continue;
            var own = child.WantsWidth();
            var margins = child.StretchesAcross ? -child._size.X : 0;
            (least, wanted) = (MathF.Max(least, own.Least + margins), MathF.Max(wanted, own.Wanted + margins));
        }
        return (least, wanted);
    }

    private float HoldsHeight(float width)
    {
        if (Layout is { Enabled: true } layout)
            return layout.WantsHeight(this, width);
        var wanted = 0f;
        foreach (var component in ComponentSpan)
            if (component is Graphic graphic)
                wanted = MathF.Max(wanted, graphic.WantsHeight(width));
        if (Mask is not null || ChildItems is not { } items)
            return wanted;
        foreach (var item in items)
        {
            if (item is not Node { Active: true, IsFree: false } child)
                continue;
            var room = child.StretchesAcross ? width + child._size.X : Narrow(child.WantsWidth(), width);
            wanted = MathF.Max(wanted, child.WantsHeight(room) + (child.StretchesDown ? -child._size.Y : 0));
        }
        return wanted;
    }
}
