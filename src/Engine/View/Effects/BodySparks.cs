using System.Numerics;

namespace Quendal.Engine;

/// <summary>Small lightning that crawls over a body of the given size around its object.</summary>
public sealed class BodySparks : SceneEffect
{
    private const int Count = 5;

    public Color Color { get; set; } = "#ffe23f";

    /// <summary>Half of the body's width and its height.</summary>
    public Vector2 Size { get; set; } = new(0.4f, 1.4f);

    /// <summary>Several sparks on one body need different values, or they would move alike.</summary>
    public int Seed { get; set; }

    internal override void Draw(EffectBatch batch)
    {
        var (at, _, scale) = Object.DrawnPose;
        for (var i = 0; i < Count; i++)
        {
            var moment = MathF.Floor(Clock.Time * 14 + i * 0.37f) + i * 17 + Seed;
            var from = Surface(moment);
            for (var bend = 1; bend <= 3; bend++)
            {
                var to = Surface(moment + bend * 0.09f) + BoltPath.Stray(moment + bend) * 0.07f;
                batch.Band(from, to, 0.09f, 0.09f, Color.Fade(0.5f), Color.Fade(0.5f));
                batch.Band(from, to, 0.025f, 0.025f, Color.White, Color.White, 0.6f);
                from = to;
            }
        }

        Vector3 Surface(float seed)
        {
            var (sin, cos) = MathF.SinCos(seed * 2.4f);
            var height = 0.5f + 0.45f * MathF.Sin(seed * 1.7f);
            return at + new Vector3(sin * Size.X, height * Size.Y, cos * Size.X) * scale;
        }
    }
}
