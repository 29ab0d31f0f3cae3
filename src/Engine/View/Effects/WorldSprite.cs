using System.Numerics;

namespace Quendal.Engine;

/// <summary>A picture of the interface that stands in the world and looks at the camera: the sign over a door.</summary>
public sealed class WorldSprite : SceneEffect
{
    public Sprite? Sprite { get; set; }

    /// <summary>Height in metres at a scale of 1.</summary>
    public float Height { get; set; } = 0.6f;

    public Color Color { get; set; } = Color.White;

    /// <summary>
    /// It is drawn so many metres nearer to the camera, and as much smaller: it looks the same, but what stands close before it does not hide it.
    /// </summary>
    public float Nearer { get; set; }

    internal override void Draw(EffectBatch batch)
    {
        if (Sprite is not { } sprite)
            return;
        var (at, _, scale) = Object.DrawnPose;
        var share = Nearer / Math.Max(1, Vector3.Distance(batch.Eye, at));
        batch.Sign(sprite, sprite.Size, sprite.Paint, Vector3.Lerp(at, batch.Eye, share), Height * scale.X * (1 - share), Color);
    }
}
