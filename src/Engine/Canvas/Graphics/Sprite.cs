using System.Numerics;
using SkiaSharp;

namespace Quendal.Engine;

/// <summary>
/// A picture drawn by code: sharp at any size, since it is painted anew for each that is needed. Made once and shared. The painting's origin is the upper
/// left corner, y grows downwards, one step is one canvas unit.
/// </summary>
public sealed class Sprite(string name, float width, float height, Action<SKCanvas> paint)
{
    public string Name => name;

    public Vector2 Size { get; } = new(width, height);

    public Action<SKCanvas> Paint => paint;

    /// <summary>The part at each side that keeps its size while the middle stretches, for panels and bars; all 0 for a picture that grows as a whole.</summary>
    public Margins Border { get; init; }

    /// <summary>How far the painting reaches beyond its size, for outlines, shadows and light.</summary>
    public Margins Overhang { get; init; }

    /// <summary>Has no edges, like light: painted small once, and scaled.</summary>
    public bool IsSoft { get; init; }

    /// <summary>Does the part of the painting that needs no window, on any thread; null where there is none.</summary>
    public Action? Prepare { get; init; }

    internal bool Stretches => Border != default;

    public override string ToString() => name;
}
