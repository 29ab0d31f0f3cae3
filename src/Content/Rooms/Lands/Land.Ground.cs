namespace Quendal.Content;

internal abstract partial class Land
{
    /// <summary>So many metres over the floor a kerb lies that has no railing: feet stop there, and beyond them it would look like more floor.</summary>
    protected const float KerbOnFloor = 0.3f;

    /// <summary>One step of a bank: how far it lies inside the pit, how deep, how uneven, and its colour.</summary>
    protected readonly record struct Ledge(float Inset, float Y, float Rough, Vector3 Tone, float Glow = 0);

    /// <summary>Metres to where the ground ends; negative beyond it.</summary>
    protected virtual Field Shore => ToPit;

    /// <summary>Uneven triangles over the whole piece; those far from the floor are larger.</summary>
    protected IEnumerable<Vector2[]> Triangles()
    {
        float[] xs = Lines(Min.X, Max.X, -12.8f, 12.8f), zs = Lines(Min.Y, Max.Y, -1.6f, Plan.Length + 1.6f);
        for (var j = 0; j < zs.Length - 1; j++)
        {
            for (var i = 0; i < xs.Length - 1; i++)
            {
                Vector2[] quad = [Corner(i, j), Corner(i + 1, j), Corner(i + 1, j + 1), Corner(i, j + 1)];
                var first = (i + j) % 2;
                yield return [quad[first], quad[first + 1], quad[first + 2]];
                yield return [quad[first], quad[first + 2], quad[(first + 3) % 4]];
            }
        }

        Vector2 Corner(int i, int j) => new Vector2(xs[i], zs[j]) + (j == 0 || j == zs.Length - 1 ? default : new Vector2(Hash(i, j), Hash(j + 7, i)) * 0.15f);

        static float[] Lines(float from, float to, float fineFrom, float fineTo)
        {
            List<float> lines = [from];
            while (lines[^1] < to - 0.1f)
                lines.Add(lines[^1] + (lines[^1] > fineFrom - 0.1f && lines[^1] < fineTo - 0.1f ? Plan.Cell / 3 : Plan.Cell));
            return [.. lines];
        }
    }

    /// <summary>Level ground, cut open along the pits, with a bank down into them.</summary>
    /// <returns>The pieces of its edge, which meet at their ends.</returns>
    protected List<(Vector2 From, Vector2 To)> Lay(Func<Vector2, Vector3> paint, float ragged, params Ledge[] bank)
    {
        List<(Vector2, Vector2)> rims = [];
        Painted(at => paint(Flat(at)), () =>
        {
            foreach (var triangle in Triangles())
            {
                List<Vector3> kept = [];
                List<Vector2> cut = [];
                for (var i = 0; i < 3; i++)
                {
                    var (from, to) = (triangle[i], triangle[(i + 1) % 3]);
                    if (Height(from) > 0)
                        kept.Add(Up(from));
                    if (Height(from) > 0 == Height(to) > 0)
                        continue;
                    cut.Add(Height(from) > 0 ? Crossing(from, to) : Crossing(to, from));
                    kept.Add(Up(cut[^1]));
                }
                if (kept.Count > 2)
                    Mesh.FaceFrom(kept[0] - Vector3.UnitY, [.. kept]);
                if (cut is [var a, var b])
                    rims.Add((a, b));
            }
        });
        foreach (var (a, b) in rims)
            Bank(a, b, bank);
        return rims;

        // the edge strays only into the pit: nobody stands on air
        float Height(Vector2 at) => Shore[at] + ragged * (1 + Hash(at.X, at.Y));

        Vector2 Crossing(Vector2 inside, Vector2 outside) => Vector2.Lerp(inside, outside, Height(inside) / (Height(inside) - Height(outside)));
    }

    /// <summary>Colours what <paramref name="build"/> makes vertex by vertex. What glows is water or melt: there no face may be told from the next.</summary>
    protected void Painted(Func<Vector3, Vector3> paint, Action build, float glow = 0)
    {
        const float Plain = 0.8f;
        var (first, usual) = (Mesh.Count, Mesh.Grain);
        Mesh.Grain = glow > 0 ? 0 : usual;
        Mesh.Paint(new Vector3(Plain), 0, glow).At();
        build();
        Mesh.Recolour((at, grain) => paint(at) * grain.X / Plain, first);
        Mesh.Grain = usual;
    }

    /// <summary>
    /// Under everything, so that one sees rock through a gap between two things, and not into the dark. In squares, of which those under floor are left out:
    /// in one piece it would be painted before most of what covers it.
    /// </summary>
    protected void Bedrock(float y, Vector3 tone)
    {
        for (var x = Min.X + Plan.Cell / 2; x < Max.X; x += Plan.Cell)
            for (var z = Min.Y + Plan.Cell / 2; z < Max.Y; z += Plan.Cell)
                Level(tone, new Vector2(x, z), Plan.Cell / 2, y);
    }

    /// <summary>What the pits are full of.</summary>
    protected void Fill(float level, float glow, Func<Vector2, Vector3> paint) => Painted(at => paint(Flat(at)), () =>
    {
        foreach (var triangle in Triangles().Where(triangle => triangle.Any(at => ToPit[at] < 0)))
            Mesh.FaceFrom(Up(triangle[0], level - 2), [.. triangle.Select(at => Up(at, level))]);
    }, glow);

    /// <summary>Clear water in the pits, with streaks of light so many metres apart.</summary>
    /// <param name="reach">Metres to either side within which it has them.</param>
    protected void Lake(float level, float apart, float reach)
    {
        Fill(level, 0.3f, at => Mix("#38687c", "#1e3c60", Rise(0.15f, 0.75f, -ToPit[at])));
        Shimmer(Scatter(apart, at => ToPit[at] < -0.42f && MathF.Abs(at.X) < reach), level + 0.015f, "#c8ecffb0");
    }

    /// <summary>Planks over every run of bridge cells, on two beams.</summary>
    /// <param name="areLoose">Only those on the banks belong to the land: the others move.</param>
    protected void Bridges(string wood, bool areLoose = false)
    {
        foreach (var (column, row) in Plan.Cells(Plan.Side).Where(cell => Plan[cell.Column, cell.Row] == Signs.Bridge))
        {
            var (at, left, right) = (Plan.Middle(column, row), Plan[column - 1, row] == Signs.Pit, Plan[column + 1, row] == Signs.Pit);
            var (before, behind) = (Plan[column, row - 1] == Signs.Bridge ? 0.8f : 1.2f, Plan[column, row + 1] == Signs.Bridge ? 0.8f : 1.2f);
            if (Plan[column - 1, row] != Signs.Bridge)
            {
                var width = Enumerable.Range(0, Plan.Side).TakeWhile(i => Plan[column + i, row] == Signs.Bridge).Count() * Plan.Cell;
                for (var z = 0.2f - before; z < behind; z += 0.4f)
                {
                    if (areLoose && MathF.Abs(z) < Plan.Cell / 2)
                        continue;
                    Mesh.Paint(Tone(wood) * Between(0.82f, 1.08f))
                        .At(at.X + (width - Plan.Cell) / 2 + Between(-0.07f, 0.07f), -0.03f, at.Y + z, 0, Between(-1.5f, 1.5f))
                        .Box(width + 0.2f, 0.11f, 0.36f, 0.025f, bottom: false);
                }
            }
            foreach (var side in ((int[])[-1, 1]).Where(side => side < 0 ? left : right))
            {
                var x = at.X + side * 0.9f;
                Beam(new Vector3(x, 0.06f, at.Y - before), new Vector3(x, 0.06f, at.Y + behind), 0.21f, Tone(wood) * 0.72f);
                foreach (var z in (float[])[at.Y - 0.72f, at.Y + 0.72f])
                    Beam(new Vector3(x, -3, z), new Vector3(x, 0.55f, z), 0.22f, Tone(wood) * 0.9f);
                Mesh.Paint("#c9ae7c").At().Tube(4, (x, 0.45f, at.Y - 0.72f, 0.035f), (x, 0.32f, at.Y, 0.035f), (x, 0.45f, at.Y + 0.72f, 0.035f));
            }
        }
    }

    protected bool IsOnBridge(Vector2 at) => ToPit[at] < 0.6f && Plan.Find(Signs.Bridge).Any(bridge => Vector2.Abs(bridge - at) is { X: < 1.15f, Y: < 1.4f });

    /// <summary>Streaks of light that wander over water.</summary>
    protected void Shimmer(IEnumerable<Vector2> places, float y, Color colour)
    {
        Vector3[] points = [.. places.Select(at => Up(at, y))];
        if (points.Length > 0)
            Room.Add(() => new SceneObject { Name = "Water", Components = { new Glints { Places = points, Color = colour } } });
    }

    private void Bank(Vector2 a, Vector2 b, Ledge[] bank)
    {
        var (topA, topB) = (Up(a), Up(b));
        var land = Up((a + b) / 2 + Shore.Slope((a + b) / 2) * 2, -3);
        foreach (var ledge in bank)
        {
            var (lowA, lowB) = (Below(a, ledge), Below(b, ledge));
            Mesh.Paint(ledge.Tone, 0, ledge.Glow).At().FaceFrom(land with { Y = ledge.Y - 2 }, topA, topB, lowB, lowA);
            (topA, topB) = (lowA, lowB);
        }

        Vector3 Below(Vector2 at, Ledge ledge) => Up(
            at - Shore.Slope(at) * (ledge.Inset + ledge.Rough * (Waves(at.X * 2.2f, at.Y * 2.2f + ledge.Y * 5) * 2 - 1)),
            ledge.Y + ledge.Rough * (Waves(at.X * 1.3f + ledge.Y * 3, at.Y * 1.3f) * 2 - 1));
    }
}
