namespace Quendal.Content;

/// <summary>Shows beside a list which part of it is in sight; hidden while all of it is.</summary>
internal sealed class ScrollThumb : Component
{
    private const float LeastLength = 60;

    internal required ListNode List { get; init; }

    internal required Node Thumb { get; init; }

    protected override void WhenCreated() => Thumb.Anchor = Anchor.TopRight;

    protected override void EachFrameLate()
    {
        var room = List.Rect.Height;
        var all = List.Items.Rect.Height;
        Thumb.Active = all > room + 1;
        if (!Thumb.Active)
            return;
        var length = MathF.Max(room * room / all, LeastLength);
        Thumb.Size = new Vector2(10, length);
        Thumb.Offset = new Vector2(18, (length - room) * Math.Clamp(1 - List.Scroller.VerticalPosition, 0, 1));
    }
}
