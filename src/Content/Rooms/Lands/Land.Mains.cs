namespace Quendal.Content;

internal abstract partial class Land
{
    /// <summary>
    /// Two pipes of glass along the sides of the floor, through which light runs on to the boss. They are in every room of the deep, and in each of its own
    /// colour: whoever sees them knows where he is.
    /// </summary>
    /// <param name="light">It shines by itself, which makes it much brighter.</param>
    /// <param name="aside">Metres from the edge of what lies between them.</param>
    /// <param name="isBetween">Which signs of the plan do: the floor, also the pits at its sides, or all of it.</param>
    /// <param name="bed">How high the ground lies there.</param>
    /// <returns>What they cover.</returns>
    protected List<Footprint> Mains(Color light, string metal, float aside, Func<char, bool> isBetween, float bed = 0)
    {
        const float Radius = 0.3f, Bright = 0.85f, Stream = 4.4f;
        List<Footprint> covered = [];
        List<Vector3> lights = [];
        foreach (var run in ((int[])[-1, 1]).SelectMany(side => MainsBeside(side, aside, isBetween)))
        {
            Vector3[] path = [.. run.Select(at => Up(at, IsWideSeam(at) ? -1 : bed + 0.7f * Radius))];
            Mesh.Paint(light.Rgb, 0.4f, Bright).At().Tube(5, [.. path.Select(at => (at.X, at.Y, at.Z, Radius))]);
            for (var i = 1; i < path.Length; i++)
            {
                var (middle, way) = ((path[i - 1] + path[i]) / 2, Flat(path[i] - path[i - 1]));
                covered.Add(new Footprint(run[i - 1], run[i], Radius));
                if (way.Length() < Plan.Cell / 2)
                    continue;
                Mesh.Paint(Tone(metal), 0.4f).At(middle.X, middle.Y, middle.Z, 90, Yaw(way)).Lathe(6, (Radius * 1.4f, -0.2f), (Radius * 1.4f, 0.2f));
                Glow(middle + Vector3.UnitY * 0.5f, 2.6f, light, 1);
                if (way.X == 0)
                    lights.Add(middle + Vector3.UnitY * (Radius + 0.02f));
            }
        }

        Room.Add(() => new SceneObject
        {
            Name = "Mains",
            Components = { new Glints { Places = lights, Color = "#e4ecff", Drift = new Vector3(0, 0, Stream), Width = 0.12f } },
        });
        return covered;

        // where a wide floor ends at the neck of the next piece they go down, and come up again behind it
        bool IsWideSeam(Vector2 at) =>
            !isBetween(Signs.Wall) && (at.Y == 0 || at.Y == Plan.Length) && MathF.Abs(at.X) > (Plan.Neck + 0.6f) * Plan.Cell + aside;
    }

    /// <summary>The way of the pipe on one side, which goes round all corners of the floor. It ends before a gate, and begins again behind it.</summary>
    private IEnumerable<List<Vector2>> MainsBeside(int side, float aside, Func<char, bool> isBetween)
    {
        const float Apart = 2.8f, Bend = 0.35f;
        List<Vector2> corners = [new(X(0), Bend)];
        for (var row = 1; row < Plan.Rows; row++)
        {
            if (X(row) == X(row - 1))
                continue;
            var z = row * Plan.Cell + (MathF.Abs(X(row)) > MathF.Abs(X(row - 1)) ? -aside : aside);
            corners.AddRange([new(X(row - 1), z), new(X(row), z)]);
        }

        corners.Add(new(X(Plan.Rows - 1), Plan.Length - Bend));
        List<Vector2> way = [new(X(0), 0)];
        foreach (var (from, to) in corners.Zip(corners.Skip(1)))
        {
            var (length, ahead) = (Vector2.Distance(from, to), Vector2.Normalize(to - from));
            var pieces = Math.Max(1, (int)MathF.Ceiling((length - 2 * Bend) / Apart));
            for (var piece = 0; piece <= pieces; piece++)
                way.Add(from + ahead * float.Lerp(Bend, length - Bend, piece / (float)pieces));
        }

        way.Add(new(X(Plan.Rows - 1), Plan.Length));
        List<Vector2> run = [];
        foreach (var at in way)
        {
            if (Plan.Gate is not { } gate || gate.X * side < 0 || MathF.Abs(gate.Y - at.Y) > 2 * Plan.Cell)
            {
                run.Add(at);
                continue;
            }

            if (run.Count > 1)
                yield return run;
            run = [];
        }

        if (run.Count > 1)
            yield return run;

        // a notch of one row has no room for two bends
        float X(int row) => side * ((Math.Max(Edge(row), Math.Min(Edge(row - 1), Edge(row + 1))) + 0.5f) * Plan.Cell + aside);

        int Edge(int row) => Enumerable.Range(0, Plan.Side + 1).LastOrDefault(column => isBetween(Plan[side * column, row]), Plan.Neck);
    }
}
