using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>A slot of the daily shop or of a dungeon's.</summary>
internal abstract class ShopSlotView : BaseView
{
    internal required ItemThumbnailController _content;
    internal required LocalizeText _title;
    internal required PaymentPriceController _paymentPriceController;

    /// <summary>Takes the price's place once the slot is sold out.</summary>
    internal required SceneObject _purchased;

    [Controller(localTransform: true)] internal ShopSlotController _controller = null!;

    /// <summary>Colours the card by the content's rarity and by whether it is sold out.</summary>
    public Action<ItemRarity, bool>? Paint { get; set; }

    /// <summary>Each slot has only one way of paying.</summary>
    public void UI_Buy() => _controller.BuyCommand();

    protected override void Initialize()
    {
        Bind(_controller.Content, UpdateContent);
        Bind(_controller.Price, UpdatePrice);
        Bind(_controller.Purchased, UpdatePurchased);
    }

    private void UpdateContent(ProductStack? content)
    {
        if (content is null)
            return;
        _content.SetStack(content);
        _content.ViewOnlyDetail = true;
        _title.LocID = _content.Title.Value;
        _paymentPriceController.ContentToConfirm = content;
        Paint?.Invoke(content.Rarity, _controller.Purchased.Value);
    }

    private void UpdatePrice(ProductStack? price)
    {
        _paymentPriceController.SetPayment(new PaymentData(price is null ? PaymentType.Ad : PaymentType.Product, price));
        _paymentPriceController.ConfirmPayment = price is not null;
    }

    private void UpdatePurchased(bool purchased)
    {
        _paymentPriceController.IsPaymentAvailable = !purchased;
        _paymentPriceController.Object.Active = !purchased;
        _purchased.Active = purchased;
        Paint?.Invoke(_controller.Content.Value?.Rarity ?? ItemRarity.Common, purchased);
    }
}
