namespace Quendal.Content;

/// <summary>
/// Notices stand one below the other: in a wide window under the hero's corner, so that the floor stays free, and in any other in the middle, below both
/// corners. They may belong to other canvases, so the display only keeps the room for them.
/// </summary>
internal sealed class SideColumn : Component
{
    /// <summary>Fits beside the widest floor, down to two thirds of the window's height.</summary>
    public const float Width = 292;

    /// <summary>From this shape on, a little below 3:2, a window shows the whole width of a floor, and margins beside it.</summary>
    public const float From = 1.49f;

    public const float Gap = 8;

    private readonly List<(Node Notice, FadeGroup? Fade, Vector2 OwnPlace)> _seats = [];

    public static bool IsInUse => Screen.Size.X > Screen.Size.Y * From;

    /// <summary>The room in the corner of a wide window.</summary>
    public Node Beside { get; } = Kit.Box().Named("Notices beside the floor");

    public Node Below { get; } = Kit.Box().Named("Notices below the corners");

    /// <summary>
    /// Gives the notice the next seat from the top. Its parent must cover the safe area. One with a place of its own leaves it only in a wide window,
    /// and stands above an earlier one that has the same.
    /// </summary>
    /// <param name="fade">For what stays active while it is not seen.</param>
    public Node Seat(Node notice, FadeGroup? fade = null)
    {
        _seats.Add((notice, fade, notice.Offset));
        return notice.InWide(Anchor.TopLeft, from: From);
    }

    protected override void EachFrameLate()
    {
        var (room, height) = (IsInUse ? Beside : Below, 0f);
        var (taken, below) = (default(Vector2), 0f);
        foreach (var (notice, fade, ownPlace) in _seats)
        {
            if (!notice.ActiveInScene || fade is { Opacity: 0 })
                continue;
            if (ownPlace != default && !IsInUse)
            {
                below = ownPlace == taken ? below : 0;
                notice.Offset = ownPlace + new Vector2(0, below);
                (taken, below) = (ownPlace, below + notice.Rect.Height + Gap);
                continue;
            }

            var (top, parent) = (room.Corners.UpperLeft, (Node)notice.Parent!);
            var place = (top - parent.Corners.UpperLeft) * parent.Rect.Width / (parent.Corners.UpperRight.X - parent.Corners.UpperLeft.X);
            notice.Offset = new Vector2(IsInUse ? place.X : 0, place.Y - height);
            height += notice.Rect.Height + Gap;
        }
        (Beside.Size, Below.Size) = IsInUse ? (new Vector2(0, height), default(Vector2)) : (default, new Vector2(0, height));
    }
}
