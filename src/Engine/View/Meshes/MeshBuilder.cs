using System.Numerics;
using System.Runtime.InteropServices;

namespace Quendal.Engine;

/// <summary>
/// Builds flat shaded, coloured meshes out of a few solids. Each call paints, places or adds:
/// <c>mesh.Paint("#b57a44").At(0, 0.4f).Box(0.8f, 0.1f, 0.5f)</c>. Angles are degrees, turned about z, then x, then y.
/// </summary>
public sealed partial class MeshBuilder
{
    private List<Vertex> _vertices = [];
    private List<int> _indices = [];
    private Matrix4x4 _place = Matrix4x4.Identity, _group = Matrix4x4.Identity;
    private Vector3 _colour = Vector3.One;
    private float _gloss, _glow;
    private bool _mirrored;
    private uint _state = 12345;

    /// <summary>How far the brightness of one face differs from the next.</summary>
    public float Grain { get; set; } = 0.05f;

    /// <summary>0 flat faces to 1 fully round ones, for turned solids.</summary>
    public float Roundness { get; set; }

    /// <summary>Fewer sides to round solids and no cut edges, for crowds.</summary>
    internal bool IsCoarse { get; init; }

    /// <summary>The number of vertices so far: where <see cref="Warp"/>, <see cref="Shade"/> and <see cref="Recolour"/> may begin.</summary>
    public int Count => _vertices.Count;

    internal Span<Vertex> Vertices => CollectionsMarshal.AsSpan(_vertices);

    public MeshData ToMesh() => new([.. _vertices], [.. _indices]);

    /// <summary>The same, and the builder begins anew. A large mesh would otherwise stay in memory for as long as anything knows its builder.</summary>
    public MeshData TakeMesh()
    {
        var mesh = ToMesh();
        (_vertices, _indices) = ([], []);
        return mesh;
    }

    /// <summary>Colour of all that follows; gloss 0 to 1, glow 0 lit to 1 shining by itself.</summary>
    public MeshBuilder Paint(string hex, float gloss = 0, float glow = 0) => Paint(Hex(hex), gloss, glow);

    public MeshBuilder Paint(Vector3 colour, float gloss = 0, float glow = 0)
    {
        (_colour, _gloss, _glow) = (colour, gloss, glow);
        return this;
    }

    /// <summary>Where the next solids stand, within the present group.</summary>
    public MeshBuilder At(float x = 0, float y = 0, float z = 0, float turnX = 0, float turnY = 0, float turnZ = 0, float scale = 1)
    {
        _place = Placement(x, y, z, turnX, turnY, turnZ, scale) * _group;
        return this;
    }

    public MeshBuilder Group(float x, float y, float z, float turnX, float turnY, float turnZ, float scale, Action<MeshBuilder> build) =>
        Group(Placement(x, y, z, turnX, turnY, turnZ, scale), build);

    public MeshBuilder Group(Matrix4x4 placement, Action<MeshBuilder> build)
    {
        var (oldGroup, oldPlace, oldMirrored) = (_group, _place, _mirrored);
        _group = placement * _group;
        _place = _group;
        _mirrored = _group.GetDeterminant() < 0;
        build(this);
        (_group, _place, _mirrored) = (oldGroup, oldPlace, oldMirrored);
        return this;
    }

    /// <summary>A group that is mirrored left to right.</summary>
    public MeshBuilder Mirrored(Action<MeshBuilder> build) => Group(MirrorX, build);

    /// <summary>Runs the action twice, the second time mirrored left to right.</summary>
    public MeshBuilder Both(Action<MeshBuilder> build)
    {
        Group(Matrix4x4.Identity, build);
        return Mirrored(build);
    }

    /// <summary>Decides the small differences between faces; the same seed gives the same mesh.</summary>
    public MeshBuilder Seed(uint seed)
    {
        _state = seed * 2654435761u + 1;
        return this;
    }

    /// <summary>Darkens the low and lightens the high end: paint that grounds a form.</summary>
    public MeshBuilder Shade(float low = 0.72f, float high = 1.1f, int from = 0)
    {
        float bottom = float.MaxValue, top = float.MinValue;
        foreach (ref readonly var vertex in Vertices[from..])
        {
            bottom = Math.Min(bottom, vertex.Position.Y);
            top = Math.Max(top, vertex.Position.Y);
        }
        foreach (ref var vertex in Vertices[from..])
        {
            if (vertex.Matte < 128)
                continue;
            var share = low + (high - low) * (vertex.Position.Y - bottom) / Math.Max(1e-4f, top - bottom);
            // shadows turn a little to violet
            vertex.Colour *= new Vector3(share, share * 0.98f + 0.02f, share * 0.94f + 0.06f);
        }
        return this;
    }

    /// <summary>Moves the vertices from index <paramref name="from"/> on.</summary>
    public MeshBuilder Warp(Func<Vector3, Vector3> move, int from = 0)
    {
        foreach (ref var vertex in Vertices[from..])
            vertex.Position = move(vertex.Position);
        return this;
    }

    /// <summary>Gives the vertices from index <paramref name="from"/> on another colour, by their place and present colour.</summary>
    public MeshBuilder Recolour(Func<Vector3, Vector3, Vector3> paint, int from = 0)
    {
        foreach (ref var vertex in Vertices[from..])
            vertex.Colour = paint(vertex.Position, vertex.Colour);
        return this;
    }

    /// <summary>Adds a finished mesh, placed within the present group.</summary>
    public MeshBuilder Add(MeshData mesh, Matrix4x4 placement, byte part = 0)
    {
        var whole = placement * _group;
        var first = _vertices.Count;
        foreach (ref readonly var old in mesh.Vertices)
        {
            var vertex = old;
            vertex.Position = Vector3.Transform(vertex.Position, whole);
            vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, whole));
            vertex.Part = part;
            _vertices.Add(vertex);
        }
        return AddTriangles(mesh, first, whole);
    }

    /// <summary>Adds a figure that never moves, in a pose.</summary>
    public MeshBuilder Add(Figure figure, Matrix4x4 placement, Pose? pose = null)
    {
        Span<Matrix4x4> places = stackalloc Matrix4x4[Figure.MostParts];
        figure.Solve(placement * _group, pose is null ? default : figure.Fit(pose), places);
        var first = _vertices.Count;
        foreach (ref readonly var old in figure.Mesh.Vertices)
        {
            var vertex = old;
            vertex.Position = Vector3.Transform(vertex.Position, places[old.Part]);
            vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, places[old.Part]));
            vertex.Part = 0;
            _vertices.Add(vertex);
        }
        return AddTriangles(figure.Mesh, first, placement * _group);
    }

    /// <summary>A mirroring placement would turn the triangles inside out, so their winding is reversed then.</summary>
    private MeshBuilder AddTriangles(MeshData mesh, int first, Matrix4x4 placement)
    {
        var (second, third) = placement.GetDeterminant() < 0 ? (2, 1) : (1, 2);
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            _indices.Add(first + mesh.Indices[i]);
            _indices.Add(first + mesh.Indices[i + second]);
            _indices.Add(first + mesh.Indices[i + third]);
        }
        return this;
    }

    internal static readonly Matrix4x4 MirrorX = Matrix4x4.CreateScale(-1, 1, 1);

    internal static Vector3 Hex(string hex) => Color.Hex(hex).Rgb;

    internal static Matrix4x4 Rotation(float x, float y, float z) =>
        Matrix4x4.CreateRotationZ(float.DegreesToRadians(z)) * Matrix4x4.CreateRotationX(float.DegreesToRadians(x)) *
        Matrix4x4.CreateRotationY(float.DegreesToRadians(y));

    internal static Matrix4x4 Placement(float x, float y, float z, float turnX, float turnY, float turnZ, float scale) =>
        Matrix4x4.CreateScale(scale) * Rotation(turnX, turnY, turnZ) * Matrix4x4.CreateTranslation(x, y, z);

    /// <summary>The wanted number of sides, or two thirds of it for a coarse mesh.</summary>
    private int Sides(int wanted, int least) => IsCoarse ? Math.Max(Math.Min(wanted, least), wanted * 2 / 3) : wanted;

    private float Unit()
    {
        _state = _state * 1664525 + 1013904223;
        return (_state >> 8) / 16777216f;
    }
}
