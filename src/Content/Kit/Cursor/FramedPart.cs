namespace Quendal.Content;

/// <summary>The cursor's frame goes round this part, too, which it would else cut through.</summary>
internal sealed class FramedPart : Component
{
    internal required Node Part { get; init; }

    internal bool OnlyInTallWindows { get; init; }

    /// <summary>The pixels that the frame goes round.</summary>
    public static Rect Around(Selectable control)
    {
        var own = Place(control.Node);
        if (control.Object.Get<FramedPart>() is not { Part: { ActiveInScene: true } part } framed || (framed.OnlyInTallWindows && ByShape.IsWide))
            return own;
        var more = Place(part);
        return Rect.Between(Vector2.Min(own.Min, more.Min), Vector2.Max(own.Max, more.Max));
    }

    private static Rect Place(Node node) => Rect.Between(node.Corners.LowerLeft, node.Corners.UpperRight);
}
