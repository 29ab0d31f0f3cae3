/*
 * Builds the workshop window with a card for each trade, laid out in one grid. Each card opens its
 * bench through a click method of the one CraftingMenuView that the window also carries. Fusing,
 * dismantling and forging have badges that watch their own craft only. A trade with a perk gets a
 * LearntTradeController besides, which calls Show to switch the card between its open and its
 * locked look.
 */
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A card for each bench.</summary>
internal static class WorkshopWindow
{
    public static Node Build()
    {
        var view = new CraftingMenuView();
        var frame = Kit.Window("ui/crafting", (1856, 660), 1250, Kit.Cells(5, 3, 0, 550,
        [
            Card(Trade.Fuse, view.UI_FuseClick).Badged(new CraftSystemsBadgeController { _fuse = true, _onlyWithinReach = true }),
            Card(Trade.Dismantle, view.UI_DismantleClick).Badged(new CraftSystemsBadgeController { _dismantle = true }),
            Card(Trade.Forge, view.UI_CraftClick).Badged(new CraftSystemsBadgeController { _craftEquip = true, _onlyWithinReach = true }),
            Card(Trade.Alchemy, view.UI_AlchemyClick),
            Card(Trade.Cooking, view.UI_CookingClick),
        ], centred: true).Over());
        return Parts.Window(MainMenuWindows.CraftingMenu, frame, new CraftingMenuController(), view);
    }

    private static PlateNode Card(Trade trade, Action open)
    {
        var prop = Kit.Picture(trade.Prop, 260);
        var halo = Kit.Halo(trade.Tone.Upper, 298, prop);
        // Hidden at first, and only Show brings it out. A trade without a perk has no controller
        // that calls Show, so its card stays open.
        var padlock = Kit.Lock(64).Hidden();
        var card = Kit.Showcase(trade.Tone).Named(trade.Title).Pressable(open).Holding(
            halo.At(Anchor.Top, 0, -18),
            padlock.At(Anchor.Top, 92, -214),
            Kit.Words(trade.Title, Fonts.Heading, Color.White).Sized(-30, 60).At(Anchor.TopEdge, 0, -316),
            Kit.Words(trade.Text, Fonts.Text, Tones.Quiet, Align.Top).Sized(-44, 140).At(Anchor.BottomEdge, 0, 24)).AsMain();
        return trade.Perk is { } perk ? card.With(new LearntTradeController { _trade = perk, _show = Show }) : card;

        // what nobody has learnt yet stands quietly beside the others
        void Show(bool isLearnt)
        {
            (prop.IsGrey, padlock.Active) = (!isLearnt, !isLearnt);
            // The halo is cleared and the card turns neutral, so that a trade not yet learnt loses
            // its colour along with the grey picture. The card can still be pressed, as Show
            // leaves that alone.
            halo.Light = isLearnt ? trade.Tone.Upper : Color.Clear;
            card.Showcase(isLearnt ? trade.Tone : Tones.Neutral);
        }
    }
}
