using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// The light of a scene: key light, sky and ground, rim, fog and grade. A scene that is added may bring its own and put the old one back.
/// Colours are factors of light and may pass 1.
/// </summary>
public sealed record Lighting
{
    static Lighting() => Statics.OnReset(() => Current = Dungeon);

    /// <summary>Torches in violet darkness.</summary>
    public static Lighting Dungeon { get; } = new();

    public static Lighting Current { get; set; } = Dungeon;

    /// <summary>Towards the light.</summary>
    public Vector3 Key { get; init; } = new(-0.45f, 1, -0.35f);

    public Vector3 KeyColour { get; init; } = new(1.42f, 1.13f, 0.8f);

    public Vector3 Sky { get; init; } = new(0.33f, 0.36f, 0.6f);

    public Vector3 Ground { get; init; } = new(0.22f, 0.14f, 0.19f);

    public Vector3 Rim { get; init; } = new(0.5f, 0.35f, 0.9f);

    public Vector3 RimColour { get; init; } = new(0.3f, 0.42f, 0.75f);

    public Color Fog { get; init; } = "#1b1430";

    /// <summary>Metres from the eye where fog begins, and over how many it closes.</summary>
    public float FogStart { get; init; } = 26;

    public float FogRange { get; init; } = 26;

    /// <summary>Height below which the dark rises, and over how many metres it closes.</summary>
    public float DarkBelow { get; init; } = -0.1f;

    public float DarkRange { get; init; } = 3.5f;

    public float Exposure { get; init; } = 1;

    public float Vignette { get; init; } = 0.55f;

    /// <summary>Shadows fall within this many metres of where the main camera looks.</summary>
    public float ShadowReach { get; init; } = 11;

    /// <summary>With colours between these and the other's. All else stays, also where the light comes from.</summary>
    public Lighting Towards(Lighting other, float share) => this with
    {
        KeyColour = Mix.Between(KeyColour, other.KeyColour, share),
        Sky = Mix.Between(Sky, other.Sky, share),
        Ground = Mix.Between(Ground, other.Ground, share),
        RimColour = Mix.Between(RimColour, other.RimColour, share),
        Fog = Mix.Between(Fog, other.Fog, share),
    };
}
