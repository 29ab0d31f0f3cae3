using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quendal.Engine;

/// <summary>
/// Letters as filled outlines at a size in pixels. Small ones are stretched a little, so that their tops and feet meet whole rows: this is what keeps 12
/// pixels readable. So letters are drawn at their final size, with the baseline on a whole pixel, never scaled.
/// </summary>
public sealed class LetterShapes
{
    /// <summary>Sizes in pixels: below the first, letters are fitted to whole rows; below the second, round letters also lose their overshoot.</summary>
    private const float FitBelow = 40, PlainBelow = 24;

    private readonly Typeface _face;
    private readonly float[] _floors, _roofs;
    private readonly float _square, _overshoot, _gap;

    // room to work in, for one letter at a time: a fight paints new digits all the time
    private readonly Lock _working = new();
    private readonly List<List<PenSpot>> _lines = [];
    private readonly List<PenSpot> _flared = [];
    private readonly List<SKPoint> _edge = [];

    internal LetterShapes(Typeface face, float[] floors, float[] roofs, float square, float overshoot, float gap)
    {
        _face = face;
        (_floors, _roofs) = (floors, roofs);
        (_square, _overshoot, _gap) = (square, overshoot, gap);
    }

    /// <summary>The origin is on the baseline, y grows downwards.</summary>
    public SKPath Outline(int letter, float size, Pen pen)
    {
        using var turn = _working.EnterScope();
        using var path = new SKPathBuilder { FillType = SKPathFillType.Winding };
        var glyph = _face.Find(letter);
        var unit = size / 1000;
        var beyond = size < PlainBelow ? 0 : _overshoot;
        var rows = new Rows(unit, size < FitBelow);
        var low = pen.Width / 2 * pen.Flat;

        // the drawing gives the edges of the letter; the middle of the pen stays half a stroke inside of them
        Span<Guide> guides = stackalloc Guide[_floors.Length + _roofs.Length];
        var count = 0;
        foreach (var line in _floors)
            if (Touches(glyph, line))
                guides[count++] = new Guide(line, rows.Fit(line) + low);
        foreach (var line in _roofs)
            if (Touches(glyph, line))
                guides[count++] = new Guide(line, rows.Fit(line) - low);
        var left = glyph.Left + pen.Space + pen.Width / 2;
        Draw(path, glyph.Strokes, new Placing(guides[..count], new Vector2(left, 0), beyond), pen, unit);
        if (glyph.Mark is { } mark)
        {
            var above = rows.Fit(guides[count - 1].From) + rows.FitGap(_gap);
            Draw(path, mark, new Placing([new Guide(0, low)], new Vector2(left + glyph.Width / 2, above), beyond), pen, unit);
        }
        return path.Detach();
    }

    private static bool Touches(Glyph glyph, float line)
    {
        foreach (var stroke in glyph.Strokes)
            foreach (var point in stroke.Points)
                if (point.Y == line)
                    return true;
        return false;
    }

    private void Draw(SKPathBuilder path, Stroke[] strokes, Placing placing, Pen pen, float unit)
    {
        while (_lines.Count < strokes.Length)
            _lines.Add([]);
        for (var i = 0; i < strokes.Length; i++)
            Walk(strokes[i], placing, _lines[i]);
        for (var i = 0; i < strokes.Length; i++)
        {
            var line = _lines[i];
            // not accents and quotes
            var flares = pen.Flare > 0 && placing.Shift.Y == 0 && !strokes[i].IsClosed && Vector2.Distance(line[0].At, line[^1].At) > pen.Width * 1.4f;
            if (flares)
            {
                PenEnds.Flare(CollectionsMarshal.AsSpan(_lines)[..strokes.Length], i, pen, _flared);
                line = _flared;
            }
            new PenInk(path, line.Count == 1 ? pen with { Flat = 1 } : pen, unit, _edge).Draw(line, strokes[i].IsClosed);
        }
    }

    private void Walk(Stroke stroke, Placing placing, List<PenSpot> line)
    {
        Span<StrokePoint> points = stackalloc StrokePoint[stroke.Points.Length];
        Span<float> rise = stackalloc float[points.Length];
        stroke.Points.CopyTo(points);
        FindRise(stroke, placing.Beyond, rise);
        for (var i = 0; i < points.Length; i++)
            points[i] = points[i] with { X = points[i].X + placing.Shift.X, Y = placing.Lift(points[i].Y) + rise[i] + placing.Shift.Y };
        PenWalk.Along(points, stroke.IsClosed, _square, line);
    }

    /// <summary>A round top or foot, two posts on a guide with perhaps a point between them, reaches a little beyond the guide.</summary>
    private void FindRise(Stroke stroke, float beyond, Span<float> rise)
    {
        var points = stroke.Points;
        var count = points.Length;
        for (var i = 0; i < count && beyond > 0; i++)
        {
            var last = i + 1;
            if (points[i].IsPost && !points[last % count].IsPost && points[last % count].Y == points[i].Y)
                last++;
            if (!stroke.IsClosed && last >= count)
                continue;
            if (!points[i].IsPost || !points[last % count].IsPost || points[last % count].Y != points[i].Y)
                continue;
            var by = _floors.Contains(points[i].Y) ? -beyond : _roofs.Contains(points[i].Y) ? beyond : 0;
            for (var j = i; j <= last; j++)
                rise[j % count] = by;
        }
    }

    /// <summary>Rounds heights to whole rows of pixels, where that is wanted.</summary>
    private readonly record struct Rows(float Unit, bool IsFitted)
    {
        public float Fit(float height) => IsFitted ? MathF.Round(height * Unit) / Unit : height;

        public float FitGap(float gap) => IsFitted ? Math.Max(1, MathF.Round(gap * Unit)) / Unit : gap;
    }

    /// <summary>A height of the drawing and where it comes to lie.</summary>
    private readonly record struct Guide(float From, float To);

    /// <summary>How the places of a drawing become places of the letter.</summary>
    private readonly ref struct Placing(ReadOnlySpan<Guide> guides, Vector2 shift, float beyond)
    {
        private readonly ReadOnlySpan<Guide> _guides = guides;

        public Vector2 Shift => shift;

        public float Beyond => beyond;

        public float Lift(float y)
        {
            if (_guides.IsEmpty)
                return y;
            var above = 0;
            while (above < _guides.Length && y > _guides[above].From)
                above++;
            if (above == 0 || above == _guides.Length)
            {
                var nearest = _guides[above == 0 ? 0 : ^1];
                return nearest.To + (y - nearest.From);
            }
            var (low, high) = (_guides[above - 1], _guides[above]);
            return low.To + (y - low.From) * ((high.To - low.To) / (high.From - low.From));
        }
    }
}
