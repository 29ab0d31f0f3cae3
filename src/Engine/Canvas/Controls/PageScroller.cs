using System.Numerics;

namespace Quendal.Engine;

/// <summary>Shows one of its node's children at a time, each as large as the node, side by side: swiped by hand or chosen by code.</summary>
public sealed class PageScroller : Layout, ITakesDrag, IMoving
{
    private const float TurnTime = 0.18f;

    /// <summary>Where the view stands, in pages.</summary>
    private float _place, _from, _time = TurnTime;

    private float _grabbed;
    private int _left = -1;
    private bool _isDragged;

    /// <summary>The chosen page has changed. Going back to the page just left, from inside this call, cancels the change silently.</summary>
    public Action<int>? PageChanged { get; set; }

    /// <summary>The view has come to rest on a page.</summary>
    public Action<int>? Settled { get; set; }

    public int Page { get; private set; }

    public int StartPage
    {
        get;
        init => _place = Page = field = value;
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
        if (page == _left)
            return;
        _left = before;
        try
        {
            PageChanged?.Invoke(page);
        }
        finally
        {
            _left = -1;
        }
    }

    public bool TakesDragAlong(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);

    public void WhenDragReady() { }

    public void WhenDragBegan() => (_isDragged, _grabbed, _from) = (true, PointerPlace + _place, _place);

    public void WhenDragged()
    {
        _place = Math.Clamp(_grabbed - PointerPlace, -0.3f, Count - 0.7f);
        Show();
    }

    /// <summary>A sixth of a page is enough to turn it.</summary>
    public void WhenDragEnded()
    {
        _isDragged = false;
        var way = _place - _from;
        var page = Page;
        Turn();
        if (MathF.Abs(way) > 1 / 6f)
            GoTo(page + MathF.Sign(way) * Math.Max(1, (int)MathF.Round(MathF.Abs(way))));
    }

    bool IMoving.Move(float seconds)
    {
        if (_isDragged)
            return false;
        _time += seconds;
        _place = float.Lerp(_from, Page, Curve.Out.At(_time / TurnTime));
        Show();
        if (_time >= TurnTime)
            Settled?.Invoke(Page);
        return _time < TurnTime; // a listener may have chosen another page
    }

    internal override (float Least, float Wanted) WantsWidth(Node node) => default;

    internal override float WantsHeight(Node node, float width) => 0;

    internal override void Place(Node node, Rect room)
    {
        var x = room.X - _place * (room.Width + Gap);
        foreach (var page in new Placed(node))
        {
            page.PlaceIn(room with { X = x });
            x += room.Width + Gap;
        }
    }

    internal override void Left()
    {
        base.Left();
        (_isDragged, _place, _time) = (false, Page, TurnTime);
    }

    /// <summary>The pointer's position, in pages.</summary>
    private float PointerPlace => Pointer.In(Object).X / MathF.Max(((Node)Object).Rect.Width + Gap, 1);

    private void Turn()
    {
        (_from, _time) = (_place, 0);
        if (Live)
            CanvasMotion.Start(this);
        else
            _place = Page;
        Show();
    }

    private void Show() => ((Node)Object).Relayout();
}
