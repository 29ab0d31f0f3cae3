using SkiaSharp;

namespace Quendal.Engine;

/// <summary>
/// Caches the pictures taken of figures. Taking one costs far more than painting an icon, and
/// sprites are painted anew whenever their size changes or the atlas is emptied.
/// </summary>
internal sealed class PortraitAlbum(Func<Portrait, int, SKImage> take) : IDisposable
{
    private const int LeastSide = 16, MostSide = 1024;

    /// <summary>Each size that is taken is this much larger than the one before, so a window being resized needs few.</summary>
    private const float Step = 1.2f;

    /// <summary>32 MB.</summary>
    private const int MostPixels = 8 << 20;

    private readonly Dictionary<(Portrait, int), SKImage> _pictures = [];
    private int _pixels;

    /// <summary>A picture a little larger than asked for. The album owns it, and it is valid until the next call.</summary>
    public SKImage Get(Portrait portrait, int wanted)
    {
        var side = LeastSide;
        while (side < Math.Min(wanted, MostSide))
            side = Math.Min((int)(side * Step), MostSide);
        if (_pictures.TryGetValue((portrait, side), out var kept))
            return kept;
        if (_pixels + side * side > MostPixels)
            Clear();
        _pixels += side * side;
        return _pictures[(portrait, side)] = take(portrait, side);
    }

    public void Dispose() => Clear();

    private void Clear()
    {
        foreach (var picture in _pictures.Values)
            picture.Dispose();
        _pictures.Clear();
        _pixels = 0;
    }
}
