/*
 * Keeps a pool of cards and refills it whenever the offer changes. A card's place in the list is
 * also its selectable's ID and its index in the offer, so a pick goes from the selectable through
 * OnPowerUpSelected to the controller's Select with that one number. Picked cards change their
 * parent but not their place in the list.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Lays out the offered cards. Where several are to be picked, the picked ones move over to a place of their own.</summary>
internal sealed class PowerUpSelectionView : BaseView
{
    internal required ITemplate<PowerUpController> _card;
    internal required SceneObject _offered, _picked;
    internal SceneObject? _separator;
    internal Label? _title;

    [Controller(localTransform: true)] internal PowerUpSelectionController _controller = null!;

    private readonly List<PowerUpController> _powerUpControllers = [];

    protected override void Initialize()
    {
        Bind(_controller.PowerUps, UpdatePowerUps);
        Bind(_controller.Title, UpdateTitle);
    }

    private void UpdateTitle(string title)
    {
        _title?.Text = title;
        _title?.Object.Active = title != "";
    }

    private void UpdatePowerUps(List<PowerUpID> offer)
    {
        // The pool only grows: after an offer of 3, an offer of 2 hides the third card, which
        // keeps ID 2 for later.
        while (_powerUpControllers.Count < offer.Count)
            _powerUpControllers.Add(NewCard(_powerUpControllers.Count));
        for (var i = 0; i < _powerUpControllers.Count; i++)
        {
            var card = _powerUpControllers[i];
            card.Object.Active = i < offer.Count;
            if (i >= offer.Count)
                continue;
            card.SetData(offer[i]);
            ControllerLocator.Get<SelectableController>(card)!.SetSelected(_controller.SelectedIndexes.Contains(i));
            // Brings back a card that an earlier pick moved to the picked place.
            if (card.Object.Parent != _offered)
                card.Object.AttachTo(_offered, Keep.Local);
            card.Object.Index = i;
        }

        UpdateSeparator();
    }

    private PowerUpController NewCard(int index)
    {
        var card = _card.Create(_offered);
        var selectable = ControllerLocator.Get<SelectableController>(card)!;
        selectable.Preinitialize();
        selectable.ID = index;
        selectable.SelectionValidator = _controller.CanSelect;
        selectable.SelectedCommand = OnPowerUpSelected;
        return card;
    }

    private void OnPowerUpSelected(int index, bool selected)
    {
        if (_controller.SelectCount.Value > 1)
            _powerUpControllers[index].Object.AttachTo(_picked, Keep.Local);
        UpdateSeparator();
        // Comes last because the final pick invokes PowerUpSelectedCommand; by then the card has
        // moved and the separator is up to date.
        _controller.Select(index);
    }

    private void UpdateSeparator() => _separator?.Active = _picked.Children.Count > 0;
}
