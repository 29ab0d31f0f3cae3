using System.Numerics;
using System.Runtime.InteropServices;

namespace Quendal.Engine;

/// <summary>Derives from a mesh what is seen of it, its simplified hull and its main colour.</summary>
internal static class MeshSummary
{
    /// <summary>Metres; solids smaller than this are left out of a hull.</summary>
    private const float Detail = 0.2f;

    /// <summary>Without the faces that are buried in another solid of the same part, which nobody sees however the part turns.</summary>
    public static MeshData Shell(MeshData mesh)
    {
        var (corners, indices) = Weld(mesh);
        var solidOf = Solids(corners.Length, indices);
        Solid[] solids = [.. Enumerable.Range(0, mesh.Triangles).GroupBy(face => solidOf[indices[3 * face]]).Select(faces => new Solid(mesh, [.. faces]))];
        var buried = new bool[mesh.Triangles];
        foreach (var outer in solids)
            foreach (var inner in solids)
                if (outer != inner && outer.MayHold(inner))
                    foreach (var face in inner.Faces)
                        buried[face] |= outer.Holds(mesh, face);

        var places = new int[mesh.Vertices.Length];
        List<Vertex> vertices = new(places.Length);
        List<int> kept = new(indices.Length);
        for (var i = 0; i < indices.Length; i++)
        {
            if (buried[i / 3])
                continue;
            ref var place = ref places[mesh.Indices[i]];
            if (place == 0)
            {
                vertices.Add(mesh.Vertices[mesh.Indices[i]]);
                place = vertices.Count;
            }
            kept.Add(place - 1);
        }
        return new MeshData([.. vertices], [.. kept]);
    }

    /// <summary>Its larger solids, each with shared vertices whose normals point outwards, so that it can grow without tearing.</summary>
    public static MeshData Hull(MeshData mesh)
    {
        var (corners, indices) = Weld(mesh);
        var solids = Solids(corners.Length, indices);
        var outwards = new Vector3[corners.Length];
        for (var i = 0; i < indices.Length; i++)
            outwards[indices[i]] += mesh.Vertices[mesh.Indices[i]].Normal;

        var bounds = new Box?[corners.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            var at = corners[i].Position;
            bounds[solids[i]] = bounds[solids[i]]?.With(at) ?? new Box(at, at);
            corners[i].Normal = Turn.Unit(outwards[i]);
        }
        return new MeshData(corners, Array.FindAll(indices, corner => bounds[solids[corner]] is { } box && box.Size.Length() >= Detail));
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

    /// <summary>For each corner one that stands for all of its solid.</summary>
    private static int[] Solids(int corners, int[] indices)
    {
        var solids = Enumerable.Range(0, corners).ToArray();
        for (var i = 0; i < indices.Length; i += 3)
            solids[Solid(indices[i + 1])] = solids[Solid(indices[i + 2])] = Solid(indices[i]);
        for (var i = 0; i < corners; i++)
            solids[i] = Solid(i);
        return solids;

        int Solid(int corner)
        {
            while (solids[corner] != corner)
                corner = solids[corner] = solids[solids[corner]];
            return corner;
        }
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

    /// <summary>Some faces of a mesh that hang together.</summary>
    private sealed class Solid
    {
        /// <summary>Metres; what lies less deep in it may peep out.</summary>
        private const float Least = 0.001f;

        private readonly byte _part;
        private readonly Box _bounds;
        private readonly Plane[] _planes;
        private readonly bool _isClosed;

        public Solid(MeshData mesh, int[] faces)
        {
            Faces = faces;
            _part = mesh.Vertices[mesh.Indices[3 * faces[0]]].Part;
            _planes = new Plane[faces.Length];
            var (first, area, sum) = (At(mesh, faces[0], 0), 0f, Vector3.Zero);
            _bounds = new Box(first, first);
            for (var i = 0; i < faces.Length; i++)
            {
                var (a, b, c) = (At(mesh, faces[i], 0), At(mesh, faces[i], 1), At(mesh, faces[i], 2));
                var across = Vector3.Cross(b - a, c - a);
                _bounds = _bounds.With(a).With(b).With(c);
                _planes[i] = new Plane(Turn.Unit(across), -Vector3.Dot(Turn.Unit(across), a));
                (area, sum) = (area + across.Length(), sum + across);
            }

            // whatever the faces of a closed surface look at, others look the other way
            _isClosed = sum.Length() < 0.001f * area;
        }

        public int[] Faces { get; }

        public bool MayHold(Solid other) => _isClosed && _part == other._part
            && Vector3.GreaterThanAll(_bounds.Max, other._bounds.Min) && Vector3.GreaterThanAll(other._bounds.Max, _bounds.Min);

        /// <summary>Whether all of a face lies behind all of its own.</summary>
        public bool Holds(MeshData mesh, int face)
        {
            for (var corner = 0; corner < 3; corner++)
            {
                var at = At(mesh, face, corner);
                foreach (var plane in _planes)
                    if (Plane.DotCoordinate(plane, at) > -Least)
                        return false;
            }
            return true;
        }

        private static Vector3 At(MeshData mesh, int face, int corner) => mesh.Vertices[mesh.Indices[3 * face + corner]].Position;
    }
}
