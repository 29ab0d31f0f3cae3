using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Whom a character fights, and how far it sees. The module shares an object of its own with the trigger sphere that it watches.</summary>
internal class BaseEnemyModule : BaseModule
{
    private const float LongDetectionRange = 30;

    /// <summary>
    /// An enemy is seen as soon as the edge of his body is, but reached only at his middle. So it is the width of common ones: with more, somebody who stands
    /// still could be in reach and not be seen.
    /// </summary>
    private const float DetectionMargin = BodySize.Common;

    internal Layers _areaTargetsMask;

    private readonly List<Collider> _near = [];
    private SphereCollider? _detectionTrigger;
    private Character? _enemy, _marked;

    public bool RoundIsActive { get; set; }

    public float DetectionRange
    {
        get => Trigger.Radius;
        set => Trigger.Radius = value;
    }

    /// <summary>Null between rounds. It is marked as targeted, unless somebody else is aimed at.</summary>
    public Character? Enemy
    {
        get => RoundIsActive ? _enemy.OrNull() : null;
        set
        {
            if (value == _enemy)
                return;
            _enemy = value;
            Mark();
        }
    }

    /// <summary>Whom the next shot is meant for, if a shot is being aimed.</summary>
    public Character? Aimed
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            Mark();
        }
    }

    /// <summary>Somebody has been struck, and it knows.</summary>
    public bool IsAlarmed => DetectionRange >= LongDetectionRange;

    /// <summary>Metres to the middle of the farthest enemy that counts: a giant's edge comes into sight long before he can be hit.</summary>
    public virtual float Reach => DetectionRange + DetectionMargin;

    private SphereCollider Trigger => _detectionTrigger ??= Object.Get<SphereCollider>()!;

    public override void RoundStarted()
    {
        base.RoundStarted();
        RoundIsActive = true;
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        Enemy = null;
        RoundIsActive = false;
    }

    /// <summary>How far to look with shots that reach so far: whoever is seen can be hit.</summary>
    public static float SightFor(float attackRange) => attackRange - DetectionMargin;

    public void ApplyLongDetectionRange() => DetectionRange = LongDetectionRange;

    public List<Character> GetEnemiesInArea(Vector3 center, Vector3 forward, float range, float angle, float minRange = 0)
    {
        var enemies = new List<Character>();
        FindEnemiesInArea(enemies, center, forward, range, angle, minRange);
        return enemies;
    }

    /// <summary>For those who look all the time: fills their own list anew.</summary>
    public void FindEnemiesInArea(List<Character> enemies, Vector3 center, Vector3 forward, float range, float angle, float minRange = 0)
    {
        enemies.Clear();
        Physics.Overlap(center, range, _areaTargetsMask, _near);
        foreach (var collider in _near)
            if (collider.Object.Get<Character>() is { } enemy
                && IsInArea(enemy.HitableTransform.Position, center, range, angle, forward, minRange > 0, minRange))
                enemies.Add(enemy);
    }

    /// <summary>Unlike <see cref="Cone.IsInArea"/> it does not accept a target merely for standing close.</summary>
    public static bool IsInArea(Vector3 target, Vector3 center, float range, float angle, Vector3 forward, bool checkDistance, float minRange)
    {
        var way = target - center;
        var distance = way.LengthSquared();
        return (!checkDistance || (distance <= range * range && distance >= minRange * minRange)) && Turn.Angle(way, forward) <= angle / 2;
    }

    private void Mark()
    {
        var marked = Aimed.OrNull() ?? _enemy;
        if (marked == _marked)
            return;
        _marked.OrNull()?.MarkTargeted(null, false);
        _marked = marked;
        _marked?.MarkTargeted(null, true);
    }
}
