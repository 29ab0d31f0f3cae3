using System.Numerics;

namespace Quendal.Engine;

/// <summary>Lightning that jumps from object to object. Those that are gone are left out.</summary>
public sealed class BoltPath : SceneEffect
{
    private const int Bends = 9;

    private readonly List<SceneObject> _path = [];
    private float _start;

    public Color Color { get; set; } = "#ffe23f";

    public float Width { get; set; } = 0.1f;

    /// <summary>How far it strays from the straight way, as a share of it.</summary>
    public float Wildness { get; set; } = 0.09f;

    /// <summary>How far above its objects it jumps: fighters and crates stand on their feet.</summary>
    public float Rise { get; set; }

    /// <summary>Seconds in which it pales once it is switched on; 0 for never.</summary>
    public float Life { get; set; }

    public void Set(IEnumerable<SceneObject> objects)
    {
        _path.Clear();
        _path.AddRange(objects);
    }

    internal override void Joined()
    {
        _start = Clock.Time;
        base.Joined();
    }

    internal override void Draw(EffectBatch batch)
    {
        var light = Life <= 0 ? 1 : 1 - (Clock.Time - _start) / Life;
        if (light <= 0)
            return;
        SceneObject? last = null;
        for (var i = 0; i < _path.Count; i++)
        {
            if (!_path[i].Exists())
                continue;
            if (last is not null)
                Bolt(batch, last.Position + Vector3.UnitY * Rise, _path[i].Position + Vector3.UnitY * Rise, i, light);
            last = _path[i];
        }
    }

    /// <summary>Draws one bolt; its bends change thirty times a second.</summary>
    internal void Bolt(EffectBatch batch, Vector3 from, Vector3 to, int seed, float light)
    {
        var moment = MathF.Floor(Clock.Time * 30);
        var length = Vector3.Distance(from, to);
        for (var strand = 0; strand < 2; strand++)
        {
            var at = from;
            for (var i = 1; i <= Bends; i++)
            {
                var share = i / (float)Bends;
                var next = Vector3.Lerp(from, to, share);
                if (i < Bends)
                    next += Stray(seed * 31 + i * 7 + strand * 101 + moment * 13) * length * Wildness * MathF.Sin(share * MathF.PI) * (1 + strand * 0.6f);
                var width = Width * (strand == 0 ? 1 : 0.45f);
                batch.Band(at, next, width * 1.8f, width * 1.8f, Color.Fade(0.4f * light), Color.Fade(0.4f * light));
                batch.Face(EffectShape.Glow, next, width * 4, Color.Fade(0.4f * light));
                batch.Band(at, next, width * 0.55f, width * 0.55f, Color.White.Fade(0.9f * light), Color.White.Fade(0.9f * light), 0.6f);
                at = next;
            }
        }
        batch.Face(EffectShape.Glow, to, Width * 5, Color.Fade(0.7f * light));
        batch.Face(EffectShape.Spark, to, Width * 4, Color.White.Fade(light), 0.7f, moment * 47);
    }

    internal static Vector3 Stray(float seed) =>
        new(MathF.Sin(seed * 12.9898f), MathF.Sin(seed * 78.233f), MathF.Sin(seed * 37.719f));
}
