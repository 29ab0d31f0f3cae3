using Quendal.Core;
using Quendal.Data;
using Quendal.Online;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Widgets
{
    /// <summary>A verb and a price on one large button.</summary>
    public static Widget<PaymentPriceController, ButtonNode> Pay(string verb, Action<PayType> paid, float width = 440) =>
        Price(paid, width, Sizes.LargeButton, verb);

    /// <summary>Leads an open window on to the next thing of its kind that can be upgraded, and keys and pad to its price.</summary>
    public static ButtonNode Next(string verb, Action goOn, Node picture, Widget<PaymentPriceController, ButtonNode> price)
    {
        return Kit.Button(verb, Tones.Other, GoOn, 380, icon: Icons.Next).AsMain(Priority.AfterGold);

        void GoOn()
        {
            goOn();
            Motions.Swell(picture, 1.12f);
            CursorHome.LeadTo(price.Look.Control);
        }
    }

    /// <summary>Keys and pad begin on the price while it asks for nothing.</summary>
    public static Widget<PaymentPriceController, ButtonNode> BeginsWhenFree(this Widget<PaymentPriceController, ButtonNode> price)
    {
        var (isFree, controller) = (new ObservableProperty<bool>(), price.Controller);
        controller.PaymentType.OnValueChanged += _ => Look();
        controller.IsValid.OnValueChanged += _ => Look();
        return price.AsMain(isFree);

        void Look() => isFree.Value = controller.IsValid.Value && controller.PaymentType.Value is PaymentType.Free or PaymentType.Ad;
    }

    /// <summary>
    /// Green, blue when it costs no products, grey while it cannot be paid; then a bar tells how much of the price is there, and a press leads to where the
    /// missing currency is.
    /// </summary>
    /// <param name="paid">Null where the owner sets the controller's answer later.</param>
    /// <param name="verb">The key of a word before the price; empty for none.</param>
    /// <param name="icon">Before both.</param>
    /// <param name="free">The key of what stands there in place of a price; null for nothing behind a verb, and else for "ui/free".</param>
    public static Widget<PaymentPriceController, ButtonNode> Price(
        Action<PayType>? paid, float width = 300, float height = Sizes.Button, string verb = "", Sprite? icon = null, string? free = null)
    {
        var font = Fonts.Outlined(MathF.Min(height / 2, 42));
        var button = Kit.Button(verb, Tones.Yes, null, width, height, icon);
        var controller = new PaymentPriceController { OnPaymentInvoked = paid };
        var price = new ProductStackController { _productIcons = SheetIcons.Products };
        var cost = new CostsProductStackController { _productIcons = SheetIcons.Products };
        var priceCount = Word("");
        var owned = Word("");
        var store = Word("");
        var gift = verb == "" || free is not null ? Word(free ?? "ui/free") : null;
        var advert = Kit.Row(10, Kit.Icon(Icons.Notice, height * 0.6f), verb == "" && icon is null ? Word("ui/free") : null).Named("Advert");
        var currency = Stack(price, priceCount);
        var material = Stack(cost, Word(""), owned, Word("/")).With(new CostsProductStackView { _availableCount = owned.Label });
        var savedUp = Kit.Bar(Tones.Gold, -height, height * 0.2f).Hidden();
        var view = new PaymentPriceView
        {
            _freeParent = gift,
            _adParent = advert,
            _currencyParent = currency,
            _productParent = material,
            _IAPParent = store,
            _currencyStackController = price,
            _productStackController = cost,
            _IAPPrice = store.Label.Localized("{text}"),
            _payButton = button.Control,
            ShowSavedUp = share =>
            {
                savedUp.Active = share is not null;
                savedUp.Progress.SetNow(share ?? 0);
            },
            UseFreeScheme = isFree => button.Control.Tone = isFree ? Tones.Other : Tones.Yes,
        };
        button.Content.Holding(gift, advert, currency, material, store);
        button.Holding(savedUp.At(Anchor.BottomEdge, 0, -4));
        button.Control.Clicked = view.UI_Pay;
        button.With(new DisabledButtonClick { OnDisabledButtonClick = Refused });
        return new("Price", controller, button, view);

        void Refused()
        {
            Motions.Refuse(button, controller.MissingProduct ? [priceCount.Label, owned.Label] : []);
            view.UI_Pay();
        }

        TextNode Word(string text) => Kit.Words(text, font, Color.White).Sized(0, font.LineHeight * 1.4f);

        Node Stack(ProductStackController stack, TextNode count, params Node[] before)
        {
            var picture = Kit.Picture(null, MathF.Min(height * 0.66f, 62));
            return Kit.Row(0, Kit.Row(8, picture, Kit.Row(0, [.. before, count])).Named("Content"))
                .With(stack, new ProductStackView { _icon = picture.Image, _count = count.Label });
        }
    }
}
