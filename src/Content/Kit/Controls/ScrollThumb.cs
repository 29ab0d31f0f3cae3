namespace Quendal.Content;

/// <summary>Shows beside a list, or below one that runs sideways, which part of it is in sight; hidden while all of it is.</summary>
internal sealed class ScrollThumb : Component
{
    private const float LeastLength = 60;

    internal required ListNode List { get; init; }

    internal required Node Thumb { get; init; }

    protected override void EachFrameLate()
    {
        var isSideways = List.Scroller.Horizontal;
        var room = isSideways ? List.Rect.Width : List.Rect.Height;
        var all = isSideways ? List.Items.Rect.Width : List.Items.Rect.Height;
        Thumb.Active = all > room + 1;
        if (!Thumb.Active)
            return;
        var length = MathF.Max(room * room / all, LeastLength);
        var passed = isSideways ? -List.Items.Offset.X / (all - room) : 1 - List.Scroller.VerticalPosition;
        var way = (room - length) * Math.Clamp(passed, 0, 1);
        if (isSideways)
            Thumb.Sized(length, 10).At(Anchor.BottomLeft, way, -8);
        else
            Thumb.Sized(10, length).At(Anchor.TopRight, 18, -way);
    }
}
