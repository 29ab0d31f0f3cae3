using System.Numerics;
using System.Runtime.InteropServices;

namespace Quendal.Engine;

/// <summary>Derives a mesh's simplified hull and its main colour.</summary>
internal static class MeshSummary
{
    /// <summary>Metres; solids smaller than this are left out of a hull.</summary>
    private const float Detail = 0.2f;

    /// <summary>Its larger solids, each with shared vertices whose normals point outwards, so that it can grow without tearing.</summary>
    public static MeshData Hull(MeshData mesh)
    {
        var (corners, indices) = Weld(mesh);
        var solids = Enumerable.Range(0, corners.Length).ToArray();
        var outwards = new Vector3[corners.Length];
        for (var i = 0; i < indices.Length; i += 3)
            solids[Solid(indices[i + 1])] = solids[Solid(indices[i + 2])] = Solid(indices[i]);
        for (var i = 0; i < indices.Length; i++)
            outwards[indices[i]] += mesh.Vertices[mesh.Indices[i]].Normal;

        var bounds = new Box?[corners.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            var at = corners[i].Position;
            bounds[Solid(i)] = bounds[Solid(i)]?.With(at) ?? new Box(at, at);
            corners[i].Normal = Turn.Unit(outwards[i]);
        }
        return new MeshData(corners, Array.FindAll(indices, corner => bounds[Solid(corner)] is { } box && box.Size.Length() >= Detail));

        int Solid(int corner)
        {
            while (solids[corner] != corner)
                corner = solids[corner] = solids[solids[corner]];
            return corner;
        }
    }

    /// <summary>The colour that covers most of it; similar ones count together, and dark ones little.</summary>
    public static Color MainColour(MeshData mesh)
    {
        const int shades = 4;
        Span<Vector4> sums = stackalloc Vector4[shades * shades * shades];
        var most = Vector4.Zero;
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[mesh.Indices[i]], mesh.Vertices[mesh.Indices[i + 1]], mesh.Vertices[mesh.Indices[i + 2]]);
            ref var sum = ref sums[(a.Red * shades / 256 * shades + a.Green * shades / 256) * shades + a.Blue * shades / 256];
            sum += new Vector4(a.Colour, 1) * a.Colour.LengthSquared() * Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length();
            if (sum.W > most.W)
                most = sum;
        }
        return most.W > 0 ? new Color(most.X / most.W, most.Y / most.W, most.Z / most.W) : Color.White;
    }

    private static (Vertex[] Corners, int[] Indices) Weld(MeshData mesh)
    {
        const float millimetres = 1000;
        Dictionary<(Vector3, byte), int> known = new(mesh.Triangles);
        List<Vertex> corners = new(mesh.Triangles);
        var indices = new int[mesh.Indices.Length];
        for (var i = 0; i < indices.Length; i++)
        {
            var vertex = mesh.Vertices[mesh.Indices[i]];
            var place = Vector3.Round(vertex.Position * millimetres);
            ref var index = ref CollectionsMarshal.GetValueRefOrAddDefault(known, (place, vertex.Part), out var isKnown);
            if (!isKnown)
            {
                index = corners.Count;
                corners.Add(vertex);
            }
            indices[i] = index;
        }
        return ([.. corners], indices);
    }
}
