using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// What every collider is: an upright box with rounded edges, turned about the vertical axis. A sphere has no half size, a capsule only a height,
/// a box no rounding. One formula, the distance to it, answers rays, sweeps, overlaps and closest points.
/// </summary>
internal struct Shape
{
    /// <summary>A ray this close has arrived.</summary>
    private const float Touch = 0.0001f;

    private const int MostRounds = 32;

    public Vector3 Centre, Half;
    public float Rounding, Sin, Cos;

    /// <summary>A shape as it stands on an object: turned only by its yaw, sized by its scale.</summary>
    public static Shape Standing(SceneObject on, Vector3 middle, Vector3 half, float rounding = 0)
    {
        var scale = Vector3.Abs(on.Scale);
        var shape = new Shape { Half = half * scale, Rounding = rounding * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), Cos = 1 };
        middle *= scale;
        if (!shape.IsRound || middle.X != 0 || middle.Z != 0)
        {
            // the level direction of the object's forward axis
            var turn = on.Rotation;
            var sin = 2 * (turn.X * turn.Z + turn.W * turn.Y);
            var cos = 1 - 2 * (turn.X * turn.X + turn.Y * turn.Y);
            var length = MathF.Sqrt(sin * sin + cos * cos);
            if (length > 0.0001f)
                (shape.Sin, shape.Cos) = (sin / length, cos / length);
        }
        shape.Centre = on.Position + shape.TurnForward(middle);
        return shape;
    }

    /// <summary>Spheres and capsules: turning does not change them, and whatever they touch can be grown by them instead.</summary>
    public readonly bool IsRound => Half.X == 0 && Half.Z == 0;

    public readonly Box Bounds
    {
        get
        {
            var reach = Reach + new Vector3(Rounding);
            return new Box(Centre - reach, Centre + reach);
        }
    }

    private readonly Vector3 Reach
    {
        get
        {
            var (sin, cos) = (MathF.Abs(Sin), MathF.Abs(Cos));
            return new Vector3(Half.X * cos + Half.Z * sin, Half.Y, Half.X * sin + Half.Z * cos);
        }
    }

    /// <summary>Negative inside; <paramref name="outward"/> is the shortest way out.</summary>
    public readonly float Distance(Vector3 point, out Vector3 outward)
    {
        var distance = LocalDistance(TurnBack(point - Centre), out outward);
        outward = TurnForward(outward);
        return distance;
    }

    /// <summary>
    /// How far a point flies before it meets the shape: infinity when it never does, -1 when it starts
    /// inside. The shape is convex, so no step along the ray can pass through it.
    /// </summary>
    public readonly float Cast(Vector3 from, Vector3 direction, float length, out Vector3 normal)
    {
        var start = TurnBack(from - Centre);
        var way = TurnBack(direction);
        var distance = LocalDistance(start, out normal);
        if (distance <= 0)
            return -1;

        var gone = 0f;
        for (var round = 0; round < MostRounds; round++)
        {
            var closing = -Vector3.Dot(way, normal);
            if (closing <= 0)
                return float.PositiveInfinity;
            if (distance < Touch)
            {
                normal = TurnForward(normal);
                return gone;
            }
            gone += distance / closing;
            if (!(gone <= length))
                return float.PositiveInfinity;
            var last = normal;
            distance = LocalDistance(start + way * gone, out normal);
            // rounding may have carried it just inside, where the shortest way out can be another side
            if (distance <= 0)
                (distance, normal) = (0, last);
        }
        return float.PositiveInfinity;
    }

    /// <summary>What the centre of a round shape must not enter to stay clear of this one.</summary>
    public readonly Shape GrownBy(in Shape round)
    {
        var grown = this;
        grown.Half.Y += round.Half.Y;
        grown.Rounding += round.Rounding;
        return grown;
    }

    public readonly bool Touches(Vector3 centre, float radius) => Touches(centre, 0, radius);

    public readonly bool Touches(in Shape other)
    {
        if (other.IsRound)
            return Touches(other.Centre, other.Half.Y, other.Rounding);
        return IsRound ? other.Touches(Centre, Half.Y, Rounding) : BoxesTouch(this, other);
    }

    private readonly bool Touches(Vector3 centre, float halfHeight, float radius)
    {
        var reach = Rounding + radius;
        var beyond = Vector3.Abs(TurnBack(centre - Centre)) - Half;
        beyond.Y -= halfHeight;
        return Vector3.Max(beyond, Vector3.Zero).LengthSquared() <= reach * reach;
    }

    /// <summary>Separating axis test: two boxes are apart when one of their four horizontal axes, or their heights, shows a gap.</summary>
    private static bool BoxesTouch(in Shape a, in Shape b)
    {
        var between = b.Centre - a.Centre;
        if (MathF.Abs(between.Y) > a.Half.Y + b.Half.Y)
            return false;
        var sin = MathF.Abs(a.Cos * b.Sin - a.Sin * b.Cos);
        var cos = MathF.Abs(a.Cos * b.Cos + a.Sin * b.Sin);
        return SidesTouch(a, b, between, sin, cos) && SidesTouch(b, a, between, sin, cos);
    }

    private static bool SidesTouch(in Shape a, in Shape b, Vector3 between, float sin, float cos)
    {
        var apart = Vector3.Abs(a.TurnBack(between));
        return apart.X <= a.Half.X + b.Half.X * cos + b.Half.Z * sin && apart.Z <= a.Half.Z + b.Half.X * sin + b.Half.Z * cos;
    }

    private readonly float LocalDistance(Vector3 at, out Vector3 outward)
    {
        var beyond = Vector3.Abs(at) - Half;
        var outside = Vector3.Max(beyond, Vector3.Zero);
        var squared = outside.LengthSquared();
        if (squared > 0)
        {
            var length = MathF.Sqrt(squared);
            outward = Vector3.CopySign(outside / length, at);
            return length - Rounding;
        }

        // inside the core: the nearest side, and for capsules always a horizontal one
        if (beyond.X >= beyond.Y && beyond.X >= beyond.Z)
        {
            outward = new Vector3(MathF.CopySign(1, at.X), 0, 0);
            return beyond.X - Rounding;
        }
        if (beyond.Z >= beyond.Y)
        {
            outward = new Vector3(0, 0, MathF.CopySign(1, at.Z));
            return beyond.Z - Rounding;
        }
        outward = new Vector3(0, MathF.CopySign(1, at.Y), 0);
        return beyond.Y - Rounding;
    }

    private readonly Vector3 TurnBack(Vector3 v) => new(v.X * Cos - v.Z * Sin, v.Y, v.X * Sin + v.Z * Cos);

    private readonly Vector3 TurnForward(Vector3 v) => new(v.X * Cos + v.Z * Sin, v.Y, v.Z * Cos - v.X * Sin);
}
