using SkiaSharp;

namespace Quendal.Content;

/// <summary>White shapes that panels and controls are made of; images colour them.</summary>
internal static class Shapes
{
    private const float Half = 32;

    private static readonly Dictionary<(string, float, float), Sprite> Made = [];

    static Shapes() => Statics.OnReset(Made.Clear);

    /// <summary>Its ends stay round at any height; on a square node it is a disc.</summary>
    public static Sprite Pill => Box(200);

    /// <summary>A disc that fills round its middle.</summary>
    public static readonly Sprite Disc = new("disc", 2 * Half, 2 * Half, canvas =>
    {
        using var white = White();
        canvas.DrawCircle(Half, Half, Half - 0.1f, white);
    });

    /// <summary>Light that fades towards its rim.</summary>
    public static readonly Sprite Glow = new("glow", 2 * Half, 2 * Half, canvas =>
    {
        Span<float> places = stackalloc float[9];
        Span<SKColor> colors = stackalloc SKColor[9];
        for (var i = 0; i < places.Length; i++)
        {
            var away = i / 8f;
            places[i] = away;
            colors[i] = SKColors.White.WithAlpha((byte)(255 * (1 - away) * (1 - away) * (1 + away * 0.6f)));
        }
        using var white = White();
        white.Shader = SKShader.CreateRadialGradient(new SKPoint(Half, Half), Half - 0.5f, colors.ToArray(), places.ToArray(), SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, 2 * Half, 2 * Half, white);
    });

    public static Sprite Box(float radius) => Make("box", radius, 0, 0, side => canvas =>
    {
        using var white = White();
        canvas.DrawRoundRect(0, 0, side, side, radius, radius, white);
    });

    public static Sprite Frame(float radius, float width) => Make("frame", radius, width, 0, side => canvas =>
    {
        using var white = White();
        (white.Style, white.StrokeWidth) = (SKPaintStyle.Stroke, width);
        canvas.DrawRoundRect(width / 2, width / 2, side - width, side - width, radius - width / 2, radius - width / 2, white);
    });

    /// <summary>A soft box that reaches beyond its node by the blur.</summary>
    public static Sprite Shadow(float radius, float blur) => Make("shadow", radius, blur, blur, side => canvas =>
    {
        using var white = White();
        // blurs are measured in pixels
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2, respectCTM: true);
        white.MaskFilter = soft;
        canvas.DrawRoundRect(0, 0, side, side, radius, radius, white);
    });

    private static Sprite Make(string name, float radius, float width, float overhang, Func<float, Action<SKCanvas>> paint)
    {
        if (Made.TryGetValue((name, radius, width), out var known))
            return known;
        var side = radius * 2.25f + 2 * overhang;
        return Made[(name, radius, width)] = new Sprite($"{name} {radius} {width}", side, side, paint(side)) { Border = radius + overhang, Overhang = overhang };
    }

    private static SKPaint White() => new() { IsAntialias = true, Color = SKColors.White };
}
