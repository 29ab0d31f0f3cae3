namespace Quendal.Content;

internal static class ColorMixing
{
    /// <summary>Darker for a <paramref name="share"/> below 1, and lighter above.</summary>
    public static Color Dim(this Color color, float share) =>
        new(MathF.Min(color.R * share, 1), MathF.Min(color.G * share, 1), MathF.Min(color.B * share, 1), color.A);

    public static Color Mix(this Color color, Color other, float share) => Engine.Mix.Between(color, other, share);
}
