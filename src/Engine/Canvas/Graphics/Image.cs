using System.Numerics;

namespace Quendal.Engine;

/// <summary>Which way a partly filled image grows.</summary>
public enum FillFrom { Left, Right, Bottom, Top, Clockwise, CounterClockwise }

/// <summary>Shows a sprite or a texture in its node's rectangle; with neither, plain colour.</summary>
public class Image : Graphic
{
    /// <summary>No more than this share is nothing to see. A bar would show its whole round end.</summary>
    private const float Trace = 0.0001f;

    private float _fill = 1;

    public Sprite? Sprite
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ContentChanged();
        }
    }

    /// <summary>Shown instead of the sprite.</summary>
    public Texture? Texture
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ContentChanged();
        }
    }

    /// <summary>Colour at the lower edge, for a gradient; null for one colour.</summary>
    public Color? LowerColor { get; set; }

    /// <summary>The share of it that is shown, 0 to 1.</summary>
    public float Fill
    {
        get => _fill;
        set => _fill = value > 0 ? MathF.Min(value, 1) : 0; // NaN shows nothing
    }

    public FillFrom FillFrom { get; set; }

    /// <summary>Keeps the picture's proportions and centres it in the room.</summary>
    public bool KeepsShape { get; set; }

    /// <summary>Room between the node's edges and the picture: the layers of a panel lie on one node, each a little smaller.</summary>
    public Margins Inset { get; set; }

    /// <summary>The last frame that showed its picture, as the renderer counts them.</summary>
    internal long DrawnIn { get; set; }

    /// <summary>One that keeps the shape of a picture shows nothing until it has one.</summary>
    internal override bool IsVisible =>
        _fill > Trace && (Color.A > 0 || LowerColor is { A: > 0 }) && !(KeepsShape && Sprite is null && Texture is null);

    /// <summary>The rectangle to draw the whole picture in, in the node's units.</summary>
    internal Rect PlaceIn(Rect room)
    {
        room = room.Shrink(Inset);
        var own = OwnSize;
        if (!KeepsShape || own.X <= 0 || own.Y <= 0)
            return room;
        var size = own * MathF.Min(room.Width / own.X, room.Height / own.Y);
        return new Rect(room.Center - size / 2, size);
    }

    internal override (float Least, float Wanted) WantsWidth() => OwnSize.X > 0 ? (OwnSize.X + Inset.Across, OwnSize.X + Inset.Across) : default;

    internal override float WantsHeight(float width) => OwnSize.Y > 0 ? OwnSize.Y + Inset.Down : 0;

    private Vector2 OwnSize => Texture is { } texture ? new Vector2(texture.Width, texture.Height)
        : Sprite is { Stretches: false } sprite ? sprite.Size
        : default;
}
