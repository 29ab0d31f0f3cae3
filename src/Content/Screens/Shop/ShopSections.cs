/*
 * Defines what stands below each shop heading, and the frame that carries it. A section pairs its
 * title with a template around a function that builds the nodes and ties their buttons to a view
 * or controller. Place builds the frame on its own: an optional heading and an empty room, which
 * the section's view is given as the parent for the content. Controllers and views that work
 * together have to share instances, so the functions here create those first and then hand them
 * round.
 */
using Quendal.Core;
using Quendal.Online;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What stands below each heading of the shop. The windows that offer more of a currency show the same sections.</summary>
internal static class ShopSections
{
    /// <summary>The room that the countdown and the reset of the day's offers take in their heading.</summary>
    public const float DailyTools = 440;

    private const float Gap = 16;

    public static readonly ShopSection Bundles = Section("shop/bundles", Carousel);

    public static readonly ShopSection Daily = Section("shop/daily", DailyOffers);

    public static readonly ShopSection Chests = Section("shop/chests", () => Cards(3, 3, 356,
    [
        OfferCards.Chest(ShopCatalogue.WoodenChest),
        OfferCards.Chest(ShopCatalogue.IronChest),
        OfferCards.Chest(ShopCatalogue.GildedChest),
    ]));

    public static readonly ShopSection Coupons = Section("shop/coupons", () => Cards(2, 2, 356,
    [
        OfferCards.Ware(new ChestShopOfferController { _offer = ShopCatalogue.HeroCoupons }, Tones.Ribbon),
        OfferCards.Ware(new ProductShopOfferController { _offer = ShopCatalogue.GuildPass, _payType = PayType.PrimaryProduct }, Tones.Teal),
    ]));

    /// <summary>
    /// With the simulated store an offer stays if the store knows it and the credit covers it, or
    /// if it is the first in the catalogue; other stores show them all. The filter runs before the
    /// numbering, so the sizes follow the cards that are shown: the first gets 110 and the third
    /// 126, whatever was left out.
    /// </summary>
    public static readonly ShopSection Gems = Section("shop/gems", () => Kit.Column(0,
        Cards(5, 3, 320, ShopCatalogue.Gems.Where(IsInReach).Select((offer, i) => OfferCards.Gems(offer, 110 + i * 8))),
        CreditLine.Build("shop/credit")));

    /// <summary>
    /// The index also goes to the controller as the offer's place in ShopCatalogue.Coins, so a
    /// filter before the Select would shift it.
    /// </summary>
    public static readonly ShopSection Coins = Section("shop/coins", () => Cards(3, 3, 400, ShopCatalogue.Coins.Select((offer, i) =>
        OfferCards.Amount(new CoinsShopOfferController { _offer = offer, _coinsOfferIndex = i }, Tones.Main, 150 + i * 16))));

    public static readonly ShopSection Surplus = Section("shop/surplus", () =>
    {
        var cards = Cards(8, 4, 280, Content.Surplus.All.Select(OfferCards.Surplus));
        return cards.Shaped(_ => Arrange()).InSmall(_ => Arrange());

        void Arrange()
        {
            // Both callbacks ignore their argument and read the two flags afresh, because the
            // result depends on both. Wide gives 8 columns of 280; otherwise the cells are 364
            // high, in 3 columns if small and 4 if not.
            var grid = cards.Get<GridLayout>()!;
            (grid.Columns, grid.Cell) = ByShape.IsWide ? (8, new Vector2(0, 280)) : (ByShape.IsSmall ? 3 : 4, new Vector2(0, 364));
        }
    });

    public static readonly ShopSection Redeem = Section("ui/redeem", () =>
        Kit.Offer("ui/redeem_text", Icons.Gift, Tones.Neutral, Kit.Button("ui/redeem", Tones.Other, OpenRedeem, 0, 84), side: 170).Sized(0, 400));

    public static readonly ShopSection Restore = Section("shop/restore_purchase", () =>
    {
        // The button and the row must have the same controller, or a press would reach one that is
        // no component of the section.
        var controller = new RestorePurchaseController();
        return Kit.Row(0, Kit.Button("shop/restore_purchase", Tones.Neutral, controller.Restore)).With(controller);
    });

    /// <summary>A place for a section, as high as what it shows.</summary>
    /// <param name="heading">Null in a window, whose ribbon names the section.</param>
    public static Node Place(ShopSectionController controller, TextNode? heading)
    {
        // Starts empty and is filled through the view. Without a heading the view gets a null
        // title and the room stands alone.
        var room = Kit.Column(0);
        var view = new ShopSectionView { _title = heading?.Label.Localized(), _contentParent = room };
        return Kit.Column(0, Kit.Column(6, heading, room).Named("Content")).Named("Section").With(controller, view);
    }

    private static ShopSection Section(string title, Func<Node> content) => new(title, Parts.Template<Node>(title, content));

    /// <summary>Nobody is shown what he would have to save play money for during months.</summary>
    private static bool IsInReach(ShopOffer offer) =>
        Outside.Store is not SimulatedStore store || store.Find(offer.IAP.IAPID) is { } heap && (store.Credit.Covers(heap) || offer == ShopCatalogue.Gems[0]);

    private static Node Cards(int wide, int tall, float height, IEnumerable<Node> cards) => Kit.Cells(wide, tall, 0, height, cards, Gap, centred: true);

    /// <summary>
    /// Looks up the window manager at the press, not when the section is built; it has to be
    /// registered by then.
    /// </summary>
    private static void OpenRedeem() => Workflow.Instance.DIContainer.Get<WindowManager>()!.OpenWithouthCloseFocussed(MainMenuWindows.Redeem);

    private static Node Carousel()
    {
        var room = Kit.Cells(1, 1, 0, BundleCards.LyingHeight).Over();
        var markers = Kit.Row(0);
        // Shared by the carousel's view and the Pages part below, so the markers show the list
        // that the view works with.
        var pages = new ListController();
        var previous = Kit.IconButton(Icons.Previous, Tones.Neutral, side: 64).Tip("ui/previous");
        var next = Kit.IconButton(Icons.Next, Tones.Neutral, side: 64).Tip("ui/next");
        var view = new ShopOffersCarouselView
        {
            _previous = previous,
            _next = next,
            _pagesController = pages,
            _template = BundleCards.Lying,
            _offerParent = room,
        };
        // Set after the view is made, since the view itself needs both buttons first.
        previous.Control.Clicked = view.UI_Previous;
        next.Control.Clicked = view.UI_Next;
        return Parts.Part("Carousel", [new ShopOffersCarouselController(), view],
            room,
            Parts.Part("Pages", [pages, new ListView { _listItem = Parts.Entry("Page", Marker), _itemsParent = markers }], markers.Over())
                .Sized(300, 44).At(new Anchor(new Vector2(0.26f, 0), new Vector2(0.26f, 0), new Vector2(0.5f, 0)), 0, 8),
            previous.At(Anchor.Left, -14),
            next.At(Anchor.Right, 14)).Sized(0, BundleCards.LyingHeight);
    }

    private static Node Marker()
    {
        var bright = Kit.Layer(Shapes.Pill, Tones.Text, new Margins(-8, 0));
        var view = new ListItemView { _selectedImages = [bright] };
        var dot = Kit.Paint(Kit.Layer(Shapes.Pill, Color.White.Fade(0.25f)), bright).Sized(18, 18).At(Anchor.Center);
        // Takes presses on the whole 40 by 44 part, as the dot of 18 is a small target, and is
        // left out of keyboard and gamepad navigation.
        var press = new Button { Clicked = view.UI_Click, Navigation = Navigation.None };
        return Parts.Part("Page", [new ListItemController(), view, new ClickArea(), new PlayUISound(), press], dot).Sized(40, 44);
    }

    private static Node DailyOffers()
    {
        var grid = new GridLayout { Columns = 3, Cell = new Vector2(0, 242), Gap = Gap };
        var slots = new Node { Name = "Slots", Components = { grid, new ColumnsByWidth { Grid = grid, Columns = 3 } } };
        var list = new ListController();
        // One badge for two users: the reset button shows it, and the section's view holds it as
        // its reset badge.
        var left = new SimpleBadgeController();
        var reset = ShopSlots.Reset(230, 64, left);
        var view = new DailyShopSectionView
        {
            _listController = list,
            _paymentPriceController = reset.Controller,
            _resetBadgeController = left,
            OnRenewed = () => ShopSlots.Deal(slots),
        };
        // ShopSlots.Reset leaves the press without effect, so it is given its meaning here, once
        // the view exists.
        reset.Controller.OnPaymentInvoked = _ => view.UI_Reset();
        var tools = Kit.Row(16, Align.Right, Widgets.Countdown(new DailyShopResetCountdownController()).Sized(190, 48), reset);
        tools.Active = GuildNotices.BringClocks;
        // The tools are outside the column's flow and reach up into the heading: raised by 74 and
        // 68 high, they end 6 above the slots, which is the gap that Place leaves below a heading.
        // A change to one of these numbers needs the others.
        return Kit.Column(0, Kit.Column(0, slots, tools.Free().Sized(DailyTools, 68).At(Anchor.TopRight, 0, 74)).Named("Content")).Named("Daily").With(
            list, new DailyShopSectionController(), new ListView { _listItem = ShopSlots.Daily, _itemsParent = slots }, view);
    }
}
