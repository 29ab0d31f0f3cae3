namespace Quendal.Content;

internal static partial class Kit
{
    /// <summary>Below each other, as wide as the list. Reaches a little beyond its width on both sides, so that shadows are not cut.</summary>
    public static ListNode List(float width, float height, params ReadOnlySpan<Node> items) =>
        List(width, height, new ColumnLayout { Gap = 14, Stretch = true, Padding = new Margins(Edge, 12) }, items);

    /// <summary>In columns of equal cells.</summary>
    public static ListNode Grid(float width, float height, int columns, Vector2 cell, params ReadOnlySpan<Node> items) =>
        List(width, height, new GridLayout { Columns = columns, Cell = cell, Gap = Sizes.Gap, Padding = new Margins(Edge, 16) }, items);

    private const float Edge = 20;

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

    /// <summary>Something in a list that can be pressed; its <see cref="TileNode.Ring"/> marks the chosen one.</summary>
    /// <param name="width">0 for as wide as the list.</param>
    public static TileNode Tile(float width, float height, Action? clicked = null)
    {
        var tile = new TileNode(width, height);
        tile.Control.Clicked = clicked;
        return tile;
    }

    /// <summary>An entry of a list: picture, title and a line of text, and room at the right for a button or a number.</summary>
    public static TileNode Entry(Node? picture, string title, string text, Node? right = null, Action? clicked = null, float height = 132)
    {
        var row = Tile(0, height, clicked).Named(title);
        row.Components.Add(new RowLayout { Gap = 20, Padding = new Margins(20, 12), Align = Align.Left });
        if (picture != null)
            row.Children.Add(picture);
        row.Children.Add(new Node
        {
            Components = { new ColumnLayout { Align = Align.Left, Gap = 2 } },
            Children = { Text(title, Fonts.Label, Color.White, Align.Left), Text(text, Fonts.Small, Tones.Quiet, Align.Left) },
        }.Growing());
        if (right != null)
            row.Children.Add(right);
        return row;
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
        if (button != null)
            node.Children.Add(button);
        return node;
    }

    private static Node Line() => new Node { Name = "Line", Components = { Layer(Shapes.Pill, ("#ffffff30", "#ffffff10")) } }.Sized(40, 4).Growing();
}
