namespace Quendal.Core;

/// <summary>Finds the control that a player means who presses a direction.</summary>
internal static class NextSelectable
{
    /// <summary>A control that fills this share of the window is its ground.</summary>
    private const float Ground = 0.7f;

    private const float WidestAngle = 75, Nearest = 10;

    /// <summary>The share of a list's height that one thing in it takes at most.</summary>
    private const float LargestEntry = 0.6f;

    /// <summary>In units, what is seen of a list beside the control that the cursor is on.</summary>
    private const float Rim = 12;

    /// <summary>How much of the lower of two controls has to lie beside the other for both to be in one row.</summary>
    private const float Shared = 0.2f;

    /// <summary>Up and down, so many times as far away counts what lies neither above nor below the start, and what lies beside its page.</summary>
    private const float Aslant = 2, BesidePage = 3;

    /// <summary>
    /// The nearest control in that direction; those further to the side count as further away. Left and right lead to the same row first, then to the row
    /// that is nearest to it, up and down rather to what lies straight above or below, and to a cross only past all else. A control that its list
    /// hides is scrolled level with the point. Out of a window leads only its own way.
    /// </summary>
    public static Selectable? From(Vector2 point, Vector2 direction)
    {
        Selectable? best = null, listed = null;
        Scroller? list = null;
        (float RowsApart, float Distance) bestScore = (float.PositiveInfinity, 0), listedScore = bestScore;
        var front = CanvasInput.HitsAt(point).FirstOrDefault();
        var current = front?.GetAbove<Selectable>();
        var start = current is null ? new Rect(point, default) : AreaOf(current);

        // on a slider the point stands for its value, not for the player's place
        if (current is Slider)
            point = start.Center;
        var window = front?.GetAbove<WindowView>();
        var row = MathF.Abs(direction.X) > MathF.Abs(direction.Y) ? front?.GetAbove<ControlRow>() : null;

        foreach (var control in CanvasInput.Selectables)
        {
            if (control.Navigation == Navigation.None || (row is not null && control.Object.GetAbove<ControlRow>() != row))
                continue;
            if (window is not null && control.Object.GetAbove<WindowView>() != window)
                continue;
            var way = control.Node.Corners.Center - point;
            if (way.Length() < Nearest || Turn.Angle(new Vector3(way, 0), new Vector3(direction, 0)) > WidestAngle)
                continue;

            var common = CommonList(control.Node, front);
            var rowsApart = control.Navigation == Navigation.Background && current?.Navigation != Navigation.Background ? float.MaxValue
                : direction.X != 0 ? RowsApart(start, AreaOf(control), common is not null)
                : control.Navigation == Navigation.Last ? 1 : 0;
            var sideways = way - Vector2.Dot(way, direction) * direction;
            var factor = direction.X != 0 ? 1 : control.Navigation == Navigation.BesidePage ? BesidePage : IsBeside(start, AreaOf(control)) ? Aslant : 1;
            var score = (rowsApart, (way.LengthSquared() + sideways.LengthSquared()) * factor * factor);
            if (score.CompareTo(bestScore) < 0 && IsInFront(control.Node))
                (best, bestScore) = (control, score);
            if (score.CompareTo(listedScore) < 0 && common is not null)
                (listed, listedScore, list) = (control, score, common);
        }

        if (listed is not null && listed != best && listedScore.RowsApart <= bestScore.RowsApart)
        {
            Shift(list!, point - listed.Node.Corners.Center);
            best = listed;
        }
        if (best is null && row is null && current is not null)
            best = Beyond(current, direction);
        if (best is not null)
            Reveal(best);
        return best;
    }

    /// <summary>
    /// The nearest of those that lie wholly on that side, however far aslant: down from the end of a wide row leads to the button at the foot. Left and right
    /// do so only for a control that has its row to itself, or to what lies close above or below the end of the row.
    /// </summary>
    private static Selectable? Beyond(Selectable current, Vector2 way)
    {
        var (start, window) = (AreaOf(current), current.Object.GetAbove<WindowView>());
        var others = CanvasInput.Selectables
            .Where(other => other != current && other.Navigation != Navigation.None && other.Object.GetAbove<WindowView>() == window && IsInFront(other.Node))
            .ToList();
        var isInRow = way.X != 0 && others.Exists(other => RowsApart(start, AreaOf(other), isSameList: false) == 0);
        return others.Where(other => LiesBeyond(AreaOf(other)) && (!isInRow || IsClose(AreaOf(other))))
            .MinBy(other => Vector2.DistanceSquared(AreaOf(other).Center, start.Center));

        bool LiesBeyond(Rect area) =>
            way.X > 0 ? area.Center.X >= start.Right : way.X < 0 ? area.Center.X <= start.Left
            : way.Y > 0 ? area.Bottom >= start.Top : area.Top <= start.Bottom;

        bool IsClose(Rect area) => MathF.Max(area.Bottom - start.Top, start.Bottom - area.Top) < start.Height / 2;
    }

    /// <summary>The control itself, brought wholly in sight; null if it is gone, or hidden by its list.</summary>
    public static Selectable? IfThere(Selectable? control)
    {
        if (control is not { Object.ActiveInScene: true } || !IsInFront(control.Node))
            return null;
        Reveal(control);
        return control;
    }

    /// <summary>The control that is the nearest to a point, and the front one of those that lie there.</summary>
    public static Selectable? At(Vector2 point)
    {
        var front = CanvasInput.HitsAt(point).FirstOrDefault()?.GetAbove<Selectable>();
        return CanvasInput.Selectables
            .Where(control => (control == front || control.Navigation != Navigation.None) && !IsGround(control))
            .OrderBy(control => control == front ? -1 : Vector2.Distance(point, Vector2.Clamp(point, AreaOf(control).Min, AreaOf(control).Max)))
            .FirstOrDefault(control => IsInFront(control.Node));
    }

    /// <summary>A press anywhere means this control, so that nothing has to point at it.</summary>
    public static bool IsGround(Selectable control) =>
        AreaOf(control) is var area && area.Width * area.Height > Ground * Screen.Size.X * Screen.Size.Y;

    /// <summary>Whether the node's middle is on the screen, not on a page beside the open one, and not covered.</summary>
    public static bool IsInFront(Node node) =>
        node.Corners.Center is var middle && IsAcrossScreen(middle) && CanvasInput.HitsAt(middle).FirstOrDefault() is { } hit && Above(hit).Contains(node);

    /// <summary>Scrolls the control's list until all of it is in sight, and with it the card that it stands on.</summary>
    private static void Reveal(Selectable control)
    {
        if (Above(control.Node).Select(node => node.Get<Scroller>()).FirstOrDefault(list => list is not null) is not { } list)
            return;
        var view = list.Viewport.Corners.Area;
        var entry = Above(control.Node).Cast<Node>().TakeWhile(node => node != list.Content && Fits(node.Corners.Area)).LastOrDefault(control.Node);
        var area = entry.Corners.Area.Shrink(-Rim * Screen.Unit);
        Shift(list, Vector2.Max(view.Min - area.Min, default) + Vector2.Min(view.Max - area.Max, default));

        bool Fits(Rect entry) => entry.Height <= LargestEntry * view.Height && entry.Width <= view.Width;
    }

    /// <param name="way">In pixels.</param>
    private static void Shift(Scroller list, Vector2 way) =>
        list.Content.Offset += way / Screen.Unit * (list.Vertical ? Vector2.UnitY : Vector2.UnitX);

    private static Rect AreaOf(Selectable control) => control.Node.Corners.Area;

    /// <summary>
    /// The pixels between two controls' rows. What lies all round the first counts as the next row, and what is rather above or below as endlessly far.
    /// </summary>
    private static float RowsApart(Rect from, Rect to, bool isSameList)
    {
        var apart = MathF.Max(to.Bottom - from.Top, from.Bottom - to.Top);
        var aside = MathF.Max(to.Left - from.Right, from.Left - to.Right);
        if (apart <= -Shared * MathF.Min(from.Height, to.Height))
            return to.Contains(from.Min) && to.Contains(from.Max) ? 1 : 0;
        return aside > apart || (isSameList && aside >= 0) ? MathF.Max(1, MathF.Round(apart)) : float.PositiveInfinity;
    }

    private static bool IsBeside(Rect one, Rect other) => one.Right <= other.Left || other.Right <= one.Left;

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
