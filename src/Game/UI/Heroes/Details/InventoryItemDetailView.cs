/*
 * Shows the item window and passes its button clicks to the controller's commands. The buttons and
 * the upgrade price follow observables, while the item, its stack and the piece it replaces are
 * plain properties that announce no change. Fill therefore copies these, with the comparison
 * slots, whenever the window is shown or moves on to another item. The controller must have its
 * item set by then, as its Open does before opening the window.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class InventoryItemDetailView : BaseView
{
    internal required ItemDetailController _itemDetail;
    internal required SceneObject _equipButton;
    internal required SceneObject _unequipButton;
    internal required SceneObject _upgradeButton;
    internal required SceneObject _fuseButton;
    internal required SceneObject _consumeButton;
    internal required SceneObject _respecButton;
    internal SceneObject? _rarityInfoButton;

    /// <summary>Leads to another worn piece that can be upgraded.</summary>
    internal required SceneObject _nextButton;

    internal required PaymentPriceController _upgradePrice;
    internal required ItemThumbnailController[] _comparationSlots;

    /// <summary>Holds <see cref="_comparationSlots"/>; not seen while there is nothing to compare with.</summary>
    internal required SceneObject _comparationParent;

    /// <summary>Called once all is filled in, so that the window can take the size that this item needs.</summary>
    internal Action? _filled;

    [Controller(localTransform: true)] internal InventoryItemDetailController _controller = null!;

    public void UI_EquipClick() => _controller.EquipCommand();

    public void UI_UnequipClick() => _controller.UnequipCommand();

    /// <summary>
    /// Needs no Fill: the controller updates the buttons after an upgrade, and the detail panel
    /// listens to the item's level itself.
    /// </summary>
    public void UI_UpgradeClick() => _controller.UpgradeCommand();

    /// <summary>
    /// The command swaps the item while the window stays open, so Fill has to be called here, after
    /// it. It needs a non-null Next, which is why the button is inactive without one.
    /// </summary>
    public void UI_NextClick()
    {
        _controller.NextCommand();
        Fill();
    }

    public void UI_FuseClick() => _controller.FuseCommand();

    public void UI_ConsumeClick() => _controller.ConsumeCommand();

    public void UI_RespecClick() => _controller.RespecCommand();

    public void UI_RarityInfoClick() => _controller.RarityInfoCommand();

    /// <summary>
    /// The number is an index into the controller's ItemsToComparation; one past its end does
    /// nothing.
    /// </summary>
    public void UI_ShowCompareSlot(int slot) => _controller.ShowCompareSlotCommand(slot);

    protected override void Initialize()
    {
        Bind(_controller.ShowEquipButton, show => _equipButton.Active = show);
        Bind(_controller.ShowUnequipButton, show => _unequipButton.Active = show);
        Bind(_controller.ShowUpgradeButton, show => _upgradeButton.Active = show);
        Bind(_controller.ShowFuseButton, show => _fuseButton.Active = show);
        Bind(_controller.ShowConsumeButton, show => _consumeButton.Active = show);
        Bind(_controller.ShowRespecButton, show => _respecButton.Active = show);
        Bind(_controller.ShowRarityInfoButton, show => _rarityInfoButton?.Active = show);
        Bind(_controller.Next, next => _nextButton.Active = next is not null);
        // With no piece to act on, the controller leaves the price and its availability at their
        // former values, but turns the upgrade button off.
        Bind(_controller.UpgradePrice, _upgradePrice.SetPayment);
        Bind(_controller.ShowCanUpgrade, can => _upgradePrice.IsPaymentAvailable = can);
    }

    protected override void Showed()
    {
        base.Showed();
        Fill();
    }

    private void Fill()
    {
        // For a view-only item the set counts 0 worn pieces, so even its first bonus, which needs
        // 2, is shown locked.
        _itemDetail.SetData(_controller.Item, _controller.Stack, noSetPieces: _controller.ViewOnly, _controller.Replaced);
        _comparationParent.Active = _controller.ItemsToComparation.Value.Count > 0;
        _comparationSlots.Fill(_controller.ItemsToComparation.Value, (slot, worn) => slot.SetData(worn));
        _filled?.Invoke();
    }
}
