namespace Quendal.Engine.Desktop;

/// <summary>A place in the atlas, in pixels, counted from the upper left corner.</summary>
/// <param name="Left">Where the picture begins, from its own origin; letters reach to both sides of theirs.</param>
/// <param name="Top">The same from the baseline, upwards.</param>
internal readonly record struct AtlasCell(int X, int Y, int Width, int Height, int Left = 0, int Top = 0)
{
    /// <summary>Of a frame: it is opaque but for so many pixels all round. Null for other pictures.</summary>
    public int? Rim { get; init; }
}
