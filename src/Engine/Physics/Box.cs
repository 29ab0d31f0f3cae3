using System.Numerics;

namespace Quendal.Engine;

/// <summary>A region between two corners, its sides along the axes.</summary>
public readonly record struct Box(Vector3 Min, Vector3 Max)
{
    public Vector3 Centre => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    /// <summary>The point itself when it lies inside.</summary>
    public Vector3 Closest(Vector3 point) => Vector3.Min(Vector3.Max(point, Min), Max);

    /// <summary>Grown just enough to hold the point.</summary>
    public Box With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));
}
