namespace Quendal.Content;

/// <summary>An island in the deep whose outline has grown and was not built.</summary>
internal abstract class IslandLand(Plan plan, LampPalette palette, int seed) : LampLand(plan, palette, seed)
{
    /// <summary>One line of a kerb: how far it lies beyond the edge, how high, and the colour of what leads up to it from the line before.</summary>
    protected readonly record struct Line(float Out, float Y, Vector3 Tone, float Glow = 0);

    /// <summary>What the island is made of, from its edge downwards.</summary>
    protected abstract Ledge[] Flank { get; }

    protected override Field Shore => field ??= new Field(Min, Max, at =>
        Math.Min(Math.Min(ToWall[at], ToPit[at]), Plan.Far == RoomEnd.Open ? 9 : Plan.Length + 0.1f - at.Y));

    protected override void LayGround()
    {
        var rims = Lay(Earth, 0.05f, Flank);
        foreach (var (from, to) in rims)
        {
            var middle = (from + to) / 2;
            if (middle.Y > Plan.Length - 0.1f && Plan.Far != RoomEnd.Open)
                continue;

            // towards the camera it is low: whoever is driven back to it sees his feet
            var height = float.Lerp(1, 0.5f, Rise(0, 0.6f, Shore.Slope(middle).Y));
            Kerb(from, to, height, isRailed: ToWall[middle] < ToPit[middle]);
        }
    }

    protected abstract Vector3 Earth(Vector2 at);

    /// <param name="height">The most that hides nobody.</param>
    /// <param name="isRailed">Whether it stops shots, and not only feet.</param>
    protected abstract void Kerb(Vector2 from, Vector2 to, float height, bool isRailed);

    /// <summary>A strip along a piece of the edge.</summary>
    protected void Strip(Vector2 from, Vector2 to, params ReadOnlySpan<Line> lines)
    {
        var inside = Up((from + to) / 2 - Shore.Slope((from + to) / 2) * (lines[0].Out + lines[^1].Out) / 2, (lines[0].Y + lines[^1].Y) / 2 - 0.1f);
        for (var i = 1; i < lines.Length; i++)
            Mesh.Paint(lines[i].Tone, 0.3f, lines[i].Glow).At()
                .FaceFrom(inside, On(from, lines[i - 1]), On(to, lines[i - 1]), On(to, lines[i]), On(from, lines[i]));

        Vector3 On(Vector2 at, Line line) => Up(at - Shore.Slope(at) * line.Out, line.Y);
    }
}
