using System.Numerics;

namespace Quendal.Engine;

/// <summary>A shape seen from above: a turned rectangle with rounded corners. Points on the ground plane are written as (x, z).</summary>
internal readonly struct Outline(in Shape shape)
{
    private readonly Vector2 centre = new(shape.Centre.X, shape.Centre.Z), half = new(shape.Half.X, shape.Half.Z);
    private readonly float rounding = shape.Rounding, sin = shape.Sin, cos = shape.Cos;

    public (Vector2 Min, Vector2 Max) Bounds
    {
        get
        {
            var (s, c) = (MathF.Abs(sin), MathF.Abs(cos));
            var reach = new Vector2(half.X * c + half.Y * s + rounding, half.X * s + half.Y * c + rounding);
            return (centre - reach, centre + reach);
        }
    }

    /// <summary>Negative inside.</summary>
    public float Distance(Vector2 point)
    {
        var from = point - centre;
        var beyond = Vector2.Abs(new Vector2(from.X * cos - from.Y * sin, from.X * sin + from.Y * cos)) - half;
        return Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - rounding;
    }
}
