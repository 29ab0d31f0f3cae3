/*
 * Shows the price of a skin and whether it can be bought, and passes the click to the controller,
 * which checks again before it takes payment.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class HeroSkinUnlockView : BaseView
{
    internal required PaymentPriceController _paymentPriceController;

    [Controller(localTransform: true)] internal HeroSkinUnlockController _controller = null!;

    public void UI_UnlockClick() => _controller.OnUnlockCommand();

    protected override void Initialize()
    {
        Bind(_controller.Price, _paymentPriceController.SetPayment);
        Bind(_controller.ClaimIsAvailable, isAvailable => _paymentPriceController.IsPaymentAvailable = isAvailable);
    }
}
