using System.Numerics;

namespace Quendal.Engine;

/// <summary>Pathfinding over the ground. All agents with the same goal share one <see cref="WayField"/>; fields that are no longer used are recycled.</summary>
internal static class Ways
{
    /// <summary>A goal that moves gets a new field at most ten times a second.</summary>
    private const long Young = TimeSpan.TicksPerSecond / 10;

    /// <summary>Every agent has looked for its way anew by then, so nobody follows a field that was not asked for.</summary>
    private const long Forgotten = TimeSpan.TicksPerSecond / 4;

    /// <summary>A queue is another one after that.</summary>
    private const long QueueLasts = TimeSpan.TicksPerSecond / 2;

    /// <summary>Bodies of a smaller radius all take the same ways.</summary>
    public const float Wide = 0.75f;

    /// <summary>With so much room on both sides of the way there is no queue.</summary>
    private const float NoQueue = 1;

    private const int FarthestLook = 40, MostCorners = 200;

    /// <summary>So many goals are usual in a fight.</summary>
    private const int UsualGoals = 20;

    private static readonly List<WayField> Fields = [];

    static Ways() => Statics.OnReset(Fields.Clear);

    /// <summary>Takes the memory for a new ground while it is made, and not in the fight on it.</summary>
    public static void GetReady(GroundGrid grid)
    {
        while (Fields.Count < UsualGoals)
            Fields.Add(new WayField());
        foreach (var field in Fields)
            field.MakeRoom(grid);
        Queues.GetReady(grid);
    }

    /// <summary>The farthest point of the way that a body can go to straight from here: the goal itself when it is in sight.</summary>
    /// <param name="radius">A wide body goes round by as much as it needs, where there is room for that.</param>
    /// <param name="detours">Ways on which those are count as longer.</param>
    public static bool NextCorner(
        GroundGrid grid, Vector2 from, Vector2 goal, out Vector2 corner, float radius = GroundGrid.Radius, Detours detours = Detours.None)
    {
        radius = radius < Wide ? GroundGrid.Radius : MathF.Floor(radius / GroundGrid.Spacing) * GroundGrid.Spacing;
        corner = goal;
        if (Sees(goal) && (!detours.HasFlag(Detours.Queues) || grid.IsRoomy(from, goal, NoQueue))
            && (!detours.HasFlag(Detours.Hazards) || Hazards.Spare(grid, from, goal)))
            return true;
        if (OpenNode(grid, goal) is not (>= 0 and var end))
            return false;
        var field = FieldTo(grid, end, radius, detours);
        if (OpenNode(grid, from, field) is not (>= 0 and var start))
            return false;

        Span<int> way = stackalloc int[FarthestLook];
        var count = 0;
        for (var node = start; count < FarthestLook; node = field.Next(node))
        {
            way[count++] = node;
            if (node == field.Goal)
                break;
        }

        var (seen, hidden) = (0, count);
        for (var look = count - 1; hidden - seen > 1; look = (seen + hidden) / 2)
            if (Passes(grid.Place(way[look])))
                seen = look;
            else
                hidden = look;
        corner = grid.Place(way[seen]);
        if (Vector2.DistanceSquared(corner, from) < 0.001f)
            corner = seen + 1 < count ? grid.Place(way[seen + 1]) : goal;
        return true;

        bool Sees(Vector2 to) => grid.Sight(from, to) && (radius < Wide || grid.IsRoomy(from, to, radius));

        bool Passes(Vector2 to) => Sees(to)
            && (!detours.HasFlag(Detours.Queues) || field.IsFree(from, to))
            && (!detours.HasFlag(Detours.Hazards) || Hazards.Spare(grid, from, to));
    }

    /// <summary>All corners up to the goal.</summary>
    public static void Corners(GroundGrid grid, Vector2 from, Vector2 goal, List<Vector2> corners, float radius = GroundGrid.Radius)
    {
        corners.Clear();
        while (corners.Count < MostCorners && NextCorner(grid, from, goal, out var corner, radius))
        {
            corners.Add(corner);
            if (corner == goal)
                return;
            from = corner;
        }
    }

    private static WayField FieldTo(GroundGrid grid, int goal, float radius, Detours detours)
    {
        var now = Clock.GameTicks;
        WayField? idle = null;
        foreach (var field in Fields)
        {
            if (!field.IsFor(grid) || now - field.Used > Forgotten)
                idle = field;
            else if (field.Radius == radius && field.Detours == detours && (!detours.HasFlag(Detours.Queues) || now - field.Made < QueueLasts)
                && (field.Goal == goal || (now - field.Made < Young && Vector2.DistanceSquared(grid.Place(field.Goal), grid.Place(goal)) < 0.3f)))
            {
                field.Used = now;
                return field;
            }
        }
        if (idle is null)
            Fields.Add(idle = new WayField());
        idle.Begin(grid, goal, radius, detours);
        idle.Made = idle.Used = now;
        return idle;
    }

    /// <summary>
    /// The best node to begin or end a path at: near, in sight if possible, and, given a field, with the shortest path. -1 when there is none.
    /// </summary>
    private static int OpenNode(GroundGrid grid, Vector2 point, WayField? field = null)
    {
        const float costOfMetre = 20, costOfHiding = 1000;
        var (best, least) = (-1, float.PositiveInfinity);
        foreach (var node in grid.Around(point))
        {
            if (!grid.IsOpen(node))
                continue;
            var cost = 0;
            if (field is not null && !field.Reaches(node, out cost))
                continue;
            var place = grid.Place(node);
            var total = cost + Vector2.Distance(place, point) * costOfMetre;
            if (total < least && !grid.Sight(point, place))
                total += costOfHiding;
            if (total < least)
                (best, least) = (node, total);
        }
        return best;
    }
}
