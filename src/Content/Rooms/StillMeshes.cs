using System.Runtime.InteropServices;

namespace Quendal.Content;

/// <summary>Static meshes, cut into squares, without the faces that nobody can ever see.</summary>
/// <param name="Seen">One mesh for each square.</param>
/// <param name="Unseen">What the camera of a run never sees, but its light does.</param>
internal sealed record StillMeshes(IReadOnlyList<MeshData> Seen, MeshData Unseen)
{
    /// <summary>The builders are empty afterwards.</summary>
    public static StillMeshes Cut(Vector3 light, float square, StillView view, params MeshBuilder[] builders)
    {
        var views = Views(light, view == StillView.Ground ? [-24, 6, 32] : [32, 54, 76]);
        List<Vertex> vertices = [];
        List<int> faces = [];
        List<Vector3> corners = [];
        foreach (var mesh in builders.Select(builder => builder.TakeMesh()))
        {
            var first = vertices.Count;
            vertices.AddRange(mesh.Vertices);
            for (var i = 0; i < mesh.Indices.Length; i += 3)
            {
                Vector3 a = mesh.Vertices[mesh.Indices[i]].Position, b = mesh.Vertices[mesh.Indices[i + 1]].Position;
                var c = mesh.Vertices[mesh.Indices[i + 2]].Position;
                if (!IsSeen(Vector3.Cross(b - a, c - a), views))
                    continue;
                faces.AddRange(first + mesh.Indices[i], first + mesh.Indices[i + 1], first + mesh.Indices[i + 2]);
                corners.AddRange(a, b, c);
            }
        }

        var seen = view == StillView.Run ? RunSight.FindSeen(corners) : null;
        Dictionary<(int, int), Piece> pieces = [];
        var unseen = new Piece();
        // the highest are drawn first: seen from above, what they hide then fails the depth test and is not painted
        var order = Enumerable.Range(0, faces.Count / 3);
        if (view == StillView.Run)
            order = order.OrderByDescending(i => Middle(i).Y);
        foreach (var i in order)
        {
            var middle = Middle(i) / square;
            var key = ((int)MathF.Floor(middle.X), (int)MathF.Floor(middle.Z));
            if (!pieces.TryGetValue(key, out var piece))
                pieces[key] = piece = new Piece();
            (seen?[i] == false ? unseen : piece).Add(vertices, CollectionsMarshal.AsSpan(faces).Slice(3 * i, 3));
        }
        return new StillMeshes([.. pieces.Values.Select(piece => piece.ToMesh())], unseen.ToMesh());

        Vector3 Middle(int face) => (corners[3 * face] + corners[3 * face + 1] + corners[3 * face + 2]) / 3;
    }

    /// <summary>Directions towards all places that the floor can be seen from, and towards the light.</summary>
    private static List<Vector3> Views(Vector3 light, float[] heights)
    {
        List<Vector3> views = [light];
        foreach (var height in heights)
        {
            foreach (var side in (float[])[-32, 0, 32])
            {
                var (up, level) = MathF.SinCos(float.DegreesToRadians(height));
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(side));
                views.Add(new Vector3(sin * level, up, -cos * level));
            }
        }
        return views;
    }

    private static bool IsSeen(Vector3 normal, List<Vector3> views)
    {
        foreach (var view in views)
            if (Vector3.Dot(view, normal) > 0)
                return true;
        return false;
    }

    private sealed class Piece
    {
        private readonly List<Vertex> _vertices = [];
        private readonly List<int> _indices = [];
        private readonly Dictionary<int, int> _places = [];

        public void Add(List<Vertex> from, ReadOnlySpan<int> face)
        {
            foreach (var corner in face)
            {
                if (!_places.TryGetValue(corner, out var place))
                {
                    _places[corner] = place = _vertices.Count;
                    _vertices.Add(from[corner]);
                }
                _indices.Add(place);
            }
        }

        public MeshData ToMesh() => new([.. _vertices], [.. _indices]);
    }
}
