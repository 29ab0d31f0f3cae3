using Quendal.UI;

namespace Quendal.Content;

/// <summary>The shop's sections in one list. They keep their order; in a wide window two stand side by side.</summary>
internal static class ShopPage
{
    public static Node Build()
    {
        List<ShopSectionController> places = [];
        var bundleList = BundleList(out var unfold);
        var controller = new ShopPageController
        {
            _freeOffers = ShopCatalogue.Storage.Offers.FindAll(offer => offer.Gift.IsAvailable),
            _videoOffers = ShopCatalogue.Storage.Offers.FindAll(offer => offer.Ads.IsAvailable),
            _bundlesSection = ShopSections.Bundles,
            _dailyShopSection = ShopSections.Daily,
            _chestsSection = ShopSections.Chests,
            _skinTicketsSection = ShopSections.Coupons,
            _gemsSection = ShopSections.Gems,
            _coinSection = ShopSections.Coins,
            _redeemCodeSection = ShopSections.Redeem,
            _restorePurchaseSection = ShopSections.Restore,
        };
        var sections = Kit.Scroll(
            Kit.Column(0,
                Pair(Section(Kit.Row(16, CreditLine.Build("shop/credit_left"), unfold)), 0.5f, Section(Kit.Box().Sized(ShopSections.DailyTools, 1))),
                bundleList),
            Pair(Section(), 0.6f, Section()),
            Section(),
            Pair(Section(), 0.6f, Section()),
            Section());
        return Parts.Part("Shop", [controller, new ShopPageView { _sections = places }], Kit.Page(sections.Over(new Margins(0, -22, 0, -28))));

        Node Section(Node? tool = null)
        {
            places.Add(new ShopSectionController());
            return ShopSections.Place(places[^1], Kit.Heading("", tool));
        }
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
        unfold = button;
        return Kit.Column(0, Kit.Column(0, cells).Named("Content")).Named("All bundles").With(new ShopOffersListController(), view);
    }
}
