using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Whom a character fights, and how far it sees. The sphere that it watches stands beside it on an object of its own.</summary>
internal class BaseEnemyModule : BaseModule
{
    private const float LongDetectionRange = 30;

    internal Layers _areaTargetsMask;

    private SphereCollider? _detectionTrigger;

    public bool RoundIsActive { get; set; }

    public float DetectionRange
    {
        get => Trigger.Radius;
        set => Trigger.Radius = value;
    }

    /// <summary>None between rounds.</summary>
    public Character? Enemy { get; set; }

    private SphereCollider Trigger => _detectionTrigger ??= Object.Get<SphereCollider>()!;

    public void ApplyLongDetectionRange() => DetectionRange = LongDetectionRange;

    public List<Character> GetEnemiesInArea(Vector3 center, Vector3 forward, float range, float angle, float minRange = 0) => [];

    public static bool IsInArea(Vector3 target, Vector3 center, float range, float angle, Vector3 forward, bool checkDistance, float minRange) => false;
}
