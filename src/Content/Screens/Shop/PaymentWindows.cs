/*
 * Builds the confirmation of a purchase, the windows that offer more of a currency, and the offer
 * detail window. Build picks the set; GetMore is the common form of the currency windows, a shop
 * section under a line with the required count. In Confirm and GetMore alike, the view gets the
 * controllers and texts of the widgets that the frame shows.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Online;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The windows that any price button may open, in the town and in a run alike.</summary>
internal static class PaymentWindows
{
    /// <summary>
    /// With GuildNotices.BringMoney the set has five windows, coins and gems among them; without it
    /// there are four, where the coins window offers the surplus section and none is for gems.
    /// </summary>
    public static Node[] Build() =>
    [
        Confirm(),
        .. GuildNotices.BringMoney ? Exchange() : [Trade()],
        GetMore(Windows.GetMoreHeroCoupons, DIConstants.HeroCoupons, ProductID.SkinCoins, ShopSections.Coupons, Tones.Ribbon, (1016, 556), 556),
        OfferDetailWindow.Build(),
    ];

    /// <summary>Coins and gems for play money.</summary>
    private static Node[] Exchange() =>
    [
        GetMore(Windows.GetMoreCoins, DIConstants.Coins, ProductID.Coins, ShopSections.Coins, Tones.Main, (1200, 600), 600),
        GetMore(Windows.GetMoreGems, DIConstants.Gems, ProductID.Gems, ShopSections.Gems, Tones.Other, (1856, 650), 1086),
    ];

    /// <summary>Whoever lacks coins has materials lying about.</summary>
    private static Node Trade() => GetMore(Windows.GetMoreCoins, DIConstants.Coins, ProductID.Coins, ShopSections.Surplus, Tones.Main, (1800, 560), 860);

    private static Node Confirm()
    {
        var item = Widgets.Thumbnail(160);
        var price = Widgets.Pay("ui/buy", _ => { }, 400);
        var cancel = Kit.Button("ui/cancel", Tones.Neutral, null, 280, Sizes.LargeButton).ClosesWindow().AsMain();
        var frame = Kit.Prompt(item, "", "", null, cancel, price);
        var view = new ConfirmPaymentView
        {
            _itemThumbnail = item.Controller,
            _title = frame.Title.Localized(),
            _description = frame.Text!.Localized(),
            _priceController = price.Controller,
        };
        // The price is built with an empty press because the view needs its controller first; once
        // the view exists, the press can lead to its confirm.
        price.Controller.OnPaymentInvoked = _ => view.UI_Confirm();
        return Parts.Window(Windows.ConfirmPayment, frame, new ConfirmPaymentController(), view);
    }

    private static Node GetMore(string window, string currency, int product, ShopSection section, Tone tone, (float, float) wide, float tall)
    {
        var missing = Kit.Words("", Fonts.Label);
        // One section controller serves both the place of the offers and the view below, so the
        // view addresses the section that is on screen.
        var place = new ShopSectionController();
        var offers = ShopSections.Place(place, null);
        var column = Kit.Column(20, Kit.Row(12, Kit.Icon(SheetIcons.Product(product), 60), missing).Sized(0, 64), offers);
        column.Get<ColumnLayout>()!.Align = Align.Center;
        var frame = Kit.Window(section.Title, wide, tall, column.Over());
        frame.Ribbon!.Tone = tone;
        return Parts.Window(window, frame,
            new GetMoreCurrencyController { _id = currency, _shopSection = section, _currencyProductID = product },
            new GetMoreCurrencyView { _sectionController = place, _requiredCountInfo = missing.Label.Localized("shop/required_count") });
    }
}
