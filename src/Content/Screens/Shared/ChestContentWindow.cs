/*
 * Lays out a chest beside a scrolling list of its possible contents. Build hands the controllers
 * of both to ChestContentView, through which the window's controller fills them.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A chest and everything that may be in it.</summary>
internal static class ChestContentWindow
{
    public static Node Build()
    {
        var chest = Widgets.Loose(380, opensDetail: false);
        var tiles = Kit.Cells(4, 4, 200, 200);
        var content = Widgets.Stacks(Kit.Scroll(Kit.Heading("ui/chest_may_hold"), tiles), tiles, () => Widgets.Thumbnail(200));
        var frame = Kit.Window("", (1520, 740), 1240,
            Kit.Showcase(Tones.Ember).Put((0, 0, 510, 630), (0, 0, 956, 520)).Holding(Kit.Halo("#ffd95a", 490, chest)),
            Kit.Well(0, 0, 32).Put((534, 0, 926, 630), (0, 540, 956, 590)).Holding(content.Over(new Margins(32, 4))));
        // The thumbnail writes its name into the window's title, which is why the frame is built
        // with an empty one.
        chest.Get<ItemThumbnailView>()!._title = frame.Title.Localized();
        var view = new ChestContentView { _itemThumbnail = chest.Controller, _productStacksController = content.Controller };
        return Parts.Window(MainMenuWindows.ChestContent, frame, new ChestContentController(), view);
    }
}
