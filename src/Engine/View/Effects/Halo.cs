namespace Quendal.Engine;

/// <summary>Soft light around a thing, seen from any side.</summary>
public sealed class Halo : SceneEffect
{
    public Color Color { get; set; } = "#ffcf7a";

    public float Size { get; set; } = 0.5f;

    public EffectShape Shape { get; set; } = EffectShape.Glow;

    /// <summary>Share by which it grows and shrinks, twice a second.</summary>
    public float Pulse { get; set; }

    internal override void Draw(EffectBatch batch)
    {
        var (at, _, scale) = Object.DrawnPose;
        var size = Size * scale.X * (1 + Pulse * MathF.Sin(Clock.Time * MathF.Tau * 2));
        at = batch.AboveFloor(at, size);
        batch.Face(Shape, at, size, Color);
        batch.Face(EffectShape.Glow, at, size * 0.4f, Color.White.Fade(Color.A * 0.6f));
    }
}
