namespace Quendal.Content;

internal static partial class Kit
{
    /// <summary>Hangs from the middle of the lower edge.</summary>
    private static readonly Anchor Below = new(new Vector2(0.5f, 0), new Vector2(0.5f, 0), new Vector2(0.5f, 1));

    /// <summary>A short message that comes and goes by itself.</summary>
    public static Node Toast(Label text, Sprite? icon = null)
    {
        var toast = new Node
        {
            Name = "Toast",
            Components =
            {
                PanelLayers(("#5a4784", "#3a2a5c"), "#a78ad8", 34), new RowLayout { Gap = 14, Padding = new Margins(34, 12), Align = Align.Center },
            },
        }.Sized(0, 84);
        if (icon != null)
            toast.Children.Add(Icon(icon, 60));
        toast.Children.Add(text);
        return toast;
    }

    /// <summary>Explains what one points at; its tip touches the anchor.</summary>
    public static Node Tooltip(string title, string text, float width = 420) => new Node
    {
        Name = "Tooltip",
        Components = { PanelLayers(("#fff6e4", "#e6d6e4"), "#ffffff", 26), new ColumnLayout { Gap = 4, Padding = new Margins(26, 20) } },
        Children =
        {
            Text(title, Fonts.Label, "#3a2458"),
            Text(text, Fonts.Small, "#5a4474"),
            new Node { Name = "Tip", Components = { Layer(Shapes.Tip, "#e6d6e4"), new LayoutSize { Free = true } } }
                .Sized(44, 26).At(Below, 0, 8),
        },
    }.Sized(width);
}
