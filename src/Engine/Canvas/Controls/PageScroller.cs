using System.Numerics;

namespace Quendal.Engine;

/// <summary>Shows one of its node's children at a time, each as large as the node, side by side: swiped by hand or chosen by code.</summary>
public sealed class PageScroller : Layout, ITakesDrag, IMoving
{
    private const float TurnTime = 0.18f;

    /// <summary>Where the view stands, in pages.</summary>
    private float place, from, time = TurnTime;

    private float grabbed;
    private int left = -1;
    private bool isDragged;

    /// <summary>The chosen page has changed. Going back to the page just left, from inside this call, cancels the change silently.</summary>
    public Action<int>? PageChanged { get; set; }

    /// <summary>The view has come to rest on a page.</summary>
    public Action<int>? Settled { get; set; }

    public int Page { get; private set; }

    public int StartPage
    {
        get;
        init => place = Page = field = value;
    }

    private int Count => Object.Children.Count;

    public void GoTo(int page)
    {
        page = Math.Clamp(page, 0, Math.Max(0, Count - 1));
        if (page == Page)
            return;
        var before = Page;
        Page = page;
        Turn();
        if (page == left)
            return;
        left = before;
        try
        {
            PageChanged?.Invoke(page);
        }
        finally
        {
            left = -1;
        }
    }

    public bool TakesDragAlong(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);

    public void WhenDragReady() { }

    public void WhenDragBegan() => (isDragged, grabbed, from) = (true, PointerPlace + place, place);

    public void WhenDragged()
    {
        place = Math.Clamp(grabbed - PointerPlace, -0.3f, Count - 0.7f);
        Show();
    }

    /// <summary>A sixth of a page is enough to turn it.</summary>
    public void WhenDragEnded()
    {
        isDragged = false;
        var way = place - from;
        var page = Page;
        Turn();
        if (MathF.Abs(way) > 1 / 6f)
            GoTo(page + MathF.Sign(way) * Math.Max(1, (int)MathF.Round(MathF.Abs(way))));
    }

    bool IMoving.Move(float seconds)
    {
        if (isDragged)
            return false;
        time += seconds;
        place = float.Lerp(from, Page, Curve.Out.At(time / TurnTime));
        Show();
        if (time >= TurnTime)
            Settled?.Invoke(Page);
        return time < TurnTime; // a listener may have chosen another page
    }

    internal override (float Least, float Wanted) WantsWidth(Node node) => default;

    internal override float WantsHeight(Node node, float width) => 0;

    internal override void Place(Node node, Rect room)
    {
        var x = room.X - place * (room.Width + Gap);
        foreach (var page in new Placed(node))
        {
            page.PlaceIn(room with { X = x });
            x += room.Width + Gap;
        }
    }

    internal override void Left()
    {
        base.Left();
        (isDragged, place, time) = (false, Page, TurnTime);
    }

    /// <summary>The pointer's position, in pages.</summary>
    private float PointerPlace => Pointer.In(Object).X / MathF.Max(((Node)Object).Rect.Width + Gap, 1);

    private void Turn()
    {
        (from, time) = (place, 0);
        if (Live)
            CanvasMotion.Start(this);
        else
            place = Page;
        Show();
    }

    private void Show() => ((Node)Object).Relayout();
}
