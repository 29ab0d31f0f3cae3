namespace Quendal.Content;

/// <summary>A finished piece of a room, to be placed as often as wanted. All copies share its meshes.</summary>
/// <param name="high">The cover over which nobody shoots.</param>
internal sealed class RoomPiece(
    IReadOnlyList<MeshData> meshes, IReadOnlyList<GroundShade.Block> blocks, IReadOnlyList<Func<SceneObject>> things, IReadOnlySet<Footprint> high)
{
    public bool IsHigh(Footprint cover) => high.Contains(cover);

    public SceneObject Place(string name)
    {
        var piece = new SceneObject { Name = name, Components = { new Copy(this) } };
        for (var i = 0; i < meshes.Count; i++)
            piece.Components.Add(new StillMesh(meshes[i]) { Blocks = i == 0 ? blocks : [] });
        piece.Children.Add(things.Select(make => make()));
        return piece;
    }

    /// <summary>Its meshes stay in memory for as long as that object exists.</summary>
    public void StayWith(SceneObject user) => user.Components.Add(new Copy(this));

    /// <summary>Keeps the piece from the garbage collector while a copy of it exists.</summary>
    private sealed class Copy(RoomPiece original) : Component
    {
        public RoomPiece Original => original;
    }
}
