namespace Quendal.Core;

/// <summary>
/// Menus listen to one input map, the run to the other: an open window, or a scene that is all menu, decides each frame. Beside a window that lets the game
/// run on both listen, so that the hero can walk away from it.
/// </summary>
internal sealed class InputManager : Component
{
    private static GameControllerInputActions? _inputActions;

    private readonly KeyGuard _keyGuard = new();
    private Workflow _workflow = null!;
    private VirtualCursor? _virtualCursor;
    private bool _isMenu;
    private WindowManager? _windowManager;
    private (bool Menu, bool Run)? _listening;

    static InputManager() => Statics.OnReset(() => _inputActions = null);

    /// <summary>One instance for the whole program; both maps are off until the first frame of a manager.</summary>
    public static GameControllerInputActions InputActions => _inputActions ??= new(InputFile);

    private static string InputFile => Assets.NeededText("Input/GameControllerInputActions");

    /// <inheritdoc cref="Engine.InputActions.Rehearse"/>
    public static void Rehearse() => Engine.InputActions.Rehearse(InputFile);

    public void Initialize(Workflow workflow, VirtualCursor? virtualCursor, bool isMenu) =>
        (_workflow, _virtualCursor, _isMenu) = (workflow, virtualCursor, isMenu);

    /// <inheritdoc cref="KeyGuard.HandleLastGreeting"/>
    public void HandleLastGreeting() => _keyGuard.HandleLastGreeting();

    protected override void EachFrame()
    {
        if (!_workflow.Exists())
            return;
        if ((_windowManager ??= FindWindows()) is not { } windows)
            return;
        var window = windows.FocusedWindow;
        _keyGuard.Follow(hasWindow: window is not null);

        // only on a change, so that what others switch meanwhile stays
        var listening = (Menu: _isMenu || window is not null, Run: !_isMenu && window is not { PausesGame: true });
        if (_listening == listening)
            return;
        _listening = listening;
        InputActions.GUI.Enabled = listening.Menu;
        InputActions.Gameplay.Enabled = listening.Run;
        if (listening.Menu)
            _virtualCursor?.ShowCursor();
        else
            _virtualCursor?.HideCursor();
    }

    private WindowManager? FindWindows()
    {
        var windows = _workflow.DIContainer.Get<WindowManager>();
        windows?.OnOpened += window => _keyGuard.HandleOpened(window.ID, fromFight: _listening is { Menu: false });
        return windows;
    }
}
