using System.Numerics;

namespace Quendal.Engine;

/// <summary>Brings the pointer's events to the nodes of all canvases.</summary>
public static class CanvasInput
{
    /// <summary>Units that the pointer moves before a press becomes a drag.</summary>
    private const float DragFrom = 12;

    private static readonly List<Graphic> Hits = [];
    private static readonly List<Selectable> Active = [];

    private static Node? _selected, _hovered, _pressed, _clicked, _dragged;
    private static Vector2 _pressedAt, _last;
    private static bool _isDragging, _wasBlocked;

    static CanvasInput() => Statics.OnReset(() =>
    {
        Hits.Clear();
        Active.Clear();
        _selected = _hovered = _pressed = _clicked = _dragged = null;
        _isDragging = _wasBlocked = PointerOverCanvas = PointerOverDisplay = false;
    });

    /// <summary>The control chosen last; a text field while one types into it.</summary>
    public static Node? Selected
    {
        get => IsThere(_selected) ? _selected : null;
        set
        {
            if (_selected == value)
                return;
            var before = _selected;
            _selected = value;
            before?.Get<Selectable>()?.Refresh();
            value?.Get<Selectable>()?.Refresh();
        }
    }

    /// <summary>The control under the pointer; null when there is none or it takes no input.</summary>
    public static Selectable? Hovered => IsThere(_hovered) ? _hovered!.Get<Selectable>() : null;

    /// <summary>All controls that are switched on and active.</summary>
    public static IReadOnlyList<Selectable> Selectables => Active;

    /// <summary>Something there would take a press.</summary>
    public static bool PointerOverCanvas { get; private set; }

    /// <summary>Something is shown there that knows of the pointer, and would perhaps not take a press.</summary>
    public static bool PointerOverDisplay { get; private set; }

    /// <summary>The nodes under a point of the window that take input, from front to back.</summary>
    public static List<Node> HitsAt(Vector2 point)
    {
        List<Graphic> found = [];
        CanvasView.FindHits(point, found);
        List<Node> nodes = [];
        for (var i = found.Count - 1; i >= 0; i--)
            if (nodes.Count == 0 || nodes[^1] != found[i].Node)
                nodes.Add(found[i].Node);
        return nodes;
    }

    /// <summary>What is pressed lets go without a click.</summary>
    public static void DropPress()
    {
        LetGo();
        _clicked = null;
    }

    /// <summary>True where the node itself, not a parent, does something with the pointer.</summary>
    internal static bool Handles(Node node)
    {
        foreach (var component in node.ComponentSpan)
            if (component is ITakesPointer { } && component.Enabled)
                return true;
        return false;
    }

    internal static void Join(Selectable control) => Active.Add(control);

    internal static void Leave(Selectable control) => Active.Remove(control);

    internal static bool IsHovered(Node node) => _hovered == node;

    /// <summary>The input phase of a frame.</summary>
    internal static void BeginFrame()
    {
        // what is gone would keep all of its scene in memory
        _selected = _selected.OrNull();
        var isBlocked = Input.IsBlocked(InputScope.Interface);
        var front = FrontAt(Pointer.Position, isBlocked);
        var beginsNow = isBlocked && !_wasBlocked;
        _wasBlocked = isBlocked;
        // whatever was pressed lets go first, even where something above the block lies under the pointer
        if (beginsNow || (isBlocked && front is null))
        {
            Cancel();
            return;
        }
        PointerOverDisplay = front is not null;
        PointerOverCanvas = front is not null && front.Get<ClickArea>() is not { IsForHover: true };
        if (IsDeaf(front) || (Input.PointerIsGuarded && Input.MouseHeld))
            front = null;
        Hover(Nearest<ITakesHover>(front));
        if (Pointer.WentDown)
            Press(front);
        if (Pointer.IsHeld && IsThere(_dragged))
            Drag();
        if (Pointer.WentUp)
            Release(front);
        if (Pointer.Wheel != 0)
            Tell<ITakesScroll>(Nearest<ITakesScroll>(front), static handler => handler.WhenScrolled());
        _last = Pointer.Position;
        if (Input.IsWriting && !isBlocked)
            Tell<TextField>(Selected, static field => field.TakeKeys());
    }

    private static void Press(Node? front)
    {
        (_pressedAt, _isDragging) = (Pointer.Position, false);
        _pressed = Nearest<ITakesPress>(front);
        _clicked = Nearest<ITakesClick>(front);
        _dragged = Nearest<ITakesDrag>(front);
        Tell<ITakesPress>(_pressed, static handler => handler.WhenPressed());
        Selected = Nearest<Selectable>(front);
        Tell<ITakesDrag>(_dragged, static handler => handler.WhenDragReady());
    }

    private static void Drag()
    {
        if (!_isDragging)
        {
            if (Vector2.Distance(Pointer.Position, _pressedAt) < DragFrom * Screen.Unit)
                return;
            _isDragging = true;
            _clicked = null;
            _dragged = WhoTakes(Pointer.Position - _pressedAt) ?? _dragged;
            if (_pressed != _dragged)
                LetGo();
            Tell<ITakesDrag>(_dragged, static handler => handler.WhenDragBegan());
        }
        if (Pointer.Position != _last)
            Tell<ITakesDrag>(_dragged, static handler => handler.WhenDragged());
    }

    /// <summary>The nearest node that can be dragged in that direction, from the pressed one upwards.</summary>
    private static Node? WhoTakes(Vector2 way)
    {
        for (var at = _dragged; at is not null; at = Nearest<ITakesDrag>(at.Parent))
            foreach (var component in at.ComponentSpan)
                if (component is ITakesDrag handler && component.Enabled && handler.TakesDragAlong(way))
                    return at;
        return null;
    }

    private static void Release(Node? front)
    {
        LetGo();
        if (_clicked is not null && _clicked == Nearest<ITakesClick>(front))
            Tell<ITakesClick>(_clicked, static handler => handler.WhenClicked());
        _clicked = null;
        EndDrag();
    }

    /// <summary>Nothing stays pressed, and nothing is clicked, when input is blocked half-way.</summary>
    private static void Cancel()
    {
        PointerOverCanvas = PointerOverDisplay = false;
        Hover(null);
        DropPress();
        EndDrag();
    }

    private static void LetGo()
    {
        var was = _pressed;
        _pressed = null;
        Tell<ITakesPress>(was, static handler => handler.WhenReleased());
    }

    private static void EndDrag()
    {
        var was = _isDragging ? _dragged : null;
        (_dragged, _isDragging) = (null, false);
        Tell<ITakesDrag>(was, static handler => handler.WhenDragEnded());
    }

    private static void Hover(Node? node)
    {
        if (node == _hovered)
            return;
        var before = _hovered;
        _hovered = node;
        Tell<ITakesHover>(before, static handler => handler.WhenPointerWent());
        Tell<ITakesHover>(node, static handler => handler.WhenPointerCame());
    }

    private static Node? FrontAt(Vector2 point, bool onlyAboveBlocks)
    {
        Hits.Clear();
        CanvasView.FindHits(point, Hits, onlyAboveBlocks);
        var front = Hits.Count > 0 ? Hits[^1].Node : null;
        Hits.Clear();
        return front;
    }

    private static bool IsDeaf(SceneObject? node)
    {
        for (var at = node; at is not null; at = at.Parent)
            if (at is Node { Fade: { Enabled: true, TakesInput: false } })
                return true;
        return false;
    }

    private static bool IsThere(Node? node) => node is { ActiveInScene: true, Dying: false };

    private static Node? Nearest<T>(SceneObject? from) where T : class
    {
        for (var at = from; at is not null; at = at.Parent)
            foreach (var component in at.ComponentSpan)
                if (component is T && component.Enabled)
                    return at as Node;
        return null;
    }

    private static void Tell<T>(Node? node, Action<T> call) where T : class
    {
        if (!IsThere(node))
            return;
        // a handler may add or take away components of its own node
        for (var i = 0; i < node!.Components.Count; i++)
        {
            var component = node.Components[i];
            if (component is not T handler || !component.Enabled)
                continue;
            try
            {
                call(handler);
            }
            catch (Exception failure)
            {
                component.Report(typeof(T).Name, failure);
            }
        }
    }
}
