/*
 * Collects pictures as bitmaps in memory and joins them into one PNG, filled from left to right
 * and then downwards. Add takes over a picture file and deletes it once it is decoded. The bitmaps
 * stay after Save and are freed by Dispose.
 */
using SkiaSharp;

namespace Tour;

/// <summary>Several moments of the game in one picture, row by row.</summary>
internal sealed class Film(int columns, int width, int height) : IDisposable
{
    private readonly List<SKBitmap> _moments = [];

    public int Width => width;

    public int Height => height;

    public void Add(string picture)
    {
        _moments.Add(SKBitmap.Decode(picture));
        File.Delete(picture);
    }

    public void Save(string name, bool inGrey = false)
    {
        var path = Choice.PathOf(name);
        using var grey = SKColorFilter.CreateHighContrast(grayscale: true, SKHighContrastConfigInvertStyle.NoInvert, contrast: 0);
        using var paint = new SKPaint { ColorFilter = inGrey ? grey : null };
        // Rounds the rows up: 7 moments in 3 columns give (7 + 2) / 3 = 3 rows, the last with one
        // picture.
        using var sheet = new SKBitmap(columns * width, (_moments.Count + columns - 1) / columns * height);
        using (var canvas = new SKCanvas(sheet))
            for (var i = 0; i < _moments.Count; i++)
                canvas.DrawBitmap(_moments[i], i % columns * width, i / columns * height, SKSamplingOptions.Default, paint);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = File.Create(path);
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    public void Dispose() => _moments.ForEach(static moment => moment.Dispose());
}
