/*
 * Draws a hero's roster card from its controller, with the locked and unlocked parts exchanged by
 * one flag and the ready and not ready parts by another. The two flags are independent, since
 * readiness only compares card counts. All the widgets are optional, so differing cards can share
 * this view.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class HeroListItemView : BaseView
{
    internal Image? _portrait;

    /// <summary>Greys the card, or gives it its colours back.</summary>
    internal Action<bool>? _locked;

    internal SceneObject? _lockedParent, _unlockedParent, _readyToUnlockParent, _notReadyToUnlockParent, _selectedParent;

    /// <summary>With the parameters "current" and "max".</summary>
    internal LocalizeText? _cardsToUnlock;

    internal ProgressBar? _cardsBar;

    [Controller(localTransform: true)] internal HeroListItemController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Portrait, picture => _portrait?.Sprite = picture);
        Bind(_controller.Selected, isSelected => _selectedParent?.Active = isSelected);
        // The text and the bar need both numbers, so a change of either draws them again from the
        // current pair.
        Bind(_controller.CardsOwned, _ => UpdateCards());
        Bind(_controller.CardsToUnlock, _ => UpdateCards());
        Bind(_controller.Locked, isLocked =>
        {
            _lockedParent?.Active = isLocked;
            _unlockedParent?.Active = !isLocked;
            _locked?.Invoke(isLocked);
        });
        Bind(_controller.ReadyToUnlock, isReady =>
        {
            _readyToUnlockParent?.Active = isReady;
            _notReadyToUnlockParent?.Active = !isReady;
        });
    }

    private void UpdateCards()
    {
        var (owned, needed) = (_controller.CardsOwned.Value, _controller.CardsToUnlock.Value);
        _cardsToUnlock?.SetParam("current", TextFormat.Number(owned));
        _cardsToUnlock?.SetParam("max", TextFormat.Number(needed));
        // The cast keeps the fraction, which integer division would cut to 0: 3 of 10 gives 0.3.
        // From the full number on the bar stays at 1, so 12 of 10 does not overshoot, and a need
        // of 0 is never divided by.
        _cardsBar?.SetNow(owned < needed ? (float)owned / needed : 1);

        // before the first card is found there is nothing to count
        _cardsBar?.Object.Active = owned > 0;
    }
}
