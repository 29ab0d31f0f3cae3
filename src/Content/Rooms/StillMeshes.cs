namespace Quendal.Content;

/// <summary>Cuts big static meshes into squares and drops the faces that nobody can ever see.</summary>
internal static class StillMeshes
{
    /// <summary>The builders are empty afterwards.</summary>
    /// <param name="fromAfar">Seen as by the camera of a run; otherwise from the ground, also from below.</param>
    public static IEnumerable<MeshData> Cut(Vector3 light, float square, bool fromAfar, params MeshBuilder[] builders)
    {
        var views = Views(light, fromAfar ? [32, 54, 76] : [-24, 6, 32]);
        Dictionary<(int, int), Piece> pieces = [];
        foreach (var mesh in builders.Select(builder => builder.TakeMesh()))
        {
            foreach (var piece in pieces.Values)
                piece.Places.Clear();
            for (var i = 0; i < mesh.Indices.Length; i += 3)
            {
                var (a, b, c) = (mesh.Indices[i], mesh.Indices[i + 1], mesh.Indices[i + 2]);
                Vector3 at = mesh.Vertices[a].Position, next = mesh.Vertices[b].Position, last = mesh.Vertices[c].Position;
                if (!IsSeen(Vector3.Cross(next - at, last - at), views))
                    continue;
                var middle = (at + next + last) / 3 / square;
                var key = ((int)MathF.Floor(middle.X), (int)MathF.Floor(middle.Z));
                if (!pieces.TryGetValue(key, out var piece))
                    pieces[key] = piece = new Piece();
                piece.Add(mesh, a);
                piece.Add(mesh, b);
                piece.Add(mesh, c);
            }
        }
        return pieces.Values.Select(piece => new MeshData([.. piece.Vertices], [.. piece.Indices]));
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
        public readonly List<Vertex> Vertices = [];
        public readonly List<int> Indices = [];
        public readonly Dictionary<int, int> Places = [];

        public void Add(MeshData mesh, int index)
        {
            if (!Places.TryGetValue(index, out var place))
            {
                Places[index] = place = Vertices.Count;
                Vertices.Add(mesh.Vertices[index]);
            }
            Indices.Add(place);
        }
    }
}
