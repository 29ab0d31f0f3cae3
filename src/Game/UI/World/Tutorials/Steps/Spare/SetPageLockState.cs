using Quendal.Core;

namespace Quendal.UI;

internal sealed class SetPageLockState : BaseTutorialStep
{
    internal required FooterMenuButton _footerButton;

    /// <summary>True locks the page.</summary>
    internal bool _state;

    /// <summary>Only opening a lock has an animation.</summary>
    internal bool _animated;

    /// <summary>Seconds of game time.</summary>
    internal float _completeDelay;

    public override void Activate()
    {
        base.Activate();
        if (_animated && !_state)
            _footerButton.BreakLock();
        else
            _footerButton.HandleLock(_state);

        if (_completeDelay > 0)
            this.DelayedAction(_completeDelay, Complete);
        else
            Complete();
    }
}
