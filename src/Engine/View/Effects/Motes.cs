using System.Numerics;

namespace Quendal.Engine;

/// <summary>Dust that drifts in the light of a room.</summary>
public sealed class Motes : SceneEffect
{
    /// <summary>The size of the room in metres, around the object.</summary>
    public Vector3 Size { get; set; } = new(10, 2.4f, 15);

    public int Count { get; set; } = 26;

    public Color Color { get; set; } = "#ffd9a0";

    /// <summary>The size of the smallest, in metres.</summary>
    public float Grain { get; set; } = 0.03f;

    /// <summary>How fast they rise, beside dust in a warm room. Below 0 they fall.</summary>
    public float Rise { get; set; } = 1;

    internal override void Draw(EffectBatch batch)
    {
        var corner = Object.Position - new Vector3(Size.X, 0, Size.Z) / 2;
        for (var i = 0; i < Count; i++)
        {
            var age = Clock.Time * (0.05f + i % 5 * 0.012f);
            var place = new Vector3(Share(i * 0.239f + MathF.Sin(age * 3 + i) * 0.02f), Share(i * 0.37f + age * Rise), Share(i * 0.251f + age * 0.3f));
            var glimmer = 0.35f + 0.2f * MathF.Sin(Clock.Time * 1.7f + i * 2.1f);
            batch.Face(EffectShape.Glow, corner + place * Size, Grain * (1 + i % 3 * 0.4f), Color.Fade(glimmer * MathF.Sin(place.Y * MathF.PI)));
        }

        static float Share(float value) => value - MathF.Floor(value);
    }
}
