namespace Quendal.Content;

internal static partial class Kit
{
    /// <summary>How much one has of something.</summary>
    /// <param name="more">If given, a green plus at the right calls it.</param>
    public static CounterNode Counter(Sprite icon, string value, Color? color = null, float width = 206, float height = 48, Action? more = null)
    {
        var plus = more is null ? null : IconButton(Icons.Plus, Tones.Yes, more, height - 2).At(Anchor.Right, -1);
        var label = Text(value, Fonts.Steady(MathF.Round(height * 0.66f)), color, Align.Right);
        var picture = Icon(icon, height * 1.22f).At(Anchor.At(0, 0.5f), -height * 0.13f);
        var node = new CounterNode
        {
            Name = icon.Name,
            Value = label,
            Icon = picture.Get<Image>()!,
            Plus = plus,
            Components = { PillLayers(height) },
            Children = { picture, new Node { Components = { label } }.Over(new Margins(height * 1.1f, 0, plus is null ? height * 0.42f : height + 10, 0)) },
        }.Sized(width, height);
        if (plus is not null)
            node.Children.Add(plus);
        return node;
    }

    /// <summary>Hangs on the upper right corner of what waits to be taken.</summary>
    public static Node Lit()
    {
        var lamp = Paint(Layer(Shapes.Glow, "#ffb030b0", -20), Layer(Shapes.Pill, Tones.Edge), Layer(Shapes.Pill, Tones.Gold, 4)).Named("Lit")
            .Sized(46, 46).Holding(Icon(Icons.Lantern, 34)).Free().At(Anchor.TopRight, 12, 12);
        return lamp.With(Motions.Nod(lamp));
    }

    /// <summary>A number on the upper right corner of what it counts.</summary>
    public static TextNode Badge(string text, float size = 46)
    {
        var label = Text(text, Fonts.Plain(size * 0.64f), Color.White);
        var badge = new TextNode
        {
            Name = "Badge",
            Label = label,
            Components =
            {
                Layer(Shapes.Pill, Color.White),
                Layer(Shapes.Pill, Tones.Neutral, 4),
                new RowLayout { Padding = new Margins(size * 0.28f, 0), Align = Align.Center },
                new LayoutSize { MinWidth = size, Free = true },
            },
            Children = { label },
        }.Sized(0, size).At(new Anchor(Vector2.One, Vector2.One, new Vector2(0.5f)), -8, -8);
        badge.Components.Add(Motions.Nod(badge));
        return badge;
    }

    /// <summary>A level on a green plate, on the rim of a portrait.</summary>
    public static Node Level(Label number) => new Node
    {
        Name = "Level",
        Components = { Layer(Shapes.Box(16), Tones.Edge), Layer(Shapes.Box(12), ("#8be05c", "#2f9a3f"), 4) },
        Children = { new Node { Components = { number } }.Over(4) },
    }.Sized(62, 44);

    /// <summary>The dark ground that counters and short notes lie on.</summary>
    public static Image[] PillLayers(float height) =>
        [Ground(Shapes.Pill, Tones.Edge.Fade(0.82f)), Layer(Shapes.Frame(height / 2, 3), ("#ffffff30", "#ffffff10"))];
}
