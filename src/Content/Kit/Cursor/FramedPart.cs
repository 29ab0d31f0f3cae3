namespace Quendal.Content;

/// <summary>The cursor's frame goes round this part, too, which it would else cut through.</summary>
internal sealed class FramedPart : Component
{
    internal required Node Part { get; init; }

    internal bool OnlyInTallWindows { get; init; }

    /// <summary>The pixels that the frame goes round.</summary>
    public static Rect Around(Selectable control)
    {
        var own = control.Node.Corners.Area;
        if (control.Object.Get<FramedPart>() is not { Part: { ActiveInScene: true } part } framed || (framed.OnlyInTallWindows && ByShape.IsWide))
            return own;
        var more = part.Corners.Area;
        return Rect.Between(Vector2.Min(own.Min, more.Min), Vector2.Max(own.Max, more.Max));
    }
}
