using System.Numerics;

namespace Quendal.Engine;

/// <summary>Brings the pointer's events to the nodes of all canvases.</summary>
public static class CanvasInput
{
    /// <summary>Units that the pointer moves before a press becomes a drag.</summary>
    private const float DragFrom = 12;

    private static readonly List<Graphic> Hits = [];
    private static readonly List<Selectable> Active = [];

    private static Node? selected, hovered, pressed, clicked, dragged;
    private static Vector2 pressedAt, last;
    private static bool isDragging, wasBlocked;

    static CanvasInput() => Statics.OnReset(() =>
    {
        Hits.Clear();
        Active.Clear();
        selected = hovered = pressed = clicked = dragged = null;
        isDragging = wasBlocked = PointerOverCanvas = false;
    });

    /// <summary>The control chosen last; a text field while one types into it.</summary>
    public static Node? Selected
    {
        get => IsThere(selected) ? selected : null;
        set
        {
            if (selected == value)
                return;
            var before = selected;
            selected = value;
            before?.Get<Selectable>()?.Refresh();
            value?.Get<Selectable>()?.Refresh();
        }
    }

    /// <summary>The control under the pointer; null when there is none or it takes no input.</summary>
    public static Selectable? Hovered => IsThere(hovered) ? hovered!.Get<Selectable>() : null;

    /// <summary>All controls that are switched on and active.</summary>
    public static IReadOnlyList<Selectable> Selectables => Active;

    public static bool PointerOverCanvas { get; private set; }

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

    internal static bool IsHovered(Node node) => hovered == node;

    /// <summary>The input phase of a frame.</summary>
    internal static void BeginFrame()
    {
        var isBlocked = Input.IsBlocked(InputScope.Interface);
        var front = FrontAt(Pointer.Position, isBlocked);
        var beginsNow = isBlocked && !wasBlocked;
        wasBlocked = isBlocked;
        // whatever was pressed lets go first, even where something above the block lies under the pointer
        if (beginsNow || (isBlocked && front == null))
        {
            Cancel();
            return;
        }
        PointerOverCanvas = front != null;
        if (IsDeaf(front))
            front = null;
        Hover(Nearest<ITakesHover>(front));
        if (Pointer.WentDown)
            Press(front);
        if (Pointer.IsHeld && IsThere(dragged))
            Drag();
        if (Pointer.WentUp)
            Release(front);
        if (Pointer.Wheel != 0)
            Tell<ITakesScroll>(Nearest<ITakesScroll>(front), static handler => handler.WhenScrolled());
        last = Pointer.Position;
        Tell<TextField>(Selected, static field => field.TakeKeys());
    }

    private static void Press(Node? front)
    {
        (pressedAt, isDragging) = (Pointer.Position, false);
        pressed = Nearest<ITakesPress>(front);
        clicked = Nearest<ITakesClick>(front);
        dragged = Nearest<ITakesDrag>(front);
        Tell<ITakesPress>(pressed, static handler => handler.WhenPressed());
        Selected = Nearest<Selectable>(front);
        Tell<ITakesDrag>(dragged, static handler => handler.WhenDragReady());
    }

    private static void Drag()
    {
        if (!isDragging)
        {
            if (Vector2.Distance(Pointer.Position, pressedAt) < DragFrom * Screen.Unit)
                return;
            isDragging = true;
            clicked = null;
            dragged = WhoTakes(Pointer.Position - pressedAt) ?? dragged;
            if (pressed != dragged)
                LetGo();
            Tell<ITakesDrag>(dragged, static handler => handler.WhenDragBegan());
        }
        if (Pointer.Position != last)
            Tell<ITakesDrag>(dragged, static handler => handler.WhenDragged());
    }

    /// <summary>The nearest node that can be dragged in that direction, from the pressed one upwards.</summary>
    private static Node? WhoTakes(Vector2 way)
    {
        for (var at = dragged; at != null; at = Nearest<ITakesDrag>(at.Parent))
            foreach (var component in at.ComponentSpan)
                if (component is ITakesDrag handler && component.Enabled && handler.TakesDragAlong(way))
                    return at;
        return null;
    }

    private static void Release(Node? front)
    {
        LetGo();
        if (clicked != null && clicked == Nearest<ITakesClick>(front))
            Tell<ITakesClick>(clicked, static handler => handler.WhenClicked());
        clicked = null;
        EndDrag();
    }

    /// <summary>Nothing stays pressed, and nothing is clicked, when input is blocked half-way.</summary>
    private static void Cancel()
    {
        PointerOverCanvas = false;
        Hover(null);
        LetGo();
        clicked = null;
        EndDrag();
    }

    private static void LetGo()
    {
        var was = pressed;
        pressed = null;
        Tell<ITakesPress>(was, static handler => handler.WhenReleased());
    }

    private static void EndDrag()
    {
        var was = isDragging ? dragged : null;
        (dragged, isDragging) = (null, false);
        Tell<ITakesDrag>(was, static handler => handler.WhenDragEnded());
    }

    private static void Hover(Node? node)
    {
        if (node == hovered)
            return;
        var before = hovered;
        hovered = node;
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
        for (var at = node; at != null; at = at.Parent)
            if (at is Node { Fade: { Enabled: true, TakesInput: false } })
                return true;
        return false;
    }

    private static bool IsThere(Node? node) => node is { ActiveInScene: true, Dying: false };

    private static Node? Nearest<T>(SceneObject? from) where T : class
    {
        for (var at = from; at != null; at = at.Parent)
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
