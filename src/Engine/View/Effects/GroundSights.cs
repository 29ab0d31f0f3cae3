using System.Numerics;

namespace Quendal.Engine;

/// <summary>White corners on the floor close in on somebody's feet, as when one takes aim. They lie over all marks; bodies hide those behind them.</summary>
public sealed class GroundSights : SceneEffect
{
    private const int Count = 4;

    /// <summary>Metres from the middle to a corner at first, and once it has closed; the length of its arms, and their breadth with the edge.</summary>
    private const float Far = 1.9f, Near = 1.35f, Arm = 0.5f, Width = 0.24f;

    /// <summary>How much nearer and thicker they are while they tighten, and the metres that they fly apart at the end.</summary>
    private const float Nearer = 0.2f, Thicker = 0.6f, Flight = 0.9f;

    /// <summary>Metres by which the light middle lies above its edge.</summary>
    private const float Above = 0.01f;

    /// <summary>The share of their way after which they are wholly there.</summary>
    private const float Appearing = 0.08f;

    private static readonly Color White = "#fffdf6", Hem = "#140e1e", Red = "#ff3424";

    /// <summary>0 to 1: how far they have closed in.</summary>
    public float Growth { get; set; }

    /// <summary>0 to 1: how firmly they are aimed.</summary>
    public float Tightness { get; set; }

    /// <summary>0 to 1: how near they are to striking. Red runs from the corners along the sides, and meets in their middle then.</summary>
    public float Shut { get; set; }

    /// <summary>0 to 1: from whole to gone.</summary>
    public float Torn { get; set; }

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        if (Growth <= 0)
            return;
        var at = Object.DrawnPose.Position with { Y = 0.03f };
        var (width, seen) = (Width * (1 + Thicker * Tightness), Math.Min(1, Growth / Appearing) * (1 - Torn));
        var before = batch.Quads;
        for (var corner = 0; corner < Count; corner++)
        {
            var arm = Math.Max(Arm, Shut * HalfSide);
            Draw(batch, at, corner, Hem.Fade(seen), width, arm);
            Draw(batch, at + Vector3.UnitY * Above, corner, White.Fade(seen), 0.55f * width, arm);
            if (Shut > 0)
                Draw(batch, at + Vector3.UnitY * 2 * Above, corner, Red.Fade(seen), 0.35f * width, Shut * HalfSide);
        }

        batch.MoveOverLights(before);
    }

    private float HalfSide => (float.Lerp(Far, Near, Growth) * (1 - Nearer * Tightness) + Flight * Torn) / MathF.Sqrt(2);

    /// <summary>Two arms that meet at its outer point, each along a side of the square that all of them make.</summary>
    private void Draw(EffectBatch batch, Vector3 at, int corner, Color colour, float width, float arm)
    {
        var (x, z) = (corner % 2 * 2 - 1, corner / 2 * 2 - 1);
        var point = at + new Vector3(x, 0, z) * HalfSide;
        DrawArm(new Vector3(-x, 0, 0), Vector3.UnitZ);
        DrawArm(new Vector3(0, 0, -z), Vector3.UnitX);

        void DrawArm(Vector3 way, Vector3 aside)
        {
            var (from, to, side) = (point - way * (width / 2), point + way * arm, aside * (width / 2));
            batch.Quad(EffectShape.Solid, from - side, from + side, to + side, to - side, colour, colour, 0);
        }
    }
}
