/*
 * Hands the slot's perk to the card's controller and shows the price and level-up mark where those
 * outputs are set.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class PerkSlotView : BaseView
{
    internal required PerkController _perkController;
    internal SceneObject? _levelUp;

    /// <summary>Shows the price of the next rank, or none.</summary>
    internal Action<ProductStack?>? _price;

    [Controller(localTransform: true)] internal PerkSlotController _controller = null!;

    protected override void Initialize()
    {
        // The card subscribes to the perk's rank itself, so a purchase reaches it without Perk
        // changing.
        Bind(_controller.Perk, _perkController.SetData);
        Bind(_controller.Price, price => _price?.Invoke(price));
        Bind(_controller.LevelUpShowed, show => _levelUp?.Active = show);
    }
}
