/*
 * Copies the observable properties of an offer's controller onto the widgets of a card, each
 * property through its own binding made in Initialize. Most widgets are optional, so one view
 * serves many templates and a missing part is skipped; the price button is required. Some updates
 * also read other properties of the controller, so they depend on the order in which
 * ShopOfferController.SetOffer assigns them. Presses go back through the UI_ methods.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>Shows an offer with whichever of these parts its template has.</summary>
internal abstract class ShopOfferView<T> : BaseView where T : ShopOfferController
{
    internal LocalizeText? _title, _description, _info, _firstPurchaseInfo;

    /// <summary>False where the title is a number.</summary>
    internal bool _localizedTitle = true;

    internal SceneObject? _firstPurchaseInfoParent;
    internal Image? _image;
    internal SceneObject? _bannerParent;
    internal required PaymentPriceController _paymentPriceController;

    /// <summary>Asks before a price is taken from the purse.</summary>
    internal bool _confirmsPayment;

    internal ProductStacksController? _contentController;
    internal GridLayout? _contentLayout;

    /// <summary>The count of the first content, for a card that shows no list.</summary>
    internal Label? _amount;

    internal SceneObject? _contentTextEntriesParent;

    /// <summary>The parent of each is switched with it.</summary>
    internal List<LocalizeText> _contentTextEntries = [];

    internal BaseCountdownController? _countdownController;

    /// <summary>With the parameter "value".</summary>
    internal LocalizeText? _value;

    internal SceneObject? _valueParent;

    [Controller(localTransform: true)] internal T _controller = null!;

    /// <summary>
    /// Holds one banner at a time: showing the next offer's banner releases the previous one, and
    /// Deinitialize releases the last.
    /// </summary>
    private readonly LoadedTemplate _banner = new();

    /// <summary>
    /// The command looks up BuyCommand and PayType at the moment of the press, so a handler
    /// replaced by the host and a changed way of paying both take effect.
    /// </summary>
    public void UI_Buy() => _controller.ResolveBuyCommand();

    public void UI_OpenInfo() => _controller.OpenInfoCommand();

    protected override void Initialize()
    {
        Bind(_controller.Title, UpdateTitle);
        Bind(_controller.Description, key => _description?.LocID = key);
        Bind(_controller.Info, UpdateInfo);
        Bind(_controller.FirstPurchaseInfo, key => _firstPurchaseInfo?.LocID = key);
        Bind(_controller.ShowFirstPurchaseInfo, shown => _firstPurchaseInfoParent?.Active = shown);
        Bind(_controller.Image, picture => _image?.Sprite = picture);
        Bind(_controller.Banner, banner => _banner.Show(banner, _bannerParent));
        Bind(_controller.Content, UpdateContent);
        Bind(_controller.ContentTextEntries, _ => UpdateContentTextEntries());
        Bind(_controller.Odds, _ => UpdateContentTextEntries());
        Bind(_controller.EndOfCountdown, end => _countdownController?.Set(end));
        Bind(_controller.ShowCountdown, shown => _countdownController?.Object.Active = shown);
        Bind(_controller.Value, UpdateValue);
        Bind(_controller.Price, UpdatePrice);
        Bind(_controller.IsAvailable, available => _paymentPriceController.IsPaymentAvailable = available);
    }

    protected override void Deinitialize() => _banner.Release();

    /// <summary>
    /// A number such as "500" is no text key, so it is written straight to the label instead of
    /// going through LocID.
    /// </summary>
    private void UpdateTitle(string title)
    {
        if (_localizedTitle)
            _title?.LocID = title;
        else
            _title?.Text?.Text = title;
    }

    private void UpdateInfo(string key)
    {
        _info?.LocID = key;
        _info?.Text?.Enabled = key != "";
    }

    /// <summary>
    /// Runs only when Content changes but also reads Product, Title and Description; SetOffer
    /// assigns those three first, so the confirmation describes the same offer as the content.
    /// </summary>
    private void UpdateContent(List<ProductStack> content)
    {
        _contentController?.SetData(content);
        _contentController?.Object.Active = content.Count > 0;
        // Widens the grid as the content grows: 6 stacks take 2 columns, 7 take 3 and 10 take 4.
        _contentLayout?.Columns = content.Count switch { <= 6 => 2, <= 9 => 3, _ => 4 };
        _amount?.Text = content is [var first, ..] ? TextFormat.Number(first.Count) : "";
        // The offer's own product, such as a chest, is preferred to the first stack of its
        // content; with neither, this is null.
        _paymentPriceController.ContentToConfirm = _controller.Product.Value ?? content.FirstOrDefault();
        var (title, text) = (_controller.Title.Value, _controller.Description.Value);
        _paymentPriceController.WordsToConfirm = _localizedTitle && title != "" && text != "" ? (title, text) : null;
    }

    /// <summary>
    /// Bound to both lists, because the number of rows shown depends on their sum.
    /// </summary>
    private void UpdateContentTextEntries()
    {
        var (keys, odds) = (_controller.ContentTextEntries.Value, _controller.Odds.Value);
        for (var i = 0; i < _contentTextEntries.Count; i++)
        {
            var line = _contentTextEntries[i];
            // The template's rows are reused, not created: 3 odds and no keys switch on the first
            // 3 parents and switch off the rest. Entries beyond the template's rows are not shown,
            // and each row needs a parent.
            line.Object.Parent!.Active = i < keys.Count + odds.Count;
            line.LocID = i < odds.Count ? "shop/odds" : keys.ElementAtOrDefault(i) ?? "";
            if (i >= odds.Count)
                continue;
            // The rarity is passed as a text key to be translated, while the chance is already
            // formatted, without decimals.
            line.SetParam("rarity", $"rarities/{odds[i].Rarity}", translation: true);
            line.SetParam("value", TextFormat.Percent(odds[i].Chance, 0));
        }

        _contentTextEntriesParent?.Active = keys.Count + odds.Count > 0;
    }

    private void UpdateValue(int times)
    {
        _value?.SetParam("value", $"{times}");
        // A multiplier of 1 or less says nothing worth showing, so its parent is hidden; 2 is the
        // first one shown.
        _valueParent?.Active = times > 1;
    }

    private void UpdatePrice(PaymentData price)
    {
        _paymentPriceController.SetPayment(price);
        // Only a price in products can ask for confirmation, and only if the template wants it;
        // adverts, store purchases and free offers do not ask here.
        _paymentPriceController.ConfirmPayment = _confirmsPayment && price.PaymentType == PaymentType.Product;
    }
}
