using System.Numerics;

namespace Quendal.Engine;

/// <summary>The vertices and triangles of a mesh in main memory: made once and shared, or rewritten by its owner.</summary>
public sealed class MeshData
{
    private Vertex[] vertices;
    private int[] indices;

    public MeshData(Vertex[] vertices, int[] indices)
    {
        (this.vertices, this.indices) = (vertices, indices);
        (VertexCount, IndexCount) = (vertices.Length, indices.Length);
        Measure();
    }

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, VertexCount);

    public ReadOnlySpan<int> Indices => indices.AsSpan(0, IndexCount);

    public int Triangles => IndexCount / 3;

    public Vector3 Min { get; private set; }

    public Vector3 Max { get; private set; }

    /// <summary>Rises with each change; the renderer uploads the mesh again when it differs.</summary>
    internal int Version { get; private set; }

    /// <summary>What the renderer keeps for this mesh.</summary>
    internal object? Loaded { get; set; }

    private int VertexCount { get; set; }

    private int IndexCount { get; set; }

    /// <summary>Writes other faces into the same mesh; grows its memory only when they are more than ever before.</summary>
    public void Write(ReadOnlySpan<Vertex> newVertices, ReadOnlySpan<int> newIndices)
    {
        if (vertices.Length < newVertices.Length)
            vertices = new Vertex[newVertices.Length + newVertices.Length / 2];
        if (indices.Length < newIndices.Length)
            indices = new int[newIndices.Length + newIndices.Length / 2];
        newVertices.CopyTo(vertices);
        newIndices.CopyTo(indices);
        (VertexCount, IndexCount) = (newVertices.Length, newIndices.Length);
        Measure();
        Version++;
    }

    private void Measure()
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly var vertex in Vertices)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        (Min, Max) = VertexCount == 0 ? default : (min, max);
    }
}
