namespace Quendal.Content;

/// <summary>A finished piece of a room, to be placed as often as wanted. All copies share its meshes.</summary>
/// <param name="high">The cover over which nobody shoots.</param>
internal sealed class RoomPiece(
    StillMeshes meshes, IReadOnlyList<GroundShade.Block> blocks, IReadOnlyList<Func<SceneObject>> things, IReadOnlySet<Footprint> high)
{
    /// <summary>So high, in metres, things have to be for shots to end in them.</summary>
    private const float ShotHeight = 1.15f;

    /// <summary>All places in the room where that much is built.</summary>
    private readonly List<Vector2> _tall = FindTall(meshes.Seen.Append(meshes.Unseen));

    public IReadOnlyList<MeshData> Meshes => meshes.Seen;

    /// <summary>What only throws shadows.</summary>
    public MeshData Unseen => meshes.Unseen;

    public bool IsHigh(Footprint cover) => high.Contains(cover);

    /// <summary>Whether shots are seen to pass over what is built there: small stones and bushes at the edge of the floor.</summary>
    public bool IsLow(Footprint edge)
    {
        foreach (var place in _tall)
            if (Footprint.Distance([edge], place) < 0)
                return false;
        return true;
    }

    public SceneObject Place(string name)
    {
        var piece = new SceneObject { Name = name, Components = { new Copy(this) } };
        for (var i = 0; i < Meshes.Count; i++)
            piece.Components.Add(new StillMesh(Meshes[i]) { Blocks = i == 0 ? blocks : [] });
        if (meshes.Unseen.Triangles > 0)
            piece.Components.Add(new StillMesh(meshes.Unseen) { OnlyCastsShadow = true });
        piece.Children.Add(things.Select(make => make()));
        return piece;
    }

    /// <summary>Its meshes stay in memory for as long as that object exists.</summary>
    public void StayWith(SceneObject user) => user.Components.Add(new Copy(this));

    private static List<Vector2> FindTall(IEnumerable<MeshData> meshes)
    {
        const float apart = 0.25f, side = (Plan.Side + 1) * Plan.Cell;
        HashSet<(int X, int Z)> places = [];
        foreach (var mesh in meshes)
        {
            for (var i = 0; i < mesh.Indices.Length; i += 3)
            {
                var (a, b, c) = (At(i), At(i + 1), At(i + 2));
                foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c, (a + b + c) / 3])
                    if (corner.Y > ShotHeight && MathF.Abs(corner.X) < side)
                        places.Add(((int)MathF.Round(corner.X / apart), (int)MathF.Round(corner.Z / apart)));
            }

            Vector3 At(int index) => mesh.Vertices[mesh.Indices[index]].Position;
        }

        return [.. places.Select(place => new Vector2(place.X, place.Z) * apart)];
    }

    /// <summary>Keeps the piece from the garbage collector while a copy of it exists.</summary>
    private sealed class Copy(RoomPiece original) : Component
    {
        public RoomPiece Original => original;
    }
}
