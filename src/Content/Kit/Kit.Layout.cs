namespace Quendal.Content;

internal static partial class Kit
{
    /// <summary>Holds nodes that keep to their anchors. Null children are left out, here and in rows and columns.</summary>
    public static Node Box(params IEnumerable<Node?> children) => new Node().Holding(children);

    /// <summary>Side by side, centred.</summary>
    public static Node Row(float gap, params IEnumerable<Node?> children) => Row(gap, Align.Center, children);

    public static Node Row(float gap, Align align, params IEnumerable<Node?> children) =>
        new Node { Name = "Row", Components = { new RowLayout { Gap = gap, Align = align } } }.Holding(children);

    /// <summary>One below the other, all as wide as the column.</summary>
    public static Node Column(float gap, params IEnumerable<Node?> children) =>
        new Node { Name = "Column", Components = { new ColumnLayout { Gap = gap, Stretch = true } } }.Holding(children);

    /// <summary>One below the other, each with its own width.</summary>
    public static Node Column(float gap, Align align, params IEnumerable<Node?> children) =>
        new Node { Name = "Column", Components = { new ColumnLayout { Gap = gap, Align = align } } }.Holding(children);

    /// <summary>Equal cells, in <paramref name="wide"/> columns in a wide window and <paramref name="tall"/> columns in a tall one.</summary>
    /// <param name="width">0 shares the room among the columns.</param>
    /// <param name="cells">Null where a list view fills it.</param>
    public static Node Cells(int wide, int tall, float width, float height, IEnumerable<Node>? cells = null, float gap = Sizes.Gap, bool centred = false)
    {
        var grid = new GridLayout { Columns = wide, Cell = new Vector2(width, height), Gap = gap, CentresLastRow = centred };
        return new Node { Name = "Cells", Components = { grid } }.Holding(cells ?? []).Shaped(isWide => grid.Columns = isWide ? wide : tall);
    }

    /// <summary>Covers its parent and is never smaller than 1920 x 1200 or 1080 x 1920: in a squarer window all of it shrinks.</summary>
    public static Node Stage(params IEnumerable<Node?> children) =>
        new Node { Name = "Stage", Components = { new StageFitter() } }.Free().Holding(children);

    /// <summary>The room of a page of the town, between its bar and the window's edges: 1856 x 1004 wide, 1016 x 1540 tall.</summary>
    public static Node Page(params IEnumerable<Node?> content)
    {
        var room = Box(content).Named("Page");
        return room.Shaped(isWide => room.Sized(isWide ? 1856 : Sizes.Window, isWide ? 1004 : 1540).At(Anchor.Center, 0, isWide ? -70 : 40));
    }

    /// <summary>A list with a bar that tells how much more there is. Give it its room with <c>Over</c> or <c>Put</c>.</summary>
    public static ListNode Scroll(params ReadOnlySpan<Node> items)
    {
        var layout = new ColumnLayout { Gap = 14, Stretch = true, Padding = new Margins(Edge, 12) };
        var list = List(0, 0, layout, items).Over(new Margins(-Edge, 0));
        return new ListNode { Name = "Scroll", Items = list.Items, Scroller = list.Scroller, Children = { list, ScrollBar(list) } };
    }

    /// <summary>Belongs into the list's own parent.</summary>
    public static Node ScrollBar(ListNode list)
    {
        var (thumb, area) = (Paint(Layer(Shapes.Pill, Tones.Neutral)).Named("Thumb"), new ClickArea());
        return Box(thumb).Named("Scroll bar").With(area, new ScrollBar { List = list, Thumb = thumb, Area = area }).Free();
    }

    /// <summary>Stands at the left above what it names; the section's buttons and countdowns stand at its right end.</summary>
    public static TextNode Heading(string title, params IEnumerable<Node?> tools)
    {
        var words = Words(title, Fonts.Heading, Color.White, Align.Left).Sized(0, 68);
        var line = Paint(Layer(Shapes.Pill, Color.White.Fade(0.12f))).Sized(10, 4).Growing();
        return new TextNode { Name = title, Label = words.Label, Components = { new RowLayout { Gap = 16, Align = Align.Center } } }
            .Holding([words, line, .. tools]).Sized(0, 68);
    }
}
