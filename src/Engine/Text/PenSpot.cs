using System.Numerics;

namespace Quendal.Engine;

/// <summary>Where the pen is on its way, where it goes and how hard it presses.</summary>
internal readonly record struct PenSpot(Vector2 At, Vector2 Direction, float Pressure)
{
    public static List<PenSpot> Reverse(List<PenSpot> line)
    {
        List<PenSpot> back = new(line.Count);
        for (var i = line.Count - 1; i >= 0; i--)
            back.Add(line[i] with { Direction = -line[i].Direction });
        return back;
    }
}
