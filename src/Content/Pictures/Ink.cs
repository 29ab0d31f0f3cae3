using SkiaSharp;

namespace Quendal.Content;

/// <summary>Gives rendered pictures of models the outline of the drawn icons.</summary>
internal static class Ink
{
    /// <summary>A colour filter that turns every pixel that is not fully transparent into the icons' outline colour.</summary>
    private static readonly float[] Solid = [0, 0, 0, 0, 0.114f, 0, 0, 0, 0, 0.07f, 0, 0, 0, 0, 0.19f, 0, 0, 0, 14, -0.4f];

    /// <summary>The picture with the dark line round it that every icon has, as wide as <paramref name="share"/> of its side.</summary>
    public static Sprite Inked(this Sprite picture, float share) => new(picture.Name, picture.Size.X, picture.Size.Y, canvas =>
    {
        var spread = picture.Size.X * share * 0.6f;
        using var blur = SKImageFilter.CreateBlur(spread, spread);
        using var solid = SKColorFilter.CreateColorMatrix(Solid);
        using var line = SKImageFilter.CreateColorFilter(solid, blur);
        using var itself = SKImageFilter.CreateOffset(0, 0);
        using var both = SKImageFilter.CreateMerge(line, itself);
        using var paint = new SKPaint { ImageFilter = both };
        canvas.SaveLayer(paint);
        picture.Paint(canvas);
        canvas.Restore();
    })
    { Prepare = picture.Prepare };
}
