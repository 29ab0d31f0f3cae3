namespace Quendal.Engine.Desktop;

/// <summary>Turns colours into vertex colours, applying the material, fade groups and masks above a graphic.</summary>
internal readonly struct Ink(in DrawnGraphic drawn)
{
    private readonly float _opacity = drawn.Opacity;
    private readonly bool _glows = drawn.Graphic.Material == CanvasMaterial.Glow;

    /// <summary>Whether the graphic is neither clipped by a mask nor greyed.</summary>
    public bool IsPlain { get; } = drawn.Graphic.Material != CanvasMaterial.Grey && Holds(drawn.Clip.Area, drawn.Pixels, CanvasView.Reach * Screen.Unit);

    /// <summary>A vertex with everything set but position and colour.</summary>
    public CanvasVertex Start { get; } = new()
    {
        ClipLeft = (short)MathF.Round(drawn.Clip.Area.Left),
        ClipBottom = (short)MathF.Round(drawn.Clip.Area.Bottom),
        ClipRight = (short)MathF.Round(drawn.Clip.Area.Right),
        ClipTop = (short)MathF.Round(drawn.Clip.Area.Top),
        Softness = (short)MathF.Max(1, drawn.Clip.Softness),
        Grey = drawn.Graphic.Material == CanvasMaterial.Grey ? (short)1 : (short)0,
    };

    public uint Of(Color colour)
    {
        var share = colour.A * _opacity * 255;
        return Byte(colour.R * share) | Byte(colour.G * share) << 8 | Byte(colour.B * share) << 16 | (_glows ? 0 : Byte(share)) << 24;
    }

    /// <summary>Whether the clip area contains the pixels. The window's own edges do not count as clipping.</summary>
    private static bool Holds(Rect area, Rect pixels, float reach) =>
        (area.Left <= 0 || area.Left <= pixels.Left - reach) && (area.Right >= Screen.Size.X || area.Right >= pixels.Right + reach)
        && (area.Bottom <= 0 || area.Bottom <= pixels.Bottom - reach) && (area.Top >= Screen.Size.Y || area.Top >= pixels.Top + reach);

    private static uint Byte(float value) => (uint)Math.Clamp(value + 0.5f, 0, 255);
}
