using SkiaSharp;

namespace Quendal.Content;

/// <summary>White shapes that panels and controls are made of; images colour them.</summary>
internal static class Shapes
{
    private const float Half = 32;

    private static readonly Dictionary<(string, float, float), Sprite> Made = [];

    private static readonly Dictionary<Tone, Sprite> Bars = [];

    static Shapes() => Statics.OnReset(() =>
    {
        Made.Clear();
        Bars.Clear();
    });

    /// <summary>Its ends stay round at any height; on a square node it is a disc.</summary>
    public static Sprite Pill => Box(200);

    /// <summary>A ring of light: sharp outside, fading inwards.</summary>
    public static readonly Sprite Ring = new("ring", 128, 128, canvas =>
    {
        var clear = SKColors.White.WithAlpha(0);
        using var fade = SKShader.CreateRadialGradient(new SKPoint(64, 64), 63, [clear, SKColors.White, clear], [0.72f, 0.93f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fade };
        canvas.DrawRect(0, 0, 128, 128, paint);
    })
    { IsSoft = true };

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
    })
    { IsSoft = true };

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

    /// <summary>The inverse of a rounded box of this radius: the four corners of its rectangle.</summary>
    public static Sprite Hole(float radius) => Make("hole", radius, 0, 0, side => canvas =>
    {
        using var white = White();
        using var inner = new SKRoundRect(new SKRect(0, 0, side, side), radius);
        canvas.ClipRoundRect(inner, SKClipOperation.Difference, antialias: true);
        canvas.DrawRect(0, 0, side, side, white);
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

    /// <summary>What fills a bar, in its own colours: light lies along its upper third.</summary>
    public static Sprite Bar(Tone tone) => Bars.TryGetValue(tone, out var known) ? known : Bars[tone] = new Sprite("bar", 225, 200, canvas =>
    {
        using var paint = White();
        using var fill = SKShader.CreateLinearGradient(default, new SKPoint(0, 200), [Paint(tone.Upper), Paint(tone.Lower)], SKShaderTileMode.Clamp);
        paint.Shader = fill;
        canvas.DrawRoundRect(0, 0, 225, 200, 100, 100, paint);
        using var light = SKShader.CreateLinearGradient(new SKPoint(0, 16), new SKPoint(0, 84), [Paint("#ffffff6b"), Paint("#ffffff1f")],
            SKShaderTileMode.Clamp);
        paint.Shader = light;
        canvas.DrawRoundRect(28, 16, 169, 68, 34, 34, paint);
    })
    { Border = 100 };

    /// <summary>A whole bar that is dark and full of cracks, in its own colours. As much of it is shown as is broken.</summary>
    public static readonly Sprite Cracks = new("cracks", 276, 44, canvas =>
    {
        using var paint = White();
        paint.Color = Paint("#0b0612");
        canvas.DrawRoundRect(0, 0, 276, 44, 22, 22, paint);
        (paint.Color, paint.Style, paint.StrokeWidth) = (Paint("#a4506c"), SKPaintStyle.Stroke, 3);
        using var crack = SKPath.ParseSvgPathData("M12 0 L21 13 L11 24 L20 33 L15 44 M21 13 L31 18 L33 29");
        for (var i = 0; i < 10; i++)
        {
            canvas.DrawPath(crack, paint);
            canvas.Translate(27.6f, 0);
        }
    });

    private static Sprite Make(string name, float radius, float width, float overhang, Func<float, Action<SKCanvas>> paint)
    {
        if (Made.TryGetValue((name, radius, width), out var known))
            return known;
        var side = radius * 2.25f + 2 * overhang;
        var sprite = new Sprite($"{name} {radius} {width}", side, side, paint(side)) { Border = radius + overhang, Overhang = overhang };
        return Made[(name, radius, width)] = sprite;
    }

    private static SKColor Paint(Color color) => new((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), (byte)(color.A * 255));

    private static SKPaint White() => new() { IsAntialias = true, Color = SKColors.White };
}
