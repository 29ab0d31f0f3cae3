namespace Quendal.Content;

internal static partial class Kit
{
    public const float FooterHeight = 190;

    /// <summary>The tabs of the town's pages: along the lower edge of a tall window, hanging from the middle of the upper edge of a wide one.</summary>
    public static Node Footer(params IEnumerable<PageTab> pages)
    {
        var standing = Paint(
            Layer(Shapes.Shadow(40, 26), Tones.Shadow.Fade(0.7f), new Margins(0, 4, 0, 0)),
            Ground(Shapes.Box(40), ("#7a64a8", "#251a3e")),
            Layer(Shapes.Box(37), ("#3d2f5e", "#251a3e"), new Margins(0, 5, 0, 0))).Free().Over(new Margins(0, 0, 0, -60));
        var hanging = Paint(
            Drop(36, 22, 0.6f),
            Ground(Shapes.Box(36), Tones.Edge),
            Layer(Shapes.Box(32), ("#251a3e", "#6d5792"), 4),
            Layer(Shapes.Box(29), ("#251a3e", "#3d2f5e"), 8)).Free().Over(new Margins(-13, -60, -13, 0));
        const float overEdge = FooterHeight - 8;
        var back = PageKey("PgUp", "LB").Free().At(Anchor.BottomLeft, 4, overEdge).InWide(Anchor.BottomLeft, -116, -8);
        var onwards = PageKey("PgDn", "RB").Free().At(Anchor.BottomRight, -4, overEdge).InWide(Anchor.BottomRight, 116, -8);
        var isRoomy = false;
        var footer = Row(0, [standing, hanging, .. pages, back, onwards]).Named("Footer");
        return footer.Shaped(isWide =>
        {
            (hanging.Active, standing.Active) = (isWide, !isWide);
            footer.Sized(isWide ? 0 : Sizes.Page, isWide ? PageTab.HangingHeight : FooterHeight).At(isWide ? Anchor.Top : Anchor.Bottom);
            ShowKeys();
        }).Shaped(isWider =>
        {
            isRoomy = isWider;
            ShowKeys();
        }, from: 1.55f);

        // above the ends of the standing tabs, or beside the hanging ones where there is room
        void ShowKeys() => back.Active = onwards.Active = isRoomy || !ByShape.IsWide;
    }

    /// <summary>A square button at the side of a page. Its name takes presses too; it stands beside it in a wide window and below it in a tall one.</summary>
    public static ButtonNode SideButton(Sprite icon, string title, Action? clicked = null)
    {
        var name = Words(title, Fonts.Outlined(30) with { LineHeight = 30 }, Color.White).Put((142, 16, 300, 86), (-34, 120, 192, 60)).With(new ClickArea());
        return IconButton(icon, ("#8a74b8", "#55418a"), clicked, 124).Named(title).Holding(name).With(new FramedPart { Part = name, OnlyInTallWindows = true })
            .Shaped(isWide => name.Label.Align = isWide ? Align.Left : Align.Top);
    }

    /// <summary>The town at night, with a light of some colour rising behind its roofs.</summary>
    public static Node Night(Image light) => Paint(Layer(null, ("#1c1338", "#4a2d63"))).Named("Night").Over().Holding(
        Skyline("#33225a", 330, 170),
        Paint(light).Sized(2800, 1700).At(Anchor.Bottom, -400, -400),
        Skyline("#261946", 150, -90),
        Box(Enumerable.Range(0, 14).Select(LitWindow)).Over(),
        Paint(Layer(null, ("#261946", "#170f2c"))).Sized(0, 152).At(Anchor.BottomEdge));

    private static Node Skyline(Color color, float y, float x) => Box(
    [
        Paint(Layer(null, color)).Sized(0, y + 2).At(Anchor.BottomEdge),
        .. Enumerable.Range(-4, 9).Select(i => Paint(Layer(Pictures.Roofs, color)).Sized(560, 340).At(Anchor.Bottom, x + i * 557, y)),
    ]).Over();

    /// <summary>Lit windows, two in each row of houses.</summary>
    private static Node LitWindow(int index) => Paint(Layer(Shapes.Glow, "#ffb45a40", -26), Layer(Shapes.Box(7), "#ffc46a70")).Sized(18, 28)
        .At(Anchor.Bottom, (index / 2 - 3) * 557 + (index % 2 == 0 ? -184 : 96), index % 2 == 0 ? 320 : 250);
}
