using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>
/// The price on a button. It knows whether the player can pay and tells the screen which way of paying was chosen; taking the price is the screen's part.
/// </summary>
internal sealed class PaymentPriceController : BaseController
{
    [Inject] internal ProductService _productService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal ConfirmPaymentController? _confirmPaymentController;

    /// <summary>False where the player's amount stands somewhere else on the card.</summary>
    internal bool _tellsOwned = true;

    /// <summary>Asks before paying, once the screen has said in <see cref="ContentToConfirm"/> what is bought.</summary>
    public bool ConfirmPayment { get; set; }

    public ProductStack? ContentToConfirm { get; set; }

    /// <inheritdoc cref="ConfirmPaymentController.Words"/>
    public (string Title, string Text)? WordsToConfirm { get; set; }

    /// <summary>Raises the payment also while it is not valid: the screen itself then says what is missing.</summary>
    public bool HandleInvalidPayment { get; set; }

    /// <summary>The screen's answer to a press.</summary>
    public Action<PayType>? OnPaymentInvoked { get; set; }

    public readonly ObservableProperty<PaymentType> PaymentType = new();

    /// <summary>Whether the player's amount is shown beside the price.</summary>
    public readonly ObservableProperty<bool> ShowCostAndAmount = new();

    public readonly ObservableProperty<ProductStack?> PriceAsStack = new();

    public readonly ObservableProperty<string?> PriceAsText = new();

    public readonly ObservableProperty<bool> IsValid = new();

    /// <summary>The share of the price that the player has, while he has not all of it; else null.</summary>
    public readonly ObservableProperty<float?> SavedUp = new();

    /// <summary>Whether there is anything to pay for; set by the screen.</summary>
    public bool IsPaymentAvailable
    {
        get;
        set
        {
            field = value;
            Validate();
        }
    } = true;

    public bool MissingProduct { get; private set; }

    private PaymentData Payment => new(PaymentType.Value, PriceAsStack.Value, PriceAsText.Value);

    public void SetPayment(PaymentData data)
    {
        Preinitialize();
        PriceAsStack.Value = null;
        PriceAsText.Value = null;
        PaymentType.Value = data.PaymentType;
        if (data is { PaymentType: Data.PaymentType.Product, PriceAsStack: { } price })
        {
            ShowCostAndAmount.Value = _tellsOwned && _productService.ShowCostAndAmount(price.ProductID);
            PriceAsStack.Value = price;
        }
        else if (data.PaymentType == Data.PaymentType.IAP)
            PriceAsText.Value = data.PriceAsText;
        Validate();
    }

    /// <summary>Changes only the kind of price: a stack that was set before stays, and still has to be owned.</summary>
    public void SetPayment(PaymentType payment)
    {
        Preinitialize();
        PaymentType.Value = payment;
        Validate();
    }

    public void SetProductPayment(ProductStack? price) => SetPayment(new PaymentData(Data.PaymentType.Product, price));

    public void SetIAPPayment(string? price) => SetPayment(new PaymentData(Data.PaymentType.IAP, null, price));

    /// <summary>What a press does: it may ask first, and a currency that is missing leads to where there is more of it.</summary>
    public void InvokePayment()
    {
        if (ConfirmPayment && ContentToConfirm is { } content && _confirmPaymentController is { } dialog)
            Ask(dialog, content);
        else if (MissingProduct && Payment is { PaymentType: Data.PaymentType.Product, PriceAsStack: { } price } && ShopFor(price) is { } shop)
            OfferMore(shop, price.Count);
        else
            HandlePayment();
    }

    public void HandlePayment()
    {
        if (OnPaymentInvoked is not { } pay || (!IsValid.Value && !HandleInvalidPayment))
            return;
        TryClose(Windows.ConfirmPayment);
        pay(PaymentType.Value switch
        {
            Data.PaymentType.Ad => PayType.Ads,
            Data.PaymentType.Product => PayType.PrimaryProduct,
            Data.PaymentType.IAP => PayType.IAP,
            _ => PayType.Gift,
        });
    }

    protected override void Initialize() => Listen(Follow, h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);

    /// <summary>A shop may renew its offers while the question is open; the player's yes must not buy the new offer.</summary>
    private void Ask(ConfirmPaymentController dialog, ProductStack content)
    {
        var asked = Payment;
        dialog.SetData(content, asked, IsPaymentAvailable, () =>
        {
            TryClose(Windows.ConfirmPayment);
            if (IsInitialized && Payment == asked && ContentToConfirm == content)
                HandlePayment();
        }, WordsToConfirm);
        _windowManager.OpenWithouthCloseFocussed(Windows.ConfirmPayment);
    }

    private GetMoreCurrencyController? ShopFor(ProductStack price) => GetMoreCurrencyController.Find(Workflow, price.ProductID);

    private void OfferMore(GetMoreCurrencyController shop, int price)
    {
        TryClose(Windows.ConfirmPayment);
        TryClose(MainMenuWindows.ItemDetail);
        shop.SetRequiredCurrencyCount(price);
        _windowManager.OpenWithouthCloseFocussed(shop.Window);
    }

    private void Follow(ProductCountChangeArgs change)
    {
        if (PriceAsStack.Value?.ProductID == change.ProductID)
            Validate();
    }

    private void Validate()
    {
        var missing = PriceAsStack.Value is { } price && Owned(price.ProductID) is var owned && owned < price.Count ? (float?)owned / price.Count : null;
        (MissingProduct, SavedUp.Value) = (missing is not null, missing);
        IsValid.SetValueLaudly(!MissingProduct && IsPaymentAvailable);
    }

    private int Owned(int productID) => _productService.IsInGameProduct(productID)
        ? Workflow.DIContainer.Get<DungeonInventory>()?.CommonProductCount(productID) ?? 0
        : _productService.GetProductCount(productID);

    private void TryClose(string window)
    {
        if (_windowManager.IsFocusedWindow(window))
            _windowManager.Close(window);
    }
}
