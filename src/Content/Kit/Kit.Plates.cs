namespace Quendal.Content;

internal static partial class Kit
{
    /// <summary>Halos from this size on turn.</summary>
    private const float LargeHalo = 300;

    /// <summary>Layers on a node of their own.</summary>
    public static Node Paint(params Image[] layers) => new() { Components = { layers } };

    /// <summary>A text on a node of its own; it shrinks where its room is too small.</summary>
    public static TextNode Words(string text, Font font, Color? color = null, Align align = Align.Center)
    {
        var label = Text(text, font, color, align);
        label.Shrinks = true;
        return new TextNode { Name = text, Label = label, Components = { label } };
    }

    public static PictureNode Picture(Sprite? sprite, float side, bool grey = false) => new PictureNode(sprite) { IsGrey = grey }.Sized(side, side);

    /// <param name="fill"><see cref="Tones.Raised"/>; Sunk for what is taken or not owned; Lit for what is to be taken now.</param>
    public static PlateNode Plate(Tone fill, float radius = 28, Tone? rim = null)
    {
        var plate = new PlateNode(fill, radius);
        if (rim is { } edge)
            plate.Paint(fill, edge);
        return plate;
    }

    /// <summary>A plate in the colour of what it presents.</summary>
    public static PlateNode Showcase(Tone tone, float radius = 32)
    {
        var plate = new PlateNode(tone, radius);
        plate.Showcase(tone);
        return plate;
    }

    /// <param name="side">0 where <c>Put</c> gives it its size.</param>
    public static HaloNode Halo(Color light, float side, Node? picture = null) =>
        new HaloNode(side, turns: side is 0 or >= LargeHalo) { Light = light }.Holding(picture?.At(Anchor.Center));

    public static TagNode Tag(string text, Tone tone, float height = 40) => new(text, height) { Tone = tone };

    public static MilestoneNode Milestone(int level, bool isReached) => new($"{level}") { IsReached = isReached };

    public static MedalNode Medal(Sprite? icon, Tone tone, float side, bool grey = false) => new(icon, side) { Tone = tone, IsGrey = grey };

    /// <summary>An icon and a few words on a dark pill, always on one line.</summary>
    public static TextNode Chip(Sprite icon, string text, Color? color = null, float height = 48)
    {
        var label = Text(text, Fonts.Steady(height > 44 ? 28 : 24), color);
        return new TextNode
        {
            Name = "Chip",
            Label = label,
            Components =
            {
                Layer(Shapes.Pill, Tones.Edge.Fade(0.78f)),
                new RowLayout { Gap = 8, Padding = new Margins(8, 0, 18, 0), Align = Align.Center },
                new FitContent { Height = false },
            },
            Children = { Icon(icon, height * 0.8f), label },
        }.Sized(0, height);
    }

    public static TextNode Countdown(string text = "", float height = 48) => Chip(Icons.Clock, text, null, height);

    /// <summary>A bar of the town, with its text in the middle.</summary>
    public static BarNode Progress(Tone tone, float width, float height = 40)
    {
        var bar = Bar(tone, width, height);
        // a wide edge: white letters have to be read on a pale filling too
        bar.Label.Font = Fonts.Outlined(MathF.Max(24, height * 0.6f)) with { Outline = 0.16f };
        return bar;
    }

    /// <summary>A small round mark in a white ring.</summary>
    public static Node Disc(Tone tone, Sprite icon) =>
        Paint(Layer(Shapes.Pill, Color.White), Layer(Shapes.Pill, tone, 4)).Sized(46, 46).Holding(Icon(icon, 32));
}
