namespace Quendal.Content;

internal static partial class Kit
{
    private const float Edge = 20;

    /// <summary>Equal cells that scroll. Reaches a little beyond its width on both sides, so that shadows are not cut.</summary>
    public static ListNode Grid(float width, float height, int columns, Vector2 cell) =>
        List(width, height, new GridLayout { Columns = columns, Cell = cell, Gap = Sizes.Gap, Padding = new Margins(Edge, 16) }, []);

    private static ListNode List(float width, float height, Layout layout, ReadOnlySpan<Node> items)
    {
        var content = new Node { Name = "Items", Components = { layout } }.At(Anchor.TopEdge);
        foreach (var item in items)
            content.Children.Add(item);
        var scroller = new Scroller { Content = content };
        return new ListNode
        {
            Name = "List",
            Items = content,
            Scroller = scroller,
            Components = { new ClickArea(), new Mask { Softness = 12 }, scroller },
            Children = { content },
        }.Sized(width + 2 * Edge, height);
    }

    /// <summary>A heading above a part of a page, between two lines.</summary>
    public static Node Section(string title, float width = Sizes.Page - 2 * Sizes.Margin) => new Node
    {
        Name = title,
        Components = { new RowLayout { Gap = 20, Align = Align.Center } },
        Children = { Line(), new Label { Text = title, Font = Fonts.Heading, TakesInput = false }, Line() },
    }.Sized(width, 60);

    /// <summary>What stands where a list has nothing to show: why, and what to do about it.</summary>
    public static Node Empty(Sprite icon, string title, string text, Node? button = null)
    {
        var node = new Node
        {
            Name = "Empty",
            Components = { new ColumnLayout { Gap = 14, Align = Align.Center, Padding = 40 } },
            Children =
            {
                new Node
                {
                    Components = { Layer(Shapes.Pill, Tones.Edge.Fade(0.45f)), new FadeGroup { Opacity = 0.85f } },
                    Children = { Icon(icon, 120) },
                }.Sized(180, 180),
                Text(title, Fonts.CardName, Color.White),
                Text(text, Fonts.Text, Tones.Quiet),
            },
        }.Sized(620);
        if (button is not null)
            node.Children.Add(button);
        return node;
    }

    private static Node Line() => new Node { Name = "Line", Components = { Layer(Shapes.Pill, ("#ffffff30", "#ffffff10")) } }.Sized(40, 4).Growing();
}
