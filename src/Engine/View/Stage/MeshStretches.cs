using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// The triangles of a mesh, in their order, divided into stretches that lie close together and move together. Of a mesh at the edge of the view only the
/// stretches in sight are drawn: without a graphics card, a triangle out of sight costs nearly as much as one that is seen.
/// </summary>
internal sealed class MeshStretches
{
    /// <summary>Metres across; a stretch ends before it grows larger.</summary>
    private const float Size = 1.8f;

    /// <summary>Fewer indices than this cost less to draw than a draw call does.</summary>
    private const int Least = 3 * 16;

    private static readonly List<Stretch> Found = [];

    private readonly Stretch[] _stretches;

    public MeshStretches(MeshData mesh)
    {
        Found.Clear();
        var (first, part, min, max) = (0, 0, Vector3.PositiveInfinity, Vector3.NegativeInfinity);
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            Vector3 a = mesh.Vertices[mesh.Indices[i]].Position, b = mesh.Vertices[mesh.Indices[i + 1]].Position;
            var c = mesh.Vertices[mesh.Indices[i + 2]].Position;
            var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
            var next = mesh.Vertices[mesh.Indices[i]].Part;
            if (i > first && next != part || i - first >= Least && Vector3.Distance(Vector3.Min(min, low), Vector3.Max(max, high)) > Size)
            {
                Found.Add(new Stretch(first, i, part, (min + max) / 2, (max - min) / 2));
                (first, min, max) = (i, low, high);
            }
            part = next;
            (min, max) = (Vector3.Min(min, low), Vector3.Max(max, high));
        }
        Found.Add(new Stretch(first, mesh.Indices.Length, part, (min + max) / 2, (max - min) / 2));
        _stretches = [.. Found];
    }

    /// <summary>Fills the list with the ranges of indices that the lens may see of the mesh whose parts have these places.</summary>
    public void FindSeen(in Lens lens, ReadOnlySpan<Matrix4x4> parts, List<(int First, int End)> seen)
    {
        seen.Clear();
        foreach (var (first, end, part, centre, half) in _stretches)
        {
            ref readonly var place = ref parts[part];
            Vector3 x = Vector3.Abs(place.X.AsVector3()), y = Vector3.Abs(place.Y.AsVector3()), z = Vector3.Abs(place.Z.AsVector3());
            if (!lens.Sees(Vector3.Transform(centre, place), x * half.X + y * half.Y + z * half.Z))
                continue;
            if (seen.Count > 0 && first - seen[^1].End <= Least)
                seen[^1] = (seen[^1].First, end);
            else
                seen.Add((first, end));
        }
    }

    /// <summary>Whether a straight line between two points, in the mesh's own axes, comes so near to any of its triangles.</summary>
    public bool Meet(MeshData mesh, Vector3 from, Vector3 to, Vector3 near)
    {
        foreach (ref readonly var stretch in _stretches.AsSpan())
        {
            if (!IsMet(stretch.Centre - stretch.HalfSize, stretch.Centre + stretch.HalfSize))
                continue;

            // a stretch may reach from one pillar to the next, with nothing between them
            for (var i = stretch.First; i < stretch.End; i += 3)
            {
                var (a, b, c) = (At(i), At(i + 1), At(i + 2));
                if (IsMet(Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c))))
                    return true;
            }
        }
        return false;

        bool IsMet(Vector3 min, Vector3 max) => new Box(min - near, max + near).Meets(from, to);

        Vector3 At(int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }

    private readonly record struct Stretch(int First, int End, int Part, Vector3 Centre, Vector3 HalfSize);
}
