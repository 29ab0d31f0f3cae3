namespace Quendal.Engine;

/// <summary>A picture of the interface that stands in the world and looks at the camera: the sign over a door.</summary>
public sealed class WorldSprite : SceneEffect
{
    public Sprite? Sprite { get; set; }

    /// <summary>Height in metres at a scale of 1.</summary>
    public float Height { get; set; } = 0.6f;

    public Color Color { get; set; } = Color.White;

    internal override void Draw(EffectBatch batch)
    {
        if (Sprite is not { } sprite)
            return;
        var (at, _, scale) = Object.DrawnPose;
        batch.Sign(sprite, sprite.Size, sprite.Paint, at, Height * scale.X, Color);
    }
}
