/*
 * Keeps the graphics card's copy of a mesh and draws all of it or ranges of its indices. The copy
 * hangs on the mesh itself and is looked up through one method, which loads it again when the
 * window has changed. Loading splits a large mesh into pieces but keeps the order of its indices,
 * so callers can go on using ranges of the whole mesh. Nothing frees a copy directly: its
 * finaliser queues that for the drawing thread.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>A mesh on the graphics card. Indices have 16 bits there, so a large one lies in several pieces.</summary>
internal sealed unsafe class LoadedMesh
{
    /// <summary>
    /// Checked only after a whole triangle, so a piece can reach 65003 vertices; its highest index,
    /// 65002, still fits into 16 bits.
    /// </summary>
    private const int MostVertices = 65000;

    /// <summary>
    /// Shared by all meshes and refilled in each call of DrawSeen, which therefore must not run on
    /// two threads at once.
    /// </summary>
    private static readonly List<(int First, int End)> Seen = [];

    private readonly List<Piece> _pieces = [];

    // what was loaded for an earlier window is gone with it
    private readonly int _window = Window.Number;
    private MeshStretches? _stretches;

    private LoadedMesh(MeshData mesh)
    {
        if (mesh.Vertices.Length > MostVertices)
            LoadInPieces(mesh);
        else if (mesh.Indices.Length > 0)
            LoadWhole(mesh);
    }

    /// <summary>
    /// The finaliser runs on a thread without the OpenGL context, so it may only queue the work.
    /// The queued delegate keeps this object and its list of pieces alive until then.
    /// </summary>
    ~LoadedMesh() => Leftovers.Add(_window, Unload);

    /// <summary>The mesh on the graphics card, uploaded at its first use in a window.</summary>
    public static LoadedMesh Of(MeshData mesh)
    {
        if (mesh.Loaded is LoadedMesh known && known._window == Window.Number)
            return known;
        var loaded = new LoadedMesh(mesh);
        // Replaces a copy from an earlier window, which can then be collected; as its window
        // number no longer matches, its buffers are not unloaded in the new window.
        mesh.Loaded = loaded;
        return loaded;
    }

    /// <summary>Draws what the lens may see of a mesh whose parts have these places. Returns what was drawn.</summary>
    public static (int Calls, int Triangles) DrawSeen(MeshData mesh, Matrix4x4[] parts, in Lens lens)
    {
        var (loaded, indices) = (Of(mesh), 0);
        StretchesOf(mesh).FindSeen(lens, parts, Seen);
        foreach (var (first, end) in Seen)
        {
            loaded.Draw(first, end);
            indices += end - first;
        }
        return (Seen.Count, indices / 3);
    }

    /// <summary>
    /// Kept with the loaded copy, so they are worked out once for each window, at first use.
    /// </summary>
    public static MeshStretches StretchesOf(MeshData mesh) => Of(mesh)._stretches ??= new MeshStretches(mesh);

    public void Draw() => Draw(0, int.MaxValue);

    private void LoadWhole(MeshData mesh)
    {
        var indices = new RentedArray<ushort>();
        indices.Reserve(mesh.Indices.Length);
        // The cast loses nothing, as a mesh that comes here has at most 65000 vertices.
        for (var i = 0; i < mesh.Indices.Length; i++)
            indices.Items[i] = (ushort)mesh.Indices[i];
        _pieces.Add(Load(mesh.Vertices, indices.Items.AsSpan(0, mesh.Indices.Length)));
        indices.Return();
    }

    private void LoadInPieces(MeshData mesh)
    {
        List<Vertex> vertices = [];
        List<ushort> indices = [];
        // For each vertex of the mesh, its index in the current piece, or -1 while it is not in
        // there. Vertices used by several pieces are copied into each.
        var places = new int[mesh.Vertices.Length];
        Array.Fill(places, -1);
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            for (var k = 0; k < 3; k++)
            {
                ref var place = ref places[mesh.Indices[i + k]];
                if (place < 0)
                {
                    place = vertices.Count;
                    vertices.Add(mesh.Vertices[mesh.Indices[i + k]]);
                }
                indices.Add((ushort)place);
            }
            if (vertices.Count > MostVertices)
                Finish();
        }
        Finish();

        void Finish()
        {
            if (indices.Count > 0)
                _pieces.Add(Load(CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(indices)));
            vertices.Clear();
            indices.Clear();
            // The next piece counts its vertices from 0 again, so places in the last one must be
            // forgotten.
            Array.Fill(places, -1);
        }
    }

    private void Draw(int first, int end)
    {
        foreach (var piece in _pieces)
        {
            // Moves the range along, also past pieces it does not touch. With pieces of 90000 and
            // 50000 indices, 60000 to 120000 draws 60000 to 90000 of the first, then becomes
            // -30000 to 30000 and draws 0 to 30000 of the second.
            var (from, to) = (Math.Max(first, 0), Math.Min(end, piece.Count));
            (first, end) = (first - piece.Count, end - piece.Count);
            if (from >= to)
                continue;
            Rlgl.EnableVertexArray(piece.Array);
            Rlgl.DrawVertexArrayElements(from, to - from, null);
        }
    }

    private void Unload()
    {
        foreach (var piece in _pieces)
        {
            Rlgl.UnloadVertexArray(piece.Array);
            Rlgl.UnloadVertexBuffer(piece.Vertices);
            Rlgl.UnloadVertexBuffer(piece.Indices);
        }
        _pieces.Clear();
    }

    private static Piece Load(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        var array = Rlgl.LoadVertexArray();
        // Must be enabled before the buffers are loaded: the vertex array records the index buffer
        // and the attributes set while it is bound.
        Rlgl.EnableVertexArray(array);
        uint vertexBuffer, indexBuffer;
        fixed (Vertex* first = vertices)
            vertexBuffer = Rlgl.LoadVertexBuffer(first, vertices.Length * sizeof(Vertex), false);
        fixed (ushort* first = indices)
            indexBuffer = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        VertexLayout.Add<Vertex>(0, 3, VertexLayout.Float, 0);
        VertexLayout.Add<Vertex>(1, 4, VertexLayout.SignedByte, 12, isShare: true);
        VertexLayout.Add<Vertex>(2, 4, VertexLayout.UnsignedByte, 16, isShare: true);
        VertexLayout.Add<Vertex>(3, 4, VertexLayout.UnsignedByte, 20);
        Rlgl.DisableVertexArray();
        return new Piece(array, vertexBuffer, indexBuffer, indices.Length);
    }

    private readonly record struct Piece(uint Array, uint Vertices, uint Indices, int Count);
}
