using System.Numerics;

namespace Quendal.Engine;

/// <summary>Directions and turns with one rounding and one set of special cases.</summary>
public static class Turn
{
    private const float Degree = MathF.PI / 180;

    /// <summary>The rotation that points +z along the direction, upright; the identity for a zero direction.</summary>
    public static Quaternion Along(Vector3 direction)
    {
        if (Unit(direction) == Vector3.Zero)
            return Quaternion.Identity;
        var level = MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z);
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), MathF.Atan2(-direction.Y, level), 0);
    }

    public static Quaternion ByYaw(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * Degree);

    /// <summary>Tilts forward down by that many degrees.</summary>
    public static Quaternion ByPitch(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, degrees * Degree);

    /// <summary>The degrees by which its forward points down, from -90 to 90.</summary>
    public static float Pitch(Quaternion rotation) => MathF.Asin(Math.Clamp(-Vector3.Transform(Vector3.UnitZ, rotation).Y, -1, 1)) / Degree;

    /// <summary>Turns from one rotation towards another, by at most <paramref name="mostDegrees"/>.</summary>
    public static Quaternion Towards(Quaternion from, Quaternion to, float mostDegrees)
    {
        var cosine = Math.Min(MathF.Abs(Quaternion.Dot(from, to)), 1);
        var between = 2 * MathF.Acos(cosine) / Degree;
        return between <= mostDegrees || between == 0 ? to : Quaternion.Slerp(from, to, mostDegrees / between);
    }

    /// <summary>Degrees between two directions, 0 to 180; 0 when either is zero.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) / Degree;
    }

    /// <summary>The direction at length 1; zero for what is no longer than 0.00001.</summary>
    public static Vector3 Unit(Vector3 v)
    {
        var length = v.Length();
        return length > 0.00001f ? v / length : Vector3.Zero;
    }

    public static bool Same(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;
}
