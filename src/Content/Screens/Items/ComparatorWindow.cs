/*
 * Builds the window that sets a viewed item against a worn one. Build places two equal halves side
 * by side in the wide layout and one above the other in the tall one, and gives the view their
 * controllers with the viewed item first. Side joins a panel's pieces to a thumbnail, a title and
 * a scrolling well, and passes on the callback that colours them by rarity.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Two items line by line, the worn one right or below.</summary>
internal static class ComparatorWindow
{
    public static Node Build()
    {
        var viewed = new ItemPanel(raritySize: 32);
        var worn = new ItemPanel(raritySize: 32);
        var frame = Kit.Window("ui/compare", (1856, 860), 1620,
            Side(viewed).Put((0, 0, 886, 750), (0, 0, 956, 745)),
            Side(worn).Put((910, 0, 886, 750), (0, 765, 956, 745)));
        var view = new EquipItemComparatorView { _itemControllers = [viewed.Controller, worn.Controller] };
        return Parts.Window(MainMenuWindows.ItemsComparator, frame, new EquipItemComparatorController(), view);
    }

    private static Node Side(ItemPanel panel)
    {
        var tile = Widgets.Thumbnail(180);
        tile.Look.Slot.Control.Enabled = false;
        tile.Get<ItemThumbnailView>()!._levelParent = null;
        var title = Kit.Words("", Fonts.Outlined(50), Color.White, Align.Left);
        var halo = Kit.Halo(Color.Clear, 270, tile);
        var lines = Kit.Scroll(panel.Bonuses, panel.SetBonuses, panel.Description, panel.Upgrade);
        // Another item puts the scroll position back to 1, so the list does not stay where the
        // last item left it.
        panel.Controller.Item.OnValueChanged += _ => lines.Scroller.VerticalPosition = 1;
        var showcase = Kit.Showcase(Tones.Neutral).Holding(
            halo.At(Anchor.TopLeft, -2, 6),
            title.Put(256, 34, 596, 64),
            panel.Kind.At(Anchor.TopLeft, 256, -102),
            panel.Level.At(Anchor.TopLeft, 254, -162),
            Kit.Well(-48, 472).At(Anchor.BottomEdge, 0, 24).Holding(lines.Over(new Margins(22, 4))));
        return panel.Join(showcase, tile.Controller, title.Label, tone =>
        {
            showcase.Showcase(tone);
            halo.Light = tone.Upper;
        });
    }
}
