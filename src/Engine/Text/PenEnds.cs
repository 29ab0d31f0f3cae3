using System.Numerics;

namespace Quendal.Engine;

/// <summary>The widening ends of the titles' letters.</summary>
internal static class PenEnds
{
    /// <summary>Fills <paramref name="line"/> with one of a letter's strokes, its free ends widened.</summary>
    public static void Flare(ReadOnlySpan<List<PenSpot>> lines, int own, Pen pen, List<PenSpot> line)
    {
        line.Clear();
        line.AddRange(lines[own]);
        for (var end = 0; end < 2; end++)
        {
            if (IsFree(lines, own, atEnd: end == 0, pen.Width))
                Widen(line, pen);
            PenSpot.Reverse(line);
        }
    }

    /// <summary>An end is free when no other stroke, and no distant part of its own, runs through it.</summary>
    private static bool IsFree(ReadOnlySpan<List<PenSpot>> lines, int own, bool atEnd, float width)
    {
        var end = atEnd ? lines[own][^1].At : lines[own][0].At;
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[i];
            var way = 0f;
            for (var j = 1; j < line.Count; j++)
            {
                var (from, to) = atEnd ? (line[^j].At, line[^(j + 1)].At) : (line[j - 1].At, line[j].At);
                var along = to - from;
                var length = along.Length();
                var share = length < 0.1f ? 0 : Math.Clamp(Vector2.Dot(end - from, along) / (length * length), 0, 1);
                var isDistant = i != own || way + length * share > width;
                if (isDistant && Vector2.Distance(end, from + along * share) < width * 0.4f)
                    return false;
                way += length;
            }
        }
        return true;
    }

    /// <summary>Lets the end of a stroke grow wider. Level strokes at the top or foot of a letter grow only inwards.</summary>
    private static void Widen(List<PenSpot> line, Pen pen)
    {
        var end = line[^1];
        var (reach, way) = (pen.Width * 1.5f, 0f);
        var isLevel = MathF.Abs(end.Direction.X) >= 0.9f && end.At.Y is <= 200 or >= 450;
        var sink = new Vector2(0, isLevel ? pen.Width / 2 * pen.Flat * pen.Flare * end.Pressure * (end.At.Y > 400 ? -1 : 1) : 0);

        // the new line grows behind the old one, from the end backwards
        var count = line.Count;
        line.Add(end with { Pressure = end.Pressure * (1 + pen.Flare), At = end.At + sink });
        for (var i = count - 2; i >= 0; i--)
        {
            var (from, to) = (line[i + 1], line[i]);
            var length = Vector2.Distance(from.At, to.At);
            var steps = way < reach ? Math.Max(1, (int)(length / 12)) : 1;
            for (var j = 1; j <= steps; j++)
            {
                var t = j / (float)steps;
                var share = MathF.Pow(Math.Max(0, 1 - (way + length * t) / reach), 3);
                var direction = length < 0.01f ? to.Direction : Vector2.Normalize(Vector2.Lerp(from.Direction, to.Direction, t));
                var pressure = float.Lerp(from.Pressure, to.Pressure, t) * (1 + pen.Flare * share);
                line.Add(new PenSpot(Vector2.Lerp(from.At, to.At, t) + sink * share, direction, pressure));
            }
            way += length;
        }
        line.RemoveRange(0, count);
        line.Reverse();
    }
}
