namespace Quendal.Engine;

/// <summary>A ring on the floor that fills clockwise: a charge, a wait.</summary>
public sealed class GroundArc : SceneEffect
{
    public float Radius { get; set; } = 0.84f;

    public float Width { get; set; } = 0.2f;

    /// <summary>0 to 1.</summary>
    public float Progress { get; set; }

    public Color Color { get; set; } = "#ffd35a";

    /// <summary>The whole ring behind it.</summary>
    public Color Back { get; set; } = "#1a1230b0";

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        if (Progress <= 0)
            return;
        var at = Object.DrawnPose.Position;
        at.Y = 0.045f;
        var filled = Math.Min(1, Progress);
        var (inner, outer) = (Radius - Width / 2, Radius + Width / 2);
        if (Back.A > 0)
            batch.Arc(at, inner - 0.04f, outer + 0.04f, 0, 1, Back);
        at.Y += 0.005f;
        batch.Arc(at, inner - 0.12f, outer + 0.12f, 0, filled, Color.Fade(0.35f), 1);
        batch.Arc(at, inner, outer, 0, filled, Color, 0.25f);
    }
}
