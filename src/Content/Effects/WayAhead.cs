using System.Runtime.InteropServices;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Shows where a shot still flies to until it gets to the hero: the line that announced it ends as it leaves. Only that of the shot that meets him next is
/// bright, and of one that bounces only the way to him is seen. Of those that cannot meet him only such are seen that bounce, faintly and to their next wall.
/// </summary>
internal sealed class WayAhead : Component
{
    /// <summary>So many metres beyond the hero a line ends, unless its shot comes back from a wall.</summary>
    private const float Beyond = 1;

    /// <summary>How much is left of the line of a shot that comes later, and of one that bounces and cannot meet him.</summary>
    private const float Later = 0.4f, Elsewhere = 0.25f;

    /// <summary>All that fly.</summary>
    private static readonly List<WayAhead> Flying = [];

    internal required Polyline _line;

    private readonly List<Vector3> _way = [];
    private Vector3 _ahead, _end;
    private BaseProjectile? _shot;

    /// <summary>Seconds until it gets to the hero; infinity if it does not.</summary>
    private float _comesIn = float.PositiveInfinity;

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
        var part = HerosWay.PartTo(_line);
        _line.Parts = Math.Max(part, 1);
        _comesIn = part > 0 ? MetresTo(part) / _shot.Speed : float.PositiveInfinity;
        var isNext = part > 0 && IsNext();
        _line.Strength = HerosWay.Fade(_line.Strength, isNext, part > 0 ? Later : bounces ? Elsewhere : 0);
    }

    protected override void WhenActive() => Flying.Add(this);

    protected override void WhenInactive()
    {
        Flying.Remove(this);
        (_ahead, _line.On, _line.Strength, _comesIn) = (default, false, 1, float.PositiveInfinity);
    }

    private bool IsNext()
    {
        foreach (var other in Flying)
            if (other._comesIn < _comesIn)
                return false;
        return true;
    }

    private float MetresTo(int part)
    {
        var metres = 0f;
        for (var i = 1; i < part; i++)
            metres += Vector3.Distance(_line.Points[i - 1], _line.Points[i]);
        return metres + Vector3.Distance(_line.Points[part - 1], HerosWay.Here);
    }

    private int CountToHero()
    {
        var far = Math.Max(Vector3.Dot(HerosWay.Here - Object.Position, _ahead) + Beyond, 0);
        if (_way.Count == 2)
            _way[1] = Object.Position + _ahead * Math.Min(far, Vector3.Distance(Object.Position, _end));
        var last = 1;
        while (last < _way.Count && Vector3.Dot(_way[last] - Object.Position, _ahead) < far)
            last++;
        return Math.Min(last + 1, _way.Count);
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
