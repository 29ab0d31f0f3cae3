using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The cards of the offers that always stand in the shop.</summary>
internal static class OfferCards
{
    private const float PriceHeight = 84;

    /// <summary>The colour of what it most likely holds.</summary>
    public static Tone ToneOfChest(int chestID) => Tones.Of(LootContext.Current.GetChestOdds(chestID)[0].Rarity);

    public static Node Chest(ShopOffer offer)
    {
        var controller = new ChestShopOfferController { _offer = offer, IsChestContentOffer = true };
        var card = Limited(controller, ToneOfChest(offer.ProductID), 200, hasAmount: false, out var view);
        return Part(card.Holding(Explained(view)), view);
    }

    /// <summary>A card for goods whose name does not say what they are for.</summary>
    public static Node Ware(LimitedShopOfferController controller, Tone tone) =>
        Part(Limited(controller, tone, 150, hasAmount: true, out var view).Holding(Explained(view)), view);

    /// <summary>A card for an amount of one product, at whatever price the controller gives.</summary>
    public static Node Amount(LimitedShopOfferController controller, Tone tone, float side) =>
        Part(Limited(controller, tone, side, hasAmount: true, out var view), view);

    /// <summary>
    /// What the trader pays for a heap of materials. What the player has stands apart from the price: "172/30" looked like a full store. Once the heap is sold,
    /// the cursor stays on the card.
    /// </summary>
    public static Node Surplus(ShopOffer offer)
    {
        var heap = new SurplusShopOfferController { _offer = offer, _isHasty = () => CursorHome.IsHasty };
        var card = Limited(heap, Tones.Teal, 84, hasAmount: true, out var view, priceHeight: 50);
        card.Title.Font = Fonts.Outlined(24);
        var stock = new ProductCountController { _productID = offer.PrimaryProduct.ProductStack.ProductID };
        var owned = card.Title.Localized("ui/owned");
        owned.SetParam("count", "0"); // a count that does not change is never told
        stock.Count.OnValueChanged += count => owned.SetParam("count", TextFormat.Number(count));
        var sold = Kit.Icon(SheetIcons.Product(offer.PrimaryProduct.ProductStack.ProductID), 44);
        var until = Kit.Box(sold.At(Anchor.Left), Kit.Words("shop/surplus_tomorrow", Fonts.Small, Tones.Quiet).Over(new Margins(48, 0, 0, 0)))
            .With(new ClickArea(), new Button());
        card.Foot.Holding(until.Over().Hidden());
        view._title = null;
        view._paymentPriceController._tellsOwned = false;
        (view._confirmsPayment, view._counter, view._countdownController, view._usedUp) = (false, null, null, until);
        ((Node)view._paymentPriceController.Object).Tip(offer.Title);
        var goods = Kit.Picture(SheetIcons.Product(stock._productID), 96).At(Anchor.Center, -54, 16);
        var name = Kit.Words(offer.Title, Fonts.Outlined(24) with { LineHeight = 27 }).Sized(-16, 66).At(Anchor.TopEdge, 0, -10);
        return Part(card.With(stock).Holding(goods, name).Shaped(Arrange), view);

        // a tall window has no mouse's tip to tell the insignia apart, but room for their names
        void Arrange(bool isWide)
        {
            goods.Active = name.Active = !isWide;
            card.Title.Node.At(Anchor.TopEdge, 0, isWide ? -16 : -74);
            card.MoveGoods(isWide ? 0 : 54, isWide ? 42 : 16);
        }
    }

    public static Node Gems(ShopOffer offer, float side)
    {
        var price = Price();
        var card = Kit.Offer("", null, Tones.Other, price, "", side);
        var firstPurchase = Kit.Words("", Fonts.Outlined(24), Tones.Coins);
        var view = new IAPShopOfferView
        {
            _controller = new IAPShopOfferController { _offer = offer },
            _title = card.Title.Localized(),
            _image = card.Picture,
            _amount = card.Amount,
            _paymentPriceController = price.Controller,
            _firstPurchaseInfo = firstPurchase.Label.Localized(),
            _firstPurchaseInfoParent = firstPurchase,
        };
        return Part(card.Holding(firstPurchase.Sized(-28, 34).At(Anchor.TopEdge, 0, -56)), view);
    }

    /// <summary>A price whose press <see cref="Part"/> binds.</summary>
    public static Widget<PaymentPriceController, ButtonNode> Price(float height = PriceHeight, string free = "ui/free") =>
        Widgets.Price(_ => { }, 0, height, free: free);

    /// <summary>The price of a bundle, which may be a gift.</summary>
    public static Widget<PaymentPriceController, ButtonNode> BundlePrice(float height) => Price(height, free: "ui/claim").BeginsWhenFree();

    /// <summary>Puts the view and its controller on a node that holds the look, and lets the price buy the offer.</summary>
    public static Node Part<T>(Node look, ShopOfferView<T> view) where T : ShopOfferController
    {
        var price = view._paymentPriceController;
        price.OnPaymentInvoked = _ => view.UI_Buy();
        var button = price.Object.GetBelow<KeyButton>(inactiveToo: true).First();
        button.Object.Components.Add(new TinPrice { Offer = view._controller, Price = price, Button = button });
        return Parts.Part(view._controller.Offer?.ID ?? "Offer", [view._controller, view], look.Over());
    }

    private static Node Explained(LimitedShopOfferView view) =>
        Kit.IconButton(Icons.Info, Tones.Neutral, view.UI_OpenInfo, 56).Tip("shop/details").At(Anchor.TopRight, -14, -66);

    /// <param name="priceHeight">A lower one has smaller letters.</param>
    private static OfferNode Limited(
        LimitedShopOfferController controller, Tone tone, float side, bool hasAmount, out LimitedShopOfferView view, float priceHeight = PriceHeight)
    {
        var price = Price(priceHeight).BeginsWhenFree();
        var left = new SimpleBadgeController();
        var countdown = Widgets.Countdown(new BaseCountdownController(), height: 56);
        var card = Kit.Offer("", null, tone, price, hasAmount ? "" : null, side);
        price.Look.Badged(left);
        card.Foot.Holding(countdown.Over().Hidden());
        view = new LimitedShopOfferView
        {
            _controller = controller,
            _title = card.Title.Localized(),
            _image = card.Picture,
            _amount = hasAmount ? card.Amount : null,
            _paymentPriceController = price.Controller,
            _confirmsPayment = true,
            _countdownController = countdown.Controller,
            _counter = left,
        };
        return card;
    }
}
