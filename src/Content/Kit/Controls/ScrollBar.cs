namespace Quendal.Content;

/// <summary>Shows beside a list, or below one that runs sideways, which part of it is in sight, and moves it. Hidden while all of it is in sight.</summary>
internal sealed class ScrollBar : Component, ITakesDrag
{
    private const float Width = 10, LeastLength = 60;

    /// <summary>The pointer need not be exact: this much of the bar's width takes it.</summary>
    private const float Across = 46;

    /// <summary>From the list's edge to the middle of the thumb, beside a list and below one.</summary>
    private const float Beside = 13, Below = 3;

    private float _grip, _passed, _length;

    internal required ListNode List { get; init; }

    internal required Node Thumb { get; init; }

    internal required ClickArea Area { get; init; }

    private bool IsSideways => List.Scroller.Horizontal;

    private float Room => IsSideways ? List.Rect.Width : List.Rect.Height;

    private float All => IsSideways ? List.Items.Rect.Width : List.Items.Rect.Height;

    private Node Bar => (Node)Object;

    /// <summary>How far from the list's beginning the pointer is.</summary>
    private float Pointed => IsSideways ? Pointer.In(Bar).X - Bar.Rect.Left : Bar.Rect.Top - Pointer.In(Bar).Y;

    public bool TakesDragAlong(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) == IsSideways;

    /// <summary>Beside the thumb a press brings it there.</summary>
    public void WhenDragReady()
    {
        _grip = Pointed - _passed;
        if (_grip < 0 || _grip > _length)
            _grip = _length / 2;
        WhenDragged();
    }

    public void WhenDragBegan() { }

    public void WhenDragged()
    {
        var share = Math.Clamp((Pointed - _grip) / (Room - _length), 0, 1);
        if (IsSideways)
            List.Items.Offset = List.Items.Offset with { X = share * (Room - All) };
        else
            List.Scroller.VerticalPosition = 1 - share;
    }

    public void WhenDragEnded() { }

    protected override void EachFrameLate()
    {
        var (room, all) = (Room, All);
        Thumb.Active = Area.Enabled = all > room + 1;
        if (!Thumb.Active)
            return;
        _length = MathF.Max(room * room / all, LeastLength);
        _passed = (room - _length) * Math.Clamp(IsSideways ? -List.Items.Offset.X / (all - room) : 1 - List.Scroller.VerticalPosition, 0, 1);
        if (IsSideways)
        {
            Bar.Sized(room, Across).At(Anchor.BottomLeft, 0, -Below - Across / 2);
            Thumb.Sized(_length, Width).At(Anchor.Left, _passed);
        }
        else
        {
            Bar.Sized(Across, room).At(Anchor.TopRight, Beside + Across / 2);
            Thumb.Sized(Width, _length).At(Anchor.Top, 0, -_passed);
        }
    }
}
