using Raylib_cs;
using SkiaSharp;

namespace Quendal.Engine.Desktop;

/// <summary>
/// One texture for everything flat: panels, icons and letters, each painted at the size it is shown in. When no room is left, all cells are evicted; the frame
/// is then composed anew and paints again only what it shows.
/// </summary>
internal sealed unsafe class Atlas : IDisposable
{
    /// <summary>Transparent pixels round each cell, so that no neighbour bleeds in.</summary>
    private const int Border = 1;

    private const int FirstSide = 2048, LargestSide = 8192;

    /// <summary>About as many as fit: a table that has to grow does so in the midst of a fight.</summary>
    private const int UsualCells = 2500;

    private readonly Dictionary<AtlasKey, AtlasCell> _cells = new(UsualCells);
    private readonly AtlasShelves _shelves = new();

    public Atlas() => Open(FirstSide);

    public uint Texture { get; private set; }

    public int Side { get; private set; }

    public int Cells => _cells.Count;

    /// <summary>True when something found no room since the last <see cref="MakeRoom"/>.</summary>
    public bool IsFull { get; private set; }

    public bool Find(in AtlasKey key, out AtlasCell cell) => _cells.TryGetValue(key, out cell);

    /// <summary>The painting's origin is the cell's upper left corner, one step is one pixel.</summary>
    public AtlasCell Add(in AtlasKey key, AtlasCell wanted, Action<SKCanvas> paint, bool isFrame = false)
    {
        var (width, height) = (wanted.Width + 2 * Border, wanted.Height + 2 * Border);
        if (IsFull || !_shelves.Take(width, height, out var x, out var y))
        {
            IsFull = true;
            return default;
        }
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Translate(Border, Border);
            paint(canvas);
        }
        Rlgl.UpdateTexture(Texture, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, (void*)bitmap.GetPixels());
        return _cells[key] = wanted with { X = x + Border, Y = y + Border, Rim = isFrame ? RimOf(bitmap) : null };
    }

    /// <summary>Evicts all cells, and takes a larger texture when one frame alone needs more than there is. False when there is no larger size.</summary>
    public bool MakeRoom(bool larger)
    {
        if (larger && Side == LargestSide)
            return false;
        Open(larger ? Side * 2 : Side);
        return true;
    }

    public void Dispose() => Rlgl.UnloadTexture(Texture);

    private static int RimOf(SKBitmap bitmap)
    {
        var (width, height, rim) = (bitmap.Width, bitmap.Height, 0);
        var pixels = bitmap.GetPixelSpan();
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                if (pixels[(y * width + x) * 4 + 3] < byte.MaxValue)
                    rim = Math.Max(rim, Math.Min(Math.Min(x, width - 1 - x), Math.Min(y, height - 1 - y)) + 1 - Border);
        return rim;
    }

    private void Open(int side)
    {
        _cells.Clear();
        _shelves.Clear(side);
        IsFull = false;
        if (side == Side)
            return;
        if (Texture != 0)
            Rlgl.UnloadTexture(Texture);
        Side = side;
        Texture = SmoothTexture.Load(side, PixelFormat.UncompressedR8G8B8A8);
    }
}
