using System.Numerics;

namespace Quendal.Engine;

/// <summary>Clamped interpolation: the first value at a share of 0, the second at 1.</summary>
public static class Mix
{
    public static float Between(float from, float to, float share) => float.Lerp(from, to, Math.Clamp(share, 0, 1));

    public static Vector2 Between(Vector2 from, Vector2 to, float share) => Vector2.Lerp(from, to, Math.Clamp(share, 0, 1));

    public static Vector3 Between(Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, Math.Clamp(share, 0, 1));

    public static Color Between(Color from, Color to, float share) =>
        new(Between(from.R, to.R, share), Between(from.G, to.G, share), Between(from.B, to.B, share), Between(from.A, to.A, share));

    /// <summary>The short way round.</summary>
    public static Quaternion Between(Quaternion from, Quaternion to, float share) => Quaternion.Lerp(from, to, Math.Clamp(share, 0, 1));
}
