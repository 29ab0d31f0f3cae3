using SkiaSharp;

namespace Quendal.Content;

/// <summary>Makes a family of one drawing: the same potion in red, blue and gold.</summary>
/// <param name="Hue">How far every colour is turned, in degrees: from red, 120 is green and 240 blue.</param>
/// <param name="Paler">1 takes all colour away.</param>
/// <param name="Darker">1 is black.</param>
internal readonly record struct IconTint(float Hue, float Paler = 0, float Darker = 0)
{
    /// <summary>The luminance weights of the three channels.</summary>
    private const float Red = 0.213f, Green = 0.715f, Blue = 0.072f;

    /// <summary>A colour filter that keeps only the pixels as dark as the icons' outline.</summary>
    private static readonly float[] OutlineOnly = [1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, -6, -12, -2, 3, 0];

    /// <summary>The outline keeps its colour, which all icons share.</summary>
    public void Paint(Sprite icon, SKCanvas canvas)
    {
        if (this == default)
        {
            icon.Paint(canvas);
            return;
        }
        using var tint = Filter();
        using var outline = SKColorFilter.CreateColorMatrix(OutlineOnly);
        foreach (var filter in new[] { tint, outline })
        {
            using var paint = new SKPaint { ColorFilter = filter };
            canvas.SaveLayer(paint);
            icon.Paint(canvas);
            canvas.Restore();
        }
    }

    private SKColorFilter Filter()
    {
        // a hue rotation: colours turn about the grey axis, so greys stay what they are
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Hue));
        return SKColorFilter.CreateColorMatrix(
        [
            .. Row(Red + cos * (1 - Red) - sin * Red, Green - cos * Green - sin * Green, Blue - cos * Blue + sin * (1 - Blue)),
            .. Row(Red - cos * Red + sin * 0.143f, Green + cos * (1 - Green) + sin * 0.14f, Blue - cos * Blue - sin * 0.283f),
            .. Row(Red - cos * Red - sin * (1 - Red), Green - cos * Green + sin * Green, Blue + cos * (1 - Blue) + sin * Blue),
            0, 0, 0, 1, 0,
        ]);
    }

    private float[] Row(float r, float g, float b)
    {
        var (strong, light) = (1 - Paler, 1 - Darker);
        return [light * (strong * r + Paler * Red), light * (strong * g + Paler * Green), light * (strong * b + Paler * Blue), 0, 0];
    }
}
