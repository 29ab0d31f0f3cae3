using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A rectangle of the interface. Outside a layout it holds on to its parent by its anchor; inside one the layout gives it its place. A size of 0 means: as
/// large as what it holds. Lengths are canvas units; <see cref="SceneObject.Position"/> and <see cref="Corners"/> are pixels of the window.
/// </summary>
public partial class Node : SceneObject
{
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _offset, _size;

    // an axis whose size was set to a number, 0 included, no longer follows what the node holds
    private bool _widthIsSet, _heightIsSet;

    public Node() => IsNode = true;

    /// <summary>Anchors and pivot in one, as screens are composed: <c>Anchor = Anchor.TopRight</c>.</summary>
    public Anchor Anchor
    {
        get => new(_anchorMin, _anchorMax, _pivot);
        set
        {
            (_anchorMin, _anchorMax, _pivot) = (value.Min, value.Max, value.Pivot);
            Relayout();
        }
    }

    /// <summary>Fractions of the parent, from its lower left corner.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Set(ref _anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Set(ref _anchorMax, value);
    }

    /// <summary>The node's own point that anchors hold, and round which it turns and grows; fractions of its size.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => Set(ref _pivot, value);
    }

    /// <summary>
    /// How far the pivot stands from its anchor; inside a layout, from the place that this gives. Moving a node does not invalidate the layout.
    /// </summary>
    public Vector2 Offset
    {
        get => _offset;
        set
        {
            var by = value - _offset;
            if (by == Vector2.Zero)
                return;
            _offset = value;
            // a node that is not placed yet applies its offset when it is
            MoveBy(by);
        }
    }

    /// <summary>Width and height; where the anchors stretch the node, what it has beyond their span. 0 is as large as what the node holds.</summary>
    public Vector2 Size
    {
        get => _size;
        set
        {
            if (_size == value && _widthIsSet == (value.X != 0) && _heightIsSet == (value.Y != 0))
                return;
            (_widthIsSet, _heightIsSet) = (value.X != 0, value.Y != 0);
            _size = value;
            Relayout();
        }
    }

    /// <summary>Distances of the edges from the anchors, for a stretched node: <c>Anchor = Anchor.Fill, Margins = 32</c>.</summary>
    public Margins Margins
    {
        set
        {
            Size = new Vector2(-value.Across, -value.Down);
            Offset = new Vector2(value.Left, value.Bottom) - _pivot * new Vector2(value.Across, value.Down);
        }
    }

    /// <summary>In its own units, with the pivot at 0, 0. Reading it brings the layout up to date.</summary>
    public Rect Rect
    {
        get
        {
            Settle();
            return LocalRect;
        }
    }

    /// <summary>In pixels of the window.</summary>
    public Corners Corners
    {
        get
        {
            var rect = Rect;
            return new Corners(Corner(rect.Left, rect.Bottom), Corner(rect.Left, rect.Top), Corner(rect.Right, rect.Top), Corner(rect.Right, rect.Bottom));
        }
    }

    /// <summary>Stretches it over its parent, without margins.</summary>
    public void Fill()
    {
        Anchor = Anchor.Fill;
        Margins = 0;
    }

    /// <summary>Sets the width or height, whatever the anchors; here 0 means 0, not the content's size.</summary>
    public void SetSize(Axis axis, float value)
    {
        var span = Parent is Node above ? (_anchorMax - _anchorMin) * above.Rect.Size : default;
        ref var isSet = ref axis == Axis.Horizontal ? ref _widthIsSet : ref _heightIsSet;
        var wanted = value - span[(int)axis];
        if (isSet && _size[(int)axis] == wanted)
            return;
        isSet = true;
        _size[(int)axis] = wanted;
        Relayout();
    }

    /// <summary>The nearest canvas above.</summary>
    public Canvas? Canvas => GetAbove<Canvas>();

    internal Rect LocalRect => new(-_pivot * _given, _given);

    internal override SceneObject NewChild() => new Node();

    internal override void ChildrenChanged() => Relayout();

    private Vector2 Corner(float x, float y)
    {
        var at = ToWorld(new Vector3(x, y, 0));
        return new Vector2(at.X, at.Y);
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Relayout();
    }
}

/// <summary>A node's corners; not upright when the node is turned.</summary>
public readonly record struct Corners(Vector2 LowerLeft, Vector2 UpperLeft, Vector2 UpperRight, Vector2 LowerRight)
{
    public Vector2 Center => (LowerLeft + UpperRight) / 2;

    /// <summary>What an upright node covers.</summary>
    public Rect Area => Rect.Between(LowerLeft, UpperRight);
}
