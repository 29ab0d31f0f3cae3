using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Shows faces that its owner works out anew each frame, in the object's own axes, translucent and
/// from both sides: a vision cone. They carry no light and so need no normals.
/// </summary>
public sealed class MeshView : SceneEffect
{
    private RentedArray<Vector3> vertices = new();
    private RentedArray<int> triangles = new();
    private int corners;

    /// <summary>Its tint is the colour of the faces.</summary>
    public Material? Material { get; set; }

    internal override EffectPass Pass => EffectPass.Ground;

    public void Set(ReadOnlySpan<Vector3> newVertices, ReadOnlySpan<int> newTriangles)
    {
        vertices.Reserve(newVertices.Length);
        triangles.Reserve(newTriangles.Length);
        newVertices.CopyTo(vertices.Items);
        newTriangles.CopyTo(triangles.Items);
        corners = newTriangles.Length;
    }

    public void Clear()
    {
        corners = 0;
        vertices.Return();
        triangles.Return();
    }

    internal override void Left()
    {
        base.Left();
        Clear();
    }

    internal override void Draw(EffectBatch batch)
    {
        var (at, turn, scale) = Object.DrawnPose;
        var colour = Material?.Tint ?? Color.White.Fade(0.2f);
        for (var i = 0; i + 2 < corners; i += 3)
            batch.Triangle(Place(i), Place(i + 1), Place(i + 2), colour, 0.2f);

        Vector3 Place(int corner) => at + Vector3.Transform(vertices.Items[triangles.Items[corner]] * scale, turn) + new Vector3(0, 0.04f, 0);
    }
}
