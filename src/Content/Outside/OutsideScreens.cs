/*
 * Builds one canvas with the store dialog, the advert, the banner and the overlay figures. Each
 * builder makes its nodes first and then hands the same instances both to the tree and to the
 * component that drives them. Most texts start empty and buttons have no action, because the
 * components fill them in later. Those components sit on outer nodes, which stay while the window
 * or strip inside is switched off and on.
 */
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
        var (buyCursor, cancelCursor) = (CursorFrame.Around(), CursorFrame.Around());
        // Cancel comes before buy because StoreDialog moves the cursor to buy on right and to
        // cancel on left. Swapping them here means swapping the keys there.
        var window = Kit.Dialog("", "", cancel.Holding(cancelCursor), buy.Holding(buyCursor));
        return new Node
        {
            Name = "Store",
            Components = { new StoreDialog { Window = window, Buy = buy, Cancel = cancel, BuyCursor = buyCursor, CancelCursor = cancelCursor } },
            Children = { window },
        }.Over();
    }

    private static Node Advert()
    {
        var (take, takeCursor) = (Kit.Button("", Tones.Main, null, 354, Sizes.LargeButton), CursorFrame.Around());
        var (stop, stopCursor) = (Kit.Button("", Tones.Neutral, null, 354, Sizes.LargeButton), CursorFrame.Around());
        // The same bond as in the store: AdvertScreen goes to stop on left and back to take on
        // right.
        var notice = Kit.Prompt(Kit.Icon(Icons.Notice, 160), "", "", null, stop.Holding(stopCursor), take.Holding(takeCursor));
        return new Node
        {
            Name = "Advert",
            Components = { new AdvertScreen { Notice = notice, Take = take, Stop = stop, TakeCursor = takeCursor, StopCursor = stopCursor } },
            Children = { notice },
        }.Over();
    }

    private static Node Banner()
    {
        var words = Kit.Text("", Fonts.Text);
        // Neither size nor edge is set here, since AdvertBanner sets both when the banner or
        // screen changes. The second layer leaves 3 units of the first uncovered as a bright line.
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
        // Both stay empty until OverlayLabels finds a text overlay to copy from.
        var (rate, memory) = (Kit.Text("", Fonts.Outlined(24)), Kit.Text("", Fonts.Outlined(24)));
        return new Node
        {
            Name = "Figures",
            Components = { new ColumnLayout { Align = Align.TopLeft }, new OverlayLabels { FrameRate = rate, Memory = memory } },
            Children = { rate, memory },
        }.At(Anchor.BottomLeft, 8, 8);
    }
}
