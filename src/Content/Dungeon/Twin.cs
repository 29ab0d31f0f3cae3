namespace Quendal.Content;

/// <summary>
/// The other face of a ground, for the run in which its turn comes again: left and right are swapped, and its traps are elsewhere. Where some lay in the
/// floor, one now stands at a wall and strikes along a row, as long as there is a free one; and where one stood at a wall, some lie in the floor.
/// </summary>
internal static class Twin
{
    private const int ShortestLane = 6, Spots = 2;

    /// <summary>Metres from a gate at a side within which none lies: behind a gate the way is narrow, and nobody gets past it.</summary>
    public const float FromGate = 9;

    private static readonly (int X, int Z)[] Diagonals = [(-1, -1), (-1, 1), (1, -1), (1, 1)];

    /// <param name="isLaidByHand">Whether the traps of its place lie where the plans say, and not wherever the ways of a fight meet.</param>
    public static Plan Of(Plan ground, bool isLaidByHand = true)
    {
        var plan = ground.Mirrored();
        var traps = plan.Cells(Plan.Side).Where(cell => Signs.IsSpot(plan[cell.Column, cell.Row]) || Signs.IsRow(plan[cell.Column, cell.Row])).ToList();
        if (traps.Count == 0)
            return plan;
        var bare = plan.With((column, row) => traps.Contains((column, row)) ? Signs.Floor : plan[column, row]);
        if (traps.TrueForAll(trap => Signs.IsSpot(plan[trap.Column, trap.Row])) && FindLane(bare) is { } lane)
            return With(bare, Signs.Darts, lane);

        // where both halves are alike, the other side would look the same
        var spots = isLaidByHand ? [] : Crossings.Find(bare, Spots, [.. traps, .. traps.Select(trap => (-trap.Column, trap.Row))]);
        var wanted = isLaidByHand ? Math.Max(Spots, traps.Count(trap => Signs.IsSpot(plan[trap.Column, trap.Row]))) : 1;
        while (spots.Count < wanted)
            spots.Add(FindSpot(bare, [.. traps, .. spots]));
        return With(bare, Signs.Spikes, [.. spots]);
    }

    private static Plan With(Plan plan, char trap, params (int, int)[] cells) =>
        plan.With((column, row) => cells.Contains((column, row)) ? trap : plan[column, row]);

    /// <summary>
    /// The longest way from a wall that nothing bars, with the fewest who come there, and nobody right beside its beginning. The hero's entrance and the far
    /// end stay free.
    /// </summary>
    private static (int Column, int Row)? FindLane(Plan plan)
    {
        var lanes = from cell in Inner(plan)
                    where Math.Abs(cell.Column) == Plan.Side && plan[cell.Column + Math.Sign(cell.Column), cell.Row] == Signs.Wall
                        && !AreNear(cell, plan, Signs.Melee) && !AreNear(cell, plan, Signs.Ranged) && !IsInPassage(plan, cell)
                    let lane = plan.Lane(Plan.Middle(cell.Column, cell.Row)).Select(plan.SignAt).ToList()
                    where lane.Count >= ShortestLane && lane[^1] == Signs.Floor
                        && lane.TrueForAll(sign => sign is Signs.Floor or Signs.Melee or Signs.Ranged)
                        && !plan.Lane(Plan.Middle(cell.Column, cell.Row)).Any(plan.IsAtEntrance)
                    orderby lane.Count(sign => sign == Signs.Floor) descending
                    select ((int, int)?)cell;
        return lanes.FirstOrDefault();
    }

    /// <summary>Whether the only way on leads along the wall: whatever stands there would bar it.</summary>
    private static bool IsInPassage(Plan plan, (int Column, int Row) cell) => ((int[])[-1, 1]).Any(way =>
        Plan.IsFloor(plan[cell.Column, cell.Row + way]) && !Plan.IsFloor(plan[cell.Column - Math.Sign(cell.Column), cell.Row + way]));

    private static bool AreNear((int Column, int Row) cell, Plan plan, char sign) =>
        plan.Find(sign).Any(at => Vector2.Distance(at, Plan.Middle(cell.Column, cell.Row)) < 1.5f * Plan.Cell);

    /// <summary>Where there is room to go round it, as far from the others as can be, and rather in the middle, where everybody comes along.</summary>
    private static (int Column, int Row) FindSpot(Plan plan, List<(int Column, int Row)> others)
    {
        const int farEnough = 4;
        return Inner(plan).Except(others).Where(cell => cell.Row > 2 || Math.Abs(cell.Column) > Plan.Neck)
            .Where(cell => plan.Gate is not { } gate || Vector2.Distance(gate, Plan.Middle(cell.Column, cell.Row)) > FromGate)
            .MaxBy(cell => Room(cell) + Math.Min(farEnough, others.Min(other => Plan.Apart(other, cell))) - 0.3f * Math.Abs(cell.Column));

        // beside a corner it would stand in the mouth of a passage
        int Room((int Column, int Row) at) =>
            plan.Cells(Plan.Side).Count(cell => Plan.Apart(at, cell) < 2 && IsFloor(cell.Column, cell.Row)) - 3 * Diagonals.Count(way => IsCorner(at, way));

        bool IsCorner((int Column, int Row) at, (int X, int Z) way) =>
            !IsFloor(at.Column + way.X, at.Row + way.Z) && IsFloor(at.Column + way.X, at.Row) && IsFloor(at.Column, at.Row + way.Z);

        bool IsFloor(int column, int row) => Plan.IsFloor(plan[column, row]);
    }

    private static IEnumerable<(int Column, int Row)> Inner(Plan plan) =>
        plan.Cells(Plan.Side).Where(cell => cell.Row > 1 && cell.Row < plan.Rows - 2 && plan[cell.Column, cell.Row] == Signs.Floor
            && !plan.IsAtEntrance(Plan.Middle(cell.Column, cell.Row)));
}
