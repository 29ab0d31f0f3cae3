using Raylib_cs;
using SkiaSharp;

namespace Quendal.Engine.Desktop;

/// <summary>Paints a sprite in the sizes that title bars and task bars ask for, and gives them to the window.</summary>
internal static unsafe class WindowIcon
{
    private static readonly int[] Sides = [16, 32, 48, 128];

    public static void Set(Sprite icon)
    {
        // on macOS the icon belongs to the application's bundle
        if (OperatingSystem.IsMacOS())
            return;
        var bitmaps = Array.ConvertAll(Sides, side => Paint(icon, side));
        var images = Array.ConvertAll(bitmaps, bitmap => new Raylib_cs.Image
        {
            Data = (void*)bitmap.GetPixels(),
            Width = bitmap.Width,
            Height = bitmap.Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        });
        fixed (Raylib_cs.Image* first = images)
            Raylib.SetWindowIcons(first, images.Length);
        Array.ForEach(bitmaps, bitmap => bitmap.Dispose());
    }

    public static SKBitmap Paint(Sprite icon, int side)
    {
        var bitmap = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(side / MathF.Max(icon.Size.X + icon.Overhang.Across, icon.Size.Y + icon.Overhang.Down));
        canvas.Translate(icon.Overhang.Left, icon.Overhang.Top);
        icon.Paint(canvas);
        return bitmap;
    }
}
