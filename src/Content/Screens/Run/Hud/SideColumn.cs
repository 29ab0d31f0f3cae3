namespace Quendal.Content;

/// <summary>
/// Whatever comes and goes during a fight stands one below the other: in the left margin of a wide window, so that the floor stays free, and in the
/// middle of a tall one, below the bars. There, what was given a place of its own keeps it.
/// </summary>
internal sealed class SideColumn : Component
{
    /// <summary>Fits beside the widest floor, down to two thirds of the window's height.</summary>
    public const float Width = 292;

    /// <summary>From this shape on, a little below 3:2, a window shows the whole width of a floor, and margins beside it.</summary>
    public const float From = 1.49f;

    private const float Left = 22, Top = Sizes.Margin + 204, TopInTall = Sizes.Margin + 392, Gap = 8;

    private readonly List<(Node Node, SceneObject Content, FadeGroup? Fade, bool HasOwnPlace)> _seats = [];

    public static bool IsInUse => Screen.Size.X > Screen.Size.Y * From;

    /// <summary>Gives the node the next seat from the top. Its parent must cover the window.</summary>
    /// <param name="content">The seat takes room only while this is active; null for the node itself.</param>
    /// <param name="fade">For what stays active while it is not seen.</param>
    public T Seat<T>(T node, SceneObject? content = null, FadeGroup? fade = null) where T : Node
    {
        _seats.Add((node, content ?? node, fade, node.Offset != default));
        return node.InWide(Anchor.TopLeft, Left, -Top, From);
    }

    protected override void EachFrameLate()
    {
        var (x, y) = IsInUse ? (Left, Top) : (0, TopInTall);
        foreach (var (node, content, fade, hasOwnPlace) in _seats)
        {
            if (!content.ActiveInScene || fade is { Opacity: 0 } || (hasOwnPlace && !IsInUse))
                continue;
            node.Offset = new Vector2(x, -y);
            y += node.Rect.Height + Gap;
        }
    }
}
