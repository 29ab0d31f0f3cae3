using System.Collections;

namespace Quendal.Abilities;

/// <summary>The whole room is a cake round the caster. Every second slice is served, and then it is cut anew, finer: the gaps lie elsewhere.</summary>
internal sealed class SlicesAbility : CircleAbility
{
    private float _firstYaw;

    /// <summary>How many slices the whole cake has, an even number.</summary>
    public int Count { get; set; }

    public int Rounds { get; set; }

    /// <summary>Seconds from one blow to the next warning.</summary>
    public float Interval { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        _areas?.Prepare(AreaEffectID, Count + Rounds * Count / 2);
    }

    /// <summary>The first round means the enemy.</summary>
    protected override IEnumerator IE_Cast(Action callback)
    {
        _movementModule?.Stay();
        if (_enemyModule?.Enemy is { } enemy)
        {
            var way = Turn.Unit((enemy.Object.Position - Caster.Object.Position) with { Y = 0 });
            _firstYaw = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
            _movementModule?.LookDirection(way);
        }

        _animator?.SetCasting(true);
        for (var round = 0; round < Rounds; round++)
        {
            yield return IE_AwaitEndOfMercy();
            var count = Count + round * Count / 2;
            var slice = 360f / count;
            for (var i = round % 2; i < count; i += 2)
                Announce(AreaEffectID, Caster.Object.Position with { Y = 0 }, Range, TargetDuration, this, slice, _firstYaw + i * slice);
            yield return After.Seconds(TargetDuration + Blow + (round < Rounds - 1 ? Interval : 0));
        }

        _animator?.SetCasting(false);
        yield return IE_Rest(RestDuration);
        Finish(callback);
    }
}
