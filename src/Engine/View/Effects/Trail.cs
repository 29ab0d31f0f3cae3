using System.Numerics;

namespace Quendal.Engine;

/// <summary>A band behind something that moves, thinner and fainter with age.</summary>
public sealed class Trail : SceneEffect
{
    private const int Most = 32;

    private readonly (Vector3 At, float Time)[] _points = new (Vector3, float)[Most];
    private int _newest = -1, _count;

    /// <summary>While false, no points are added and the trail fades away.</summary>
    public bool On { get; set; } = true;

    /// <summary>Seconds that a point of it lasts.</summary>
    public float Time { get; set; } = 0.25f;

    public float Width { get; set; } = 0.12f;

    public Color Color { get; set; } = "#ffdf9a";

    public float Add { get; set; } = 1;

    /// <summary>Forgets where it was: before a shot is used again.</summary>
    public void Clear() => _count = 0;

    internal override void Joined()
    {
        base.Joined();
        Clear();
    }

    internal override void Move()
    {
        while (_count > 0 && Clock.Time - _points[Index(_count - 1)].Time > Time)
            _count--;
        var at = Object.DrawnPose.Position;
        if (!On || _count > 0 && Vector3.DistanceSquared(_points[_newest].At, at) < 0.0025f)
            return;
        _newest = (_newest + 1) % Most;
        _points[_newest] = (at, Clock.Time);
        _count = Math.Min(_count + 1, Most);
    }

    internal override void Draw(EffectBatch batch)
    {
        var (last, lastFresh) = On ? (Object.DrawnPose.Position, 1f) : (_count > 0 ? _points[_newest].At : default, 0f);
        for (var i = 0; i < _count; i++)
        {
            var (at, time) = _points[Index(i)];
            var fresh = Math.Clamp(1 - (Clock.Time - time) / Time, 0, 1);
            if (On || i > 0)
                batch.Band(at, last, Width * fresh, Width * lastFresh, Color.Fade(fresh * fresh), Color.Fade(lastFresh * lastFresh), Add);
            (last, lastFresh) = (at, fresh);
        }
    }

    private int Index(int back) => (_newest - back + Most) % Most;
}
