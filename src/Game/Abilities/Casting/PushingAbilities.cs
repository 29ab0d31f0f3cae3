/*
 * Knocks the enemies in a circle or cone straight away from the caster. The base class gathers
 * them into one reused list and pushes each in it; the two abilities choose the reach, the angle
 * and the direction. One pushes all round once somebody is close. The other shows a cone marker
 * while the player aims, but its cast works out the direction afresh and does not read the marker.
 */
using System.Collections;
using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>Pushes enemies away from the caster and hurts nobody.</summary>
internal abstract class PushingAbility : BaseAbility
{
    private const float PushDistance = 4, PushDuration = 0.2f;

    /// <summary>
    /// A result holds only until the next search. Nothing inside the loop of Push may search again,
    /// since changing a list while foreach walks it throws.
    /// </summary>
    private readonly List<Character> _near = [];

    /// <summary>The same list each time, filled anew.</summary>
    protected List<Character> EnemiesWithin(float range, float angle, Vector3 forward)
    {
        _enemyModule?.FindEnemiesInArea(_near, Caster.Object.Position, forward, range, angle, minRange: 0);
        return _near;
    }

    protected void Push(float range, float angle, Vector3 forward)
    {
        foreach (var enemy in EnemiesWithin(range, angle, forward))
        {
            Retort?.Strike(enemy);
            enemy.Knockback(enemy.Object.Position - Caster.Object.Position, PushDistance, PushDuration);
        }
    }
}

/// <summary>Pushes in all directions.</summary>
internal sealed class FrostNovaAbility : PushingAbility
{
    /// <summary>
    /// Somebody within 3 sets it off, but it reaches 6: one at 5 cannot start it, yet is pushed
    /// once another stands at 2.
    /// </summary>
    private const float TriggerRange = 3, Range = 6, Duration = 10;

    public override bool CanCast() => EnemiesWithin(TriggerRange, 360, Caster.Object.Forward).Count > 0;

    protected override IEnumerator IE_Cast(Action callback)
    {
        Push(Range, 360, Caster.Object.Forward);
        // The push is already done; the cast stays unfinished until this wait ends.
        yield return After.Seconds(Duration);
        Finish(callback);
    }
}

/// <summary>Pushes inside a cone that the player sees while he aims; the cone turns to the enemy by itself.</summary>
internal sealed class WaveOfForceAbility : PushingAbility
{
    private const int AreaMarker = 3;

    /// <summary>The effect that shows it.</summary>
    private const int Air = 13;

    /// <summary>Degrees per second.</summary>
    private const float TargetRotationSpeed = 360;

    private BaseAreaTarget? _target;

    public float Range { get; set; } = 5;
    public float Angle { get; set; } = 90;

    private Vector3 Way => Enemy is { } enemy ? enemy.Object.Position - Caster.Object.Position : Caster.Object.Forward;

    /// <summary>Nobody behind a wall.</summary>
    public override bool WouldStrike(Character enemy) => EnemiesWithin(Range, 360, Vector3.UnitZ).Contains(enemy);

    public override void ShowTarget()
    {
        base.ShowTarget();
        _targetFactory?.CreateAreaTargetAsync(Caster.Object.Position, Caster.Object.Rotation, Show, AreaMarker);
    }

    public override void UpdateTarget()
    {
        // There is no marker until the factory hands one to Show, nor after HideTarget.
        if (_target?.Object is not { } marker)
            return;
        marker.Position = Caster.Object.Position;
        // With an enemy it turns gradually, half a second for a half turn; without one it takes
        // the caster's rotation at once.
        marker.Rotation = _enemyModule?.Enemy is null
            ? Caster.Object.Rotation
            : Turn.Towards(marker.Rotation, Turn.Along(Way), TargetRotationSpeed * Clock.Delta);
    }

    public override void HideTarget()
    {
        base.HideTarget();
        _target?.ReturnToPool?.Invoke();
        // Forgotten, so that hiding twice does not return the same marker twice.
        _target = null;
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        var way = Way;
        _movementModule?.LookDirection(way);
        _animator?.MeleeAttack();
        _vfxFactory?.CreateAsync(Air, Caster.Object.Position, Turn.Along(way), Play);
        Push(Range, Angle, way);
        Finish(callback);
        // An iterator needs a yield; all the work is done in its first step.
        yield break;
    }

    private void Show(BaseAreaTarget marker)
    {
        _target = marker;
        (marker.Range, marker.Angle, marker.Progress) = (Range, Angle, 1);
        marker.Show();
    }
}
