/*
 * Turns the opening and closing of windows into one pause flag. An opened window sets the flag to
 * its own PausesGame, while a closed one leaves the decision to the window that has the focus by
 * then. PauseController listens to the flag from construction until Destroy.
 */
namespace Quendal.Core;

/// <summary>The game is paused while a window is focused, unless one of the window's views lets it run on.</summary>
internal sealed class WindowPauseContextProvider : IPauseContextProvider
{
    private readonly WindowManager _windowManager;

    public WindowPauseContextProvider(WindowManager windowManager)
    {
        _windowManager = windowManager;
        windowManager.OnOpened += FollowOpened;
        windowManager.OnClosed += FollowClosed;
        PauseController.Instance.RegisterPauseContext(this);
    }

    public PauseContext PauseContext { get; } = new();

    public void Destroy()
    {
        _windowManager.OnOpened -= FollowOpened;
        _windowManager.OnClosed -= FollowClosed;
        // The controller may be gone already, and then there is nothing to unregister from.
        if (PauseController.IsCreated)
            PauseController.Instance.UnregisterPauseContext(this);
    }

    private void FollowOpened(WindowView opened) => PauseContext.Paused.Value = opened.PausesGame;

    /// <summary>
    /// Without a focused window the pattern does not match, so the flag becomes false.
    /// </summary>
    private void FollowClosed(WindowView closed) => PauseContext.Paused.Value = _windowManager.FocusedWindow is { PausesGame: true };
}
