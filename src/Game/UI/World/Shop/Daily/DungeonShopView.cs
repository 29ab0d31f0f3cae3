/*
 * Mirrors the observable state of a DungeonShopController onto widgets: title, banner, countdown,
 * reset price and the list of offers. A new list of offers goes to the list controller, whose
 * items come back to Fill for their data. Input runs the other way, through UI_Reset to the
 * controller's ResetCommand.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class DungeonShopView : BaseView, ICurrenciesBarSource
{
    internal required ListController _listController;
    internal required Image _banner;
    internal required LocalizeText _title;
    internal required BaseCountdownController _countdownController;
    internal required SceneObject _resetButtonParent;
    internal required PaymentPriceController _resetPrice;
    internal required BaseBadgeController _resetBadge;

    [Controller(localTransform: true)] internal DungeonShopController _controller = null!;

    public List<int>? ShowedCurrenciesBarIDs => _controller.ShowedCurrenciesBarIDs;

    /// <summary>Called when the slots have received their offers.</summary>
    public Action? OnRenewed { get; set; }

    public void UI_Reset() => _controller.ResetCommand();

    protected override void Initialize()
    {
        // Set before Offers is bound, so no item can be made without its fill callback.
        _listController.ListItemInitializeCommand = Fill;
        Bind(_controller.Offers, offers =>
        {
            _listController.Items.SetValueLaudly(offers);
            OnRenewed?.Invoke();
        });
        Bind(_controller.Title, key => _title.LocID = key);
        Bind(_controller.Banner, picture => _banner.Sprite = picture);
        Bind(_controller.EndOfCountdown, _countdownController.Set);
        Bind(_controller.ShowCountdown, shown => _countdownController.Object.Active = shown);
        Bind(_controller.ResetIsAvailable, available => _resetButtonParent.Active = available);
        Bind(_controller.ResetPrice, _resetPrice.SetPayment);
        Bind(_controller.CanReset, can => _resetPrice.IsPaymentAvailable = can);
        Bind(_controller.ResetCount, _resetBadge.ShowCount);
    }

    /// <summary>
    /// The item's index is looked up in the current Offers, so the list must show that same value,
    /// and DungeonShopService must be set by then. An item without a DungeonShopOfferController is
    /// skipped.
    /// </summary>
    private void Fill(ListItemController item) =>
        ControllerLocator.Get<DungeonShopOfferController>(item)?.Set(_controller.DungeonShopService!, _controller.Offers.Value[item.Index]);
}
