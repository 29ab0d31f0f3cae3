/*
 * Shows the offers of the day as a list, with the button, price and badge of a reset. The
 * controller passes on the service's values, so a reset needs no answer here: the changed values
 * redraw the list and the badge through their bindings.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class DailyShopSectionView : BaseView
{
    internal required ListController _listController;

    /// <summary>The price of a reset.</summary>
    internal required PaymentPriceController _paymentPriceController;

    internal required BaseBadgeController _resetBadgeController;

    [Controller(localTransform: true)] internal DailyShopSectionController _controller = null!;

    /// <summary>Called when a reset has brought new offers.</summary>
    public Action? OnRenewed { get; set; }

    public void UI_Reset() => _controller.ResetCommand();

    protected override void Initialize()
    {
        _listController.ListItemInitializeCommand = Fill;
        Bind(_controller.Offers, offers => _listController.Items.Value = offers);
        Bind(_controller.ResetIsAvailable, available => _paymentPriceController.Object.Active = available);
        Bind(_controller.ResetPrice, _paymentPriceController.SetPayment);
        // The badge depends on two values, so a change of either one recounts it.
        Bind(_controller.CurrentResetCount, _ => UpdateBadge());
        Bind(_controller.MaxResetCount, _ => UpdateBadge());
        // Listen reports later changes only, so the count that is there at the start does not pass
        // for a reset.
        Listen(_controller.CurrentResetCount, _ => OnRenewed?.Invoke());
    }

    private void Fill(ListItemController item) => ControllerLocator.Get<DailyShopOfferController>(item)?.Set(_controller.Offers.Value[item.Index]);

    /// <summary>
    /// The badge counts the resets that are left: with 3 allowed and 1 used it gets 2.
    /// </summary>
    private void UpdateBadge() => _resetBadgeController.ShowCount(_controller.MaxResetCount.Value - _controller.CurrentResetCount.Value);
}
