using System.Numerics;

namespace Quendal.Engine;

/// <summary>Streaks of light that come, drift a little and go: what makes still water move.</summary>
public sealed class Glints : SceneEffect
{
    /// <summary>The places of the streaks, relative to its object.</summary>
    public IReadOnlyList<Vector3> Places { get; init; } = [];

    public Color Color { get; set; } = "#c8ecff";

    /// <summary>How far each wanders while it is seen, which is also the way it lies.</summary>
    public Vector3 Drift { get; init; } = new(0.6f, 0, 0);

    public float Width { get; init; } = 0.045f;

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        var origin = Object.Position;
        for (var i = 0; i < Places.Count; i++)
        {
            var age = (Clock.Time * (0.3f + i % 4 * 0.05f) + i * 0.618f) % 1;
            var shown = MathF.Sin(age * MathF.PI);
            var length = 0.2f + i % 3 * 0.12f;
            var (x, z) = Drift.X == 0 ? (Width, length) : (length, Width);
            batch.Ground(EffectShape.Blob, origin + Places[i] + Drift * (age - 0.5f), x, z, Color.Fade(shown * shown), 0.7f);
        }
    }
}
