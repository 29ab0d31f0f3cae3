using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Shows faces that its owner works out anew each frame, in the object's own axes, translucent and
/// from both sides: a vision cone. They carry no light and so need no normals.
/// </summary>
public sealed class MeshView : SceneEffect
{
    private readonly List<Vector3> vertices = [];
    private readonly List<int> triangles = [];

    /// <summary>Its tint is the colour of the faces.</summary>
    public Material? Material { get; set; }

    internal override EffectPass Pass => EffectPass.Ground;

    public void Set(ReadOnlySpan<Vector3> newVertices, ReadOnlySpan<int> newTriangles)
    {
        Clear();
        vertices.AddRange(newVertices);
        triangles.AddRange(newTriangles);
    }

    public void Clear()
    {
        vertices.Clear();
        triangles.Clear();
    }

    internal override void Draw(EffectBatch batch)
    {
        var (at, turn, scale) = Object.DrawnPose;
        var colour = Material?.Tint ?? Color.White.Fade(0.2f);
        for (var i = 0; i + 2 < triangles.Count; i += 3)
            batch.Triangle(Place(triangles[i]), Place(triangles[i + 1]), Place(triangles[i + 2]), colour, 0.2f);

        Vector3 Place(int vertex) => at + Vector3.Transform(vertices[vertex] * scale, turn) + new Vector3(0, 0.04f, 0);
    }
}
