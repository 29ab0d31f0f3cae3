using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Of a shot that comes back and can meet the hero a line shows the way: to where it turns round and sparks, and then to who catches it.
/// </summary>
internal sealed class WayBack : Component
{
    internal required Polyline _line;

    private readonly Vector3[] _way = new Vector3[2];
    private ReturningProjectile? _shot;
    private bool _hasTurned;

    protected override void EachFrame()
    {
        _shot ??= Object.Get<ReturningProjectile>();
        var flies = _shot is { IsDestroyed: false, Speed: > 0 };
        var comesHome = flies && _shot!.HasTurned;
        if (comesHome && !_hasTurned && Workflow.IsCreated)
            Workflow.Instance.DIContainer.Get<HitEffectFactory>()?.CreateAsync(HitEffects.Spark, Object.Position, Object.Rotation, null);
        _hasTurned = comesHome;
        if (flies)
        {
            (_way[0], _way[1]) = comesHome ? (Object.Position with { Y = 0 }, _shot!.Goal with { Y = 0 }) : (Object.Position, _shot!.Goal);
            _line.Set(_way);
        }

        _line.On = flies && HerosWay.Crosses(_line);
    }

    protected override void WhenInactive() => _hasTurned = false;
}
