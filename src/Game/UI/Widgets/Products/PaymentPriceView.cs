using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One of five looks, by the kind of price. Once adverts are bought off, what cost one looks free.</summary>
internal sealed class PaymentPriceView : BaseView
{
    internal SceneObject? _freeParent, _adParent, _currencyParent, _productParent, _IAPParent;
    internal ProductStackController? _currencyStackController;
    internal CostsProductStackController? _productStackController;

    /// <summary>With the parameter "text".</summary>
    internal LocalizeText? _IAPPrice;

    /// <summary>Only shows whether the price can be paid: what takes the press lies above it and always answers.</summary>
    internal Button? _payButton;

    /// <summary>For a plain button; the kit's buttons use <see cref="UseFreeScheme"/> instead.</summary>
    internal ButtonColorSchemeController? _payButtonColorScheme;

    [Inject] internal NoAdsService? _noadsService;
    [Controller(localTransform: true)] internal PaymentPriceController _controller = null!;

    /// <summary>Called with the share of the price that the player has; null while he can pay it.</summary>
    public Action<float?>? ShowSavedUp { get; set; }

    /// <summary>The button's colours differ for what costs no products.</summary>
    public Action<bool>? UseFreeScheme { get; set; }

    public void UI_Pay() => _controller.InvokePayment();

    protected override void Initialize()
    {
        Bind(_controller.PaymentType, UpdatePaymentType);
        Bind(_controller.ShowCostAndAmount, _ => UpdateProductPayment());
        Bind(_controller.PriceAsStack, UpdatePriceAsStack);
        Bind(_controller.PriceAsText, text => _IAPPrice?.SetParam("text", text ?? ""));
        Bind(_controller.IsValid, valid => _payButton?.Interactable = valid);
        Bind(_controller.SavedUp, share => ShowSavedUp?.Invoke(share));
        if (_noadsService is { } noAds)
            Listen(noAds.IsActive, _ => UpdateAdsOrFreePayment());
    }

    private void UpdatePaymentType(PaymentType type)
    {
        UpdateAdsOrFreePayment();
        UpdateProductPayment();
        _IAPParent?.Active = type == PaymentType.IAP;
        var isFree = type is PaymentType.Free or PaymentType.Ad;
        UseFreeScheme?.Invoke(isFree);
        _payButtonColorScheme?.UseFreeScheme = isFree;
        _payButtonColorScheme?.Apply();
    }

    private void UpdateAdsOrFreePayment()
    {
        var (type, noAds) = (_controller.PaymentType.Value, _noadsService is { IsActive.Value: true });
        _freeParent?.Active = type == PaymentType.Free || (type == PaymentType.Ad && noAds);
        _adParent?.Active = type == PaymentType.Ad && !noAds;
    }

    private void UpdateProductPayment()
    {
        var isProduct = _controller.PaymentType.Value == PaymentType.Product;
        _currencyParent?.Active = isProduct && !_controller.ShowCostAndAmount.Value;
        _productParent?.Active = isProduct && _controller.ShowCostAndAmount.Value;
    }

    private void UpdatePriceAsStack(ProductStack? price)
    {
        _currencyStackController?.SetProductStack(price);
        _productStackController?.SetProductStack(price);
    }
}
