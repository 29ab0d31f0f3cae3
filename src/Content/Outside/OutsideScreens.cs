namespace Quendal.Content;

/// <summary>
/// What the stand-ins for store and adverts show, and the figures of the overlay. They lie in front of everything and can be used while all other input is
/// blocked. Made once, at the start, and kept through all scenes.
/// </summary>
internal static class OutsideScreens
{
    public static Node Build() => new()
    {
        Name = "Outside",
        Components = { new Canvas { Order = 1000, AboveBlocks = true } },
        Children = { Dialog(), Advert(), Banner(), Figures() },
    };

    private static Node Dialog()
    {
        var (buy, cancel) = (Kit.Button("", Tones.Yes, width: 280), Kit.Button("", Tones.Neutral, width: 280));
        var window = Kit.Dialog("", "", cancel, buy);
        return new Node
        {
            Name = "Store",
            Components = { new StoreDialog { Window = window, Buy = buy, Cancel = cancel } },
            Children = { window },
        }.Over();
    }

    private static Node Advert()
    {
        var (left, close, ring) = (Kit.Text("", Fonts.Label), Kit.Button("", Tones.Neutral), Kit.Layer(Shapes.Disc, Tones.Gold));
        var panel = new Node
        {
            Name = "Content",
            Components = { new ClickArea(), Kit.Shade(0.94f, 0.97f) },
            Children =
            {
                Kit.Glow("#ffb45a90", 1300, 1000).At(Anchor.Center, 0, 60),
                Kit.Icon(Icons.Lantern, 420).At(Anchor.Center, 0, 80),
                new Node { Name = "Time", Components = { Kit.Layer(Shapes.Pill, Tones.Edge, -8), ring } }.Sized(64, 64).At(Anchor.TopLeft, 48, -48),
                left.At(Anchor.TopLeft, 136, -60),
                close.At(Anchor.TopRight, -Sizes.Margin, -Sizes.Margin),
            },
        }.Over();
        var words = new Label { Font = Fonts.Title, TakesInput = false };
        panel.Children.Add(words.At(Anchor.Center, 0, -270, 760, 160));
        return new Node
        {
            Name = "Advert",
            Components = { new AdvertScreen { Panel = panel, Ring = ring, Left = left, Close = close, Words = words } },
            Children = { panel },
        }.Over();
    }

    private static Node Banner()
    {
        var words = Kit.Text("", Fonts.Text);
        var strip = new Node
        {
            Name = "Content",
            Components =
            {
                Kit.Layer(null, "#ffc43a"),
                Kit.Layer(null, ("#6a4a2c", "#3a2418"), new Margins(0, 0, 0, 3)),
                new RowLayout { Gap = 16, Padding = new Margins(24, 0), Align = Align.Center },
            },
            Children = { Kit.Icon(Icons.Lantern, 44), words },
        };
        return new Node { Name = "Banner", Components = { new AdvertBanner { Strip = strip, Words = words } }, Children = { strip } }.Over();
    }

    private static Node Figures()
    {
        var (rate, memory) = (Kit.Text("", Fonts.Outlined(24)), Kit.Text("", Fonts.Outlined(24)));
        return new Node
        {
            Name = "Figures",
            Components = { new ColumnLayout { Align = Align.TopLeft }, new OverlayLabels { FrameRate = rate, Memory = memory } },
            Children = { rate, memory },
        }.At(Anchor.BottomLeft, 8, 8);
    }
}
