using System.Numerics;

namespace Quendal.Engine;

/// <summary>A region between two corners, its sides along the axes.</summary>
public readonly record struct Box(Vector3 Min, Vector3 Max)
{
    public Vector3 Centre => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    /// <summary>The point itself when it lies inside.</summary>
    public Vector3 Closest(Vector3 point) => Vector3.Min(Vector3.Max(point, Min), Max);

    /// <summary>Whether a straight line between two points touches it.</summary>
    public bool Meets(Vector3 from, Vector3 to)
    {
        Vector3 way = to - from, one = (Min - from) / way, other = (Max - from) / way;
        Vector3 enters = Vector3.Min(one, other), leaves = Vector3.Max(one, other);
        return Math.Max(Math.Max(enters.X, enters.Y), Math.Max(enters.Z, 0)) <= Math.Min(Math.Min(leaves.X, leaves.Y), Math.Min(leaves.Z, 1));
    }

    /// <summary>Grown just enough to hold the point.</summary>
    public Box With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));
}
