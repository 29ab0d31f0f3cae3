namespace Quendal.Content;

/// <summary>
/// A place in the wood that is no glade. Its floor is drawn in one line; what it is made of, its edge, its cover and the country around it are its own.
/// </summary>
internal abstract class WoodLand(Plan plan, ForestPalette palette, int seed) : Land(plan, palette, seed)
{
    protected const float WaterLevel = -0.34f;

    private const float BetweenLanterns = 4.4f;

    private readonly List<Vector2> _lit = [];

    protected ForestPalette Colours { get; } = palette;

    protected override Vector3 Distance => new(0.44f, 0.52f, 0.66f);

    protected override Field Shore => field ??= new Field(Min, Max, at => Math.Min(Outline[at], ToEnd(at)));

    /// <summary>What the floor is made of, from its edge downwards.</summary>
    protected abstract Ledge[] Flank { get; }

    /// <summary>What bridges are made of.</summary>
    protected virtual string Timber => "#86664a";

    protected abstract Vector3 Earth(Vector2 at);

    /// <param name="height">The most that hides nobody.</param>
    /// <param name="isRailed">Whether it stops shots, and not only feet.</param>
    protected abstract void Kerb(Vector2 from, Vector2 to, float height, bool isRailed);

    /// <summary>Lays what the floor is covered with.</summary>
    protected abstract void Pave();

    /// <summary>Something as tall as the hero, behind which he is safe.</summary>
    /// <param name="number">Counts them in this piece.</param>
    protected abstract void Stand(Vector2 at, int number);

    /// <summary>It stops feet, and shots fly over it.</summary>
    protected abstract void Bench(Footprint bar);

    /// <summary>A light at the edge of the floor; what it stands on, too.</summary>
    protected abstract void Lantern(Vector2 at);

    /// <summary>Builds all that lies beyond the floor.</summary>
    protected abstract void Surround();

    protected override void Dress()
    {
        if (Plan.Far != RoomEnd.Open)
            Room.FarWall(Plan.Length, Plan.Far);
        LayIsland(Earth, Flank, (from, to, height, isRailed) =>
        {
            Kerb(from, to, height, isRailed);
            var at = (from + to) / 2;
            if (height < 0.8f || Inland(at.Y, 1) < 0.9f || at.Y > Plan.Length - 1 || IsTaken(at)
                || _lit.Exists(other => Vector2.Distance(other, at) < BetweenLanterns))
                return;
            _lit.Add(at);
            Lantern(at - Shore.Slope(at) * 0.3f);
        });
        Pave();
        Cover();
        Bridges(Timber, Plan.HasLooseBridges);
        Surround();
    }

    /// <summary>Places beyond the floor, at least so many metres apart, and so far from the floor.</summary>
    protected List<Vector2> Beyond(float apart, float from) =>
        Scatter(apart, at => ToWall[at] < -from * 0.6f && ToFloor[at] > from && ToFloor[at] < 14 && ToPit[at] > from * 0.6f && !IsAtDoors(at, from));

    /// <summary>Where the doors stand.</summary>
    protected bool IsAtDoors(Vector2 at, float by) => Plan.Far != RoomEnd.Open && MathF.Abs(at.Y - Plan.Length - 0.4f) < by + 0.6f
        && MathF.Abs(at.X - RoomBuilder.DoorMiddle(Plan.Far)) < RoomBuilder.HalfWall(Plan.Far) + by;

    /// <summary>The part of the floor that lies nearer to one place than to all others, in the order of its corners.</summary>
    /// <param name="gap">Half of what lies between two of them.</param>
    /// <param name="most">Metres to where it ends at the latest.</param>
    protected Vector2[] Share(Vector2 of, List<Vector2> others, int sides, float gap, float most)
    {
        List<Vector2> near = others.FindAll(other => other != of && Vector2.DistanceSquared(other, of) < 4 * most * most);
        var (corners, turn) = (new Vector2[sides], Between(0, 360));
        for (var i = 0; i < sides; i++)
        {
            var (way, reach) = (Towards(turn + i * 360f / sides), most);
            foreach (var other in near)
                if (Vector2.Dot(way, other - of) is > 0.01f and var along)
                    reach = Math.Min(reach, Vector2.DistanceSquared(other, of) / (2 * along) - gap);
            while (reach > 0.1f && !HasFloor(of + way * reach))
                reach -= 0.08f;
            corners[i] = of + way * Math.Max(0.05f, reach);
        }

        return corners;

        bool HasFloor(Vector2 at) => Shore[at] > 0.04f && at.Y > Min.Y && at.Y < Max.Y && (Plan.Near != RoomEnd.Open || at.Y > 0.01f)
            && (Plan.Far != RoomEnd.Open || at.Y < Plan.Length - 0.01f);
    }

    /// <summary>Ground beyond the floor, in whatever height it has there. It goes down into all water.</summary>
    /// <param name="sides">How high its far sides are where two pieces meet.</param>
    protected void Country(Func<Vector2, float> height, Func<Vector2, Vector3> paint, float sides = -0.08f)
    {
        Painted(at => paint(Flat(at)), () =>
        {
            foreach (var triangle in Triangles().Where(triangle => triangle.Any(at => Shore[at] < 0.1f) && triangle.Any(at => ToPit[at] > -0.8f)))
                Mesh.FaceFrom(Up(triangle[0], -20), [.. triangle.Select(at => Up(at, Height(at)))]);
        });

        float Height(Vector2 at)
        {
            // at a seam both pieces have the same banks, and water ends before it
            var inland = Inland(at.Y, 1.2f);
            var dry = Shore[at] > -0.3f ? -0.08f : float.Lerp(float.Lerp(-0.08f, sides, Rise(8.6f, 12, MathF.Abs(at.X))), height(at), inland);
            return float.Lerp(-0.9f, dry, Math.Max(1 - inland, Rise(-0.7f, 0.5f, ToPit[at])));
        }
    }

    /// <summary>A level sheet under all that is no floor.</summary>
    protected void Below(float y, float glow, Func<Vector2, Vector3> paint) => Painted(at => paint(Flat(at)), () =>
    {
        foreach (var triangle in Triangles().Where(triangle => triangle.Any(at => Shore[at] < 0.5f)))
            Mesh.FaceFrom(Up(triangle[0], y - 2), [.. triangle.Select(at => Up(at, y))]);
    }, glow);

    /// <summary>A bush or a crown that stands there.</summary>
    /// <param name="leaves">Single ones that break its outline: only near the floor does anybody miss them.</param>
    protected void Leaves(Vector3 foot, float radius, float height, Vector3 tone, int leaves = 0) =>
        Foliage(foot + Vector3.UnitY * height * 0.38f, radius, height * 0.62f, tone, leaves);

    /// <summary>A glass with a flame in it.</summary>
    protected void Glass(Vector3 at, float size = 1)
    {
        Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(at.X, at.Y, at.Z).Lathe(6, (0.1f * size, 0), (0.19f * size, 0.14f * size), (0.12f * size, 0.34f * size));
        Mesh.Paint(Paints.Iron, 0.4f).At(at.X, at.Y + 0.33f * size, at.Z).Lathe(6, (0.2f * size, 0), (0, 0.14f * size));
    }

    /// <summary>Where a piece ends without floor, as beside a neck or the doors, none is to show. It is negative there.</summary>
    private float ToEnd(Vector2 at)
    {
        const float Reach = 0.8f;
        var (near, far) = (Plan.Near == RoomEnd.Open ? at.Y : 9, Plan.Length - at.Y);
        var row = near < far ? 0 : Plan.Rows - 1;
        return Math.Min(near, far) > Reach || Plan.IsFloor(Plan[(int)MathF.Round(at.X / Plan.Cell), row]) ? 9 : Math.Min(near, far) - Reach;
    }

    private void Cover()
    {
        var alone = 0;
        foreach (var bar in Rows())
        {
            if (bar.Length > 0)
                BuildBench(bar, Bench);
            else
            {
                Stand(bar.From, alone++);
                Room.Tower(bar);
            }

            for (var at = bar.From; at.X < bar.To.X + 0.1f; at.X += Plan.Cell)
                Room.Block(at.X, at.Y, 0.5f, 0.35f, 0.8f);
        }
    }

    /// <summary>What stands in cells beside each other is one thing.</summary>
    private IEnumerable<Footprint> Rows()
    {
        foreach (var (column, row) in Plan.Cells(Plan.Side))
        {
            var (sign, last) = (Plan[column, row], column);
            if (sign is not (Signs.Cover or Signs.Table) || Plan[column - 1, row] == sign)
                continue;
            while (Plan[last + 1, row] == sign)
                last++;
            yield return new Footprint(Plan.Middle(column, row), Plan.Middle(last, row), 0.6f);
        }
    }
}
