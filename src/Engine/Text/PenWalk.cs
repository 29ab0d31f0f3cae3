/*
 * Turns the points of a stroke into closely spaced pen spots, each with a direction and a
 * pressure. Go steps through the points and calls LineTo or BendTo, which start from _at and
 * _pressure and leave both at the end of their piece for the next one. Neighbouring pieces repeat
 * the spot where they meet, and PenInk finds corners by that.
 */
using System.Numerics;

namespace Quendal.Engine;

/// <summary>Follows a stroke: straight from point to point, bending round the posts.</summary>
/// <param name="square">How close a bend keeps to its post, 0 to 1.</param>
internal struct PenWalk(float square, List<PenSpot> spots)
{
    private Vector2 _at;
    private float _pressure;

    /// <summary>Fills <paramref name="spots"/> with the pen's way.</summary>
    public static void Along(ReadOnlySpan<StrokePoint> points, bool isClosed, float square, List<PenSpot> spots)
    {
        spots.Clear();
        new PenWalk(square, spots).Go(points, isClosed);
    }

    private static Vector2 Place(StrokePoint point) => new(point.X, point.Y);

    private void Go(ReadOnlySpan<StrokePoint> points, bool isClosed)
    {
        var count = points.Length;
        if (count == 1)
        {
            spots.Add(new PenSpot(Place(points[0]), Vector2.UnitX, points[0].Pressure));
            return;
        }
        // A closed stroke of posts alone has no point to start from, so it starts halfway between
        // the last post and the first, where its final bend ends. Otherwise point 0 is the start,
        // and a closed stroke comes back to it at i == count.
        var start = points[0].IsPost ? 0 : 1;
        _at = points[0].IsPost ? (Place(points[^1]) + Place(points[0])) / 2 : Place(points[0]);
        _pressure = points[0].Pressure;
        for (var i = start; i < (isClosed ? count + start : count); i++)
        {
            var (point, next) = (points[i % count], points[(i + 1) % count]);
            if (!point.IsPost)
            {
                LineTo(Place(point), point.Pressure);
            }
            else if (next.IsPost)
            {
                BendTo(Place(point), (Place(point) + Place(next)) / 2, point.Pressure);
            }
            else
            {
                BendTo(Place(point), Place(next), next.Pressure);
                // The bend has already reached the next point, so that one is skipped.
                i++;
            }
        }
    }

    private void LineTo(Vector2 to, float newPressure)
    {
        // A piece without length has no direction; normalising it would give NaN.
        if (to == _at)
            return;
        var direction = Vector2.Normalize(to - _at);
        spots.Add(new PenSpot(_at, direction, _pressure));
        spots.Add(new PenSpot(to, direction, newPressure));
        (_at, _pressure) = (to, newPressure);
    }

    private void BendTo(Vector2 post, Vector2 to, float newPressure)
    {
        // the longer leg is held closer to its post: narrow letters become squarer and keep open counters
        var (first, second) = (Vector2.Distance(_at, post), Vector2.Distance(to, post));
        var a = Vector2.Lerp(_at, post, Hold(first, second));
        var b = Vector2.Lerp(to, post, Hold(second, first));
        const int steps = 20;
        for (var i = 0; i <= steps; i++)
        {
            var t = i / (float)steps;
            var u = 1 - t;
            var place = u * u * u * _at + 3 * u * u * t * a + 3 * u * t * t * b + t * t * t * to;
            var direction = u * u * (a - _at) + 2 * u * t * (b - a) + t * t * (to - b);
            // The pressure eases in and out: a quarter of the way along, 16 % of the change is
            // done.
            spots.Add(new PenSpot(place, Vector2.Normalize(direction), _pressure + (newPressure - _pressure) * t * t * (3 - 2 * t)));
        }
        (_at, _pressure) = (to, newPressure);
    }

    /// <summary>
    /// With square 0.6 and legs of 100 and 25, the long leg gets 1 - 0.4 * 0.5 = 0.8 and the short
    /// one stays at 0.6.
    /// </summary>
    private float Hold(float own, float other) => 1 - (1 - square) * MathF.Min(1, MathF.Sqrt(other / own));
}
