/*
 * Builds round solids out of the flat faces that Face and FaceFrom add. Two methods do the work:
 * Lathe turns a profile about the y axis, and Tube lays rings of points along a path. Ball only
 * computes a profile for Lathe, and Ring a path for Tube. Lathe hands over round normals, which
 * Roundness blends in, and relies on the order of corners; Tube's faces stay flat and are turned
 * outward by a point inside.
 */
using System.Numerics;

namespace Quendal.Engine;

public sealed partial class MeshBuilder
{
    /// <summary>Turns a profile (radius and height, from low to high) about the y axis.</summary>
    public MeshBuilder Lathe(int segments, params ReadOnlySpan<(float Radius, float Height)> profile) => Lathe(segments, 1, 1, profile);

    /// <summary>A lathe that is squashed along x and z.</summary>
    public MeshBuilder Lathe(int segments, float scaleX, float scaleZ, params ReadOnlySpan<(float Radius, float Height)> profile)
    {
        // The profile needs at least one point. No inside point is given to Face, so the order of
        // the profile decides the visible side: a stretch that rises looks away from the axis, one
        // that descends looks towards it.
        const float Tip = 1e-4f;
        segments = Sides(segments, 5);
        Span<Vector2> slopes = stackalloc Vector2[profile.Length];
        for (var i = 0; i < profile.Length; i++)
        {
            var (before, after) = (profile[Math.Max(0, i - 1)], profile[Math.Min(profile.Length - 1, i + 1)]);
            // The profile's direction turned by a right angle, X pointing away from the axis and Y
            // up. A straight wall from (1, 0) to (1, 2) gives (1, 0); a cone from (1, 0) to (0, 1)
            // gives equal parts of both.
            var slope = new Vector2(after.Height - before.Height, before.Radius - after.Radius);
            slopes[i] = slope.LengthSquared() < 1e-9f ? Vector2.UnitX : Vector2.Normalize(slope);
        }

        Vector3 Point((float Radius, float Height) ring, int segment)
        {
            // The half step puts the middle of a side, not a corner, on the +x axis: four segments
            // start at 45 degrees and make an upright box.
            var (sin, cos) = MathF.SinCos((segment + 0.5f) * MathF.Tau / segments);
            return new Vector3(cos * ring.Radius * scaleX, ring.Height, sin * ring.Radius * scaleZ);
        }

        Vector3 Round(Vector2 slope, int segment)
        {
            var (sin, cos) = MathF.SinCos((segment + 0.5f) * MathF.Tau / segments);
            // Normals divide by the scale where points multiply, or they would lean wrongly on a
            // squashed solid. Neither scale may be 0.
            return Vector3.Normalize(new Vector3(cos * slope.X / scaleX, slope.Y, sin * slope.X / scaleZ));
        }

        for (var i = 0; i < profile.Length - 1; i++)
        {
            var (low, high) = (profile[i], profile[i + 1]);
            var (lowSlope, highSlope) = (slopes[i], slopes[i + 1]);
            for (var j = 0; j < segments; j++)
            {
                // A ring narrower than Tip counts as a point: two of them enclose nothing, one
                // makes a triangle instead of a quad.
                if (low.Radius < Tip && high.Radius < Tip)
                    continue;
                if (low.Radius < Tip)
                    Face([Point(low, j), Point(high, j), Point(high, j + 1)],
                        [Round(lowSlope, j), Round(highSlope, j), Round(highSlope, j + 1)], null);
                else if (high.Radius < Tip)
                    Face([Point(low, j + 1), Point(low, j), Point(high, j)],
                        [Round(lowSlope, j + 1), Round(lowSlope, j), Round(highSlope, j)], null);
                else
                    Face([Point(low, j + 1), Point(low, j), Point(high, j), Point(high, j + 1)],
                        [Round(lowSlope, j + 1), Round(lowSlope, j), Round(highSlope, j), Round(highSlope, j + 1)], null);
            }
        }

        // Open ends get a flat lid. The upper one runs through its points backwards so that it
        // looks up while the lower one looks down.
        Span<Vector3> lid = stackalloc Vector3[segments];
        if (profile[0].Radius > Tip)
        {
            for (var j = 0; j < segments; j++)
                lid[j] = Point(profile[0], j);
            Face(lid);
        }
        if (profile[^1].Radius > Tip)
        {
            for (var j = 0; j < segments; j++)
                lid[j] = Point(profile[^1], segments - 1 - j);
            Face(lid);
        }
        return this;
    }

    public MeshBuilder Ball(float radiusX, float radiusY, float radiusZ, int segments = 8, int rings = 5)
    {
        rings = Sides(rings, 3);
        Span<(float, float)> profile = stackalloc (float, float)[rings + 1];
        for (var i = 0; i <= rings; i++)
        {
            var (sin, cos) = MathF.SinCos((i / (float)rings - 0.5f) * MathF.PI);
            // The radius is that of a unit circle, as Lathe multiplies it by radiusX and radiusZ.
            // Both poles are set to exactly 0, so they close in triangles without lids.
            profile[i] = (i == 0 || i == rings ? 0 : cos, sin * radiusY);
        }
        // The segments go on unreduced, because Lathe itself lowers them for a coarse mesh.
        return Lathe(segments, radiusX, radiusZ, profile);
    }

    /// <summary>Tube through points, with a radius at each.</summary>
    public MeshBuilder Tube(int segments, params ReadOnlySpan<(float X, float Y, float Z, float Radius)> path)
    {
        const float Tip = 1e-4f;
        var count = path.Length;
        segments = Sides(segments, 3);
        Span<Vector3> centres = stackalloc Vector3[count], rings = stackalloc Vector3[count * segments];
        for (var i = 0; i < count; i++)
            centres[i] = new Vector3(path[i].X, path[i].Y, path[i].Z);
        var side = Vector3.Zero;
        for (var i = 0; i < count; i++)
        {
            // Direction from the previous point to the next, one-sided at the ends. It needs two
            // points or more, and those two must differ, or there is no direction to normalize.
            var along = Vector3.Normalize(centres[Math.Min(count - 1, i + 1)] - centres[Math.Max(0, i - 1)]);
            // The first side is square to the path, from an axis that is not nearly parallel to
            // it. Later ones are the previous side with its share along the path removed, which
            // keeps the rings from twisting against each other.
            side = i == 0
                ? Vector3.Normalize(Vector3.Cross(MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY, along))
                : Vector3.Normalize(side - along * Vector3.Dot(side, along));
            var across = Vector3.Cross(along, side);
            for (var j = 0; j < segments; j++)
            {
                var (sin, cos) = MathF.SinCos(j * MathF.Tau / segments + 0.4f);
                rings[i * segments + j] = centres[i] + (side * cos + across * sin) * path[i].Radius;
            }
        }
        for (var i = 0; i < count - 1; i++)
        {
            // The middle of this stretch lies within its walls, so FaceFrom can turn them outward
            // whatever way the path runs.
            var inside = (centres[i] + centres[i + 1]) / 2;
            ReadOnlySpan<Vector3> low = rings.Slice(i * segments, segments), high = rings.Slice((i + 1) * segments, segments);
            for (var j = 0; j < segments; j++)
            {
                var next = (j + 1) % segments;
                if (path[i + 1].Radius < Tip)
                    FaceFrom(inside, low[j], low[next], centres[i + 1]);
                else if (path[i].Radius < Tip)
                    FaceFrom(inside, centres[i], high[next], high[j]);
                else
                    FaceFrom(inside, low[j], low[next], high[next], high[j]);
            }
        }
        // Each open end is closed by its own ring, turned away from the neighbouring centre.
        if (path[0].Radius > Tip)
            FaceFrom(centres[1], rings[..segments]);
        if (path[^1].Radius > Tip)
            FaceFrom(centres[^2], rings[^segments..]);
        return this;
    }

    /// <summary>Ring, or part of one, standing in the x-y plane.</summary>
    public MeshBuilder Ring(float radiusX, float radiusY, float thickness, int segments = 12, int around = 5, float from = 0, float to = 360)
    {
        segments = Sides(segments, 6);
        Span<(float, float, float, float)> path = stackalloc (float, float, float, float)[segments + 1];
        for (var i = 0; i <= segments; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(from + (to - from) * i / segments));
            // Tube takes the thickness as a radius, so 0.1 makes a ring 0.2 thick. A full turn
            // repeats its first place as its last point and is closed there like any other path.
            path[i] = (cos * radiusX, sin * radiusY, 0, thickness);
        }
        return Tube(around, path);
    }
}
