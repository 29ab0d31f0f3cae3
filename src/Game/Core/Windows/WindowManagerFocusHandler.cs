/*
 * Registers itself for focus during setup, then answers a lost focus by ignoring it, running the
 * window's own Back, or closing the window.
 */
namespace Quendal.Core;

/// <summary>Takes a back action that nothing above has taken, and closes the focused window.</summary>
internal sealed class WindowManagerFocusHandler : WindowStep, IFocusable
{
    private WindowManager _windowManager = null!;

    public Action? OnLostFocus { get; set; }

    public void LostFocus()
    {
        if (_windowManager.FocusedWindow is { IgnoreBackButton: true })
            return;
        // Tested second, so a window that ignores the back button never runs its Back.
        if (_windowManager.FocusedWindow is { Back: { } back })
        {
            back();
            return;
        }

        // An empty stack also gets here, which lets the close window open.
        _windowManager.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: true);
        OnLostFocus?.Invoke();
    }

    protected override void Prepare(WindowManager windows)
    {
        _windowManager = windows;
        FocusManager.Register(this);
    }
}
