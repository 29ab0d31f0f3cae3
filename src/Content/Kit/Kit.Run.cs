/*
 * Builds the round pictures and the edge shades by stacking image layers from back to front on one
 * node. Each disc has growing insets, so a ring of the layer below stays visible around the next.
 * In the discs Ground is the layer that takes pointer input, while the pictures and other layers
 * let it through.
 */
namespace Quendal.Content;

internal static partial class Kit
{
    /// <summary>An ability's icon on a glowing disc with a gold ring.</summary>
    public static Node Ability(Sprite icon, Tone tone, float radius)
    {
        // Kept in a local because its veil has to lie over the icon as a component of its own; 21
        // equals the inset of the toned disc.
        var control = TouchControl.Over(Shapes.Pill, 21);
        // Ring insets are fixed while glow and icon scale: at radius 100 the gold shows from 6 to
        // 17, and the icon is 116 wide.
        return new Node
        {
            Name = icon.Name,
            Components =
            {
                Layer(Shapes.Glow, tone.Upper.Fade(0.55f), -radius * 0.7f),
                Drop(radius, 18, 0.55f),
                Ground(Shapes.Pill, Tones.Edge),
                Layer(Shapes.Pill, ("#fff0b8", "#f0a02c"), 6),
                Layer(Shapes.Pill, Tones.Edge, 17),
                Layer(Shapes.Pill, tone, 21),
                Layer(Shapes.Glow, "#ffffff60", new Margins(radius * 0.38f, radius * 0.24f, radius * 0.38f, radius * 1.08f)),
                new Image { Sprite = icon, KeepsShape = true, Inset = radius * 0.42f, TakesInput = false },
                control.Veil,
                control,
            },
        }.Sized(radius * 2, radius * 2);
    }

    /// <summary>A face in a gold ring.</summary>
    public static DiscNode Portrait(Sprite? face, float size = 136)
    {
        // Switched off without a face, since an image without a sprite paints a plain area, as the
        // shades do.
        var picture = new Image { Sprite = face, Enabled = face is not null, KeepsShape = true, Inset = size * 0.12f, TakesInput = false };
        // The gold starts at a fixed 5 but ends at a tenth of the size, so at 50 or less no gold
        // is left.
        return new DiscNode
        {
            Name = "Portrait",
            Picture = picture,
            Components =
            {
                Drop(size / 2, 16, 0.55f),
                Ground(Shapes.Pill, Tones.Edge),
                Layer(Shapes.Pill, ("#ffdb7a", "#d98524"), 5),
                Layer(Shapes.Pill, Tones.Edge, size * 0.1f),
                Layer(Shapes.Pill, ("#5f8fd0", "#6a3fa0"), size * 0.13f),
                picture,
            },
        }.Sized(size, size);
    }

    /// <summary>Room for a curse; an empty one shows a lock.</summary>
    public static DiscNode CurseSlot(Sprite? curse, float size = 62)
    {
        // At size 62 the lock is inset by 15.5 and a curse by 11.16, so the lock looks smaller.
        var picture = curse is null
            ? new Image { Sprite = Icons.Lock, Material = CanvasMaterial.Grey, Color = Color.White.Fade(0.8f) }
            : new Image { Sprite = curse };
        (picture.KeepsShape, picture.Inset, picture.TakesInput) = (true, size * (curse is null ? 0.25f : 0.18f), false);
        // The ring's colour hangs on the same null test as the picture.
        return new DiscNode
        {
            Name = "Curse",
            Picture = picture,
            Components =
            {
                Ground(Shapes.Pill, Tones.Edge),
                Layer(Shapes.Pill, curse is null ? ("#6d5792", "#4a3968") : ("#d58cff", "#8a2fd0"), 4),
                Layer(Shapes.Pill, ("#2b1744", "#45246c"), 9),
                picture,
            },
        }.Sized(size, size);
    }

    /// <summary>A dark upper edge that keeps texts readable on any scene.</summary>
    public static Node ShadeAbove(float height) => EdgeShade(new Tone(EdgeDark, EdgeDark.Fade(0)), height).At(Anchor.TopEdge);

    /// <summary>
    /// The first colour of a tone is the upper one, so the dark end lies on the screen's edge.
    /// </summary>
    public static Node ShadeBelow(float height) => EdgeShade(new Tone(EdgeDark.Fade(0), EdgeDark), height).At(Anchor.BottomEdge);

    private static Color EdgeDark => new(0.06f, 0.03f, 0.12f, 0.64f);

    /// <summary>
    /// At an edge anchor the width is added to the parent's, so 0 spans all of it.
    /// </summary>
    private static Node EdgeShade(Tone tone, float height) => new Node { Name = "Shade", Components = { Layer(null, tone) } }.Sized(0, height);
}
