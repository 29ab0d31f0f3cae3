using Quendal.Core;

namespace Playing;

/// <summary>Presses every arrow key on every control that such keys lead to.</summary>
internal static class ArrowWalk
{
    private static readonly Vector2[] Ways = [-Vector2.UnitX, Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY];

    /// <summary>What a click reaches on this screen, and arrow keys do not. Lists are scrolled on the way, and left as they were.</summary>
    public static List<Selectable> Unreached(Selectable start)
    {
        var lists = World.All<Scroller>();
        var window = start.Object.GetAbove<WindowView>();
        var clickable = CanvasInput.Selectables
            .Where(control => control.Interactable && !IsRepeated(control) && TakesClick(control))
            .Where(control => window is null || control.Object.GetAbove<WindowView>() == window)
            .ToList();
        Dictionary<Selectable, Vector2[]> reached = new() { [start] = Places() };
        for (Queue<Selectable> waiting = new([start]); waiting.TryDequeue(out var control);)
            foreach (var way in Ways)
            {
                Scroll(reached[control]);
                if (NextSelectable.From(VirtualCursor.MiddleOf(control), way) is { } next && reached.TryAdd(next, Places()))
                    waiting.Enqueue(next);
            }

        Scroll(reached[start]);
        return [.. clickable.Except(reached.Keys)];

        Vector2[] Places() => [.. lists.Select(list => list.Content.Offset)];

        void Scroll(Vector2[] places)
        {
            foreach (var (list, place) in lists.Zip(places))
                if (list.Content.Offset != place)
                    list.Content.Offset = place;
        }
    }

    /// <summary>A card's button that does what the card does, and is passed by on purpose.</summary>
    private static bool IsRepeated(Selectable control) => control.Navigation == Navigation.None && control.Object.Parent?.GetAbove<Selectable>() is not null;

    /// <summary>Its middle is on the screen, and holds no other control.</summary>
    private static bool TakesClick(Selectable control) =>
        NextSelectable.IsInFront(control.Node) && CanvasInput.HitsAt(control.Node.Corners.Center).FirstOrDefault()?.GetAbove<Selectable>() == control;
}
