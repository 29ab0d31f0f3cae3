namespace Quendal.Core;

/// <summary>
/// The scene's open windows as a stack; the top one is focused. Every change of the stack is complete before anyone hears of it, so a listener may open
/// the next window from inside the close of the last one.
/// </summary>
internal sealed class WindowManager(Workflow workflow)
{
    public const string DialogViewID = "Dialog";

    /// <summary>The same window may stand here twice; each close takes one off.</summary>
    public Stack<WindowView> OpenedWindows { get; } = [];

    /// <summary>Opened when nothing is focused any more.</summary>
    public WindowView? DefaultWindow { get; set; }

    /// <summary>Opened when the back action closes the default window or finds nothing to close.</summary>
    public WindowView? CloseWindow { get; set; }

    public Dialog? Dialog { get; set; }

    public event Action<WindowView>? OnOpened;

    public event Action<WindowView>? OnClosed;

    /// <summary>The one action that goes with every close: a sound, a pulse.</summary>
    public Action? OnClosedWindowCommand { get; set; }

    public WindowView? FocusedWindow => OpenedWindows.TryPeek(out var top) ? top : null;

    public bool IsDialogOpened => IsFocusedWindow(DialogViewID);

    public bool IsFocusedWindow(string identifier) => FocusedWindow?.ID == identifier;

    public void Open(string identifier) => Open(Find(identifier));

    /// <summary>Takes the place of the focused window; those below stay open. An unknown window only closes the focused one.</summary>
    public void Open(WindowView? window)
    {
        CloseFocusedWindow(tryOpenDefault: !window.Exists(), tryOpenClose: false);
        OpenWithouthCloseFocussed(window);
    }

    public void OpenWithouthCloseFocussed(string identifier) => OpenWithouthCloseFocussed(Find(identifier));

    /// <summary>Opens on top of the focused window.</summary>
    public void OpenWithouthCloseFocussed(WindowView? window)
    {
        // a scene that ends hides its windows, which must not bring up new ones
        if (!window.Exists() || !Workflow.IsCreated)
            return;
        OpenedWindows.Push(window);
        window.Open();
        OnOpened?.Invoke(window);
    }

    /// <summary>With both flags set this is the back action.</summary>
    public void CloseFocusedWindow(bool tryOpenDefault, bool tryOpenClose)
    {
        var endsHere = FocusedWindow is not { } top || top == DefaultWindow;
        if (OpenedWindows.TryPop(out var closed))
        {
            closed.Close();
            OnClosedWindowCommand?.Invoke();
            OnClosed?.Invoke(closed);
        }

        if (endsHere && tryOpenClose && CloseWindow.Exists())
            OpenWithouthCloseFocussed(CloseWindow);
        else if (tryOpenDefault && FocusedWindow is null)
            OpenWithouthCloseFocussed(DefaultWindow);
    }

    /// <summary>Asks the player on top of whatever is open. Button texts that are not given stay those of the last question.</summary>
    public void OpenDialog(
        string text,
        Dialog.ResultType type,
        Action? positiveCallback = null,
        Action? negativeCallback = null,
        string? positiveText = null,
        string? negativeText = null,
        string? title = null)
    {
        Dialog?.Set(text, type, positiveCallback, negativeCallback, positiveText, negativeText, title);
        OpenWithouthCloseFocussed(DialogViewID);
    }

    private WindowView? Find(string identifier) => workflow.ViewLocator.Get<WindowView>(identifier);
}
