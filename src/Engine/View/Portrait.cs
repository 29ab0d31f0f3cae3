using System.Numerics;
using SkiaSharp;

namespace Quendal.Engine;

/// <summary>A picture of a figure for the interface: taken of the model itself, so that both always look alike.</summary>
public sealed record Portrait(Figure Figure)
{
    public Pose? Pose { get; init; }

    /// <summary>Degrees by which the figure is turned away from facing the viewer.</summary>
    public float Yaw { get; init; } = 25;

    /// <summary>Tilted to its side, for weapons.</summary>
    public float Roll { get; init; }

    /// <summary>Point of the figure in the middle of the picture; null for the middle of the whole figure.</summary>
    public Vector3? Centre { get; init; }

    /// <summary>Metres that fit into the picture; 0 for the whole figure.</summary>
    public float Size { get; init; }

    /// <summary>For a round frame: the lower half is cut along it, while a hat may reach over it.</summary>
    public bool IsRound { get; init; }

    /// <summary>What it holds, by the name of the place.</summary>
    public IReadOnlyList<(string Mount, Figure Thing)> Holds { get; init; } = [];

    /// <summary>The cache that the pictures come from; null without a window.</summary>
    internal static PortraitAlbum? Album { get; set; }

    static Portrait() => Statics.OnReset(() => Album = null);

    public Sprite ToSprite(string name, float side) => new(name, side, side, canvas =>
    {
        var scale = float.Hypot(canvas.TotalMatrix.ScaleX, canvas.TotalMatrix.SkewY);
        if (Album?.Get(this, (int)MathF.Ceiling(side * scale)) is not { } picture)
            return;
        using var kept = new SKAutoCanvasRestore(canvas);
        if (IsRound)
        {
            using var frame = new SKRoundRect();
            var round = new SKPoint(side / 2, side / 2);
            frame.SetRectRadii(new SKRect(0, 0, side, side), [default, default, round, round]);
            canvas.ClipRoundRect(frame, antialias: true);
        }
        canvas.DrawImage(picture, new SKRect(0, 0, side, side), new SKSamplingOptions(SKCubicResampler.CatmullRom));
    })
    { Prepare = () => _ = Figure.Mesh };
}
