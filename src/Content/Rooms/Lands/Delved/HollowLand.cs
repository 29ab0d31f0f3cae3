namespace Quendal.Content;

/// <summary>Something grown, on whose floor nobody has laid a stone: it has one flowing outline.</summary>
internal abstract class HollowLand(Plan plan, DeepPalette palette, int seed) : DelvedLand(plan, palette, seed)
{
    private readonly List<Vector2> _lit = [];

    /// <summary>What the floor is made of, from its edge downwards.</summary>
    protected abstract Ledge[] Flank { get; }

    protected override Field Shore => Outline;

    /// <summary>The middles of the cells of those walls that one can walk round.</summary>
    protected List<Vector2> Islands => field ??= FindIslands();

    protected abstract Vector3 Earth(Vector2 at);

    /// <param name="height">The most that hides nobody.</param>
    /// <param name="isRailed">Whether it stops shots, and not only feet.</param>
    protected abstract void Kerb(Vector2 from, Vector2 to, float height, bool isRailed);

    /// <summary>What lies on the floor.</summary>
    protected abstract void Pattern();

    /// <summary>What stands around it.</summary>
    protected abstract void Surroundings();

    protected override void LayGround()
    {
        LayIsland(Earth, Flank, (from, to, height, isRailed) =>
        {
            Kerb(from, to, height, isRailed);
            var at = (from + to) / 2;
            if (!isRailed || height < 0.8f || Inland(at.Y, 1) < 0.9f || IsOnIsland(at - Shore.Slope(at) * 0.35f)
                || _lit.Exists(other => Vector2.Distance(other, at) < 4.6f))
                return;
            Post(at - Shore.Slope(at) * 0.35f, height, isLit: true);
            _lit.Add(at);
        });
        Pattern();
        Surroundings();
    }

    /// <summary>Closes the walls that one can walk round from above.</summary>
    protected void Cap(float y, Func<Vector2, Vector3> paint) => Painted(at => paint(Flat(at)), () =>
    {
        foreach (var triangle in Triangles().Where(triangle => triangle.All(at => ToWall[at] < 0.14f && IsOnIsland(at))))
            Mesh.FaceFrom(Up(triangle[0], y - 2), [.. triangle.Select(at => Up(at, y))]);
    });

    protected bool IsOnIsland(Vector2 at) => Islands.Exists(cell => Vector2.Abs(cell - at) is { X: < Half + 0.5f, Y: < Half + 0.5f });

    private List<Vector2> FindIslands()
    {
        HashSet<(int Column, int Row)> country =
            [.. Plan.Cells(Plan.Side + 1).Where(cell => Math.Abs(cell.Column) > Plan.Side && !IsFloor(cell.Column, cell.Row))];
        Stack<(int Column, int Row)> open = new(country);
        while (open.TryPop(out var cell))
            foreach (var next in Sides.Concat(Corners).Select(way => (Column: cell.Column + way.X, Row: cell.Row + way.Z)))
                if (Math.Abs(next.Column) <= Plan.Side && next.Row >= 0 && next.Row < Plan.Rows && !IsFloor(next.Column, next.Row) && country.Add(next))
                    open.Push(next);
        return [.. Plan.Cells(Plan.Side).Where(cell => Plan[cell.Column, cell.Row] == Signs.Wall && !country.Contains(cell))
            .Select(cell => Plan.Middle(cell.Column, cell.Row))];
    }

    protected sealed override void Tile(Vector2 at)
    {
    }

    protected sealed override void Edge(bool isRailed, float height, float lift)
    {
    }

    protected sealed override void Country(Vector2 at, float room)
    {
    }
}
