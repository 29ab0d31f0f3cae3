using System.Numerics;

namespace Quendal.Engine;

/// <summary>What lies at the height of the floor, also over a pit: where it ends and over a rock nothing is seen.</summary>
public sealed partial class EffectBatch
{
    /// <summary>Metres from one place to the next where it is asked for, and so far beyond the brink the floor still counts.</summary>
    private const float Fineness = 0.5f, Brink = 0.05f;

    /// <summary>A face in one colour; corners in order around it.</summary>
    internal void FillFloor(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color colour, float add)
    {
        var across = Steps(Math.Max(Vector3.Distance(a, b), Vector3.Distance(d, c)));
        var along = Steps(Math.Max(Vector3.Distance(a, d), Vector3.Distance(b, c)));
        for (var i = 0; i < across; i++)
        {
            // whole stretches are drawn as one
            var whole = 0;
            for (var j = 0; j < along; j++)
            {
                var (one, two, three, four) = (At(i, j), At(i + 1, j), At(i + 1, j + 1), At(i, j + 1));
                if (one.Room >= 0 && two.Room >= 0 && three.Room >= 0 && four.Room >= 0)
                    continue;
                DrawWhole(whole, j);
                whole = j + 1;
                FillCut([one, two, three, four], colour, add);
            }

            DrawWhole(whole, along);

            void DrawWhole(int from, int to)
            {
                if (from < to)
                    Quad(EffectShape.Solid, At(i, from).Place, At(i + 1, from).Place, At(i + 1, to).Place, At(i, to).Place, colour, colour, add);
            }
        }

        (Vector3 Place, float Room) At(int i, int j)
        {
            var place = Vector3.Lerp(Vector3.Lerp(a, b, (float)i / across), Vector3.Lerp(d, c, (float)i / across), (float)j / along);
            return (place, RoomAt(place));
        }
    }

    /// <summary>As <see cref="Stroke"/>.</summary>
    internal void StrokeFloor(Vector3 from, Vector3 to, float width, Color colour, float add)
    {
        var steps = Steps(Vector3.Distance(from, to));
        var (start, last) = (from, (Place: from, Room: RoomAt(from)));
        for (var i = 1; i <= steps; i++)
        {
            var place = Vector3.Lerp(from, to, (float)i / steps);
            var next = (Place: place, Room: RoomAt(place));
            if (last.Room >= 0 && next.Room < 0)
                Stroke(start, Brim(last, next), width, colour, add);
            else if (last.Room < 0 && next.Room >= 0)
                start = Brim(last, next);
            last = next;
        }

        if (last.Room >= 0)
            Stroke(start, to, width, colour, add);
    }

    /// <summary>What is left of a small face of four corners.</summary>
    private void FillCut(ReadOnlySpan<(Vector3 Place, float Room)> corners, Color colour, float add)
    {
        Span<Vector3> left = stackalloc Vector3[8];
        var count = 0;
        for (var i = 0; i < corners.Length; i++)
        {
            var (corner, next) = (corners[i], corners[(i + 1) % corners.Length]);
            if (corner.Room >= 0)
                left[count++] = corner.Place;
            if (corner.Room >= 0 != next.Room >= 0)
                left[count++] = Brim(corner, next);
        }

        for (var i = 1; i + 1 < count; i += 2)
            Quad(EffectShape.Solid, left[0], left[i], left[i + 1], left[Math.Min(i + 2, count - 1)], colour, colour, add);
    }

    private static Vector3 Brim((Vector3 Place, float Room) one, (Vector3 Place, float Room) other) =>
        Vector3.Lerp(one.Place, other.Place, one.Room / (one.Room - other.Room));

    private static float RoomAt(Vector3 place) => Engine.Ground.RoomOver(place) + Brink;

    private static int Steps(float length) => Math.Max(1, (int)MathF.Ceiling(length / Fineness));
}
