using System.Runtime.InteropServices;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Shows where a shot still flies to until it gets to the hero: the line that announced it ends as it leaves. Of those that cannot meet him only such are seen
/// that bounce.
/// </summary>
internal sealed class WayAhead : Component
{
    /// <summary>So many metres beyond the hero a line ends, unless its shot comes back from a wall.</summary>
    private const float Beyond = 1;

    internal required Polyline _line;

    private readonly List<Vector3> _way = [];
    private Vector3 _ahead, _end;
    private BaseProjectile? _shot;

    protected override void EachFrame()
    {
        _shot ??= Object.Get<BaseProjectile>();
        if (!(_line.On = _shot is { IsDestroyed: false, Speed: > 0 }))
            return;
        if (_ahead != Object.Forward)
            Trace(_shot!);
        while (_way.Count > 2 && Vector3.Dot(_way[1] - Object.Position, _ahead) <= 0)
            _way.RemoveAt(1);
        _way[0] = Object.Position;
        var bounces = _shot!.BouncesCountToDestroy > 0;
        _line.Set(CollectionsMarshal.AsSpan(_way)[..(bounces ? _way.Count : CountToHero())]);
        _line.Strength = HerosWay.Fade(_line.Strength, HerosWay.Crosses(_line), bounces ? HerosWay.Aside : 0);
    }

    protected override void WhenInactive() => (_ahead, _line.On, _line.Strength) = (default, false, 1);

    private int CountToHero()
    {
        var far = Math.Max(Vector3.Dot(HerosWay.Here - Object.Position, _ahead) + Beyond, 0);
        if (_way.Count == 2)
            _way[1] = Object.Position + _ahead * Math.Min(far, Vector3.Distance(Object.Position, _end));
        var last = _way.FindIndex(1, place => Vector3.Dot(place - Object.Position, _ahead) >= far);
        return last < 0 ? _way.Count : last + 1;
    }

    private void Trace(BaseProjectile shot)
    {
        Span<Vector3> line = stackalloc Vector3[shot.BouncesLeft + 2];
        AimLines.Trace(line, Object.Position, _ahead = Object.Forward, GameLayers.Walls);
        _end = line[1];
        if (shot is ZigZagProjectile weaving)
        {
            weaving.Foresee(_way, line[1]);
            return;
        }

        _way.Clear();
        _way.AddRange(line);
    }
}
