using System.Numerics;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Maps a node's units to pixels. What stands upright at its usual size is aligned to whole pixels and painted at exactly its size. What is rotated or scaled
/// for a moment is painted as if at rest, and then transformed as a whole.
/// </summary>
internal readonly struct PixelGrid
{
    private readonly Matrix3x2 _after;
    private readonly Vector2 _origin;

    public PixelGrid(in Matrix3x2 toWindow)
    {
        var unit = Screen.Unit;
        var size = MathF.Sqrt(MathF.Abs(toWindow.GetDeterminant())) / unit;
        Resting = toWindow.M12 == 0 && toWindow.M21 == 0 && MathF.Abs(toWindow.M11 - unit) < 0.0001f * unit && MathF.Abs(toWindow.M22 - unit) < 0.0001f * unit;
        // what stays larger or smaller is painted near its size
        Scale = Resting ? unit : unit * MathF.Pow(2, MathF.Round(2 * MathF.Log2(MathF.Max(size, 0.05f))) / 2);
        _origin = Resting ? toWindow.Translation : default;
        _after = Resting ? Matrix3x2.Identity : Matrix3x2.CreateScale(1 / Scale) * toWindow;
    }

    public bool Resting { get; }

    /// <summary>Pixels per unit.</summary>
    public float Scale { get; }

    /// <summary>On the grid, not yet rounded.</summary>
    public Vector2 Place(Vector2 units) => units * Scale + _origin;

    /// <summary>From the grid to the window.</summary>
    public Vector2 Finish(Vector2 place) => Resting ? place : Vector2.Transform(place, _after);

    /// <summary>Whole pixels round a rectangle. Its layers step in by whole pixels too, so both sides of a frame are equally wide.</summary>
    public Rect Snap(Rect rect, Margins inset)
    {
        var (min, max) = (Place(rect.Min), Place(rect.Max));
        var left = MathF.Round(min.X) + MathF.Round(inset.Left * Scale);
        var bottom = MathF.Round(min.Y) + MathF.Round(inset.Bottom * Scale);
        var right = MathF.Round(max.X) - MathF.Round(inset.Right * Scale);
        var top = MathF.Round(max.Y) - MathF.Round(inset.Top * Scale);
        return new Rect(left, bottom, right - left, top - bottom);
    }
}
