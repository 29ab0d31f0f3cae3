using System.Numerics;

namespace Quendal.Engine;

/// <summary>A ball in three flat colours that covers what is behind it, other effects too: it is seen on any floor and in any light.</summary>
public sealed class Bead : SceneEffect
{
    private const float RimWidth = 0.065f, CoreShare = 0.52f;

    /// <summary>It is drawn at this share of its distance and as much smaller: it looks the same, but no body hides it.</summary>
    private const float Near = 0.8f;

    /// <summary>The radius of its body, without the rim.</summary>
    public float Radius { get; set; } = 0.2f;

    /// <summary>Its length along the object's forward, against its width.</summary>
    public float Stretch { get; set; } = 1;

    public Color Color { get; set; } = Color.White;
    public Color Rim { get; set; } = Color.Black;

    internal override EffectPass Pass => EffectPass.Front;

    internal override void Draw(EffectBatch batch)
    {
        var (at, turn, _) = Object.DrawnPose;
        var (tilt, length) = Stretch == 1 ? (0, Radius) : (batch.SpinAlong(Vector3.Transform(Vector3.UnitZ, turn)), Radius * Stretch);
        at = Vector3.Lerp(batch.Eye, at, Near);
        batch.Face(EffectShape.Disc, at, Near * (Radius + RimWidth), Rim, 0, tilt, (length + RimWidth) / (Radius + RimWidth));
        batch.Face(EffectShape.Disc, at, Near * Radius, Color, 0, tilt, Stretch);
        batch.Face(EffectShape.Disc, at, Near * Radius * CoreShare, Color.White, 0, tilt, Stretch);
    }
}
