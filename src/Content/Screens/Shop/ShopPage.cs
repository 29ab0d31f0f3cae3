using Quendal.Online;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The shop's sections in one list: gifts that wait come first, then what dungeons pay for, and play money last. In a wide window two stand side by side.
/// Without notices a trader has goods there for coins and gems, buys what is left over, and does nothing else.
/// </summary>
internal static class ShopPage
{
    public static Node Build()
    {
        List<ShopSectionController> places = [];
        var bundleList = BundleList(out var unfold);
        var controller = new ShopPageController
        {
            _freeOffers = ShopCatalogue.Storage.Offers.FindAll(offer => offer is { Gift.IsAvailable: true, Provider: not ShopOffer.BundlesProviderID }),
            _videoOffers = ShopCatalogue.Storage.Offers.FindAll(offer => offer.Ads.IsAvailable),
            _bundlesSection = ShopSections.Bundles,
            _dailyShopSection = ShopSections.Daily,
            _chestsSection = ShopSections.Chests,
            _skinTicketsSection = ShopSections.Coupons,
            _gemsSection = ShopSections.Gems,
            _coinSection = ShopSections.Coins,
            _redeemCodeSection = ShopSections.Redeem,
            _restorePurchaseSection = ShopSections.Restore,
            _surplusSection = ShopSections.Surplus,
        };
        var credit = CreditLine.Build("shop/credit_left") is { } line ? ForPlayMoney(line) : null;
        var (bundles, daily) = (Section(Kit.Row(16, credit, unfold)), Section(NextGoods()));
        var (chests, coupons, gems, coins, codes, restoring, surplus) = (Section(), Section(), Section(), Section(), Section(), Section(), Section());
        var (above, below, parcels) = (Kit.Column(0), Kit.Column(0), Kit.Column(0, bundles, bundleList));
        var sections = Kit.Scroll(
            above,
            ForPlayMoney(Promise()),
            daily,
            surplus,
            Pair(chests, 0.6f, coupons),
            ForPlayMoney(Pair(coins, 0.6f, codes)),
            below.Holding(parcels).With(new GiftsFirst { Parcels = parcels, Front = above }),
            ForPlayMoney(gems, restoring));
        return Parts.Part("Shop", [controller, new ShopPageView { _sections = places }], Kit.Page(sections.Over(new Margins(0, -22, 0, -28))));

        Node Section(Node? tool = null)
        {
            places.Add(new ShopSectionController());
            return ShopSections.Place(places[^1], Kit.Heading("", tool));
        }
    }

    /// <summary>Says when other goods come. With a clock the section has that and the price of a reset itself, and only needs the room for them.</summary>
    private static Node NextGoods() => GuildNotices.BringClocks
        ? Kit.Box().Sized(ShopSections.DailyTools, 1)
        : Kit.Words("shop/daily_next", Fonts.Text, Tones.Quiet).Sized(0, 68);

    private static Node ForPlayMoney(params Node[] sections)
    {
        var corner = Kit.Column(0, sections).Named("Play money");
        corner.Active = GuildNotices.BringMoney;
        return corner;
    }

    /// <summary>What somebody who has paid for the game has to know before he sees a price.</summary>
    private static Node Promise()
    {
        var promise = Kit.Showcase(Tones.Teal).Holding(
            Kit.Icon(Icons.Lantern, 104).At(Anchor.Left, 24),
            Kit.Words("shop/no_money", Fonts.Heading, Color.White, Align.Left).Sized(-176, 64).At(Anchor.TopEdge, 64, -10),
            Kit.Words("shop/no_money_text", Fonts.Text, Tones.Text, Align.Left).Over(new Margins(152, 72, 24, 12)));
        return promise.InSmall(isSmall => promise.Sized(0, isSmall ? 164 : 132));
    }

    /// <summary>One below the other in a tall window. In a wide one they share a row, and one that is alone has all of it.</summary>
    private static Node Pair(Node first, float share, Node second)
    {
        var row = Kit.Row(32, Align.Top, first.Sized(1).Growing(share), second.Sized(1).Growing(1 - share));
        var column = Kit.Column(14);
        return Kit.Column(0, row, column).Named("Pair").Shaped(isWide =>
        {
            first.AttachTo(isWide ? row : column, Keep.Local);
            second.AttachTo(isWide ? row : column, Keep.Local);
        });
    }

    private static Node BundleList(out Node unfold)
    {
        var cells = Kit.Cells(2, 1, 0, BundleCards.LyingHeight, gap: 32);
        cells.Get<GridLayout>()!.Padding = new Margins(0, 32, 0, 0);
        var button = Kit.IconButton(Icons.Sort, Tones.Neutral, side: 64).Tip("shop/all_bundles");
        var view = new ShopOffersListView { _offersParent = cells, _universalTemplate = BundleCards.Lying, _unfoldButton = button };
        button.Control.Clicked = view.UI_Toggle;
        unfold = button.Badged(new ParcelsBadgeController());
        return Kit.Column(0, Kit.Column(0, cells).Named("Content")).Named("All bundles").With(new ShopOffersListController(), view);
    }
}
