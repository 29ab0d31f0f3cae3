using System.Numerics;

namespace Quendal.Engine;

/// <summary>One living particle; places are in the world, or in the object's own axes when its source says so.</summary>
public struct Particle
{
    public Vector3 Position, Velocity;

    public float Age, Life, Size, Turn, Spin;

    /// <summary>1 fresh to 0 gone.</summary>
    public readonly float Left => 1 - Age / Life;
}
