using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A body made of named parts that turn about their pivots, with named places to hold things. Shared by all who wear it.
/// It is composed as one looks at it from the front, x to the viewer's right, so that its left hand is at +x; it then stands in the
/// game's axes, facing +z with its right hand at +x.
/// </summary>
public sealed class Figure(string name)
{
    /// <summary>More parts than this do not fit into one draw call.</summary>
    public const int MostParts = 24;

    private readonly List<Part> _parts = [];
    private readonly Dictionary<string, Mount> _mounts = [];
    private readonly Dictionary<Clip, PartPose[][]> _fitted = [];
    private MeshData? _mesh, _crowdMesh, _hull, _crowdHull;
    private Color? _mainColour;
    private Box? _bounds;

    public string Name { get; } = name;

    public Movements Movements { get; init; } = new();

    public int PartCount => _parts.Count;

    /// <summary>All parts in one mesh, each vertex carrying its part's index.</summary>
    public MeshData Mesh => _mesh ?? BuildOnce();

    /// <summary>The mesh with about half the faces, for a figure that is one of very many, or small in the picture.</summary>
    public MeshData CrowdMesh => _crowdMesh ??= Build(isCoarse: true);

    /// <summary>The simplified mesh that outline and silhouette are drawn from.</summary>
    public MeshData Hull => _hull ??= MeshSummary.Hull(Mesh);

    public MeshData CrowdHull => _crowdHull ??= MeshSummary.Hull(CrowdMesh);

    /// <summary>The colour that covers most of it.</summary>
    public Color MainColour => _mainColour ??= MeshSummary.MainColour(Mesh);

    /// <summary>The bounding box at rest.</summary>
    public Box Bounds => _bounds ??= Measure();

    /// <summary>A thing in one piece: a weapon, a crate.</summary>
    public static Figure Solid(string name, Action<MeshBuilder> build, float low = 0.75f, float high = 1.1f) =>
        new Figure(name).With("body", "", 0, 0, 0, build, low, high);

    /// <summary>Adds a part at its pivot from its parent's. Each is shaded from dark at its foot to light at its top.</summary>
    public Figure With(string part, string parent, float x, float y, float z, Action<MeshBuilder> build, float low = 0.74f, float high = 1.1f)
    {
        if (_parts.Count == MostParts)
            throw new InvalidOperationException($"{Name} has too many parts");
        _parts.Add(new Part(part, Find(parent), new Vector3(-x, y, z), build, low, high));
        (_mesh, _crowdMesh, _hull, _crowdHull, _bounds, _mainColour) = (null, null, null, null, null, null);
        return this;
    }

    /// <summary>A named place on a part: a hand, the back.</summary>
    public Figure Mounting(string mount, string part, float x, float y, float z, float turnX = 0)
    {
        _mounts[mount] = new Mount(Find(part), MeshBuilder.Placement(-x, y, z, turnX, 0, 0, 1));
        return this;
    }

    /// <summary>Makes now what would otherwise be made when it is first drawn or asked for.</summary>
    public void Prepare() => _ = (Hull, CrowdHull, MainColour);

    /// <summary>Where each part stands for a pose. Without a pose, at rest.</summary>
    public void Solve(in Matrix4x4 world, ReadOnlySpan<PartPose> pose, Span<Matrix4x4> result)
    {
        for (var i = 0; i < _parts.Count; i++)
        {
            var part = _parts[i];
            var local = Matrix4x4.CreateTranslation(part.Pivot);
            if (!pose.IsEmpty && pose[i] is var bent && bent != PartPose.Rest)
                local = Matrix4x4.CreateScale(bent.Scale) * MeshBuilder.Rotation(bent.Turn.X, bent.Turn.Y, bent.Turn.Z) *
                    Matrix4x4.CreateTranslation(part.Pivot + bent.Shift);
            result[i] = local * (part.Parent < 0 ? world : result[part.Parent]);
        }
    }

    /// <summary>Where a mount is, once the parts are solved; an unknown one stands at the root.</summary>
    public Matrix4x4 Place(string mount, ReadOnlySpan<Matrix4x4> solved) =>
        _mounts.TryGetValue(mount, out var found) ? found.Place * solved[Math.Max(0, found.Part)] : solved[0];

    public PartPose[] Fit(Pose pose) => [.. _parts.Select(part => pose.Of(part.Name))];

    /// <summary>A clip's poses in the order of this figure's parts.</summary>
    internal PartPose[][] Fit(Clip clip)
    {
        if (!_fitted.TryGetValue(clip, out var poses))
            _fitted[clip] = poses = [.. clip.Keys.Select(key => Fit(key.Pose))];
        return poses;
    }

    /// <summary>Whether both move alike, whatever they look like.</summary>
    internal bool HasPartsOf(Figure other) =>
        Movements == other.Movements && _parts.Select(part => part.Name).SequenceEqual(other._parts.Select(part => part.Name));

    /// <summary>Hips and legs, which a walking body keeps to itself.</summary>
    internal bool IsLower(int part) => _parts[part].Name is ['l', 'e', 'g', ..] or "hips";

    private Box Measure()
    {
        Span<Matrix4x4> places = stackalloc Matrix4x4[MostParts];
        Solve(Matrix4x4.Identity, default, places);
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly var vertex in Mesh.Vertices)
        {
            var at = Vector3.Transform(vertex.Position, places[vertex.Part]);
            (min, max) = (Vector3.Min(min, at), Vector3.Max(max, at));
        }
        return Mesh.Vertices.IsEmpty ? default : new Box(min, max);
    }

    /// <summary>At the start a spare processor may ask for the mesh too.</summary>
    private MeshData BuildOnce()
    {
        lock (_parts)
            return _mesh ??= Build(isCoarse: false);
    }

    private MeshData Build(bool isCoarse)
    {
        var whole = new MeshBuilder();
        for (var i = 0; i < _parts.Count; i++)
        {
            var solids = new MeshBuilder { IsCoarse = isCoarse }.Seed((uint)(Seed(Name) + i * 77));
            _parts[i].Build(solids);
            solids.Shade(_parts[i].Low, _parts[i].High);
            whole.Add(solids.ToMesh(), MeshBuilder.MirrorX, part: (byte)i);
        }
        return MeshSummary.Shell(whole.ToMesh());
    }

    private int Find(string part) => _parts.FindIndex(known => known.Name == part);

    private static int Seed(string name) => name.Aggregate(17, (sum, letter) => sum * 31 + letter) & 0xffff;

    private readonly record struct Part(string Name, int Parent, Vector3 Pivot, Action<MeshBuilder> Build, float Low, float High);

    private readonly record struct Mount(int Part, Matrix4x4 Place);
}
