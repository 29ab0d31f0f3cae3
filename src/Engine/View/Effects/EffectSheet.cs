/*
 * Paints the white shapes that effects are tinted from into one picture of 512 by 512 pixels, and
 * tells where each lies in it. A shape's number in the enum picks its cell in a grid of four by
 * four, row by row. Painting and lookup each work the cell out from that number, so they must
 * change together. Creating a sheet paints all shapes through Skia and copies them into a byte
 * array; the lookup is static and needs no sheet.
 */
using System.Numerics;
using SkiaSharp;

namespace Quendal.Engine;

/// <summary>A shape that effects are drawn with: soft white, tinted when drawn.</summary>
public enum EffectShape { Glow, Blob, Spark, Puff, Ring, Zone, Line, Blade, Solid, Flame, Star, Smoke, Crystal, Rays }

/// <summary>All effect shapes in one picture, painted when the program starts.</summary>
internal sealed class EffectSheet
{
    public const int Side = 512;

    /// <summary>
    /// Four cells to a row and four rows give room for 16 shapes; one numbered 16 or more would
    /// land below the picture.
    /// </summary>
    private const int Cell = 128, Across = Side / Cell;

    /// <summary>Rows of red, green, blue, opacity; multiplied.</summary>
    public byte[] Pixels { get; } = Paint();

    /// <summary>
    /// Gives the corners of a shape's cell as shares of the picture, one pixel in from each side.
    /// Ring is number 4, so column 0 and row 1: its corners are the pixels (1, 129) and (127, 255),
    /// divided by 512.
    /// </summary>
    public static (Vector2 Low, Vector2 High) Place(EffectShape shape)
    {
        // half a pixel inside its cell, so that no neighbour shines in
        var low = new Vector2((int)shape % Across, (int)shape / Across) * Cell + new Vector2(1);
        return (low / Side, (low + new Vector2(Cell - 2)) / Side);
    }

    private static byte[] Paint()
    {
        var info = new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        var canvas = surface.Canvas;
        foreach (var shape in Enum.GetValues<EffectShape>())
        {
            // Each shape draws as if its cell began at 0, 0. Restore takes back the shift and the
            // clip, or the shifts would add up from shape to shape; the clip keeps blurred rims,
            // such as those of Smoke, out of the next cell.
            canvas.Save();
            canvas.Translate((int)shape % Across * Cell, (int)shape / Across * Cell);
            canvas.ClipRect(new SKRect(0, 0, Cell, Cell));
            // A new paint for each shape, so that no shader, blur or blend mode is carried into
            // the next.
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
            Paint(shape, canvas, paint);
            canvas.Restore();
        }
        var pixels = new byte[Side * Side * 4];
        using var image = surface.Snapshot();
        unsafe
        {
            // The array is pinned while Skia writes to its address, or the garbage collector could
            // move it meanwhile.
            fixed (byte* start = pixels)
                image.ReadPixels(info, (nint)start, Side * 4, 0, 0);
        }
        return pixels;
    }

    private static void Paint(EffectShape shape, SKCanvas canvas, SKPaint paint)
    {
        const float Middle = Cell / 2f, Edge = Middle - 2;
        var whole = new SKRect(0, 0, Cell, Cell);
        switch (shape)
        {
            case EffectShape.Glow:
                Fill(Round((0, 255), (0.18f, 190), (0.42f, 84), (0.7f, 22), (1, 0)));
                break;
            case EffectShape.Blob:
                Fill(Round((0, 255), (0.45f, 215), (1, 0)));
                break;
            case EffectShape.Spark:
                paint.Shader = Round((0, 255), (1, 0));
                using (var path = SKPath.ParseSvgPathData("M64 0 Q68 60 128 64 Q68 68 64 128 Q60 68 0 64 Q60 60 64 0Z"))
                    canvas.DrawPath(path, paint);
                break;
            case EffectShape.Puff:
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4);
                // Circles that overlap add up: where two of alpha 150 meet, the opacity is 150 +
                // 150 * (1 - 150 / 255), about 212, which makes the lumps.
                paint.Color = SKColors.White.WithAlpha(150);
                for (var i = 0; i < 6; i++)
                    canvas.DrawCircle(Middle + MathF.Sin(i * 1.9f) * 24, Middle + MathF.Cos(i * 2.4f) * 24, 28, paint);
                break;
            case EffectShape.Ring:
                Stroke(5, Edge - 4, 255);
                // Set after the sharp line is drawn, so that it softens only the second stroke,
                // which is broader and lies further in.
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
                Stroke(10, Edge - 8, 150);
                break;
            case EffectShape.Zone:
                paint.Shader = Round((0, 40), (0.55f, 60), (1, 190));
                // A circle and not the whole cell: this gradient ends at alpha 190, and clamping
                // would carry that into the corners. The shader is then cleared, or it would take
                // the place of the plain white that the rim needs to be opaque.
                canvas.DrawCircle(Middle, Middle, Edge - 1, paint);
                paint.Shader = null;
                Stroke(4, Edge - 2, 255);
                paint.StrokeWidth = 7;
                paint.Color = SKColors.White.WithAlpha(150);
                for (var i = 0; i < 12; i++)
                    canvas.DrawLine(At(i / 12f, 46), At(i / 12f + 0.025f, 55), paint);
                break;
            case EffectShape.Line:
                Fill(Across((0, 0), (0.5f, 255), (1, 0)));
                break;
            case EffectShape.Blade:
                Fill(Across((0, 0), (0.06f, 255), (0.42f, 255), (0.72f, 150), (1, 0)));
                break;
            case EffectShape.Solid:
                canvas.DrawRect(whole, paint);
                break;
            case EffectShape.Flame:
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
                using (var path = SKPath.ParseSvgPathData("M64 4 C70 34 104 52 98 88 C94 112 80 122 64 122 C46 122 32 110 32 88 C32 70 46 66 46 44 C54 50 56 56 58 62 C66 48 66 26 64 4Z"))
                    canvas.DrawPath(path, paint);
                break;
            case EffectShape.Star:
                paint.Shader = Round((0, 255), (0.5f, 230), (1, 120));
                using (var path = SKPath.ParseSvgPathData("M64 4 L78 48 L124 64 L78 80 L64 124 L50 80 L4 64 L50 48Z"))
                    canvas.DrawPath(path, paint);
                break;
            case EffectShape.Smoke:
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10);
                paint.Color = SKColors.White.WithAlpha(90);
                for (var i = 0; i < 9; i++)
                    canvas.DrawCircle(Middle + MathF.Sin(i * 2.1f) * 24, Middle + MathF.Cos(i * 2.9f) * 24, 24, paint);
                break;
            case EffectShape.Crystal:
                using (var path = SKPath.ParseSvgPathData("M64 4 L88 44 L64 124 L40 44Z"))
                    canvas.DrawPath(path, paint);
                paint.Color = SKColors.White.WithAlpha(90);
                // DstOut takes away from what is already there, by the alpha drawn: the right half
                // falls from 255 to 255 * (1 - 90 / 255) = 165 and becomes a fainter facet.
                paint.BlendMode = SKBlendMode.DstOut;
                using (var path = SKPath.ParseSvgPathData("M64 4 L88 44 L64 124Z"))
                    canvas.DrawPath(path, paint);
                break;
            case EffectShape.Rays:
                paint.Shader = Round((0, 220), (0.5f, 90), (1, 0));
                for (var i = 0; i < 9; i++)
                {
                    using var builder = new SKPathBuilder();
                    // The wedges reach 90 pixels out, beyond the cell, but the gradient is at 0
                    // from 62 pixels on, so no cut edge is seen.
                    builder.AddPoly([new SKPoint(Middle, Middle), At(i / 9f, 90), At(i / 9f + 0.02f + i % 3 * 0.014f, 90)]);
                    using var path = builder.Detach();
                    canvas.DrawPath(path, paint);
                }
                break;
        }

        void Fill(SKShader shader)
        {
            paint.Shader = shader;
            canvas.DrawRect(whole, paint);
        }

        void Stroke(float width, float radius, byte alpha)
        {
            paint.Style = SKPaintStyle.Stroke;
            (paint.StrokeWidth, paint.Color) = (width, SKColors.White.WithAlpha(alpha));
            canvas.DrawCircle(Middle, Middle, radius, paint);
        }

        static SKPoint At(float turn, float radius) =>
            new(Middle + MathF.Cos(turn * MathF.Tau) * radius, Middle + MathF.Sin(turn * MathF.Tau) * radius);

        static SKShader Round(params ReadOnlySpan<(float At, float Alpha)> stops)
        {
            var (colours, places) = Stops(stops);
            return SKShader.CreateRadialGradient(new SKPoint(Middle, Middle), Edge, colours, places, SKShaderTileMode.Clamp);
        }

        static SKShader Across(params ReadOnlySpan<(float At, float Alpha)> stops)
        {
            var (colours, places) = Stops(stops);
            return SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, Cell), colours, places, SKShaderTileMode.Clamp);
        }

        // Splits the stops into the two arrays of equal length that Skia takes. Places are shares
        // of the gradient, in rising order: in Round, 0.42 lies 26 pixels from the middle.
        static (SKColor[], float[]) Stops(ReadOnlySpan<(float At, float Alpha)> stops)
        {
            var (colours, places) = (new SKColor[stops.Length], new float[stops.Length]);
            for (var i = 0; i < stops.Length; i++)
                (colours[i], places[i]) = (SKColors.White.WithAlpha((byte)stops[i].Alpha), stops[i].At);
            return (colours, places);
        }
    }
}
