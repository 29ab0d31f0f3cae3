/*
 * Turns a line of pen spots into filled contours. Draw follows the left side of the line, reverses
 * the line and repeats, so one routine serves both sides. Points gather in the edge list until
 * Finish hands them to the path and empties it. An open stroke gives one contour with a cap at
 * each end, a closed one two contours running in opposite directions, which keeps its hole open
 * under a winding fill.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quendal.Engine;

/// <summary>Puts the edges of strokes into a path. All edges turn the same way, so overlapping strokes merge when filled.</summary>
/// <param name="unit">Pixels of one thousandth of the text size.</param>
/// <param name="edge">Empty; room to work in.</param>
internal readonly struct PenInk(SKPathBuilder path, Pen pen, float unit, List<SKPoint> edge)
{
    private const int CornerSteps = 12, CapSteps = 16;


    // half the thickness of upright and of level strokes
    private readonly float _upright = pen.Width / 2, _level = pen.Width / 2 * pen.Flat;

    public void Draw(List<PenSpot> line, bool isClosed)
    {
        // Two reversals leave the caller's list as it was. A single spot has no sides, so its two
        // caps alone form the dot.
        for (var side = 0; side < 2; side++)
        {
            if (line.Count > 1)
                AddSide(line, isClosed);
            if (isClosed)
                Finish();
            else
                AddCap(line);
            PenSpot.Reverse(line);
        }
        if (!isClosed)
            Finish();
    }

    private static Vector2 LeftOf(Vector2 direction) => new(-direction.Y, direction.X);

    /// <summary>
    /// Expects a unit vector. With Width 80 and Flat 0.9, an upright stroke gets 40 to its side and
    /// a level one 36.
    /// </summary>
    private Vector2 Thick(Vector2 across) => across * MathF.Sqrt(_upright * _upright * across.X * across.X + _level * _level * across.Y * across.Y);

    private void Add(Vector2 point) => edge.Add(new SKPoint(point.X * unit, -point.Y * unit));

    private void Finish()
    {
        path.AddPoly(CollectionsMarshal.AsSpan(edge), true);
        edge.Clear();
    }

    private void AddSide(List<PenSpot> line, bool isClosed)
    {
        for (var i = 0; i < line.Count; i++)
        {
            var (spot, next) = (line[i], line[(i + 1) % line.Count]);
            Add(spot.At + Thick(LeftOf(spot.Direction)) * spot.Pressure);
            // PenWalk puts two spots in one place where its pieces meet, so neighbours within 0.1
            // units may form a corner.
            if ((i == line.Count - 1 && !isClosed) || Vector2.DistanceSquared(spot.At, next.At) > 0.01f)
                continue;
            var cross = spot.Direction.X * next.Direction.Y - spot.Direction.Y * next.Direction.X;
            AddCorner(spot, MathF.Atan2(cross, Vector2.Dot(spot.Direction, next.Direction)));
        }
    }

    private void AddCorner(PenSpot spot, float turn)
    {
        if (turn > 0.05f)
            Add(spot.At); // the inner side
        // A right angle (-1.57) keeps the full End; from -2.6 on, near a U-turn, the corner is
        // round.
        var form = 2 + (pen.End - 2) * Math.Clamp(2.6f + turn, 0, 1);
        for (var i = 1; i < CornerSteps && turn < -0.05f; i++)
        {
            var (sin, cos) = MathF.SinCos(turn * i / CornerSteps);
            var (u, v) = MathF.SinCos(MathF.PI / 2 * i / CornerSteps);
            var direction = new Vector2(spot.Direction.X * cos - spot.Direction.Y * sin, spot.Direction.X * sin + spot.Direction.Y * cos);
            Add(spot.At + Thick(LeftOf(direction)) * spot.Pressure * MathF.Pow(MathF.Pow(u, form) + MathF.Pow(v, form), -1 / form));
        }
    }

    private void AddCap(List<PenSpot> line)
    {
        var spot = line[^1];
        var (side, front) = (Thick(LeftOf(spot.Direction)), Thick(spot.Direction));
        // the steeper a straight stroke, the more its end is level with the line of text instead of square to the stroke
        var isStraight = line.Count == 1 || Vector2.Dot(spot.Direction, line[^2].Direction) > 0.9999f;
        var steep = isStraight ? Math.Clamp((MathF.Abs(spot.Direction.Y) - 0.72f) / 0.22f, 0, 1) : 0;
        if (steep > 0)
        {
            // At full steepness this makes the cap reach _level up or down, whatever the slant,
            // before pressure is applied.
            var reach = 1 + steep * (_level / MathF.Abs(front.Y) - 1);
            (side, front) = (Vector2.Lerp(side, new Vector2(side.Length() / -spot.Direction.Y, 0), steep), front * reach);
        }
        // Pressure above 1 widens a stroke's end without lengthening it; a dot grows both ways.
        front *= line.Count == 1 ? spot.Pressure : Math.Min(1, spot.Pressure);
        for (var i = 1; i < CapSteps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / CapSteps);
            var across = MathF.CopySign(MathF.Pow(MathF.Abs(cos), 2 / pen.End), cos);
            Add(spot.At + side * spot.Pressure * across + front * MathF.Pow(sin, 2 / pen.End));
        }
    }
}
