/*
 * Divides a square texture into 64 cells, 8 to a row, and tells callers where in it each picture
 * lies. The constructor paints the fixed shapes into the first cells; signs get the cells behind
 * them when they are first asked for. Painting only fills bitmaps and queues them with their pixel
 * position, so a place returned by Find shows its picture only once the queue has been emptied
 * with TakePainted and copied into the texture. When the cells run out, all signs are forgotten
 * and their cells handed out anew, so a sign's place must be asked for again rather than kept.
 */
using System.Numerics;
using SkiaSharp;

namespace Quendal.Engine;

/// <summary>A shape that effects are drawn with: soft white, tinted when drawn.</summary>
public enum EffectShape
{
    /// <summary>
    /// The number of a shape is also its cell, so the values must run from 0 without gaps. A new
    /// shape takes one cell away from the signs.
    /// </summary>
    Glow, Blob, Spark, Puff, Ring, Zone, Line, Blade, Solid, Flame, Star, Smoke, Crystal, Rays, Disc, Chip, Stripes, StripedDisc, Rim, Hoop,
}

/// <summary>All effect shapes in one texture, painted when the program starts, with room below them for signs and words that stand in the world.</summary>
internal sealed class EffectSheet : IDisposable
{
    public const int Side = 1024;

    private const int Cell = 128, Across = Side / Cell;

    private static readonly SKColor Shade = new(20, 4, 12, 190);

    /// <summary>
    /// First in, first out matters: after an eviction two pictures for the same cell may wait here,
    /// and the newer must land last.
    /// </summary>
    private readonly Queue<(int X, int Y, SKBitmap Pixels)> _painted = [];
    /// <summary>
    /// Looked up by the key's equality alone: a known sign keeps its first painting, whatever size
    /// or painter comes with it later.
    /// </summary>
    private readonly Dictionary<object, Place> _signs = [];
    /// <summary>
    /// The next free cell, counted row by row; it goes back only when the signs are evicted.
    /// </summary>
    private int _next;

    public EffectSheet()
    {
        foreach (var shape in Enum.GetValues<EffectShape>())
            Paint((int)shape, 1, cell =>
            {
                // A fresh paint for each shape, so that no shader, blur or blend mode carries over
                // to the next.
                using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
                Paint(shape, cell, paint);
            });
        _next = Enum.GetValues<EffectShape>().Length;
    }

    /// <summary>
    /// Needs no sheet, since shapes never move: their place follows from their number.
    /// </summary>
    public static Place Find(EffectShape shape) => At((int)shape, 1);

    /// <summary>A painting that is at most four times as wide as high; painted when it is asked for first.</summary>
    public Place Find(object sign, Vector2 size, Action<SKCanvas> paint) => _signs.TryGetValue(sign, out var known) ? known : Add(sign, size, paint);

    /// <summary>What has been painted since and belongs into the texture, as premultiplied RGBA pixels. Whoever takes them disposes of them.</summary>
    public bool TakePainted(out (int X, int Y, SKBitmap Pixels) painted) => _painted.TryDequeue(out painted);

    private Place Add(object sign, Vector2 size, Action<SKCanvas> paint)
    {
        var cells = Math.Clamp((int)MathF.Ceiling(size.X / size.Y), 1, 4);
        // A painting can't run on in the next row. With 22 as the next cell and 3 cells wanted, 6
        // + 3 exceeds 8, so it begins at 24 and two cells stay empty.
        if (_next % Across + cells > Across)
            _next += Across - _next % Across;
        if (_next + cells > Across * Across)
        {
            // full: evict all; whatever is still needed is painted again
            _signs.Clear();
            _next = Enum.GetValues<EffectShape>().Length;
            // Ends after one more call: 20 shapes leave cells 20 to 23 free in their row, enough
            // for the widest painting.
            return Add(sign, size, paint);
        }
        Paint(_next, cells, cell =>
        {
            // The tighter side decides, and 6 percent stay free as a margin. A size of 300 by 100
            // gets 3 cells and the scale 1.28 * 0.94, about 1.2, and so fills 361 of 384 pixels
            // across.
            var scale = Math.Min(cells * Cell / size.X, Cell / size.Y) * 0.94f;
            cell.Translate((cells * Cell - size.X * scale) / 2, (Cell - size.Y * scale) / 2);
            cell.Scale(scale);
            paint(cell);
        });
        // Noted only after painting: if the painter throws, the sign stays unknown and nothing has
        // been queued.
        _signs[sign] = At(_next, cells);
        _next += cells;
        return _signs[sign];
    }

    public void Dispose()
    {
        // Only bitmaps still waiting are disposed of here; those already taken belong to their
        // taker.
        while (TakePainted(out var painted))
            painted.Pixels.Dispose();
    }

    // a pixel inside its cell, so that no neighbour bleeds in
    private static Place At(int cell, int cells)
    {
        var low = new Vector2(cell % Across, cell / Across) * Cell;
        // Cell 9 begins at pixel 128 both ways, so it is read from 129 to 255, as shares of 1024.
        return new Place((low + Vector2.One) / Side, (low + new Vector2(cells * Cell - 1, Cell - 1)) / Side, cells);
    }

    private void Paint(int cell, int cells, Action<SKCanvas> paint)
    {
        var pixels = new SKBitmap(new SKImageInfo(cells * Cell, Cell, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(pixels);
        canvas.Clear(SKColors.Transparent);
        paint(canvas);
        // The bitmap isn't disposed of here, because the queue now owns it.
        _painted.Enqueue((cell % Across * Cell, cell / Across * Cell, pixels));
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
                Draw("M64 0 Q68 60 128 64 Q68 68 64 128 Q60 68 0 64 Q60 60 64 0Z");
                break;
            case EffectShape.Puff:
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4);
                paint.Color = SKColors.White.WithAlpha(150);
                for (var i = 0; i < 6; i++)
                    canvas.DrawCircle(Middle + MathF.Sin(i * 1.9f) * 24, Middle + MathF.Cos(i * 2.4f) * 24, 28, paint);
                break;
            case EffectShape.Ring:
                // The sharp line comes before the blur is set, which would soften it too. The glow
                // then lies mostly inside it.
                Stroke(5, Edge - 4, 255);
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
                Stroke(10, Edge - 8, 150);
                break;
            case EffectShape.Hoop:
                Stroke(3, Edge - 3, 255);
                break;
            case EffectShape.Zone:
                paint.Shader = Round((0, 10), (0.7f, 20), (0.88f, 50), (1, 130));
                // A circle and not the whole cell: the last stop isn't clear, and clamping would
                // carry it into the corners.
                canvas.DrawCircle(Middle, Middle, Edge - 1, paint);
                // A shader overrides the paint's colour, so the gradient must go before the plain
                // white border.
                paint.Shader = null;
                Stroke(5, Edge - 2.5f, 255);
                paint.StrokeWidth = 7;
                paint.Color = SKColors.White.WithAlpha(150);
                for (var i = 0; i < 12; i++)
                    canvas.DrawLine(At(i / 12f, 46), At(i / 12f + 0.025f, 55), paint);
                break;
            case EffectShape.Line:
                // Shades from top to bottom only, which is from the first to the second corner of
                // a quad; along its length it stays even.
                Fill(Across((0, 0), (0.5f, 255), (1, 0)));
                break;
            case EffectShape.Rim: // dark on both sides, so that it is seen on a floor and on bodies of its own colour too
                // Full white covers only 44 percent of the height, so a stroke 0.1 wide has a
                // bright core of 0.044.
                paint.Shader = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, Cell),
                    [Shade.WithAlpha(0), Shade, Shade, SKColors.White, SKColors.White, Shade, Shade, Shade.WithAlpha(0)],
                    [0, 0.1f, 0.2f, 0.28f, 0.72f, 0.8f, 0.9f, 1], SKShaderTileMode.Clamp);
                canvas.DrawRect(whole, paint);
                break;
            case EffectShape.Blade:
                // The bright part lies near the top, which a sickle puts on its outer edge.
                Fill(Across((0, 0), (0.06f, 255), (0.42f, 255), (0.72f, 150), (1, 0)));
                break;
            case EffectShape.Solid:
                canvas.DrawRect(whole, paint);
                break;
            case EffectShape.Flame:
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
                Draw("M64 4 C70 34 104 52 98 88 C94 112 80 122 64 122 C46 122 32 110 32 88 C32 70 46 66 46 44 C54 50 56 56 58 62 C66 48 66 26 64 4Z");
                break;
            case EffectShape.Star:
                paint.Shader = Round((0, 255), (0.5f, 230), (1, 120));
                Draw("M64 4 L78 48 L124 64 L78 80 L64 124 L50 80 L4 64 L50 48Z");
                break;
            case EffectShape.Smoke:
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10);
                paint.Color = SKColors.White.WithAlpha(90);
                for (var i = 0; i < 9; i++)
                    canvas.DrawCircle(Middle + MathF.Sin(i * 2.1f) * 24, Middle + MathF.Cos(i * 2.9f) * 24, 24, paint);
                break;
            case EffectShape.Crystal:
                Draw("M64 4 L88 44 L64 124 L40 44Z");
                paint.Color = SKColors.White.WithAlpha(90);
                // Takes away by alpha instead of painting over: 90 of 255 leaves the right half
                // about 65 percent opaque.
                paint.BlendMode = SKBlendMode.DstOut;
                Draw("M64 4 L88 44 L64 124Z");
                break;
            case EffectShape.Disc:
                canvas.DrawCircle(Middle, Middle, Edge - 2, paint);
                break;
            case EffectShape.Chip:
                Draw("M30 14 L104 24 L120 78 L62 120 L8 70Z");
                paint.Color = new SKColor(140, 130, 150);
                Draw("M8 70 L66 76 L104 24 L120 78 L62 120Z");
                break;
            case EffectShape.StripedDisc:
                using (var builder = new SKPathBuilder())
                {
                    builder.AddCircle(Middle, Middle, Edge - 2);
                    using var disc = builder.Detach();
                    // The clip stays on the canvas, which serves this one cell only.
                    canvas.ClipPath(disc, antialias: true);
                }
                Stripes();
                break;
            case EffectShape.Stripes:
                Stripes();
                break;
            case EffectShape.Rays:
                paint.Shader = Round((0, 220), (0.5f, 90), (1, 0));
                for (var i = 0; i < 9; i++)
                {
                    using var builder = new SKPathBuilder();
                    // The wedges reach past the radius of 62 where the gradient is clear, so they
                    // fade out instead of ending in a straight edge. Their widths repeat in
                    // threes.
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

        void Draw(string outline)
        {
            using var path = SKPath.ParseSvgPathData(outline);
            canvas.DrawPath(path, paint);
        }

        // they go on where the next one begins
        void Stripes()
        {
            const int Step = Cell / 4;
            // Stripes are 16 wide, 32 apart, and lean a whole cell to the right. Starting one cell
            // to the left fills the upper left corner, and as 32 divides 128, both sides match.
            for (var at = -Cell; at < Cell; at += Step)
                Draw($"M{at} {Cell} h{Step / 2} L{at + Step / 2 + Cell} 0 h{-Step / 2}Z");
        }

        // Leaves style, width and colour set on the shared paint for whatever is drawn next.
        void Stroke(float width, float radius, byte alpha)
        {
            paint.Style = SKPaintStyle.Stroke;
            (paint.StrokeWidth, paint.Color) = (width, SKColors.White.WithAlpha(alpha));
            canvas.DrawCircle(Middle, Middle, radius, paint);
        }

        // Turns are shares of a full circle, from the right and clockwise, as y points down: 0.25
        // is at the bottom.
        static SKPoint At(float turn, float radius) =>
            new(Middle + MathF.Cos(turn * MathF.Tau) * radius, Middle + MathF.Sin(turn * MathF.Tau) * radius);

        static SKShader Round(params ReadOnlySpan<(float At, float Alpha)> stops)
        {
            var (colours, places) = Stops(stops);
            return SKShader.CreateRadialGradient(new SKPoint(Middle, Middle), Edge, colours, places, SKShaderTileMode.Clamp);
        }

        // Within this method the name means this gradient and hides the number of cells in a row.
        static SKShader Across(params ReadOnlySpan<(float At, float Alpha)> stops)
        {
            var (colours, places) = Stops(stops);
            return SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, Cell), colours, places, SKShaderTileMode.Clamp);
        }

        // Alpha runs from 0 to 255 and places from 0 to 1, in rising order.
        static (SKColor[], float[]) Stops(ReadOnlySpan<(float At, float Alpha)> stops)
        {
            var (colours, places) = (new SKColor[stops.Length], new float[stops.Length]);
            for (var i = 0; i < stops.Length; i++)
                (colours[i], places[i]) = (SKColors.White.WithAlpha((byte)stops[i].Alpha), stops[i].At);
            return (colours, places);
        }
    }

    /// <param name="Width">Its width as a multiple of its height.</param>
    public readonly record struct Place(Vector2 Low, Vector2 High, int Width);
}
