namespace Quendal.Content;

/// <summary>In a tall window the cursor's frame goes round this part of a control, too, which stands out of it.</summary>
internal sealed class TallFrame : Component
{
    internal required Node Part { get; init; }

    /// <summary>The pixels that the frame goes round.</summary>
    public static Rect Around(Selectable control)
    {
        var own = Place(control.Node);
        if (ByShape.IsWide || control.Object.Get<TallFrame>() is not { Part: { ActiveInScene: true } part })
            return own;
        var more = Place(part);
        return Rect.Between(Vector2.Min(own.Min, more.Min), Vector2.Max(own.Max, more.Max));
    }

    private static Rect Place(Node node) => Rect.Between(node.Corners.LowerLeft, node.Corners.UpperRight);
}
