namespace Quendal.Content;

/// <summary>Floors that are not made of square cells, but have one flowing outline.</summary>
internal abstract partial class Land
{
    /// <summary>One line of a kerb: how far it lies beyond the edge, how high, and the colour of what leads up to it from the line before.</summary>
    protected readonly record struct Line(float Out, float Y, Vector3 Tone, float Glow = 0);

    /// <summary>
    /// Metres to where such a floor ends; negative beyond it. At a seam it leads straight on into the next piece, and ends where that one has no floor.
    /// </summary>
    protected Field Outline => field ??= new Field(Min, Max, at =>
    {
        const float Seam = 0.45f;
        var (near, far) = (Plan.Near == RoomEnd.Open, Plan.Far == RoomEnd.Open);
        var inside = at with { Y = Math.Clamp(at.Y, near ? Seam : Min.Y, far ? Plan.Length - Seam : Max.Y) };
        return Math.Min(Math.Min(Math.Min(ToWall[inside], ToPit[inside]), Math.Min(ToDeadEnd(at), ToCells(inside))), far ? 9 : Plan.Length + 0.1f - at.Y);
    });

    /// <summary>Between walls and pits lie gaps where nobody can stand: only what is near a cell of the floor belongs to it.</summary>
    private float ToCells(Vector2 at)
    {
        const float Round = 0.35f, Half = Plan.Cell / 2;
        var (column, row) = ((int)MathF.Round(at.X / Plan.Cell), (int)MathF.Floor(at.Y / Plan.Cell));
        if (Plan.IsFloor(Plan[column, row]))
            return 9;
        var least = 9f;
        for (var x = column - 1; x <= column + 1; x++)
            for (var z = row - 1; z <= row + 1; z++)
                if (Plan.IsFloor(Plan[x, z]))
                    least = Math.Min(least, Vector2.Max(Vector2.Abs(at - Plan.Middle(x, z)) - new Vector2(Half), Vector2.Zero).Length());
        return Round - least;
    }

    /// <summary>Builds such a floor and its edges.</summary>
    /// <param name="flank">What it is made of, from its edge downwards.</param>
    /// <param name="kerb">Builds a piece of the edge: from, to, the most height that hides nobody, and whether it stops shots and not only feet.</param>
    protected void LayIsland(Func<Vector2, Vector3> earth, Ledge[] flank, Action<Vector2, Vector2, float, bool> kerb)
    {
        foreach (var (from, to) in Lay(earth, 0.05f, flank))
        {
            var middle = (from + to) / 2;
            if (middle.Y > Plan.Length - 0.1f && Plan.Far != RoomEnd.Open)
                continue;
            var isAtNearCorner = Plan.Near == RoomEnd.Closed && middle.Y < 0.5f;
            if (Shore[middle + Shore.Slope(middle) * 0.5f] < 0.2f && !isAtNearCorner)
                continue; // a sliver between a wall and a pit is no floor

            kerb(OnFloor(from), OnFloor(to), KerbHeight(middle), BeforePit(middle) < 0);
        }

        float BeforePit(Vector2 at) => Math.Min(ToWall[at], ToDeadEnd(at)) - ToPit[at];

        // it bends inwards where the railing ends
        Vector2 OnFloor(Vector2 at) => at + Shore.Slope(at) * (KerbOnFloor * Rise(0, 0.6f, BeforePit(at)));
    }

    /// <summary>Towards the camera an edge is low: whoever is driven back to it sees his feet.</summary>
    protected float KerbHeight(Vector2 at) => float.Lerp(1, 0.5f, Rise(0, 0.6f, Shore.Slope(at).Y));

    /// <summary>Metres to those parts of a seam behind which the next piece has no floor, so that the edge runs on along them to its neck.</summary>
    protected float ToDeadEnd(Vector2 at)
    {
        // within the piece, or nothing would be cut there
        const float Inside = 0.14f, HalfNeck = (Plan.Neck + 0.5f) * Plan.Cell;
        var beside = HalfNeck - MathF.Abs(at.X);
        return Math.Min(Plan.Near == RoomEnd.Open ? Math.Max(beside, at.Y - Inside) : 9,
            Plan.Far == RoomEnd.Open ? Math.Max(beside, Plan.Length - at.Y - Inside) : 9);
    }

    /// <summary>A strip along a piece of the edge.</summary>
    protected void Strip(Vector2 from, Vector2 to, params ReadOnlySpan<Line> lines) => StripBetween(from, lines, to, lines);

    /// <summary>One that changes on its way, and so goes on in the next piece without a step.</summary>
    protected void StripBetween(Vector2 from, ReadOnlySpan<Line> atFrom, Vector2 to, ReadOnlySpan<Line> atTo)
    {
        var (first, last) = (atFrom[0], atFrom[^1]);
        var inside = Up((from + to) / 2 - Shore.Slope((from + to) / 2) * (first.Out + last.Out) / 2, (first.Y + last.Y) / 2 - 0.1f);
        for (var i = 1; i < atFrom.Length; i++)
            Mesh.Paint(atFrom[i].Tone, 0.3f, atFrom[i].Glow).At()
                .FaceFrom(inside, On(from, atFrom[i - 1]), On(to, atTo[i - 1]), On(to, atTo[i]), On(from, atFrom[i]));

        Vector3 On(Vector2 at, Line line) => Up(at - Inwards(at) * line.Out, line.Y);

        // where two pieces meet, both go straight on: one must not see through the joint
        Vector2 Inwards(Vector2 at) => Shore.Slope(at) is var slope && Inland(at.Y, 0.1f) < 0.5f && slope.X != 0 ? new(MathF.Sign(slope.X), 0) : slope;
    }
}
