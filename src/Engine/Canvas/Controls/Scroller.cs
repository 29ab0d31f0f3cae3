using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Moves a content that is larger than its viewport: by dragging, by the wheel, by code. The content's own offset is the state, so code may move it too.
/// </summary>
public sealed class Scroller : Component, ITakesDrag, ITakesScroll, IMoving
{
    /// <summary>Units for each notch of the wheel.</summary>
    private const float Notch = 180;

    /// <summary>The share of the speed that is left after a second.</summary>
    private const float Slowing = 0.08f;

    private Vector2 _grabbed, _wheelLeft;
    private bool _isDragged;

    /// <summary>A child of the viewport; a list is anchored to its upper edge, so that it grows downwards.</summary>
    public required Node Content { get; init; }

    /// <summary>The scroller's own node unless another one is set.</summary>
    public Node Viewport
    {
        get => field ?? (Node)Object;
        init;
    }

    public bool Vertical { get; set; } = true;

    public bool Horizontal { get; set; }

    /// <summary>How fast the content moves, in units a second; it slows down by itself.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>1 shows the top, 0 the end; 1 where everything has room. Writing it brings the layout up to date first.</summary>
    public float VerticalPosition
    {
        get
        {
            var hidden = Hidden;
            return hidden > 0 ? 1 - (ContentTop - Viewport.Rect.Top) / hidden : 1;
        }
        set
        {
            (Velocity, _wheelLeft) = (default, default);
            var top = Viewport.Rect.Top + (1 - value) * Hidden;
            Content.Offset += new Vector2(0, top - ContentTop);
        }
    }

    private float Hidden => MathF.Max(Content.Rect.Height - Viewport.Rect.Height, 0);

    private float ContentTop => Content.LocalPosition.Y + Content.Rect.Top;

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    public bool TakesDragAlong(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical;

    public void WhenDragReady() => (Velocity, _wheelLeft) = (default, default);

    public void WhenDragBegan() => (_isDragged, _grabbed) = (true, Pointer.In(Viewport));

    public void WhenDragged()
    {
        var way = (Pointer.In(Viewport) - _grabbed) * Axes;
        _grabbed = Pointer.In(Viewport);
        // beyond the ends it follows only half-way
        var beyond = WayBack();
        Content.Offset += new Vector2(beyond.X == 0 ? way.X : way.X / 2, beyond.Y == 0 ? way.Y : way.Y / 2);
        if (Clock.RealDelta > 0)
            Velocity = Vector2.Lerp(Velocity, way / Clock.RealDelta, 0.5f);
    }

    public void WhenDragEnded() => _isDragged = false;

    public void WhenScrolled()
    {
        Velocity = default;
        _wheelLeft += Vertical ? new Vector2(0, -Pointer.Wheel * Notch) : new Vector2(Pointer.Wheel * Notch, 0);
    }

    bool IMoving.Move(float seconds)
    {
        if (_isDragged)
            return true;
        var back = WayBack();
        if (back != Vector2.Zero)
        {
            // what lies beyond the ends springs back, also when the content has become shorter
            Velocity = new Vector2(back.X == 0 ? Velocity.X : 0, back.Y == 0 ? Velocity.Y : 0);
            Content.Offset += back.LengthSquared() < 1 ? back : back * (1 - MathF.Exp(-14 * seconds));
        }
        if (Velocity != Vector2.Zero)
        {
            Shift(Velocity * seconds);
            Velocity *= MathF.Pow(Slowing, seconds);
            if (Velocity.LengthSquared() < 25)
                Velocity = default;
        }
        if (_wheelLeft != Vector2.Zero)
        {
            var step = _wheelLeft.LengthSquared() < 1 ? _wheelLeft : _wheelLeft * (1 - MathF.Exp(-16 * seconds));
            _wheelLeft -= step;
            Shift(step);
        }
        return true;
    }

    internal override void Joined() => CanvasMotion.Start(this);

    internal override void Left() => (_isDragged, Velocity, _wheelLeft) = (false, default, default);

    /// <summary>Moves the content, up to its ends.</summary>
    private void Shift(Vector2 way)
    {
        if (WayBack() != Vector2.Zero)
            return;
        Content.Offset += way * Axes;
        Content.Offset += WayBack();
    }

    /// <summary>The shift that brings the content back within its ends; content smaller than the viewport belongs at its top left.</summary>
    private Vector2 WayBack()
    {
        var (view, content) = (Viewport.Rect, Content.Rect);
        var min = new Vector2(Content.LocalPosition.X, Content.LocalPosition.Y) + content.Min;
        var max = min + content.Size;
        var way = Vector2.Zero;
        if (Vertical)
            way.Y = max.Y < view.Top || content.Height <= view.Height ? view.Top - max.Y : MathF.Min(view.Bottom - min.Y, 0);
        if (Horizontal)
            way.X = min.X > view.Left || content.Width <= view.Width ? view.Left - min.X : MathF.Max(view.Right - max.X, 0);
        return Vector2.Abs(way).X + Vector2.Abs(way).Y < 0.01f ? Vector2.Zero : way;
    }
}
