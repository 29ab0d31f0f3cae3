namespace Quendal.Engine;

/// <summary>Children side by side, from the left.</summary>
public sealed class RowLayout : Layout
{
    private float[] _widths = [];

    public RowLayout() => Align = Align.Left;

    /// <summary>Makes all children as high as the row.</summary>
    public bool Stretch
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>A row that is too long for its node begins outside of it, and not ends there.</summary>
    public bool ShowsEnd
    {
        get;
        set => Set(ref field, value);
    }

    internal override (float Least, float Wanted) WantsWidth(Node node)
    {
        var (least, wanted, count) = (0f, 0f, 0);
        foreach (var child in new Placed(node))
        {
            var own = child.WantsWidth();
            (least, wanted, count) = (least + own.Least, wanted + own.Wanted, count + 1);
        }
        var rest = Padding.Across + Gap * Math.Max(0, count - 1);
        return (least + rest, wanted + rest);
    }

    internal override float WantsHeight(Node node, float width)
    {
        Divide(node, width - Padding.Across);
        var (height, i) = (0f, 0);
        foreach (var child in new Placed(node))
            height = MathF.Max(height, child.WantsHeight(_widths[i++]));
        return height + Padding.Down;
    }

    internal override void Place(Node node, Rect room)
    {
        var used = Divide(node, room.Width);
        var share = Align.Share();
        var (x, i) = (room.X + (room.Width - used) * (ShowsEnd && used > room.Width ? 1 : share.X), 0);
        foreach (var child in new Placed(node))
        {
            var width = _widths[i++];
            var height = Stretch ? room.Height : child.WantsHeight(width);
            child.PlaceIn(new Rect(x, room.Y + (room.Height - height) * share.Y, width, height));
            x += width + Gap;
        }
    }

    /// <summary>
    /// Finds all widths, and what the children use with their gaps. Children that grow share what is
    /// left over; those that can be narrower shrink when there is too little.
    /// </summary>
    private float Divide(Node node, float room)
    {
        var (least, wanted, grow, count) = (0f, 0f, 0f, 0);
        foreach (var child in new Placed(node))
        {
            var own = child.WantsWidth();
            (least, wanted, grow) = (least + own.Least, wanted + own.Wanted, grow + child.Grow);
            count++;
        }
        if (_widths.Length < count)
            Array.Resize(ref _widths, Math.Max(count, _widths.Length * 2));
        room -= Gap * Math.Max(0, count - 1);
        var spare = grow > 0 ? MathF.Max(room - wanted, 0) / grow : 0;
        var squeeze = wanted > room && wanted > least ? MathF.Min((wanted - room) / (wanted - least), 1) : 0;
        var (used, i) = (Gap * Math.Max(0, count - 1), 0);
        foreach (var child in new Placed(node))
        {
            var own = child.WantsWidth();
            _widths[i] = own.Wanted + spare * child.Grow - squeeze * (own.Wanted - own.Least);
            used += _widths[i++];
        }
        return used;
    }
}
