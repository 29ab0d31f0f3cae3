/*
 * Passes a press on the prompt to its controller, which asks the lock to open, and leaves the game
 * running meanwhile.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class OpenLockpickingView : BaseView, IWindowPauseContext
{
    /// <summary>Called when the prompt is shown; rattles the lid.</summary>
    internal Action? _onShown;

    [Controller(localTransform: true)] internal OpenLockpickingController _controller = null!;

    public bool PauseGameWhenOpen => false;

    /// <summary>
    /// Does nothing while the controller has no LockModule.
    /// </summary>
    public void UI_Click() => _controller.ClickCommand();

    protected override void Showing()
    {
        if (IsShowed)
            _onShown?.Invoke();
    }
}
