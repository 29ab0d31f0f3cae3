namespace Quendal.Content;

/// <summary>
/// A piece of a room as text, the far row first, eleven cells across; <see cref="Signs"/> has the letters. Pieces meet in a neck of five cells.
/// </summary>
internal sealed class Plan(string text, RoomEnd near = RoomEnd.Open, RoomEnd far = RoomEnd.Open)
{
    public const float Cell = 1.6f;

    /// <summary>Columns on either side of the middle one.</summary>
    public const int Side = 5, Neck = 2;

    /// <summary>As far as one sees the way behind a gate at a side, in columns from the middle.</summary>
    public const int Outside = 8;

    /// <summary>Metres from where the hero comes in.</summary>
    private const float FreeSteps = 6;

    /// <summary>Rows of a ground that is seen whole.</summary>
    private const int Longest = 9;

    private readonly string[] _rows = [.. text.Split('\n', StringSplitOptions.TrimEntries).Reverse()];

    public RoomEnd Near => near;

    public RoomEnd Far => far;

    public Landmark[] Landmarks { get; init; } = [];

    /// <summary>What it is made of, if that is not among the palettes of its place.</summary>
    public Palette? Own { get; init; }

    /// <summary>Its bridges sink under whoever stays on them.</summary>
    public bool HasLooseBridges { get; init; }

    public int Rows => _rows.Length;

    public float Length => Rows * Cell;

    /// <summary>Whether it is a piece to fight on: starts, rests, shrines and ends are shorter.</summary>
    public bool IsGround => Rows > 6;

    /// <summary>The width of the floor where it is widest.</summary>
    public float Width => (2 * Floor.Max(cell => Math.Abs(cell.Column)) + 1) * Cell;

    /// <summary>Where the way ends.</summary>
    private int LastColumn => RoomBuilder.DoorColumn(far);

    /// <summary>Where the hero comes in, if it is through a gate at a side: the middle of that gate.</summary>
    public Vector2? Gate => Find(Signs.Gate).ToList() is [var near, var far] ? (near + far) / 2 + new Vector2(MathF.Sign(near.X) * 1.5f * Cell, 0) : null;

    /// <summary>Where the hero stands as the room begins, if it is in the ground itself and not at a gate.</summary>
    public Vector2? Entrance => Find(Signs.Entrance).ToList() is [var at] ? at : null;

    /// <summary>Either of them; null where another piece lies before it.</summary>
    public Vector2? Start => Gate ?? Entrance;

    public bool HasOrnament => Ornaments.Any();

    /// <summary>The middle of the ornament in its floor, or of the whole piece.</summary>
    public Vector2 Ornament => Ornaments.ToList() is { Count: > 0 } cells ? (cells[0] + cells[^1]) / 2 : new Vector2(0, Length / 2);

    private IEnumerable<Vector2> Ornaments => Find(Signs.Ornament).Concat(Find(Signs.Turntable)).Concat(Find(Signs.Orrery)).Concat(Find(Signs.Shrine));

    /// <summary>How one walks through it.</summary>
    public Course Course => Gate is { } gate ? gate.Y > Length / 2 ? Course.Down : Course.Across
        : Rows > Longest ? Course.Long
        : Barred is not { Count: > 1 } ? Course.Up
        : Barred.TrueForAll(row => HasFloor(row, -1) && HasFloor(row, 1)) ? Course.Round
        : Course.Bent;

    /// <summary>The rows in which nobody walks straight on.</summary>
    private List<int> Barred => [.. Enumerable.Range(0, Rows).Skip(1).SkipLast(1).Where(row => !IsFloor(this[0, row]))];

    /// <summary>The cells of the straight way through it, with its bend if the doors or the gate stand to one side.</summary>
    public IEnumerable<(int Column, int Row)> Aisle
    {
        get
        {
            if (Gate is { } gate)
            {
                var from = (int)MathF.Round(gate.Y / Cell);
                return Paved.Where(cell => cell.Row == from ? cell.Column * gate.X >= 0 : cell.Row > from && cell.Column == 0);
            }

            if (Entrance is not null)
                return Floor.Where(cell => cell.Column == 0 && cell.Row >= Rows - 2);

            var bend = Enumerable.Range(0, Rows).First(row => LastColumn == 0 || IsFloor(this[LastColumn, row]));
            return Cells(Side).Where(cell => IsFloor(this[cell.Column, cell.Row]) && (cell.Row == bend
                ? cell.Column * (cell.Column - LastColumn) <= 0
                : cell.Column == (cell.Row < bend ? 0 : LastColumn)));
        }
    }

    public IEnumerable<(int Column, int Row)> Floor => Cells(Side).Where(cell => IsFloor(this[cell.Column, cell.Row]));

    /// <summary>That and the way behind a gate at a side, where nobody goes.</summary>
    public IEnumerable<(int Column, int Row)> Paved => Cells(Outside).Where(cell => IsFloor(this[cell.Column, cell.Row]));

    /// <summary>Beyond an open end lies the neck; water that touches a side runs on.</summary>
    public char this[int column, int row]
    {
        get
        {
            if (row < 0 || row >= Rows)
                return Math.Abs(row > 0 ? column - LastColumn : column) <= (row > 0 && far == RoomEnd.DoorsApart ? Side - 1 : Neck)
                    && (row < 0 ? near : far) != RoomEnd.Closed ? Signs.Floor : Signs.Wall;
            var sign = _rows[row][Math.Clamp(column, -Side, Side) + Side];
            if (Math.Abs(column) <= Side || sign == Signs.Pit)
                return sign;
            return sign == Signs.Gate && Math.Abs(column) <= Outside ? Signs.Floor : Signs.Wall;
        }
    }

    /// <summary>The middle of the last cell to one side that one reaches in a straight line along the row.</summary>
    public float EndOfRow(Vector2 from, int side)
    {
        var at = from;
        while (IsFloor(SignAt(at + Vector2.UnitX * side * Cell)))
            at.X += side * Cell;
        return at.X;
    }

    private bool HasFloor(int row, int side) => Enumerable.Range(1, Side).Any(column => IsFloor(this[side * column, row]));

    public static bool IsFloor(char sign) => sign is not (Signs.Wall or Signs.Pit);

    public static Vector2 Middle(int column, int row) => new(column * Cell, (row + 0.5f) * Cell);

    /// <summary>In cells, from middle to middle.</summary>
    public static float Apart((int Column, int Row) one, (int Column, int Row) other) =>
        Vector2.Distance(new(one.Column, one.Row), new(other.Column, other.Row));

    public char SignAt(Vector2 at) => this[(int)MathF.Round(at.X / Cell), (int)MathF.Floor(at.Y / Cell)];

    /// <summary>Left and right swapped.</summary>
    public Plan Mirrored() => With((column, row) => this[-column, row],
        [.. Landmarks.Select(landmark => landmark with { At = landmark.At with { X = -landmark.At.X }, Yaw = -landmark.Yaw })]);

    /// <summary>The same piece with other things in its cells.</summary>
    public Plan With(Func<int, int, char> sign, Landmark[]? landmarks = null)
    {
        var rows = Enumerable.Range(1, Rows).Select(row => string.Concat(Enumerable.Range(-Side, 2 * Side + 1).Select(column => sign(column, Rows - row))));
        return new Plan(string.Join('\n', rows), near, far) { Landmarks = landmarks ?? Landmarks, Own = Own, HasLooseBridges = HasLooseBridges };
    }

    /// <summary>
    /// With a smaller likeness of what stands beside the ground before it, on the other side: wherever one looks on the way to the doors, one knows the room.
    /// </summary>
    public Plan Beside(Landmark[] others)
    {
        const float Aside = 6, FromFloor = 2.4f, Smaller = 0.7f, Farthest = 9.4f;
        if (others is not [{ MakeAlive: null } landmark, ..] || MathF.Abs(landmark.At.X) < Aside || near != RoomEnd.Open || far != RoomEnd.Open)
            return this;
        var side = -MathF.Sign(landmark.At.X);
        var edge = Enumerable.Range(0, Side + 1).Last(column => Enumerable.Range(0, Rows).Any(row => this[side * column, row] != Signs.Wall));
        var at = new Vector2(side * Math.Min((edge + 0.5f) * Cell + FromFloor, Farthest), Length / 2 + 0.4f);
        return new Plan(text, near, far) { Landmarks = [landmark with { At = at, Yaw = -landmark.Yaw, Size = Smaller * landmark.Size }] };
    }

    /// <summary>With a place's own traps instead of those that the plan names.</summary>
    /// <param name="spot">Strikes where it lies.</param>
    /// <param name="row">Strikes along its row.</param>
    public Plan WithTraps(char spot, char row) =>
        With((column, z) => this[column, z] is var sign && Signs.IsSpot(sign) ? spot : Signs.IsRow(sign) ? row : sign);

    /// <summary>The cells along which the trap at a wall strikes, up to whatever stands in its way.</summary>
    public IEnumerable<Vector2> Lane(Vector2 wall)
    {
        var step = new Vector2(-Cell * MathF.Sign(wall.X), 0);
        for (var at = wall + step; SignAt(at) is not (Signs.Wall or Signs.Pit or Signs.Cover or Signs.Crate or Signs.Gate); at += step)
            yield return at;
    }

    /// <summary>Whoever comes in has a few free steps: nothing strikes there.</summary>
    public bool IsAtEntrance(Vector2 at) => Start is { } start && Vector2.Distance(start, at) < FreeSteps;

    public IEnumerable<(int Column, int Row)> Cells(int side) =>
        from row in Enumerable.Range(0, Rows) from column in Enumerable.Range(-side, 2 * side + 1) select (column, row);

    /// <summary>The middles of its cells, row by row from the near left.</summary>
    public IEnumerable<Vector2> Find(char sign) =>
        Cells(Side).Where(cell => this[cell.Column, cell.Row] == sign).Select(cell => Middle(cell.Column, cell.Row));

    /// <summary>What the cells of one sign cover: squares, or discs joined to their neighbours, which turns steps into slants.</summary>
    public IEnumerable<Footprint> Footprints(char sign, bool round, int side = Side + 1)
    {
        var isThing = sign is Signs.Cover or Signs.Table;
        var radius = isThing ? 0.6f : Cell / 2;
        foreach (var (column, row) in Cells(side).Where(cell => this[cell.Column, cell.Row] == sign))
        {
            var at = Middle(column, row);
            yield return round ? new Footprint(at, at, radius) : new Footprint(at - Vector2.UnitY * radius, at + Vector2.UnitY * radius, radius);
            if (!round)
                continue;
            foreach (var (x, z) in ((int, int)[])[(1, 0), (0, 1), (1, 1), (-1, 1), (-1, 0), (0, -1)])
            {
                var (next, isInside, isStraight) = (this[column + x, row + z], row + z >= 0 && row + z < Rows, x == 0 || z == 0);
                if (next == sign && isInside && (z > 0 || x > 0) && (isStraight || !isThing))
                    yield return new Footprint(at, Middle(column + x, row + z), radius);
                else if (isStraight && (isInside
                    ? (sign, next) is (Signs.Pit, Signs.Bridge) or (Signs.Bridge, Signs.Pit)
                    : next == sign || (sign == Signs.Pit && row + z < 0 && near == RoomEnd.Closed)))
                    yield return new Footprint(at, at + new Vector2(x, z) * radius, radius);
            }
        }
    }

    /// <summary>The way from neck to neck that keeps clear of edges and things, as a smooth line.</summary>
    public List<Vector2> Way()
    {
        var start = Start ?? Vector2.Zero;
        var first = Gate is null ? ((int)MathF.Round(start.X / Cell), (int)(start.Y / Cell)) : (MathF.Sign(start.X) * Side, (int)MathF.Round(start.Y / Cell));
        Dictionary<(int Column, int Row), (int, int)> before = [];
        PriorityQueue<((int Column, int Row) Cell, (int, int) From), float> open = new([((first, (0, -1)), 0)]);
        while (open.TryDequeue(out var step, out var cost))
        {
            if (!before.TryAdd(step.Cell, step.From))
                continue;
            var (column, row) = step.Cell;
            foreach (var (x, z) in ((int, int)[])[(0, 1), (1, 1), (-1, 1), (1, 0), (-1, 0), (0, -1)])
                if (row + z >= 0 && row + z < Rows && IsFree(column + x, row + z) && IsFree(column + x, row) && IsFree(column, row + z))
                    open.Enqueue(((column + x, row + z), step.Cell), cost + MathF.Sqrt(x * x + z * z) + Toll(column + x, row + z));
        }

        List<Vector2> way = [new(LastColumn * Cell, Length)];
        for (var cell = (Column: LastColumn, Row: Rows - 1); cell.Row >= 0; cell = before[cell])
            way.Add(Middle(cell.Column, cell.Row));
        way.Add(start);
        way = [.. way.Select((at, i) => i < 2 || i > way.Count - 3 || Find(Signs.Bridge).Any(bridge => Vector2.Distance(bridge, at) < 2)
            ? at : (way[i - 1] + 2 * at + way[i + 1]) / 4)];
        for (var round = 0; round < 3; round++)
            way = [way[0], .. way.Zip(way.Skip(1))
                .SelectMany(leg => (Vector2[])[Vector2.Lerp(leg.First, leg.Second, 0.25f), Vector2.Lerp(leg.First, leg.Second, 0.75f)]), way[^1]];
        return way;

        bool IsFree(int column, int row) => this[column, row] is not (Signs.Wall or Signs.Pit or Signs.Cover or Signs.Table or Signs.Lamp or Signs.Fire);

        // in the end rows it keeps to the middle, or it would meet the next piece in a sharp bend
        float Toll(int column, int row) =>
            (IsBare(this[column, row]) ? 0 : 3) + (IsFree(column - 1, row) && IsFree(column + 1, row) ? 0 : 0.3f)
            + ((row == 0 && column != 0) || (row == Rows - 1 && column != LastColumn) ? 2 : 0);

        static bool IsBare(char sign) =>
            sign is Signs.Floor or Signs.Bridge or Signs.Melee or Signs.Ranged or Signs.Boss or Signs.Guard
                or Signs.GridTile or Signs.Goal or Signs.Shrine or Signs.GreatLamp or Signs.Gate or Signs.Entrance
                or Signs.Ornament or Signs.Turntable or Signs.Orrery;
    }
}
