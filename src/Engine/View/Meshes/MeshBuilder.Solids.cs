/*
 * Builds the angular solids and cloth out of single faces. Box, Slab and Ridge are closed bodies
 * around a known inner point, so they pass it to FaceFrom and need not care which way their
 * corners run. Cloth has no inside and depends on the order of corners instead. All work in local
 * coordinates; Face applies the current placement and drops faces without area, which lets edge
 * cases collapse quietly.
 */
using System.Numerics;

namespace Quendal.Engine;

public sealed partial class MeshBuilder
{
    /// <summary>Box around its middle, with cut edges; the last two factors narrow its top.</summary>
    public MeshBuilder Box(float width, float height, float depth, float cut = 0.02f, float topWidth = 1, float topDepth = 1, bool bottom = true)
    {
        var half = new Vector3(width, height, depth) / 2;
        // The cut stays below the smallest half size, so no side shrinks to nothing: a box 0.03
        // high limits it to 0.0147.
        var edge = IsCoarse ? 0 : Math.Min(cut, Math.Min(half.X, Math.Min(half.Y, half.Z)) * 0.98f);

        // corner of the side that looks along the given axis
        Vector3 Corner(int x, int y, int z, int axis)
        {
            // Signs choose the corner, and the axis keeps its full half size while the other two
            // draw back by the cut. In a unit box with cut 0.1, corner (1, 1, 1) of the x side is
            // (0.5, 0.4, 0.4). The share of the height, 0 at the bottom to 1 at the top, sets how
            // far the top factors narrow it, so the height must not be 0.
            var height01 = (y * (axis == 1 ? half.Y : half.Y - edge) + half.Y) / height;
            return new Vector3(
                x * (axis == 0 ? half.X : half.X - edge) * (1 + (topWidth - 1) * height01),
                height01 * height - half.Y,
                z * (axis == 2 ? half.Z : half.Z - edge) * (1 + (topDepth - 1) * height01));
        }

        void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => FaceFrom(default, a, b, c, d);

        for (var s = -1; s <= 1; s += 2)
        {
            Quad(Corner(s, -1, -1, 0), Corner(s, 1, -1, 0), Corner(s, 1, 1, 0), Corner(s, -1, 1, 0));
            if (s > 0 || bottom)
                Quad(Corner(-1, s, -1, 1), Corner(1, s, -1, 1), Corner(1, s, 1, 1), Corner(-1, s, 1, 1));
            Quad(Corner(-1, -1, s, 2), Corner(1, -1, s, 2), Corner(1, 1, s, 2), Corner(-1, 1, s, 2));
        }
        // Without a cut the three versions of each corner coincide, and the six sides already
        // meet.
        if (edge <= 0)
            return this;
        for (var s = -1; s <= 1; s += 2)
        {
            // Strips along the 12 edges, then triangles at the 8 corners. Here t is the sign of z
            // for the upright edges but of y for the level ones, which is why only the latter
            // depend on the bottom.
            for (var t = -1; t <= 1; t += 2)
            {
                Quad(Corner(s, -1, t, 0), Corner(s, 1, t, 0), Corner(s, 1, t, 2), Corner(s, -1, t, 2));
                if (t > 0 || bottom)
                {
                    Quad(Corner(s, t, -1, 0), Corner(s, t, 1, 0), Corner(s, t, 1, 1), Corner(s, t, -1, 1));
                    Quad(Corner(-1, t, s, 1), Corner(1, t, s, 1), Corner(1, t, s, 2), Corner(-1, t, s, 2));
                }
                for (var u = bottom ? -1 : 1; u <= 1; u += 2)
                    FaceFrom(default, Corner(s, u, t, 0), Corner(s, u, t, 1), Corner(s, u, t, 2));
            }
        }
        return this;
    }

    /// <summary>Flat outline (every point is seen from its middle) with a thickness along z and a cut edge.</summary>
    public MeshBuilder Slab(float depth, float cut, params ReadOnlySpan<(float X, float Y)> outline)
    {
        var centre = Vector2.Zero;
        foreach (var (x, y) in outline)
            centre += new Vector2(x, y) / outline.Length;
        var half = depth / 2;
        var inside = new Vector3(centre, 0);
        Span<Vector3> face = stackalloc Vector3[outline.Length], rim = stackalloc Vector3[outline.Length];
        for (var i = 0; i < outline.Length; i++)
        {
            var point = new Vector2(outline[i].X, outline[i].Y);
            var out2 = point - centre;
            var length = out2.Length();
            // Draws the flat face in towards the middle by the cut, at most 60% of the way, so
            // that small outlines do not fold over. The rim keeps the full outline but lies lower
            // by the cut, which should not exceed half the depth.
            face[i] = new Vector3(point - out2 / Math.Max(length, 1e-5f) * Math.Min(cut, length * 0.6f), half);
            rim[i] = new Vector3(point, half - cut);
        }
        for (var i = 0; i < outline.Length; i++)
        {
            var next = (i + 1) % outline.Length;
            for (var side = 1; side >= -1; side -= 2)
            {
                var flip = new Vector3(1, 1, side);
                // Triangles from the middle, rather than one fan from a corner, also fill outlines
                // with notches, such as a star.
                FaceFrom(inside, new Vector3(centre, half * side), face[i] * flip, face[next] * flip);
                FaceFrom(inside, face[i] * flip, face[next] * flip, rim[next] * flip, rim[i] * flip);
            }
            var back = new Vector3(1, 1, -1);
            FaceFrom(inside, rim[i], rim[next], rim[next] * back, rim[i] * back);
        }
        return this;
    }

    /// <summary>Blade, leaf or crystal: a ridge between two points, sharp at the outline.</summary>
    public MeshBuilder Ridge(float thickness, (float X, float Y) low, (float X, float Y) high, params ReadOnlySpan<(float X, float Y)> outline)
    {
        var inside = new Vector3((low.X + high.X) / 2, (low.Y + high.Y) / 2, 0);
        for (var side = 1; side >= -1; side -= 2)
        {
            for (var i = 0; i < outline.Length; i++)
            {
                var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
                // Each outline point is tied to the ridge point at its own height; both sides
                // share the outline at z = 0, which makes it sharp.
                Vector3 edgeA = new(a.X, a.Y, 0), edgeB = new(b.X, b.Y, 0), ridgeA = OnRidge(a.Y), ridgeB = OnRidge(b.Y);
                if ((ridgeA - ridgeB).Length() < 1e-4f)
                    FaceFrom(inside, edgeA, edgeB, ridgeB);
                else
                    FaceFrom(inside, edgeA, edgeB, ridgeB, ridgeA);
            }

            Vector3 OnRidge(float y)
            {
                // The two ridge ends need different heights. From 0 to 1, an outline point at 0.25
                // meets the ridge a quarter of the way up, and one at 1.2 meets its upper end.
                var share = Math.Clamp((y - low.Y) / (high.Y - low.Y), 0, 1);
                return new Vector3(low.X + (high.X - low.X) * share, low.Y + (high.Y - low.Y) * share, thickness / 2 * side);
            }
        }
        return this;
    }

    /// <summary>Cloth: a grid of points over (0..1, 0..1), painted on both sides.</summary>
    public MeshBuilder Cloth(int across, int down, Func<float, float, Vector3> shape, string? back = null, float thickness = 0.012f)
    {
        for (var side = 1; side >= -1; side -= 2)
        {
            // This paint, with gloss and glow back at 0, stays in force after the cloth is done.
            if (side < 0 && back is not null)
                Paint(back);
            for (var i = 0; i < across; i++)
            {
                for (var j = 0; j < down; j++)
                {
                    Vector3 a = Surface(i, j, side), b = Surface(i + 1, j, side), c = Surface(i + 1, j + 1, side), d = Surface(i, j + 1, side);
                    // The back runs the other way round so that it is seen from behind.
                    if (side > 0)
                        Face(a, b, c, d);
                    else
                        Face(a, d, c, b);
                }
            }
        }
        return this;

        // Clamping keeps the shape's arguments within 0 to 1 and makes the slopes at the border
        // one-sided. The shape is asked for the same point many times and must answer alike, or
        // neighbouring faces come apart.
        Vector3 Point(int i, int j) => shape(Math.Clamp(i, 0, across) / (float)across, Math.Clamp(j, 0, down) / (float)down);

        Vector3 Surface(int i, int j, int side)
        {
            // The points around must spread in two directions, or there is no normal. Each side
            // then lies half the thickness from the shape.
            var normal = Vector3.Normalize(Vector3.Cross(Point(i + 1, j) - Point(i - 1, j), Point(i, j + 1) - Point(i, j - 1)));
            return Point(i, j) + normal * thickness * 0.5f * side;
        }
    }
}
