using System.Numerics;

namespace Quendal.Engine;

/// <summary>A shape seen from above: a turned rectangle with rounded corners. Points on the ground plane are written as (x, z).</summary>
internal readonly struct Outline(in Shape shape)
{
    private readonly Vector2 _centre = new(shape.Centre.X, shape.Centre.Z), _half = new(shape.Half.X, shape.Half.Z);
    private readonly float _rounding = shape.Rounding, _sin = shape.Sin, _cos = shape.Cos;

    public (Vector2 Min, Vector2 Max) Bounds
    {
        get
        {
            var (s, c) = (MathF.Abs(_sin), MathF.Abs(_cos));
            var reach = new Vector2(_half.X * c + _half.Y * s + _rounding, _half.X * s + _half.Y * c + _rounding);
            return (_centre - reach, _centre + reach);
        }
    }

    /// <summary>Negative inside.</summary>
    public float Distance(Vector2 point)
    {
        var from = point - _centre;
        var beyond = Vector2.Abs(new Vector2(from.X * _cos - from.Y * _sin, from.X * _sin + from.Y * _cos)) - _half;
        return Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - _rounding;
    }
}
