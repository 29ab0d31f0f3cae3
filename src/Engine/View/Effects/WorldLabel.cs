/*
 * Shows a text at its object's position by handing the batch a paint callback, a sheet size and a
 * height in metres. Draw reads the text into lines only when Text or Font has changed, and Paint
 * places and draws those same lines, so it depends on Draw having read them.
 */
using System.Numerics;
using SkiaSharp;

namespace Quendal.Engine;

/// <summary>A few words that stand in the world and look at the camera.</summary>
public sealed class WorldLabel : SceneEffect
{
    private readonly TextLines _lines = new();
    private readonly Action<SKCanvas> _paint;
    /// <summary>
    /// The null font is never used, as Draw leaves on empty text and any other text replaces this.
    /// </summary>
    private Words _sign = new("", null!);

    public WorldLabel() => _paint = Paint;

    public string Text { get; set; } = "";

    public required Font Font { get; set; }

    /// <summary>Height of a line in metres at a scale of 1.</summary>
    public float Height { get; set; } = 0.5f;

    public Color Color { get; set; } = Color.White;

    internal override void Draw(EffectBatch batch)
    {
        if (Text == "")
            return;
        if (_sign.Text != Text || _sign.Font != Font)
        {
            _sign = new Words(Text, Font);
            _lines.Read(Text, Font);
        }
        var (at, _, scale) = Object.DrawnPose;
        batch.Sign(_sign, new Vector2(_lines.Width + Font.Size * 0.3f, Font.LineHeight), _paint, at, Height * scale.X, Color);
    }

    private void Paint(SKCanvas canvas)
    {
        // Must equal the size given in Draw, or the words sit off centre.
        _lines.Place(new Rect(Vector2.Zero, new Vector2(_lines.Width + Font.Size * 0.3f, Font.LineHeight)), Align.Center, false);
        using var pen = new SKPaint { IsAntialias = true };
        for (var layer = Font.Outline > 0 ? 0 : 1; layer < 2; layer++)
        {
            // Half of a stroke falls inside the shape, hence the doubled width: outline 0.1 at
            // size 40 strokes 8 and shows 4.
            pen.Style = layer == 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            (pen.StrokeWidth, pen.StrokeJoin) = (Font.Outline * Font.Size * 2, SKStrokeJoin.Round);
            var colour = layer == 0 ? Font.OutlineColor : Color.White;
            pen.Color = new SKColor(Vertex.Whole(colour.R), Vertex.Whole(colour.G), Vertex.Whole(colour.B));
            foreach (var letter in _lines.Letters)
            {
                using var shape = Typeface.Shipped.Shapes.Outline(letter.Char, _lines.LetterSize, Font.Pen);
                canvas.Save();
                // Canvas y grows downwards, so the letter's height is subtracted.
                canvas.Translate(letter.At.X, Font.LineHeight - letter.At.Y);
                canvas.DrawPath(shape, pen);
                canvas.Restore();
            }
        }
    }

    private sealed record Words(string Text, Font Font);
}
