namespace Quendal.Core;

/// <summary>Finds the control that a player means who presses a direction.</summary>
internal static class NextSelectable
{
    private const float WidestAngle = 75, Nearest = 10;

    /// <summary>
    /// The nearest control in that direction; those further to the side count as further away, and left and right lead to the same row first. A control that
    /// its list hides is scrolled level with the point.
    /// </summary>
    public static Selectable? From(Vector2 point, Vector2 direction)
    {
        Selectable? best = null, listed = null;
        Scroller? list = null;
        (bool IsOffRow, float Distance) bestScore = (true, float.MaxValue), listedScore = bestScore;
        var front = CanvasInput.HitsAt(point).FirstOrDefault();
        var row = MathF.Abs(direction.X) > MathF.Abs(direction.Y) ? front?.GetAbove<ControlRow>() : null;

        foreach (var control in CanvasInput.Selectables)
        {
            if (control.Navigation == Navigation.None || (row is not null && control.Object.GetAbove<ControlRow>() != row))
                continue;
            var way = control.Node.Corners.Center - point;
            if (way.Length() < Nearest || Turn.Angle(new Vector3(way, 0), new Vector3(direction, 0)) > WidestAngle)
                continue;

            var sideways = way - Vector2.Dot(way, direction) * direction;
            var score = (direction.X != 0 && !IsLevel(control.Node, point), way.LengthSquared() + sideways.LengthSquared());
            if (score.CompareTo(bestScore) < 0 && IsInFront(control.Node))
                (best, bestScore) = (control, score);
            if (score.CompareTo(listedScore) < 0 && CommonList(control.Node, front) is { } common)
                (listed, listedScore, list) = (control, score, common);
        }

        if (listed is null || listed == best || (listedScore.IsOffRow && !bestScore.IsOffRow))
            return best;
        var shift = (point - listed.Node.Corners.Center) / Screen.Unit;
        list!.Content.Offset += list.Vertical ? shift with { X = 0 } : shift with { Y = 0 };
        return listed;
    }

    /// <summary>Whether the node's middle is on the screen, not on a page beside the open one, and not covered.</summary>
    public static bool IsInFront(Node node) =>
        node.Corners.Center is var middle && IsAcrossScreen(middle) && CanvasInput.HitsAt(middle).FirstOrDefault() is { } hit && Above(hit).Contains(node);

    /// <summary>Whether the control stands in the point's row, and not all round the point.</summary>
    private static bool IsLevel(Node control, Vector2 point)
    {
        var (lower, upper) = (control.Corners.LowerLeft, control.Corners.UpperRight);
        return point.Y >= lower.Y && point.Y <= upper.Y && (point.X < lower.X || point.X > upper.X);
    }

    private static bool IsAcrossScreen(Vector2 point) => point.X >= 0 && point.X <= Screen.Size.X;

    private static Scroller? CommonList(Node control, Node? front)
    {
        if (front is null)
            return null;
        var parents = Above(front).ToHashSet();
        return Above(control).Where(parents.Contains).Select(node => node.Get<Scroller>()).FirstOrDefault(list => list is not null);
    }

    /// <summary>The object and all its parents.</summary>
    private static IEnumerable<SceneObject> Above(SceneObject from)
    {
        for (var at = from; at is not null; at = at.Parent)
            yield return at;
    }
}
