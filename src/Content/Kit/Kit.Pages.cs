namespace Quendal.Content;

internal static partial class Kit
{
    public const float FooterHeight = 190;

    /// <summary>The pages of the main menu, along the lower edge; in a wide window in its middle.</summary>
    public static Node Footer(params ReadOnlySpan<PageTab> pages)
    {
        var footer = new Node
        {
            Name = "Footer",
            Components =
            {
                Layer(Shapes.Shadow(40, 26), Tones.Shadow.Fade(0.7f), new Margins(0, 4, 0, -60)),
                Ground(Shapes.Box(40), ("#7a64a8", "#251a3e"), new Margins(0, 0, 0, -60)),
                Layer(Shapes.Box(37), ("#3d2f5e", "#251a3e"), new Margins(0, 5, 0, -60)),
                new RowLayout { Align = Align.Center },
            },
        }.Sized(Sizes.Page, FooterHeight).At(Anchor.Bottom);
        foreach (var page in pages)
            footer.Children.Add(page);
        return footer;
    }

    /// <summary>A square button at the side of a page, with its name below.</summary>
    public static ButtonNode SideButton(Sprite icon, string title, Action? clicked = null)
    {
        var button = IconButton(icon, ("#8a74b8", "#55418a"), clicked, 124).Named(title);
        button.Children.Add(Text(title, Fonts.Outlined(28)).At(new Anchor(new Vector2(0.5f, 0), new Vector2(0.5f, 0), new Vector2(0.5f, 1)), 0, 0, 184));
        return button;
    }

    /// <summary>Grey and with a lock: it can be pressed, but leads nowhere yet.</summary>
    public static ButtonNode Shut(this ButtonNode button)
    {
        foreach (var icon in button.Content.GetBelow<Image>(inactiveToo: true))
            (icon.Material, icon.Color) = (CanvasMaterial.Grey, Color.White.Fade(0.5f));
        button.Children.Add(Lock(50).At(Anchor.BottomRight, 8, -4));
        return button;
    }
}
