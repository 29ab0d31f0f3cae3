using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Shows that a shot comes back: a ring lies where it turns round, it sparks there, and a line leads to where it is caught.</summary>
internal sealed class WayBack : Component
{
    internal required Polyline _line;
    internal required SceneObject _turn;

    private readonly Vector3[] _way = new Vector3[2];
    private ReturningProjectile? _shot;
    private bool _hasTurned;

    protected override void EachFrame()
    {
        _shot ??= Object.Get<ReturningProjectile>();
        var flies = _shot is { IsDestroyed: false, Speed: > 0 };
        _turn.Active = flies && !_shot!.HasTurned;
        if (!(_line.On = flies))
            return;
        (_way[0], _way[1]) = (Object.Position, _shot!.Goal);
        _line.Set(_way);
        _line.Strength = HerosWay.Fade(_line.Strength, HerosWay.Crosses(_line));
        _turn.Position = _way[1];
        if (_shot.HasTurned && !_hasTurned && Workflow.IsCreated)
            Workflow.Instance.DIContainer.Get<HitEffectFactory>()?.CreateAsync(HitEffects.Spark, Object.Position, Object.Rotation, null);
        _hasTurned = _shot.HasTurned;
    }

    protected override void WhenInactive() => _hasTurned = false;
}
