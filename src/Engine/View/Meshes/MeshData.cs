using System.Numerics;

namespace Quendal.Engine;

/// <summary>The vertices and triangles of a mesh in main memory: made once, shared and never changed.</summary>
public sealed class MeshData
{
    private readonly Vertex[] _vertices;
    private readonly int[] _indices;

    public MeshData(Vertex[] vertices, int[] indices)
    {
        (_vertices, _indices) = (vertices, indices);
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly var vertex in Vertices)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        Bounds = vertices.Length == 0 ? default : new Box(min, max);
    }

    public ReadOnlySpan<Vertex> Vertices => _vertices;

    public ReadOnlySpan<int> Indices => _indices;

    public int Triangles => _indices.Length / 3;

    public Box Bounds { get; }

    /// <summary>What the renderer keeps for this mesh.</summary>
    internal object? Loaded { get; set; }
}
