using System.Numerics;

namespace Quendal.Engine;

/// <summary>The vertices and triangles of a mesh in main memory: made once, shared and never changed.</summary>
public sealed class MeshData
{
    private readonly Vertex[] vertices;
    private readonly int[] indices;

    public MeshData(Vertex[] vertices, int[] indices)
    {
        (this.vertices, this.indices) = (vertices, indices);
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly var vertex in Vertices)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        (Min, Max) = vertices.Length == 0 ? default : (min, max);
    }

    public ReadOnlySpan<Vertex> Vertices => vertices;

    public ReadOnlySpan<int> Indices => indices;

    public int Triangles => indices.Length / 3;

    public Vector3 Min { get; }

    public Vector3 Max { get; }

    /// <summary>What the renderer keeps for this mesh.</summary>
    internal object? Loaded { get; set; }
}
