/*
 * Builds the window that shows one offer in full, and the templates that draw an offer in it. Each
 * template makes a view with its controller and price and passes it to Detail, which fills in the
 * shared fields, lays out picture, facts and price, and ends in OfferCards.Part, where the price
 * is bound to the purchase. The templates differ in controller, tone, content widget and in
 * whether they may tell the play money left.
 */
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>One offer in full: its picture left, what it gives right, the price at the foot.</summary>
internal static class OfferDetailWindow
{
    private const int Lines = 3;

    public static readonly Template<ShopOfferController> SeasonPass = Parts.Template<ShopOfferController>("Season pass", () =>
    {
        var grid = Kit.Cells(4, 4, 96, 96, gap: 12);
        var view = Store(new SeasonPassShopOfferController());
        // The layout belongs to the same grid that holds the stacks below, so the view has hold of
        // the cells on screen.
        view._contentLayout = grid.Get<GridLayout>();
        return Detail(view, Tones.Of(ItemRarity.Epic), Widgets.Stacks(grid, grid, () => Widgets.Thumbnail(96)).Sized(0, 312), isForMoney: true);
    });

    public static readonly Template<ShopOfferController> Parcel = Packed(Tones.Ribbon, isForMoney: false);

    /// <summary>A bargain for coins, which opens as the chest that it looks like.</summary>
    public static readonly Template<ShopOfferController> Crate = Packed(Tones.Ribbon, isForMoney: false, isChest: true);

    public static Template<ShopOfferController> ForMoney(Tone tone) => Packed(tone, isForMoney: true);

    /// <summary>
    /// The tone goes in as a function so that the chest's odds are read when a card is built, not
    /// when the template is made.
    /// </summary>
    public static Template<ShopOfferController> Chest(int chestID) => Ware(() => OfferCards.ToneOfChest(chestID), isChest: true);

    /// <summary>
    /// Without a content widget the view's content controller is null, and the description, text
    /// lines and info carry the facts.
    /// </summary>
    public static Template<ShopOfferController> Ware(Func<Tone> tone, bool isChest = false) => Parts.Template<ShopOfferController>("Ware", () =>
    {
        var controller = new ChestShopOfferController { IsChestContentOffer = isChest };
        return Detail(new LimitedShopOfferView { _controller = controller, _paymentPriceController = Price() }, tone(), null, isForMoney: false);
    });

    public static Node Build()
    {
        var room = Kit.Box().Named("Offer").Over();
        var frame = Kit.Window("", (1400, 760), 1240, room);
        var view = new ShopOfferDetailView { _title = frame.Title.Localized(), _offerParent = room, _template = ForMoney(Tones.Ribbon) };
        return Parts.Window(MainMenuWindows.ShopOfferDetail, frame, new ShopOfferDetailController(), view);
    }

    private static Template<ShopOfferController> Packed(Tone tone, bool isForMoney, bool isChest = false) => Parts.Template<ShopOfferController>("Offer", () =>
        Detail(Store(new IAPShopOfferController { IsChestContentOffer = isChest }), tone, Widgets.TileRow(200, 20).Sized(0, 200), isForMoney));

    private static IAPShopOfferView Store(IAPShopOfferController controller) =>
        new() { _controller = controller, _paymentPriceController = Price(), _confirmsPayment = true };

    /// <summary>
    /// Keeps just the controller; Detail reaches the price's node again through the controller's
    /// Object.
    /// </summary>
    private static PaymentPriceController Price() => OfferCards.BundlePrice(Sizes.LargeButton).Controller;

    /// <summary>
    /// The view must come with its controller and price already set, since Part reads both.
    /// </summary>
    private static Node Detail<T>(ShopOfferView<T> view, Tone tone, Widget<ProductStacksController, Node>? content, bool isForMoney)
        where T : ShopOfferController
    {
        var banner = Kit.Box().Named("Banner");
        var description = Kit.Words("", Fonts.Label with { LineHeight = 46 });
        var info = Kit.Words("", Fonts.Small, Tones.Quiet);
        // A real list, because the same lines go into the column and give the view its labels; a
        // lazy query would build them twice.
        var lines = Enumerable.Range(0, Lines).Select(_ => Kit.Stat(Icons.Tick)).ToList();
        var list = Kit.Column(8, lines);
        view._bannerParent = banner;
        view._description = description.Label.Localized();
        view._info = info.Label.Localized();
        view._contentController = content?.Controller;
        view._contentTextEntriesParent = list;
        view._contentTextEntries = lines.ConvertAll(line => line.Label.Localized());
        // Null for an offer that is not for money, and also when the store is not a simulated one,
        // as CreditLine.Build then returns null.
        var credit = isForMoney ? CreditLine.Build("shop/credit")?.Sized(0, 76) : null;
        var facts = Kit.Column(16, description.Sized(0, 90), content, list, info, credit);
        facts.Get<ColumnLayout>()!.Align = Align.Center;
        // Value and Countdown set their fields on the view while the look is being built, so that
        // is done before Part puts the view on its node.
        return OfferCards.Part(
            Kit.Box(
                Kit.Showcase(tone).Put((0, 0, 560, 650), (0, 0, 956, 520)).Holding(
                    banner.Sized(440, 440).At(Anchor.Center),
                    BundleCards.Value(view),
                    BundleCards.Countdown(view).Sized(500, 48).At(Anchor.Bottom, 0, 22)),
                facts.Put((600, 0, 724, 512), (40, 540, 876, 452)),
                ((Node)view._paymentPriceController.Object).Put((742, 532, 440, 118), (258, 1012, 440, 118)))
                .With(new RibbonTone { Tone = tone }),
            view).Over();
    }
}
