using System.Runtime.InteropServices;

namespace Quendal.Characters;

/// <summary>Draws a cone on the ground that ends at walls.</summary>
internal sealed partial class FieldOfView : Component
{
    /// <summary>The height of the rays, so that they pass over thresholds.</summary>
    private const float EyeHeight = 0.3f;

    /// <summary>Scratch lists shared by all cones; each cone finishes with them before the next begins.</summary>
    private static readonly List<Vector3> ViewPoints = [], Vertices = [];

    private static readonly List<int> Triangles = [];

    /// <summary>Rays for each degree.</summary>
    internal float _meshResolution = 0.5f;

    /// <summary>Two neighbouring rays farther apart than this have an edge between them, which is looked for.</summary>
    internal float _edgeDstThreshold = 0.5f;

    internal int _edgeResolveIterations = 4;

    /// <summary>How far the cone reaches into walls.</summary>
    internal float _maskCutawayDst = 0.1f;

    internal Layers _obstacleMask;
    internal required MeshView _view;

    public float ViewRadius { get; set; }

    /// <summary>Degrees from edge to edge.</summary>
    public float ViewAngle { get; set; }

    public void Show() => _view.Enabled = true;

    public void Hide()
    {
        _view.Enabled = false;
        _view.Clear();
    }

    /// <summary>The horizontal direction at that angle: from the world's forward axis if <paramref name="angleIsGlobal"/>, or else from the object's.</summary>
    public Vector3 DirFromAngle(float angle, bool angleIsGlobal) => Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(angleIsGlobal ? angle : angle + Object.Yaw));

    protected override void EachFrameLate()
    {
        ViewPoints.Clear();
        if (ViewRadius > 0)
            Look((int)MathF.Round(ViewAngle * _meshResolution));
        Vertices.Clear();
        Triangles.Clear();
        if (ViewPoints.Count > 0)
            Fan();
        _view.Set(CollectionsMarshal.AsSpan(Vertices), CollectionsMarshal.AsSpan(Triangles));
    }

    private void Look(int steps)
    {
        var (first, last) = (Object.Yaw - ViewAngle / 2, default(ViewCastInfo));
        for (var i = 0; i <= steps && steps > 0; i++)
        {
            var cast = ViewCast(first + ViewAngle / steps * i);
            if (i > 0 && (last.Hit != cast.Hit || cast.Hit && MathF.Abs(last.Distance - cast.Distance) > _edgeDstThreshold))
                AddEdge(last, cast);
            ViewPoints.Add(cast.Point);
            last = cast;
        }
    }

    private void Fan()
    {
        Vertices.Add(Vector3.Zero);
        foreach (var point in ViewPoints)
        {
            Vertices.Add(Object.ToLocal(point) + Vector3.UnitZ * _maskCutawayDst);
            if (Vertices.Count == 2)
                continue;
            Triangles.Add(0);
            Triangles.Add(Vertices.Count - 2);
            Triangles.Add(Vertices.Count - 1);
        }
    }

    private ViewCastInfo ViewCast(float angle)
    {
        var direction = DirFromAngle(angle, angleIsGlobal: true);
        var isHit = Physics.Ray(Object.Position + Vector3.UnitY * EyeHeight, direction, ViewRadius, _obstacleMask, out var hit);
        var distance = isHit ? hit.Distance : ViewRadius;
        return new ViewCastInfo(isHit, Object.Position + direction * distance, distance, angle);
    }

    /// <summary>Adds the last point before the edge and the first one behind it.</summary>
    private void AddEdge(ViewCastInfo min, ViewCastInfo max)
    {
        var (minAngle, maxAngle, minPoint, maxPoint) = (min.Angle, max.Angle, default(Vector3?), default(Vector3?));
        for (var i = 0; i < _edgeResolveIterations; i++)
        {
            var middle = ViewCast((minAngle + maxAngle) / 2);
            if (middle.Hit == min.Hit && MathF.Abs(min.Distance - middle.Distance) <= _edgeDstThreshold)
                (minAngle, minPoint) = (middle.Angle, middle.Point);
            else
                (maxAngle, maxPoint) = (middle.Angle, middle.Point);
        }

        if (minPoint is { } near)
            ViewPoints.Add(near);
        if (maxPoint is { } far)
            ViewPoints.Add(far);
    }

    private readonly record struct ViewCastInfo(bool Hit, Vector3 Point, float Distance, float Angle);
}
