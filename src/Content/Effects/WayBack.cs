using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Shows that a shot comes back: it sparks where it turns round, and if it can meet the hero then, a line leads to who catches it.</summary>
internal sealed class WayBack : Component
{
    internal required Polyline _line;

    private readonly Vector3[] _way = new Vector3[2];
    private ReturningProjectile? _shot;
    private bool _hasTurned;

    protected override void EachFrame()
    {
        _shot ??= Object.Get<ReturningProjectile>();
        var comesHome = _shot is { IsDestroyed: false, Speed: > 0, HasTurned: true };
        if (comesHome && !_hasTurned && Workflow.IsCreated)
            Workflow.Instance.DIContainer.Get<HitEffectFactory>()?.CreateAsync(HitEffects.Spark, Object.Position, Object.Rotation, null);
        _hasTurned = comesHome;
        if (comesHome)
        {
            (_way[0], _way[1]) = (Object.Position with { Y = 0 }, _shot!.Goal with { Y = 0 });
            _line.Set(_way);
        }

        _line.On = comesHome && HerosWay.Crosses(_line);
    }

    protected override void WhenInactive() => _hasTurned = false;
}
