using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Shows faces that its owner works out anew each frame, in the object's own axes, translucent and
/// from both sides: a vision cone. They carry no light and so need no normals.
/// </summary>
public sealed class MeshView : SceneEffect
{
    private RentedArray<Vector3> _vertices = new();
    private RentedArray<int> _triangles = new();
    private int _corners;

    /// <summary>Its tint is the colour of the faces.</summary>
    public Material? Material { get; set; }

    internal override EffectPass Pass => EffectPass.Ground;

    public void Set(ReadOnlySpan<Vector3> newVertices, ReadOnlySpan<int> newTriangles)
    {
        _vertices.Reserve(newVertices.Length);
        _triangles.Reserve(newTriangles.Length);
        newVertices.CopyTo(_vertices.Items);
        newTriangles.CopyTo(_triangles.Items);
        _corners = newTriangles.Length;
    }

    public void Clear()
    {
        _corners = 0;
        _vertices.Return();
        _triangles.Return();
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
        for (var i = 0; i + 2 < _corners; i += 3)
            batch.Triangle(Place(i), Place(i + 1), Place(i + 2), colour, 0.2f);

        Vector3 Place(int corner) => at + Vector3.Transform(_vertices.Items[_triangles.Items[corner]] * scale, turn) + new Vector3(0, 0.04f, 0);
    }
}
