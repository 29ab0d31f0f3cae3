/*
 * Builds the panel of a short message around a label that the caller made and can go on changing.
 */
namespace Quendal.Content;

internal static partial class Kit
{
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
        // Added before the text, because the row places its children in order.
        if (icon is not null)
            toast.Children.Add(Icon(icon, 60));
        toast.Children.Add(text);
        return toast;
    }
}
