/*
 * Holds a room's look in two components, whose values are fixed at creation and copied when a
 * caller passes a light or effects to ApplyTo. Neither remembers what it overwrites.
 */
namespace Quendal.Dungeon;

/// <summary>Sets the light that the hero carries in this room.</summary>
internal sealed class PlayerLightSetting : Component
{
    public float Range { get; init; } = 6;
    public Color Color { get; init; } = Color.White;
    public float Intensity { get; init; } = 1;

    /// <summary>
    /// Overwrites all three values, so a room that sets none gives range 6, white and intensity 1.
    /// </summary>
    public void ApplyTo(Light? light)
    {
        if (light is not null)
            (light.Range, light.Color, light.Intensity) = (Range, Color, Intensity);
    }
}

/// <summary>Sets the colour grading of this room.</summary>
internal sealed class PostProcessingSettings : Component
{
    public bool LUT { get; init; }
    public ColourTable? LUTSource { get; init; }
    public bool Vignette { get; init; }
    public Color VignetteColor { get; init; }
    public float VignetteAmount { get; init; }
    public float VignetteSoftness { get; init; }

    /// <summary>
    /// The table is copied even if null or switched off, so none stays from before; blood and curse
    /// are left alone.
    /// </summary>
    public void ApplyTo(PostEffects? effects)
    {
        if (effects is null)
            return;
        (effects.LUT, effects.SourceLut) = (LUT, LUTSource);
        (effects.Vignette, effects.VignetteColor) = (Vignette, VignetteColor);
        (effects.VignetteAmount, effects.VignetteSoftness) = (VignetteAmount, VignetteSoftness);
    }
}
