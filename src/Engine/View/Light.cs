using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A lamp. Cameras show the four point lights nearest to what they look at; a directional one takes the place of the scene's key light.
/// </summary>
public sealed class Light : Component, IRegistered
{
    int IRegistered.Place { get; set; } = -1;

    /// <summary>Shines everywhere along its object's forward, instead of from one point.</summary>
    public bool Directional { get; set; }

    public float Range { get; set; } = 6;

    public Color Color { get; set; } = "#ff8a2e";

    public float Intensity { get; set; } = 1;

    /// <summary>0 steady to 1 restless, for flames.</summary>
    public float Flicker { get; set; }

    /// <param name="isSteady">As it shines on average.</param>
    internal Vector3 Strength(bool isSteady = false)
    {
        var time = Clock.Time * 7 + ((IRegistered)this).Place * 2.4f;
        var unrest = isSteady ? 0.5f : 0.5f + 0.3f * MathF.Sin(time) + 0.2f * MathF.Sin(time * 2.7f + 1);
        return Color.Rgb * Intensity * (1 - Flicker * 0.35f * unrest);
    }

    internal override void Joined() => Stage.Lights.Add(this);

    internal override void Left() => Stage.Lights.Remove(this);
}
