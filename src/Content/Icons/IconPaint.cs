using SkiaSharp;

namespace Quendal.Content;

/// <summary>
/// Makes pictures of a few flat layers, "colour path|colour path" on a grid of 64. Outline,
/// shading and light edges are the same for all, so icons look like one family.
/// </summary>
internal static class IconPaint
{
    private const float Grid = 64, Room = 9;

    /// <summary>Pixels: smaller icons have a stronger outline and no light on their edges.</summary>
    private const float Small = 40;

    private static readonly SKColor Edge = SKColor.Parse("#1d1230"), Dark = SKColor.Parse("#2a0f3a");

    public static Sprite Sprite(string name, string layers) => new(name, Grid + Room, Grid + Room, new Layers(layers).Paint);

    /// <summary>An icon on a dark disc with a bright rim, to be seen on any ground.</summary>
    public static Sprite Plaque(Sprite icon, string light)
    {
        var disc = Sprite("Plaque", $"{light} E(32,32,31,31)");
        return Compose($"Sign of {icon}",
            new IconPart(disc), new IconPart(disc, Size: 0.8f) { Tint = new IconTint(0, 0, 0.62f) }, new IconPart(icon, Size: 0.68f));
    }

    /// <summary>Several icons in one, each with its own outline, the last in front.</summary>
    public static Sprite Compose(string name, params IconPart[] parts) => new(name, Grid + Room, Grid + Room, canvas =>
    {
        foreach (var part in parts)
        {
            canvas.Save();
            canvas.Translate(part.X + Room / 2, part.Y + Room / 2);
            canvas.RotateDegrees(part.Turn);
            canvas.Scale(part.Size * (Grid + Room) / part.Icon.Size.X);
            canvas.Translate(-part.Icon.Size.X / 2, -part.Icon.Size.Y / 2);
            part.Tint.Paint(part.Icon, canvas);
            canvas.Restore();
        }
    });

    /// <summary>Clips the icon to a shape on the grid of 64.</summary>
    public static Sprite Cut(Sprite icon, string shape) => new(icon.Name, Grid + Room, Grid + Room, canvas =>
    {
        using var window = IconPath.Read(shape);
        canvas.Save();
        canvas.Translate(Room / 2, Room / 2 - 1);
        canvas.ClipPath(window, SKClipOperation.Intersect, antialias: true);
        canvas.Translate(-Room / 2, 1 - Room / 2);
        icon.Paint(canvas);
        canvas.Restore();
    });

    private static SKColor Shade(SKColor color, float by, float white = 0)
    {
        return new SKColor(Part(color.Red), Part(color.Green), Part(color.Blue));

        byte Part(byte part) => (byte)Math.Clamp(part * by + white * (255 - part * by), 0, 255);
    }

    private sealed class Layers(string text)
    {
        private (SKColor Color, SKPath Path, SKPath Lit)[] Parts => field ??= [.. text.Split('|').Select(Read)];

        public void Paint(SKCanvas canvas)
        {
            var matrix = canvas.TotalMatrix;
            var pixels = MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY) * (Grid + Room);
            var edge = pixels < Small ? 7 : 6;
            canvas.Translate(Room / 2, Room / 2 - 1);
            using (var outline = Pen(Edge, edge, SKPaintStyle.StrokeAndFill))
            {
                for (var drop = 2; drop >= 0; drop -= 2)
                {
                    canvas.Translate(0, drop);
                    foreach (var (_, path, _) in Parts)
                        canvas.DrawPath(path, outline);
                    canvas.Translate(0, -drop);
                }
            }
            foreach (var (color, path, lit) in Parts)
            {
                var bounds = path.Bounds;
                using var fill = new SKPaint { IsAntialias = true };
                using var shade = SKShader.CreateLinearGradient(new SKPoint(0, bounds.Top), new SKPoint(0, bounds.Bottom),
                    [Shade(color, 1.04f, 0.16f), color, Shade(color, 0.8f)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
                fill.Shader = shade;
                canvas.DrawPath(path, fill);
                if (!lit.IsEmpty && pixels >= Small - 4)
                    LightEdges(canvas, lit);
            }
        }

        /// <summary>Light from the upper left: a bright inner edge there, a dark one opposite.</summary>
        private static void LightEdges(SKCanvas canvas, SKPath path)
        {
            using var dark = Pen(Dark.WithAlpha(75), 3.4f, SKPaintStyle.Stroke);
            using var light = Pen(SKColors.White.WithAlpha(95), 4.2f, SKPaintStyle.Stroke);
            canvas.Save();
            canvas.ClipPath(path, SKClipOperation.Intersect, antialias: true);
            canvas.Translate(-0.9f, -1.7f);
            canvas.DrawPath(path, dark);
            canvas.Translate(1.6f, 3.2f);
            canvas.DrawPath(path, light);
            canvas.Restore();
        }

        private static SKPaint Pen(SKColor color, float width, SKPaintStyle style) =>
            new() { IsAntialias = true, Color = color, Style = style, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round };

        private static (SKColor, SKPath, SKPath) Read(string layer)
        {
            var path = Outer(layer[8..]);
            var color = SKColor.Parse(layer[..7]);
            var isHole = color.Red + color.Green + color.Blue < 160;
            return (color, path, isHole ? new SKPath() : LargeShapes(path));
        }

        /// <summary>Only these get light on their edges: it would wash out eyes, rivets and slits.</summary>
        private static SKPath LargeShapes(SKPath path)
        {
            using var large = new SKPathBuilder { FillType = path.FillType };
            using var measure = new SKPathMeasure(path, forceClosed: true);
            do
            {
                using var shape = measure.GetSegment(0, measure.Length, true);
                if (shape is null || MathF.Min(shape.Bounds.Width, shape.Bounds.Height) < 12)
                    continue;
                large.AddPath(shape);
                large.Close();
            }
            while (measure.NextContour());
            return large.Detach();
        }

        /// <summary>The outline of the shapes, without the inner lines of overlapping parts.</summary>
        private static SKPath Outer(string text)
        {
            var path = IconPath.Read(text);
            return path.Simplify() ?? path;
        }
    }
}
