/*
 * Lays the trainer's offer out on the cards and passes the player's choice back to the controller.
 * Each showing asks for a refresh, and the results return through three bindings: the offer,
 * whether rest is offered, and the chosen slot.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

internal sealed class TrainerView : BaseView
{
    /// <summary>Each shares its object with a <see cref="SelectableController"/>.</summary>
    internal required List<TrainerSlotController> _slotControllers;

    internal required LocalizeText _words;

    [Controller(localTransform: true)] internal TrainerController _controller = null!;

    public void SelectSlot(int slot) => _controller.SelectCommand(slot);

    public void UI_LeaveClick() => _controller.LeaveCommand();

    protected override void Initialize()
    {
        Bind(_controller.Powerups, FillSlots);
        Bind(_controller.OffersRest, ShowRests);
        Bind(_controller.ChosenSlot, MarkSlot);
    }

    protected override void Showing()
    {
        if (IsShowed)
            _controller.RefreshCommand();
    }

    private void FillSlots(List<PowerUpID> offer)
    {
        foreach (var (index, slot) in _slotControllers.Index())
        {
            // With two power-ups and three cards, cards 0 and 1 get them and card 2 heals.
            if (index < offer.Count)
                slot.SetData(offer[index]);
            else
                slot.SetHeal();
        }
    }

    private void ShowRests(bool on)
    {
        // Counts from the current offer, so the controller has to set Powerups before OffersRest.
        foreach (var slot in _slotControllers.Skip(_controller.Powerups.Value.Count))
            slot.Object.Active = on;
        _words.LocID = on ? "ui/trainer_text" : "ui/trainer_text_rested";
    }

    private void MarkSlot(int? chosen)
    {
        // Null equals no index, so a new offer clears the old selection.
        foreach (var (index, slot) in _slotControllers.Index())
            ControllerLocator.Get<SelectableController>(slot)?.SetSelected(index == chosen);
    }
}
