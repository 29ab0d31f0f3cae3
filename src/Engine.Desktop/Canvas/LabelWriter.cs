/*
 * Draws a label as textured quads, taking each letter's picture from the atlas. Write works out
 * the pixel size and the colours, then makes its passes from back to front. For each letter Find
 * gives a rounded place and an atlas cell, calling Paint when the atlas has no such picture, and
 * Put turns both into a quad.
 */
using System.Numerics;
using SkiaSharp;

namespace Quendal.Engine.Desktop;

/// <summary>Puts texts into the batch: first the shadow of all letters, then all outlines, then the letters, or an outline would cover its neighbour.</summary>
internal sealed class LabelWriter(Atlas atlas, CanvasBatch batch)
{
    /// <summary>Below this size in pixels, whole pixels are too coarse horizontally: each letter has a second picture, half a pixel further.</summary>
    private const float HalfStepsBelow = 24;

    /// <summary>
    /// Share of the letter size over which the gradient runs: at size 50 that is 36 pixels, so 18
    /// above the baseline is halfway.
    /// </summary>
    private const float CapitalHeight = 0.72f;

    /// <summary>
    /// Round joins keep the stroke at sharp corners within the outline's width, which is all the
    /// room Paint leaves.
    /// </summary>
    private readonly SKPaint _paint = new() { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };

    public void Write(in DrawnGraphic drawn, Label label)
    {
        var grid = new PixelGrid(drawn.ToWindow);
        var ink = new Ink(drawn);
        var font = label.Font;
        var letters = label.Letters;
        var size = label.LetterSize * grid.Scale;
        if (size < 1)
            return;
        batch.Use(atlas.Texture, grid.Resting && ink.IsPlain);
        if (font.Outline > 0)
        {
            // The label's alpha fades this too. The shadow is the outline's picture moved down by
            // at least one whole pixel, so a font without an outline casts none.
            var outline = ink.Of(font.OutlineColor.Fade(label.Color.A));
            if (font.Shadow > 0)
                WriteAll(grid, ink, letters, font, size, MathF.Max(1, MathF.Round(font.Shadow * size)), outline);
            WriteAll(grid, ink, letters, font, size, 0, outline);
        }
        foreach (var letter in letters)
        {
            var (place, cell) = Find(grid, letter, font.Pen, size, 0);
            if (cell.Width == 0)
                continue;
            var upper = letter.Color is { } own ? own.Fade(label.Color.A) : label.Color;
            // A letter with its own colour gets no gradient.
            var lower = letter.Color is null && font.LowerColor is { } foot ? foot.Fade(label.Color.A) : upper;
            Put(grid, ink, place, cell, ink.Of(At(place.Y + cell.Top)), ink.Of(At(place.Y + cell.Top - cell.Height)));

            Color At(float y) => upper == lower ? upper : Mix.Between(lower, upper, (y - place.Y) / (CapitalHeight * size));
        }
    }

    private void WriteAll(in PixelGrid grid, in Ink ink, ReadOnlySpan<Letter> letters, Font font, float size, float lower, uint colour)
    {
        foreach (var letter in letters)
        {
            var (place, cell) = Find(grid, letter, font.Pen, size, font.Outline * size);
            if (cell.Width > 0)
                Put(grid, ink, place - new Vector2(0, lower), cell, colour, colour);
        }
    }

    private void Put(in PixelGrid grid, in Ink ink, Vector2 place, in AtlasCell cell, uint top, uint bottom)
    {
        var from = new Vector2(cell.X, cell.Y) / atlas.Side;
        var to = new Vector2(cell.X + cell.Width, cell.Y + cell.Height) / atlas.Side;
        batch.Add(grid, ink.Start, new Rect(place.X + cell.Left, place.Y + cell.Top - cell.Height, cell.Width, cell.Height), from, to, top, bottom);
    }

    /// <summary>The letter's origin on whole pixels, and its picture.</summary>
    private (Vector2 Place, AtlasCell Cell) Find(in PixelGrid grid, in Letter letter, Pen pen, float size, float outline)
    {
        var at = grid.Place(letter.At);
        var steps = size < HalfStepsBelow ? 2 : 1;
        var x = (int)MathF.Round(at.X * steps);
        // With two steps, 10.3 gives x = 21 and half = 1: the place is 10, and the picture itself
        // holds the other half pixel. The bit is 1 for negative odd x too, so the division stays
        // exact.
        var half = steps == 2 ? x & 1 : 0;
        var place = new Vector2((x - half) / steps, MathF.Round(at.Y));
        // Quarter pixels let near sizes share a picture: 17.3 becomes 69 and is painted at 17.25.
        var key = new AtlasKey(pen, letter.Char * 2 + half, (int)MathF.Round(size * 4), (int)MathF.Round(outline * 4));
        return (place, atlas.Find(key, out var cell) ? cell : Paint(key));
    }

    private AtlasCell Paint(in AtlasKey key)
    {
        // Half of a stroke falls inside the path, so it is drawn twice this wide.
        var outline = key.C / 4f;
        using var shape = Typeface.Shipped.Shapes.Outline(key.A / 2, key.B / 4f, (Pen)key.What);
        var (bounds, shift) = (shape.Bounds, (key.A & 1) / 2f);
        var (left, top) = ((int)MathF.Floor(bounds.Left + shift - outline), (int)MathF.Floor(bounds.Top - outline));
        var (right, bottom) = ((int)MathF.Ceiling(bounds.Right + shift + outline), (int)MathF.Ceiling(bounds.Bottom + outline));
        // Skia's y grows downwards, so -top is the height above the baseline.
        return atlas.Add(key, new AtlasCell(0, 0, right - left, bottom - top, left, -top), canvas =>
        {
            (_paint.Style, _paint.StrokeWidth) = (outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill, outline * 2);
            canvas.Translate(shift - left, -top);
            canvas.DrawPath(shape, _paint);
        });
    }
}
