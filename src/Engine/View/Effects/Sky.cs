using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A painted sky: an upright sheet far behind everything that no fog reaches, with a moon and stars. Its object is the middle of its lower edge.
/// </summary>
public sealed class Sky : SceneEffect
{
    public float Width { get; set; } = 160;

    /// <summary>Colours by height in metres, from below.</summary>
    public IReadOnlyList<(float Height, Color Color)> Colors { get; set; } = [(0, "#e8875f"), (8, "#6a3f83"), (24, "#2a1f55")];

    /// <summary>To the right and up from the object.</summary>
    public Vector2 Moon { get; set; } = new(11, 14);

    /// <summary>0 for none.</summary>
    public float MoonSize { get; set; } = 1.2f;

    public int Stars { get; set; } = 60;

    internal override EffectPass Pass => EffectPass.Ground;

    internal override void Draw(EffectBatch batch)
    {
        for (var i = 1; i < Colors.Count; i++)
        {
            var (low, high) = (Colors[i - 1], Colors[i]);
            batch.Quad(EffectShape.Solid, At(-Width / 2, low.Height), At(Width / 2, low.Height), At(Width / 2, high.Height), At(-Width / 2, high.Height),
                low.Color, high.Color, 0);
        }

        var (from, top) = (Colors[0].Height + (Colors[^1].Height - Colors[0].Height) * 0.4f, Colors[^1].Height);
        for (var i = 0; i < Stars; i++)
        {
            var place = At((i * 0.618f % 1 - 0.5f) * Width * 0.6f, from + i * 0.379f % 1 * (top - from));
            var glimmer = 0.4f + i % 4 * 0.12f + 0.15f * MathF.Sin(Clock.Time * 1.3f + i * 2.1f);
            batch.Face(EffectShape.Glow, place, 0.16f + i % 3 * 0.07f, ((Color)"#fff3d6").Fade(glimmer));
        }
        if (MoonSize <= 0)
            return;
        batch.Face(EffectShape.Glow, At(Moon.X, Moon.Y), MoonSize * 4, ((Color)"#ffe3b0").Fade(0.5f));
        for (var i = 0; i < 3; i++) // one over the other they make a firm disc
            batch.Face(EffectShape.Blob, At(Moon.X, Moon.Y), MoonSize, "#fff3d6", 0);

        Vector3 At(float x, float y) => Object.Position + new Vector3(x, y, 0);
    }
}
