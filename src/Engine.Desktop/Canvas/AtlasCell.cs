namespace Quendal.Engine.Desktop;

/// <summary>A place in the atlas, in pixels, counted from the upper left corner.</summary>
/// <param name="Left">Where the picture begins, from its own origin; letters reach to both sides of theirs.</param>
/// <param name="Top">Its distance from the baseline, upwards.</param>
internal readonly record struct AtlasCell(int X, int Y, int Width, int Height, int Left = 0, int Top = 0)
{
    /// <summary>For a nine-slice frame: the width in pixels of the rim inside which it is opaque. Null for other pictures.</summary>
    public int? Rim { get; init; }
}
