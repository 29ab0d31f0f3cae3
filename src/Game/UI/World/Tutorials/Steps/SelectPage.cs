using Quendal.Core;

namespace Quendal.UI;

/// <summary>Completes when the town has come to rest on a page, and at once when the player is on it already: its tab would do nothing.</summary>
internal sealed class SelectPage : BaseTutorialStep
{
    internal required PageScroller _scroller;
    internal required int _page;

    public override void Activate()
    {
        _scroller.PageChanged += HandleChosen;
        _scroller.Settled += HandleSettled;
        base.Activate();
        HandleSettled(_scroller.Page);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        _scroller.PageChanged -= HandleChosen;
        _scroller.Settled -= HandleSettled;
    }

    /// <summary>While the hand points at the tab, the key that turns the pages that way leads to its page.</summary>
    protected override void EachFrame()
    {
        var actions = InputManager.InputActions.GUI;
        var turns = _page > _scroller.Page ? actions.MovePageRight : actions.MovePageLeft;
        if (turns.PressedNow && WindowManager.FocusedWindow is null && Hand is { ShowedHand.Value: true } hand && hand.Target.Value == _handTarget)
            _scroller.GoTo(_page);
    }

    private void HandleChosen(int page)
    {
        if (page == _page)
            Hand?.HideHand();
    }

    private void HandleSettled(int page)
    {
        if (page == _page)
            Complete();
    }
}
