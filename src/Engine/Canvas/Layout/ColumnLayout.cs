/*
 * Stacks the placed children downwards, each at its own height. Measure adds up their heights,
 * gaps and Grow values, and both WantsHeight and Place start from it. A child's width has to be
 * found first, because its height depends on it.
 */
namespace Quendal.Engine;

/// <summary>Children below each other, from the top.</summary>
public sealed class ColumnLayout : Layout
{
    public ColumnLayout() => Align = Align.Top;

    /// <summary>Makes all children as wide as the column.</summary>
    public bool Stretch
    {
        get;
        set => Set(ref field, value);
    }

    internal override (float Least, float Wanted) WantsWidth(Node node)
    {
        var (least, wanted) = (0f, 0f);
        foreach (var child in new Placed(node))
        {
            var own = child.WantsWidth();
            (least, wanted) = (MathF.Max(least, own.Least), MathF.Max(wanted, own.Wanted));
        }
        return (least + Padding.Across, wanted + Padding.Across);
    }

    internal override float WantsHeight(Node node, float width) => Measure(node, width - Padding.Across).Height + Padding.Down;

    internal override void Place(Node node, Rect room)
    {
        var (used, grow) = Measure(node, room.Width);
        // Room left over per unit of Grow: with 40 left and Grow values of 1 and 3, spare is 10
        // and the children gain 10 and 30.
        var spare = grow > 0 ? MathF.Max(room.Height - used, 0) / grow : 0;
        var share = Align.Share();
        // Upper edge of the next child, as y grows upwards. With 100 of room, 60 used and a share
        // of 0.5 it starts 20 below the top; growing children use up the room, so they start at
        // the top.
        var y = spare > 0 ? room.Top : room.Top - (room.Height - used) * (1 - share.Y);
        foreach (var child in new Placed(node))
        {
            var width = WidthOf(child, room.Width);
            var height = child.WantsHeight(width) + spare * child.Grow;
            child.PlaceIn(new Rect(room.X + (room.Width - width) * share.X, y - height, width, height));
            y -= height + Gap;
        }
    }

    private float WidthOf(Node child, float room) => Stretch ? room : Node.Narrow(child.WantsWidth(), room);

    private (float Height, float Grow) Measure(Node node, float room)
    {
        var (height, grow, count) = (0f, 0f, 0);
        foreach (var child in new Placed(node))
        {
            height += child.WantsHeight(WidthOf(child, room));
            grow += child.Grow;
            count++;
        }
        return (height + Gap * Math.Max(0, count - 1), grow);
    }
}
