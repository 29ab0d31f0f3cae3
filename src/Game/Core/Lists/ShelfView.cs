namespace Quendal.Core;

/// <summary>
/// Shows a <see cref="ListController"/> as a grid of square cells inside a scroller, for lists of hundreds. Unlike a <see cref="ListView"/> it has elements
/// only for the rows in sight and fills them anew as they scroll, so an element keeps nothing of an earlier entry. It neither selects nor filters.
/// </summary>
internal sealed class ShelfView : BaseView, IListView
{
    /// <summary>Rows kept beyond each edge of the viewport, so that keys and pad find a neighbour to move to.</summary>
    private const int SpareRows = 1;

    internal required ITemplate<ListItemController> _listItem;

    /// <summary>Has no layout; the view gives it the size of the whole grid.</summary>
    internal required Node _itemsParent;

    internal required int _columns;
    internal required float _cell;
    internal required float _gap;

    [Controller(localTransform: true)] internal ListController _controller = null!;

    private readonly List<ListItemController> _inSight = [];
    private readonly Stack<ListItemController> _unused = [];
    private Scroller? _scroller;
    private (int First, int End) _range;
    private bool _isStale;

    private int Count => _controller.Items.Value?.Count ?? 0;

    private float Step => _cell + _gap;

    /// <summary>Null while the entry is out of sight.</summary>
    public ListItemController? GetItemController(int index) => _inSight.Find(item => item.Index == index);

    /// <summary>Scrolls until the entry's row is in the middle, if it is not in sight.</summary>
    public void Reveal(int index)
    {
        if (Object.GetAbove<Scroller>() is not { } scroller)
            return;
        var place = scroller.Viewport.ToLocal(_itemsParent.ToWorld(new Vector3(0, _itemsParent.Rect.Top - index / _columns * Step - _cell / 2, 0))).Y;
        var view = scroller.Viewport.Rect;
        if (place + _cell / 2 > view.Top || place - _cell / 2 < view.Bottom)
            scroller.Content.Offset += new Vector2(0, view.Center.Y - place);
    }

    protected override void Initialize() => Bind(_controller.Items, _ =>
    {
        var rows = (Count + _columns - 1) / _columns;
        _itemsParent.SetSize(Axis.Horizontal, _columns * Step - _gap);
        _itemsParent.SetSize(Axis.Vertical, MathF.Max(rows * Step - _gap, 0));
        _isStale = true;
    });

    /// <summary>Late, so that a list that changes several times in a frame is filled once.</summary>
    protected override void EachFrameLate()
    {
        if (!IsInitialized || !IsShowed)
            return;
        var range = RangeInSight();
        if (range == _range && !_isStale)
            return;

        ReleaseOutside(range);
        if (_isStale)
            _inSight.ForEach(Fill);
        for (var index = range.First; index < range.End; index++)
        {
            if (index < _range.First || index >= _range.End)
                Fill(Place(index));
        }

        (_range, _isStale) = (range, false);
    }

    private (int First, int End) RangeInSight()
    {
        _scroller ??= Object.GetAbove<Scroller>() ?? throw new InvalidOperationException($"The shelf {Object.Name} stands in no scroller");
        var viewport = _scroller.Viewport.Corners;
        var first = (RowAt(viewport.UpperLeft) - SpareRows) * _columns;
        var end = (RowAt(viewport.LowerLeft) + 1 + SpareRows) * _columns;
        return (Math.Clamp(first, 0, Count), Math.Clamp(end, 0, Count));
    }

    private int RowAt(Vector2 pixel) => (int)MathF.Floor((_itemsParent.Rect.Top - _itemsParent.ToLocal(new Vector3(pixel, 0)).Y) / Step);

    private void ReleaseOutside((int First, int End) range)
    {
        for (var i = _inSight.Count - 1; i >= 0; i--)
        {
            var item = _inSight[i];
            if (item.Index >= range.First && item.Index < range.End)
                continue;
            item.Object.Active = false;
            _unused.Push(item);
            _inSight.RemoveAt(i);
        }
    }

    private ListItemController Place(int index)
    {
        var item = _unused.TryPop(out var unused) ? unused : _listItem.Create(_itemsParent);
        var (row, column) = Math.DivRem(index, _columns);
        var node = (Node)item.Object;
        node.AnchorMin = node.AnchorMax = Vector2.UnitY;
        node.Offset = new Vector2(column * Step + _cell / 2, -row * Step - _cell / 2);
        node.Active = true;
        item.Index = index;
        item.Preinitialize();
        _inSight.Add(item);
        return item;
    }

    private void Fill(ListItemController item) => _controller.ListItemInitializeCommand?.Invoke(item);
}
