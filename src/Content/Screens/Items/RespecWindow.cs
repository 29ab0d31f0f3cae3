/*
 * Builds the window that offers up to three ways of getting something back from an item, each on a
 * card with its rewards and a button. The view decides which cards are active and then calls
 * Arrange through _filled; a change of shape calls it too. Arrange places the active cards and
 * fits the frame to them, while each card arranges its own inside by shape.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A card for each way to get something back out of an item: side by side in a wide window, below each other in a tall one.</summary>
internal static class RespecWindow
{
    private const float CardWidth = 480;
    private const float WideCardHeight = 640;
    private const float TallCardHeight = 400;
    private const float Gap = 24;

    public static Node Build()
    {
        // Buttons and view need each other, so the view is filled in later and the lambdas read it
        // when clicked. The Back handler below binds to the view at once and must stay after its
        // creation.
        ItemRespecOrDismantleView view = null!;
        var tokens = Widgets.Price(_ => view.UI_Respect(dismantle: false), 360, Sizes.LargeButton);
        var free = Kit.Button("ui/free", Tones.Other, () => view.UI_Respect(dismantle: true), 360, Sizes.LargeButton);
        var dismantle = Kit.Button("ui/take_apart", Tones.Danger, () => view.UI_Dismantle(), 360, Sizes.LargeButton);
        var all = Card("ui/respec", "ui/respec_text", Tones.Teal, tokens);
        var some = Card("ui/respec_free", "ui/respec_free_text", Tones.Other, free);
        var parts = Card("ui/dismantle", "ui/dismantle_item_text", Tones.Ember, dismantle);
        Node[] cards = [all, some, parts];
        var frame = Kit.Window("", (1548, 750), 1358, cards);
        view = new ItemRespecOrDismantleView
        {
            _title = frame.Title.Localized(),
            _respecTokenParent = all,
            _respecDismantleParent = some,
            _dismantleParent = parts,
            _tokenCostController = tokens.Controller,
            _respecTokenRewards = all.Controller,
            _respecDismantleRewards = some.Controller,
            _dismantleRewards = parts.Controller,
            _filled = () => Arrange(ByShape.IsWide),
        };
        frame.Panel.Shaped(Arrange);
        var window = Parts.Window(MainMenuWindows.ItemRespec, frame, new ItemRespecOrDismantleController(), view);
        window.Get<WindowView>()!.Back = view.UI_Back;
        return window;

        void Arrange(bool isWide)
        {
            // Hidden cards are left out before counting, so the shown ones close up without a gap.
            var shown = Array.FindAll(cards, card => card.Active);
            // one card alone is as wide as the ribbon
            var width = shown.Length == 1 ? 840 : CardWidth;
            foreach (var (index, card) in shown.Index())
            {
                if (isWide)
                    card.Put(index * (width + Gap), 0, width, WideCardHeight);
                else
                    card.Put(0, index * (TallCardHeight + Gap), 956, TallCardHeight);
            }

            // The last gap is taken off again. Three wide cards need 3 * 504 - 24 + 60 = 1548, a
            // single one 840 + 60 = 900; three tall ones are 3 * 424 - 24 + 110 = 1358 high.
            if (isWide)
                frame.Panel.Sized(shown.Length * (width + Gap) - Gap + 60, WideCardHeight + 110);
            else
                frame.Panel.Sized(Sizes.Window, shown.Length * (TallCardHeight + Gap) - Gap + 110);
        }
    }

    private static Widget<ProductStacksController, Node> Card(string title, string text, Tone tone, Node deed)
    {
        var tiles = Kit.Row(10);
        var well = Kit.Well(0, 0).Holding(tiles.Over());
        var heading = Kit.Words(title, Fonts.Heading, Color.White);
        var words = Kit.Words(text, Fonts.Text, Tones.Quiet);
        var card = Kit.Showcase(tone).Holding(
            heading.Sized(-48, 64).At(Anchor.TopEdge, 0, -24),
            words,
            well,
            deed.At(Anchor.BottomRight, -28, 60).InWide(Anchor.Bottom, 0, 28));
        // The well starts below the text, which ends at 262 in the wide card and at 182 in the
        // tall one. The tall card keeps 412 free on the right for the button of 360, its offset of
        // 28 and a gap of 24.
        card.Shaped(isWide =>
        {
            words.Sized(isWide ? -80 : -40, isWide ? 170 : 90).At(Anchor.TopEdge, 0, -92);
            well.Over(isWide ? new Margins(22, 282, 22, 170) : new Margins(24, 186, 412, 24));
        });
        return Widgets.Stacks(card, tiles, () => Widgets.Thumbnail().Introduced());
    }
}
