namespace Quendal.Content;

/// <summary>
/// Where the ways of a fight meet: those of the creatures to the hero, and his to the doors. A trap that lies there is everybody's business, and worth leading
/// them over. One that lies aside is only a stain on the floor.
/// </summary>
internal static class Crossings
{
    /// <summary>What the way to the doors counts for, in creatures that come along.</summary>
    private const int WayOn = 3;

    /// <summary>So many cells from the busiest one a second trap still belongs to the first.</summary>
    private const float Beside = 2.3f;

    /// <summary>With so many open cells around it one gets past it on both sides.</summary>
    private const int Roomy = 5;

    private static readonly (int X, int Z)[] Steps = [(0, 1), (0, -1), (1, 0), (-1, 0), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    /// <summary>The ground with its traps there, at most two and side by side. Those at a wall stay: their lanes lead across.</summary>
    public static Plan WithTraps(Plan plan)
    {
        var spots = Spots(plan);
        if (spots.Count == 0)
            return plan;
        var bare = plan.With((column, row) => spots.Contains((column, row)) ? Signs.Floor : plan[column, row]);
        var places = Find(bare, Math.Min(spots.Count, 2), []);
        return places.Count == 0 ? plan
            : bare.With((column, row) => places.Contains((column, row)) ? plan[spots[0].Column, spots[0].Row] : bare[column, row]);
    }

    /// <summary>The busiest cells that are free, and leave a way round; none of those that are taken.</summary>
    public static List<(int Column, int Row)> Find(Plan plan, int count, ICollection<(int Column, int Row)> taken)
    {
        var traffic = Traffic(plan);
        List<(int Column, int Row)> found = [];
        while (found.Count < count)
        {
            var free = Free(plan).Except(taken).Except(found).Where(IsBeside).ToList();
            if (free.Count == 0)
                break;
            found.Add(free.MaxBy(Worth));
        }

        return found;

        bool IsBeside((int Column, int Row) cell) => found.Count == 0 || (Plan.Apart(found[0], cell) is > 1 and < Beside && Around(cell) >= Roomy);

        float Worth((int Column, int Row) cell) => traffic.GetValueOrDefault(cell)
            + Steps.Sum(step => 0.5f * traffic.GetValueOrDefault((cell.Column + step.X, cell.Row + step.Z))) + Room(cell);

        // where nobody gets past it, it would bar the way and not lie on it
        float Room((int Column, int Row) cell) => Around(cell) < Roomy ? -40 : Around(cell) < 7 ? -6 : 0;

        int Around((int Column, int Row) cell) => Steps.Count(step => IsOpen(plan, cell.Column + step.X, cell.Row + step.Z));
    }

    private static List<(int Column, int Row)> Spots(Plan plan) => [.. plan.Cells(Plan.Side).Where(cell => Signs.IsSpot(plan[cell.Column, cell.Row]))];

    /// <summary>How many come through each cell, on the shortest ways.</summary>
    private static Dictionary<(int Column, int Row), float> Traffic(Plan plan)
    {
        var start = plan.Start is { } at ? ((int)MathF.Round(at.X / Plan.Cell), (int)(at.Y / Plan.Cell)) : (0, 0);
        start.Item1 = Math.Clamp(start.Item1, -Plan.Side, Plan.Side);
        Dictionary<(int Column, int Row), (int Column, int Row)> next = new() { [start] = start };
        Queue<(int Column, int Row)> open = new([start]);
        while (open.TryDequeue(out var cell))
            foreach (var (x, z) in Steps)
            {
                var (column, row) = (cell.Column + x, cell.Row + z);
                if (row >= 0 && row < plan.Rows && IsOpen(plan, column, row) && IsOpen(plan, column, cell.Row) && IsOpen(plan, cell.Column, row)
                    && next.TryAdd((column, row), cell))
                    open.Enqueue((column, row));
            }

        Dictionary<(int Column, int Row), float> traffic = [];
        foreach (var from in plan.Cells(Plan.Side))
            Come(from, plan[from.Column, from.Row] switch { Signs.Melee => 3, Signs.Ranged => 1, _ => 0 });
        foreach (var step in plan.Way().Select(step => ((int)MathF.Round(step.X / Plan.Cell), (int)(step.Y / Plan.Cell))).Distinct())
            traffic[step] = traffic.GetValueOrDefault(step) + WayOn;
        return traffic;

        void Come((int Column, int Row) cell, int count)
        {
            while (count > 0 && next.TryGetValue(cell, out var onwards) && onwards != cell)
            {
                traffic[cell] = traffic.GetValueOrDefault(cell) + count;
                cell = onwards;
            }
        }
    }

    /// <summary>Where a trap may lie: nobody appears right beside it, and whoever comes in has his first steps.</summary>
    private static IEnumerable<(int Column, int Row)> Free(Plan plan) =>
        from cell in plan.Cells(Plan.Side)
        where cell.Row > 2 && cell.Row < plan.Rows - 2 && plan[cell.Column, cell.Row] == Signs.Floor
            && !plan.IsAtEntrance(Plan.Middle(cell.Column, cell.Row)) && (plan.Gate is not { } gate
                || Vector2.Distance(gate, Plan.Middle(cell.Column, cell.Row)) > Twin.FromGate)
            && !Steps[..4].Any(step => plan[cell.Column + step.X, cell.Row + step.Z] is Signs.Melee or Signs.Ranged or Signs.Guard)
        select cell;

    private static bool IsOpen(Plan plan, int column, int row) =>
        Math.Abs(column) <= Plan.Side && plan[column, row] is not (Signs.Wall or Signs.Pit or Signs.Cover or Signs.Table or Signs.Lamp or Signs.Crate);
}
