using System.Collections;

namespace Quendal.Characters;

/// <summary>Finds out who stands in the cone. Aim markers only draw it and never ask.</summary>
internal sealed partial class FieldOfView
{
    internal Layers _targetMask;

    private readonly List<Collider> _near = [];

    /// <summary>Raised for each target that a search finds.</summary>
    public event Action<SceneObject>? OnTargeted;

    /// <summary>What the last search found.</summary>
    public List<SceneObject> VisibleTargets { get; } = [];

    /// <summary>Null accepts everybody.</summary>
    public Predicate<SceneObject>? IsValidTarget { get; set; }

    /// <summary>How the cone is drawn after a search that found nobody.</summary>
    public Material? Normal { get; init; }

    public Material? TargetDetected { get; init; }

    /// <summary>A routine for its owner to run: searches every <paramref name="delay"/> seconds, for ever.</summary>
    public IEnumerator FindTargetsWithDelay(float delay)
    {
        while (true)
        {
            yield return After.Seconds(delay);
            FindVisibleTargets();
        }
    }

    public void FindVisibleTargets()
    {
        VisibleTargets.Clear();
        _near.Clear();
        if (ViewRadius > 0)
            Physics.Overlap(Object.Position, ViewRadius, _targetMask, _near);
        foreach (var collider in _near)
        {
            if (!Sees(collider.Object.Position) || IsValidTarget?.Invoke(collider.Object) == false)
                continue;
            VisibleTargets.Add(collider.Object);
            OnTargeted?.Invoke(collider.Object);
        }

        _view.Material = VisibleTargets.Count > 0 ? TargetDetected : Normal;
    }

    private bool Sees(Vector3 target)
    {
        var way = target - Object.Position;
        var level = Turn.Unit(way with { Y = 0 });
        return Turn.Angle(level, Object.Forward) < ViewAngle / 2
            && !Physics.Ray(Object.Position + Vector3.UnitY * EyeHeight, level, way.Length(), _obstacleMask, out _);
    }
}
