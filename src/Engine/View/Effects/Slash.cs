using System.Numerics;

namespace Quendal.Engine;

/// <summary>The arc that a blade leaves behind. It sweeps once each time the object is shown; ahead is the object's forward.</summary>
public sealed class Slash : SceneEffect
{
    private float _shownAt;

    public float Radius { get; set; } = 1.85f;

    /// <summary>Degrees swept from left to right.</summary>
    public float Angle { get; set; } = 185;

    public float Duration { get; set; } = 0.3f;

    public Color Color { get; set; } = "#0a5fd8";

    public Color Edge { get; set; } = "#39c4ff";

    /// <summary>0 to 1.</summary>
    public float Strength { get; set; } = 1;

    internal override void Joined()
    {
        base.Joined();
        _shownAt = Clock.Time;
    }

    internal override void Draw(EffectBatch batch)
    {
        var age = (Clock.Time - _shownAt) / Duration;
        if (age is < 0 or > 1)
            return;
        var (at, turn, scale) = Object.DrawnPose;
        var radius = Radius * scale.X;
        var sweep = Math.Min(1, 0.35f + age * 2.2f);
        var fade = Strength * (age < 0.5f ? 1 : 1 - (age - 0.5f) * 2);
        var tilt = turn * Quaternion.CreateFromYawPitchRoll(0, 0.18f, 0.12f);
        var (from, to) = (-Angle / 2 + Angle * Math.Max(0, age - 0.45f), -Angle / 2 + Angle * sweep);
        batch.Sickle(at, tilt, radius * 0.38f, radius, from, to, Edge.Fade(fade), Color.Fade(fade));
        batch.Sickle(
            at + new Vector3(0, 0.02f, 0), tilt, radius * 0.77f, radius * 1.015f, from + 12, to + 2, Color.White.Fade(fade), ((Color)"#9fecff").Fade(fade));
    }
}
