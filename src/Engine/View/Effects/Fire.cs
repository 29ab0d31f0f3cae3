/*
 * Works out the light of a flame at each draw from the clock, the eye and its object's place, so
 * that nothing has to be kept between calls.
 */
using System.Numerics;

namespace Quendal.Engine;

/// <summary>The glow of a flame: two halos, a pool of light on the floor and embers that rise.</summary>
public sealed class Fire : SceneEffect
{
    private const int Embers = 6;

    public float Size { get; set; } = 1;

    public Color Color { get; set; } = "#ff8a2e";

    internal override void Draw(EffectBatch batch)
    {
        var at = Object.DrawnPose.Position;
        // Taken from the place, so that fires apart from each other do not flicker in step.
        var seed = at.X * 0.31f + at.Z * 0.17f;
        var breath = 1 + 0.06f * MathF.Sin(Clock.Time * 9 + seed * 20) + 0.04f * MathF.Sin(Clock.Time * 23 + seed * 7);
        var towards = Vector3.Normalize(batch.Eye - at) * 0.2f;
        batch.Ground(EffectShape.Glow, new Vector3(at.X * 0.97f, 0.035f, at.Z - 0.3f), 2.3f * Size, 2 * Size, Color.Fade(0.34f * breath), 1);
        batch.Face(EffectShape.Glow, at + towards, 1.15f * Size * breath, Color.Fade(0.55f));
        batch.Face(EffectShape.Glow, at + towards * 1.3f, 0.45f * Size, ((Color)"#ffd98a").Fade(0.7f * breath));
        for (var i = 0; i < Embers; i++)
        {
            // The remainder of 1 starts an ember again and again: ember 0 takes 1 / 0.45, about
            // 2.2 seconds, and ember 2 about 1.4. It has faded out by then, so its jump back down
            // is not seen.
            var age = (i * 0.618f + seed + Clock.Time * (0.45f + i % 3 * 0.12f)) % 1;
            var drift = new Vector3(MathF.Sin(i * 2.3f + seed * 9 + age * 3) * 0.25f, 0.2f + age * 1.3f, 0);
            batch.Face(EffectShape.Glow, at + drift * Size + towards, 0.035f + 0.03f * (1 - age), ((Color)"#ffb04a").Fade(1 - age));
        }
    }
}
