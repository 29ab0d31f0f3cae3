using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Shows where a shot that bounces still flies to: the line that announced it ends as soon as it is on its way.</summary>
internal sealed class WayAhead : Component
{
    internal required Polyline _line;

    private Vector3[] _way = [];
    private Vector3 _ahead;
    private BaseProjectile? _shot;

    protected override void EachFrame()
    {
        _shot ??= Object.Get<BaseProjectile>();
        var bounces = _shot is { IsDestroyed: false } ? _shot.BouncesCountToDestroy : 0;
        if (!(_line.On = bounces > 0))
            return;
        if (_way.Length != bounces + 2)
            (_way, _ahead) = (new Vector3[bounces + 2], default);
        if (_ahead != Object.Forward)
            AimLines.Trace(_way.AsSpan(0, _shot!.BouncesLeft + 2), Object.Position, _ahead = Object.Forward, GameLayers.Walls);
        _way[0] = Object.Position;
        _line.Set(_way.AsSpan(0, _shot!.BouncesLeft + 2));
        _line.Strength = HerosWay.Fade(_line.Strength, HerosWay.Crosses(_line));
    }

    protected override void WhenInactive() => _ahead = default;
}
