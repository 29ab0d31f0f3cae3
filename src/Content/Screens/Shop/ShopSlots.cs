/*
 * Builds the slots that the daily shop and the dungeon shop list, the button that resets them, and
 * the motion with which they appear. Both templates go through Slot, where isLarge chooses the
 * sizes, the fonts and the kind of view. A press on a price runs from its price controller to the
 * view's UI_Buy, and the view has Paint as its way to recolour the card. Reset returns a button
 * whose press does nothing until the caller sets OnPaymentInvoked.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What the shop of the day and the dungeons' shops share: slots, and the button that brings new ones.</summary>
internal static class ShopSlots
{
    public static readonly Template<ListItemController> Daily = Parts.Entry("Slot", () => Slot(new DailyShopOfferController(), isLarge: false));

    public static readonly Template<ListItemController> Dungeon = Parts.Entry("Slot", () => Slot(new DungeonShopOfferController(), isLarge: true));

    /// <param name="left">Counts the resets that are left.</param>
    public static Widget<PaymentPriceController, ButtonNode> Reset(float width, float height, BaseBadgeController left)
    {
        var price = Widgets.Price(_ => { }, width, height, icon: Icons.Reroll);
        price.Look.Badged(left).Tip("shop/reset_now");
        return price.Named("Reset");
    }

    /// <summary>The slots come in one after the other.</summary>
    public static void Deal(Node slots)
    {
        // The sound plays once for the whole deal, while each slot passes its index to its motion.
        // Every child has to be a Node, or the cast throws.
        Foreground.Play(Sounds.Page);
        for (var i = 0; i < slots.Children.Count; i++)
            Motions.Appear((Node)slots.Children[i], i);
    }

    private static Node Slot(ShopSlotController controller, bool isLarge)
    {
        // Height of the price strip, from which the counter's place follows: in a large slot the
        // strip ends at 14 + 84 = 98 and the tag begins at 84 + 26 = 110.
        var foot = isLarge ? 84 : 72;
        var card = Kit.Plate(Tones.Raised);
        var title = Kit.Words("", isLarge ? Fonts.Outlined(30) : Fonts.Small);
        var product = Widgets.Loose(isLarge ? 160 : 100);
        var name = title.Label.Localized();
        var price = Widgets.Price(_ => { }, 0, foot);
        price = isLarge ? price.AsMain() : price.BeginsWhenFree();
        var soldOut = Kit.Words("shop/sold_out", Fonts.Label, Tones.Faint);
        var left = isLarge ? Kit.Tag("", Tones.Neutral, 44) : null;
        // The local functions read the title, price, sold-out text and counter when they are
        // called, so this has to follow the lines that set them. The counter exists just for large
        // slots, which WithCounter relies on.
        var view = isLarge ? WithCounter() : WithAdvertMark();
        view.Paint = Paint;
        product.Look.With(new FramedPart { Part = title });
        price.Controller.OnPaymentInvoked = _ => view.UI_Buy();
        card.Holding(
            product.At(Anchor.Center, 0, isLarge ? 34 : 25),
            title.Sized(-28, isLarge ? 48 : 34).At(Anchor.TopEdge, 0, -12),
            left?.At(Anchor.BottomLeft, 20, foot + 26),
            Kit.Box(price.Over(), soldOut.Over().Hidden()).Sized(-36, foot).At(Anchor.BottomEdge, 0, 14));
        return Parts.Part("Slot", [new ListItemController(), controller, view], card.Over());

        ShopSlotView WithCounter() => new DungeonShopOfferView
        {
            _content = product.Controller,
            _title = name,
            _paymentPriceController = price.Controller,
            _purchased = soldOut,
            _counter = left!.Label.Localized("shop/left"),
            _counterParent = left,
        };

        ShopSlotView WithAdvertMark()
        {
            var waiting = Kit.Mark(ShowState.ExcalationMark);
            price.Look.Holding(waiting);
            return new DailyShopOfferView
            {
                _content = product.Controller,
                _title = name,
                _paymentPriceController = price.Controller,
                _purchased = soldOut,
                _advertMark = waiting,
            };
        }

        void Paint(ItemRarity rarity, bool isSoldOut)
        {
            // Sold out wins over rarity, so a rare item that is gone is sunk and not showcased.
            // Each call sets the card, the grey and the title colour anew, so a slot that gets new
            // goods loses its sold-out look.
            if (isSoldOut || rarity == ItemRarity.Common)
                card.Paint(isSoldOut ? Tones.Sunk : Tones.Raised);
            else
                card.Showcase(Tones.Of(rarity));
            product.Look.IsGrey = isSoldOut;
            title.Label.Color = isSoldOut ? Tones.Faint : Color.White;
        }
    }
}
