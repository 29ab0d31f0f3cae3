using Quendal.UI;

namespace Quendal.Content;

/// <summary>The looks of a bundle: lying on the shop's page, standing in the popup, and as a thumbnail in the town.</summary>
internal static class BundleCards
{
    public const float LyingHeight = 500;

    public static readonly Vector2 StandingSize = new(560, 800);

    public static readonly Template<ShopOfferController> Lying = Parts.Template<ShopOfferController>("Bundle", () => Build(isStanding: false));

    /// <summary>The card stands upright in a wide window, and lies flat in a tall one.</summary>
    public static readonly Template<ShopOfferController> Promoted = Parts.Template<ShopOfferController>("Bundle", () => Build(isStanding: true));

    /// <summary>A picture in its light, for any room.</summary>
    /// <param name="margin">For a picture that is so massive that it would hide its light.</param>
    public static Template Banner(Sprite picture, Color light, float margin = 0) => new("Banner", () =>
        Kit.Box(Kit.Halo(light, 500).At(Anchor.Center), Kit.Picture(picture, 0).Over(margin)).Over());

    public static Template Thumbnail(Sprite picture, Tone tone) => new("Thumbnail", () =>
        Kit.Showcase(tone).Over().Holding(Kit.Halo(tone.Upper, 150, Kit.Picture(picture, 110)).At(Anchor.Center)));

    /// <summary>How many times its price an offer is worth.</summary>
    public static TagNode Value<T>(ShopOfferView<T> view) where T : ShopOfferController
    {
        var tag = Kit.Tag("", Tones.Main, 52);
        view._value = tag.Label.Localized("shop/value");
        view._valueParent = tag;
        return tag.At(Anchor.TopLeft, 22, -22);
    }

    /// <summary>The time that an offer has left.</summary>
    public static Node Countdown<T>(ShopOfferView<T> view) where T : ShopOfferController
    {
        var countdown = Widgets.Countdown(new BaseCountdownController(), "shop/limited");
        view._countdownController = countdown.Controller;
        return countdown.Hidden();
    }

    private static Node Build(bool isStanding)
    {
        var title = Kit.Words("", Fonts.Heading with { Size = 54 }, Color.White);
        var description = Kit.Words("", Fonts.Small);
        var content = Widgets.TileRow(118);
        var banner = Kit.Box().Named("Banner");
        var price = OfferCards.BundlePrice(Sizes.Button);
        var view = new IAPShopOfferView
        {
            _controller = new IAPShopOfferController(),
            _title = title.Label.Localized(),
            _description = description.Label.Localized(),
            _bannerParent = banner,
            _contentController = content.Controller,
            _paymentPriceController = price.Controller,
            _confirmsPayment = true,
        };
        var facts = Kit.Column(10, title.Sized(0, 66), description, content.Sized(0, 118), price.Sized(0, Sizes.Button));
        var countdown = Countdown(view);
        var card = Kit.Showcase(Tones.Ribbon, 36).Holding(banner, facts, Value(view), countdown);
        return OfferCards.Part(card.Shaped(isWide => (isStanding && isWide ? (Action)Stand : Lie)()), view);

        static Anchor Across(float share, float height) => new(new Vector2(share, height), new Vector2(share, height), new Vector2(0.5f, height));

        void Stand()
        {
            description.Sized(0, 72);
            banner.Sized(340, 340).At(Anchor.Top, 0, -54);
            countdown.Sized(400, 48).At(Anchor.Top, 0, -346);
            facts.Sized(480).At(Anchor.Bottom, 0, 26);
        }

        void Lie()
        {
            description.Sized(0, 98);
            // the two keep together, however wide the card is
            banner.Sized(380, 380).At(Across(0.26f, 0.5f), 0, -14);
            countdown.Sized(390, 48).At(Across(0.72f, 0), 0, 18);
            facts.Sized(390).At(Across(0.72f, 0.5f), 0, 20);
        }
    }
}
