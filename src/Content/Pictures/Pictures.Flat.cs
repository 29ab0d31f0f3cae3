/*
 * Paints its pictures straight onto the canvas, with no models and no ink line. Sizes and
 * coordinates are pixels with y pointing down, and Skia counts angles clockwise from the right,
 * which decides where beams and fields begin.
 */
using SkiaSharp;

namespace Quendal.Content;

/// <summary>The pictures that are painted flat.</summary>
internal static partial class Pictures
{
    /// <summary>White beams from the middle, fading outwards.</summary>
    public static readonly Sprite Rays = new("Rays", 128, 128, canvas =>
    {
        // Fades to white without alpha, so only the opacity changes. The radius of 63 ends the
        // fade just before the arcs do at 64, which hides their outer edge.
        using var fade = SKShader.CreateRadialGradient(new SKPoint(64, 64), 63, [SKColors.White, SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        for (var i = 0; i < 12; i++)
            canvas.DrawArc(new SKRect(0, 0, 128, 128), i * 30 + 8, 14, true, paint);
    })
    { IsSoft = true };

    /// <summary>White outlines of houses, to stand side by side.</summary>
    public static readonly Sprite Roofs = new("Roofs", 560, 340, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        // One closed, filled shape. Its wall tops meet both the left and the right edge at y 210,
        // so that copies set side by side join without a step; keep the two equal.
        using var houses = SKPath.ParseSvgPathData("M0 340 V210 H14 L70 130 L92 161 V132 H110 V187 L126 210 H150 V110 H138 L186 6 L234 110 H222 V230 H246 "
            + "L290 176 H372 V150 H392 V176 L420 222 V160 H408 L466 84 L524 160 H512 V210 H560 V340Z");
        canvas.DrawPath(houses, paint);
    });

    /// <summary>The roulette: eight fields in a studded rim, the first at the top.</summary>
    public static readonly Sprite Wheel = new("Roulette wheel", 200, 200, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true };
        // The discs are painted from the largest to the smallest, each leaving a ring of the one
        // below: 2, 2.5 and 7.5 wide.
        Disc("#1a1230", 100, 100, 99);
        Disc("#e89a2e", 100, 100, 97);
        Disc("#8a4a22", 100, 100, 94.5f);
        Disc("#1a1230", 100, 100, 87);
        for (var i = 0; i < 8; i++)
        {
            SKColor[] colors = [SKColor.Parse("#2b1e48"), SKColor.Parse(i % 2 == 0 ? "#c2407e" : "#6a52b8")];
            using var shade = SKShader.CreateRadialGradient(new SKPoint(100, 100), 86, colors, SKShaderTileMode.Clamp);
            using var field = new SKPaint { IsAntialias = true, Shader = shade };
            // Field 0 runs from -112 to -68 degrees, so its middle is at -90, the top. The sweep
            // of 44 out of 45 leaves a dark gap of one degree.
            canvas.DrawArc(new SKRect(15, 15, 185, 185), i * 45 - 112, 44, true, field);
        }
        for (var i = 0; i < 16; i++)
        {
            // Studs are 22.5 degrees apart: the even, golden ones sit over the middles of fields,
            // the odd ones over the gaps.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            Disc(i % 2 == 0 ? "#ffd95a" : "#fff6e4", 100 + 90.7f * cos, 100 + 90.7f * sin, 2.5f);
        }

        void Disc(string color, float x, float y, float radius)
        {
            paint.Color = SKColor.Parse(color);
            canvas.DrawCircle(x, y, radius, paint);
        }
    });
}
