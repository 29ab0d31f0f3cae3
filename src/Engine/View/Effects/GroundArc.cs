namespace Quendal.Engine;

/// <summary>A ring on the floor that fills clockwise: a charge, a wait.</summary>
public sealed class GroundArc : SceneEffect
{
    /// <summary>The dashes of a whole ring, and the share of each that is seen.</summary>
    private const int Dashes = 12;

    private const float Dash = 0.6f;

    public float Radius { get; set; } = 0.84f;

    public float Width { get; set; } = 0.2f;

    /// <summary>0 to 1.</summary>
    public float Progress { get; set; }

    public Color Color { get; set; } = "#ffd35a";

    /// <summary>The whole ring behind it.</summary>
    public Color Back { get; set; } = "#1a1230b0";

    /// <summary>Of what is not filled yet and waits for something: it lies there in dashes. Transparent for nothing.</summary>
    public Color Open { get; set; } = Color.Clear;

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
        for (var dash = MathF.Ceiling(filled * Dashes); Open.A > 0 && dash < Dashes; dash++)
            batch.Arc(at, inner, outer, (dash + (1 - Dash) / 2) / Dashes, (dash + (1 + Dash) / 2) / Dashes, Open, 0.25f);
    }
}
