/*
 * Builds full screens from Kit's pieces for tests that need realistic nesting. A method returns
 * the root node and, where a test has to change or read a part, hands that out as well; the caller
 * puts the root into a canvas. Sizes left at 0 or unset come from the layouts and the content.
 */
namespace Engine.Tests;

/// <summary>Whole screens as the game composes them: nested like the picture on the screen.</summary>
internal static class SampleScreens
{
    /// <summary>Top right: the coins of the run, as wide as their number.</summary>
    public static Node CoinCounter(out Label count)
    {
        // A Label goes straight among the Children here, beside a whole node, and the row follows
        // its width when Text changes.
        count = new Label { Font = Kit.Number, Text = "0", Color = "#ffd95a" };
        return new Node
        {
            Name = "Coins",
            Anchor = Anchor.TopRight,
            Offset = new Vector2(-32, -32),
            Components = { Kit.Panel(), new RowLayout { Gap = 12, Padding = new Margins(20, 8) } },
            Children = { new Node { Name = "Icon", Size = new Vector2(64, 64), Components = { new Image { Color = "#f5b93c" } } }, count },
        };
    }

    /// <summary>A window of the settings: a title over rows, a button below.</summary>
    public static Node Settings(out Slider sound, out Toggle hints, out FadeGroup fade, Action close)
    {
        // Made before the slider, which refers to it, and hung below the slider's node further
        // down: it is one node in both places. The mark of the toggle is used in the same way.
        var handle = new Node { Name = "Handle", Size = new Vector2(48, 48), Components = { new Image() } };
        sound = new Slider { Handle = handle, Value = 1 };
        var mark = new Node { Name = "Mark", Size = new Vector2(40, 40), Components = { new Image { Color = "#7ddb45" } } };
        hints = new Toggle { Mark = mark, IsOn = true };
        fade = new FadeGroup();
        // The root fills the canvas, and its ClickArea stops clicks for what lies behind. The
        // window is 1016 wide, 952 within its padding of 32, which leaves room for rows of 900;
        // its height comes from the column.
        return new Node
        {
            Name = "Settings",
            Anchor = Anchor.Fill,
            Components = { fade, new ClickArea() },
            Children =
            {
                new Node
                {
                    Name = "Window",
                    Size = new Vector2(1016, 0),
                    Components = { Kit.Panel(), new ColumnLayout { Gap = 20, Padding = 32 } },
                    Children =
                    {
                        new Label { Font = Kit.Title, Text = "Settings" },
                        Row("Sound", new Node { Size = new Vector2(400, 24), Components = { new Image(), sound }, Children = { handle } }),
                        Row("Show hints", new Node { Size = new Vector2(64, 64), Components = { new Image(), hints }, Children = { mark } }),
                        Kit.Button("Close", close),
                    },
                },
            },
        };
    }

    /// <summary>A list that scrolls below a title; entries are added while the game runs.</summary>
    public static Node Quests(out Node list, out Scroller scroller)
    {
        list = new Node { Name = "List", Anchor = Anchor.TopEdge, Components = { new ColumnLayout { Gap = 16, Stretch = true } } };
        scroller = new Scroller { Content = list };
        // The view grows into what padding, title and gap leave of the 1080 units. The list is
        // both its child and the scroller's Content; the mask cuts off what sticks out, and the
        // ClickArea lets a drag begin between entries.
        return new Node
        {
            Name = "Quests",
            Size = new Vector2(1016, 1080),
            Components = { Kit.Panel(), new ColumnLayout { Gap = 20, Padding = 32, Stretch = true } },
            Children =
            {
                new Label { Font = Kit.Title, Text = "Quests" },
                new Node { Name = "View", Components = { new LayoutSize { Grow = 1 }, new ClickArea(), new Mask(), scroller }, Children = { list } },
            },
        };
    }

    /// <summary>
    /// An icon of 92 with a padding of 28 above and below makes 148 units of height; the text takes
    /// the width that the icon leaves.
    /// </summary>
    public static Node Quest(string text) => new()
    {
        Name = text,
        Components = { Kit.Panel(), new RowLayout { Gap = 16, Padding = 28 } },
        Children =
        {
            new Node { Name = "Icon", Size = new Vector2(92, 92), Components = { new Image() } },
            new Node { Name = "Text", Components = { new Label { Font = Kit.Text, Text = text, Align = Align.Left }, new LayoutSize { Grow = 1 } } },
        },
    };

    /// <summary>
    /// The title grows and so pushes the control to the right edge: 900 - 20 - 400 leaves 480 for
    /// "Sound", 900 - 20 - 64 leaves 816 for "Show hints".
    /// </summary>
    private static Node Row(string title, Node control) => new()
    {
        Name = title,
        Size = new Vector2(900, 0),
        Components = { new RowLayout { Gap = 20 } },
        Children = { new Node { Components = { new Label { Font = Kit.Text, Text = title, Align = Align.Left }, new LayoutSize { Grow = 1 } } }, control },
    };
}
