/*
 * Draws random balls, capsules and boxes and asks both the engine's Shape and Jitter2 about
 * overlaps, rays, closest points and sweeps. Any builds a case twice, as a Shape and as a Jitter2
 * body with the same turn and place, so both sides describe the same solid. Each test hands
 * Compare a function that draws one case and says whether the answers agree; Compare repeats it
 * and counts the differences.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;
using Body = Jitter2.Collision.Shapes.Shape;
using Shape = Quendal.Engine.Shape;

namespace Engine.Tests;

/// <summary>Our one formula against a physics library's general search, on random cases. That search stops early on grazing hits, hence the margins.</summary>
public class ShapeTests
{
    private const int Cases = 20_000;
    private const float Margin = 0.02f;

    private readonly Dice _dice = new();

    public enum Kind { Ball, Capsule, Box }

    /// <summary>
    /// Touching has no first and second side, so a pair is listed in one order only.
    /// </summary>
    public static TheoryData<Kind, Kind> Pairs => new()
    {
        { Kind.Ball, Kind.Ball }, { Kind.Ball, Kind.Capsule }, { Kind.Ball, Kind.Box },
        { Kind.Capsule, Kind.Capsule }, { Kind.Capsule, Kind.Box }, { Kind.Box, Kind.Box },
    };

    [Theory]
    [MemberData(nameof(Pairs))]
    public void Overlaps_are_those_of_the_reference(Kind one, Kind other) => Compare(() =>
    {
        var (a, b) = (Any(one), Any(other));
        return a.Shape.Touches(b.Shape) == NarrowPhase.Overlap(a.Body, b.Body, a.Turn, b.Turn, a.At, b.At);
    });

    [Theory]
    [InlineData(Kind.Ball)]
    [InlineData(Kind.Capsule)]
    [InlineData(Kind.Box)]
    public void Rays_and_closest_points_are_those_of_the_reference(Kind kind) => Compare(() =>
    {
        var target = Any(kind);
        // Starts spread wider than the shapes do, so some rays begin outside and some inside a
        // shape.
        var (from, way) = (_dice.InSphere() * 4, Turn.Unit(_dice.InSphere()));
        var (start, direction) = (Convert(from), Convert(way));

        // A result above the limit means a miss, and one below zero a start inside the shape. The
        // reference gives zero for such a start, hence the clamping to zero below.
        var distance = target.Shape.Cast(from, way, 100, out var normal);
        // without a limit of its own the reference reports hits millions of metres away
        var hits = NarrowPhase.RayCast(target.Body, target.Turn, target.At, start, direction, out var expected, out var side) && expected <= 100;
        if (hits != (distance <= 100) || (hits && MathF.Abs(MathF.Max(distance, 0) - expected) > Margin))
            return false;
        // A dot product of 0.9 allows about 26 degrees between the normals. Boxes are left out
        // because at an edge the normal jumps from one face to the next on the smallest
        // difference.
        if (distance is > 0 and <= 100 && Vector3.Dot(normal, Convert(side)) < 0.9f && kind != Kind.Box)
            return false;

        // Steps back from the point against the outward direction by its distance. Inside the
        // shape the distance is clamped to zero, so the point is its own closest point, as in the
        // reference's case for an overlap below.
        var closest = from - MathF.Max(target.Shape.Distance(from, out var outward), 0) * outward;
        var outside = NarrowPhase.Distance(target.Body, SupportPrimitives.CreatePoint(), target.Turn, JQuaternion.Identity, target.At, start,
            out var nearest, out _, out _, out _);
        return Vector3.Distance(closest, outside ? Convert(nearest) : from) < Margin;
    });

    /// <summary>
    /// Only balls and upright capsules fly. They look the same at every yaw, so the turn between
    /// the two shapes has no bearing on the grown target.
    /// </summary>
    [Theory]
    [InlineData(Kind.Ball, Kind.Ball)]
    [InlineData(Kind.Ball, Kind.Box)]
    [InlineData(Kind.Capsule, Kind.Capsule)]
    [InlineData(Kind.Capsule, Kind.Box)]
    public void Flying_shapes_strike_when_those_of_the_reference_do(Kind flying, Kind struck) => Compare(() =>
    {
        var (shot, target) = (Any(flying), Any(struck));
        var way = Turn.Unit(_dice.InSphere());
        var length = _dice.Float(0.1f, 6);

        // A flight becomes a ray: the target grows by the shot, and only the shot's centre is
        // cast. Balls of radius 0.3 and 0.5, for example, strike when the centres are 0.8 apart.
        var distance = target.Shape.GrownBy(shot.Shape).Cast(shot.Shape.Centre, way, length, out _);
        // Only the shot moves, and its way has length one, so the reference's time of impact can
        // be compared with a distance.
        var found = NarrowPhase.Sweep(shot.Body, target.Body, shot.Turn, target.Turn, shot.At, target.At, Convert(way), JVector.Zero,
            JVector.Zero, JVector.Zero, 5, 5, length, out _, out _, out _, out var expected);
        return found switch
        {
            NarrowPhase.SweepStatus.Hit => distance <= length && MathF.Abs(MathF.Max(distance, 0) - expected) < Margin,
            NarrowPhase.SweepStatus.Miss => distance > length,
            _ => true, // the reference gave up
        };
    });

    private static void Compare(Func<bool> agrees)
    {
        var different = 0;
        for (var i = 0; i < Cases; i++)
            if (!agrees())
                different++;
        // Lets 2 of the 20,000 cases differ, for grazing hits on which the reference gives up
        // early.
        Assert.InRange(different, 0, Cases / 10_000);
    }

    /// <summary>
    /// Draws all its numbers before looking at the kind, so every kind uses up the same share of
    /// the dice.
    /// </summary>
    private (Shape Shape, Body Body, JQuaternion Turn, JVector At) Any(Kind kind)
    {
        var (at, radius, yaw) = (_dice.InSphere() * 2, _dice.Float(0.1f, 1), _dice.Float(0, MathF.Tau));
        var half = new Vector3(_dice.Float(0.1f, 1.5f), _dice.Float(0.1f, 1.5f), _dice.Float(0.1f, 1.5f));
        var shape = new Shape { Centre = at, Sin = MathF.Sin(yaw), Cos = MathF.Cos(yaw) };
        Body body;
        switch (kind)
        {
            case Kind.Ball:
                shape.Rounding = radius;
                body = new SphereShape(radius);
                break;
            case Kind.Capsule:
                (shape.Half, shape.Rounding) = (new Vector3(0, half.Y, 0), radius);
                // Half holds half of the straight part, while the library wants all of it; neither
                // counts the round ends. With a half of 0.5 and a radius of 0.3 the capsule stands
                // 1.6 high.
                body = new CapsuleShape(radius, half.Y * 2);
                break;
            default:
                // Rounding stays zero, which gives sharp edges like those of the library's box.
                shape.Half = half;
                body = new BoxShape(Convert(half * 2));
                break;
        }
        return (shape, body, JQuaternion.CreateRotationY(yaw), Convert(at));
    }

    private static JVector Convert(Vector3 v) => new(v.X, v.Y, v.Z);

    private static Vector3 Convert(JVector v) => new(v.X, v.Y, v.Z);
}
