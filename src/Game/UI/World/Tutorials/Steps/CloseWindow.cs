/*
 * Completes when a window with the given ID closes, and listens to the window manager only between
 * Activate and Deactivate.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class CloseWindow : BaseTutorialStep
{
    internal required string _windowID;

    public override void Activate()
    {
        base.Activate();
        WindowManager.OnClosed += HandleClosed;
    }

    public override void Deactivate()
    {
        base.Deactivate();
        WindowManager.OnClosed -= HandleClosed;
    }

    private void HandleClosed(WindowView window)
    {
        // Windows with any other ID leave the step waiting.
        if (window.ID == _windowID)
            Complete();
    }
}
