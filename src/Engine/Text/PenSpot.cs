using System.Numerics;

namespace Quendal.Engine;

/// <summary>Where the pen is on its way, where it goes and how hard it presses.</summary>
internal readonly record struct PenSpot(Vector2 At, Vector2 Direction, float Pressure)
{
    /// <summary>Turns a line round, in place.</summary>
    public static void Reverse(List<PenSpot> line)
    {
        line.Reverse();
        for (var i = 0; i < line.Count; i++)
            line[i] = line[i] with { Direction = -line[i].Direction };
    }
}
