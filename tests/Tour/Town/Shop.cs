/*
 * Brings the shop into rarer states and photographs each of them. Visit uses offers up, follows a
 * price the player cannot pay from its confirmation to the window for more gems, then opens single
 * offers and a dungeon's shop. A second town shows the same page to a beginner. Look takes each
 * picture in several sizes and can scroll the list first.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Tour;

/// <summary>The shop in the states that a walk through all screens does not meet: sold out, used up, too dear, and without bundles.</summary>
internal sealed class Shop : Stop
{
    private Guide _guide = null!;

    /// <summary>
    /// Searches only active objects, so the shop page must be on show.
    /// </summary>
    private static Scroller List => World.First<ShopPageView>()!.Object.GetBelow<Scroller>(inactiveToo: false).First();

    public override void Visit(Guide guide)
    {
        _guide = guide;
        guide.Town(Past.Veteran with { Gems = 0, Coins = 2000, Materials = 0 });
        OpenPage();
        UseUp();
        Look("page");
        Look("end", scrolledTo: 0);
        World.First<ShopOffersListView>()!.UI_Toggle();
        Look("all-bundles", scrolledTo: 0.75f);

        // Finds a price that lacks its product and also asks for confirmation. The town starts
        // with no gems so that there is one; without a match, First fails.
        World.All<PaymentPriceController>().First(price => price is { MissingProduct: true, ConfirmPayment: true }).InvokePayment();
        Look("confirm");
        // Confirming a price that cannot be paid is what leads to the next picture.
        World.First<ConfirmPaymentView>()!._priceController.InvokePayment();
        Look("get-more");
        guide.CloseWindows();

        foreach (var offer in (ShopOffer[])[ShopCatalogue.StarterPack, ShopCatalogue.GildedChest, ShopCatalogue.NoAds, ShopCatalogue.SeasonPass])
        {
            World.First<ShopOfferDetailController>()!.Open(offer);
            Look(offer.ID.ToLowerInvariant());
            guide.CloseWindows();
        }
        var shop = Session.Get<DungeonShops>().GetShop(1)!;
        // The currency comes before the purchase, which needs it. The shop is opened last, so the
        // picture already shows the offer as bought.
        Session.Get<ProductService>().AddProduct(shop.Data.Currencies[0], 13);
        shop.Buy(shop.OffersProvider.Offers.Value[3], null);
        World.First<DungeonShopController>()!.Open(shop);
        Look("dungeon");

        guide.Town(Past.Beginner);
        OpenPage();
        Look("beginner");
        Session.Get<WindowManager>().Open(Windows.GetMoreGems);
        Look("gems");
    }

    private static void UseUp()
    {
        // Takes the offer by advert as many times as its limit allows, so that it is used up. The
        // daily offer below is marked as bought directly, without a payment.
        for (var i = 0; i < ShopCatalogue.Coins[0].Ads.CountPerLimit; i++)
            Session.Get<ShopService>().PurchaseOffer(ShopCatalogue.Coins[0], PayType.Ads);
        Session.Get<DailyShopService>().OffersProvider.Offers.Value[3].Purchased.Value = true;
        Session.Get<ProductService>().AddProduct(ProductID.KeyChestCommon, 1);
    }

    private void OpenPage()
    {
        Session.Pages.GoTo(0);
        _guide.Pass(0.6f);
    }

    private void Look(string name, float? scrolledTo = null)
    {
        _guide.Pass(1.2f);
        // The first of the guide's sizes is left out.
        foreach (var (width, height) in Guide.Sizes[1..])
        {
            // Null leaves the list where it is, while 0 is a real position: the end of the list.
            if (scrolledTo is { } position)
            {
                _guide.Resize(width, height);
                // Set again for each size, after the resize, because a new size lays the list out
                // anew.
                List.VerticalPosition = position;
            }
            _guide.Picture(name, width, height);
        }
    }
}
