/*
 * Turns polygons into vertices and triangles of the mesh being built. Both public forms end in one
 * private method, which places the corners, settles which way the face looks and appends to the
 * builder's lists. Every face adds corners of its own, so neighbours can differ in normal and
 * shade.
 */
using System.Numerics;

namespace Quendal.Engine;

public sealed partial class MeshBuilder
{
    /// <summary>One flat face; its corners run so that the cross product of its edges points to the side that is seen.</summary>
    public MeshBuilder Face(params ReadOnlySpan<Vector3> corners) => Face(corners, default, null);

    /// <summary>One flat face of a solid that holds <paramref name="inside"/>: it looks away from there, whatever the order of its corners.</summary>
    public MeshBuilder FaceFrom(Vector3 inside, params ReadOnlySpan<Vector3> corners) => Face(corners, default, inside);

    private MeshBuilder Face(ReadOnlySpan<Vector3> corners, ReadOnlySpan<Vector3> roundNormals, Vector3? inside)
    {
        var count = corners.Length;
        Span<Vector3> placed = stackalloc Vector3[count];
        for (var i = 0; i < count; i++)
            placed[i] = Vector3.Transform(corners[i], _place);

        Vector3 normal = default, middle = default;
        for (var i = 0; i < count; i++)
        {
            // Summed around the outline, these products give the normal, as long as twice the
            // area, wherever the face lies.
            normal += Vector3.Cross(placed[i], placed[(i + 1) % count]);
            middle += placed[i];
        }
        // Fewer than three corners, or hardly any area, add nothing and draw no random number.
        if (normal.LengthSquared() < 1e-14f)
            return this;
        normal = Vector3.Normalize(normal);
        // Mirroring reverses the corners' turn, so without an inside point a mirrored group needs
        // the flip.
        var reversed = inside is { } from ? Vector3.Dot(normal, middle / count - Vector3.Transform(from, _place)) < 0 : _mirrored;
        if (reversed)
            normal = -normal;

        var first = _vertices.Count;
        var vertex = new Vertex
        {
            Colour = _colour * (1 + (Unit() - 0.5f) * 2 * Grain),
            Gloss = Vertex.Signed(_gloss),
            Matte = Vertex.Whole(1 - _glow),
            Normal = normal,
        };
        for (var i = 0; i < count; i++)
        {
            vertex.Position = placed[i];
            if (Roundness > 0 && !roundNormals.IsEmpty)
            {
                var round = Vector3.Normalize(Vector3.TransformNormal(roundNormals[i], _place));
                vertex.Normal = Vector3.Normalize(Vector3.Lerp(normal, round, Roundness));
            }
            _vertices.Add(vertex);
        }
        // A fan: four corners give 0 1 2 and 0 2 3, or reversed 0 2 1 and 0 3 2.
        for (var i = 1; i < count - 1; i++)
        {
            _indices.Add(first);
            _indices.Add(first + (reversed ? i + 1 : i));
            _indices.Add(first + (reversed ? i : i + 1));
        }
        return this;
    }
}
