namespace Quendal.Core;

/// <summary>
/// The scene's open windows as a stack; the top one is focused. Every change of the stack is complete before anyone hears of it, so a listener may open
/// the next window from inside the close of the last one.
/// </summary>
internal sealed class WindowManager(Workflow workflow)
{
    public const string DialogViewID = "Dialog";

    private readonly Queue<Action> _waitingQuestions = [];

    /// <summary>The same window may stand here twice; each close takes one off.</summary>
    public Stack<WindowView> OpenedWindows { get; } = [];

    /// <summary>Opened when nothing is focused any more.</summary>
    public WindowView? DefaultWindow { get; set; }

    /// <summary>Opened when the back action closes the default window or finds nothing to close.</summary>
    public WindowView? CloseWindow { get; set; }

    public Dialog? Dialog { get; set; }

    public event Action<WindowView>? OnOpened;

    public event Action<WindowView>? OnClosed;

    /// <summary>Called whenever a window closes, for a sound or vibration.</summary>
    public Action? OnClosedWindowCommand { get; set; }

    public WindowView? FocusedWindow => OpenedWindows.TryPeek(out var top) ? top : null;

    public bool IsDialogOpened => IsFocusedWindow(DialogViewID);

    public bool IsFocusedWindow(string identifier) => FocusedWindow?.ID == identifier;

    /// <summary>Whether the window is on the stack, focused or not.</summary>
    public bool IsOpen(string identifier) => OpenedWindows.Any(window => window.ID == identifier);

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
            Dismiss(closed);

        if (endsHere && tryOpenClose && CloseWindow.Exists())
            OpenWithouthCloseFocussed(CloseWindow);
        else if (tryOpenDefault && FocusedWindow is null)
            OpenWithouthCloseFocussed(DefaultWindow);
    }

    public void Close(string identifier) => Close(OpenedWindows.FirstOrDefault(window => window.ID == identifier));

    /// <summary>For a screen that closes itself: closes this window wherever it stands on the stack, and nothing when it is not open.</summary>
    public void Close(WindowView? window)
    {
        if (window is null || !OpenedWindows.Contains(window))
            return;
        if (window == FocusedWindow)
        {
            CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: true);
            return;
        }

        Stack<WindowView> above = [];
        while (OpenedWindows.Pop() is var top && top != window)
            above.Push(top);
        foreach (var other in above)
            OpenedWindows.Push(other);
        Dismiss(window);
    }

    /// <summary>
    /// Asks the player on top of whatever is open, after the questions that he has not answered
    /// yet. Button texts that are not given stay those of the last question.
    /// </summary>
    /// <param name="loses">The answer that loses something. It is red, its text should say what is lost, and keys begin on the other one.</param>
    /// <param name="later">For a question that the player may leave open.</param>
    public void OpenDialog(
        string text,
        Dialog.ResultType type,
        Action? positiveCallback = null,
        Action? negativeCallback = null,
        string? positiveText = null,
        string? negativeText = null,
        string? title = null,
        Dialog.ButtonType? loses = null,
        Action? later = null)
    {
        if (IsOpen(DialogViewID))
            _waitingQuestions.Enqueue(Ask);
        else
            Ask();

        void Ask()
        {
            Dialog?.Set(text, type, positiveCallback, negativeCallback, positiveText, negativeText, title);
            Dialog?.MarkLoss(loses);
            Dialog?.OfferLater(later);
            OpenWithouthCloseFocussed(DialogViewID);
        }
    }

    private void Dismiss(WindowView window)
    {
        window.Close();
        // a window that was on the stack twice was hidden when its upper entry closed
        if (FocusedWindow is { IsOpen: false } uncovered)
            uncovered.Open();
        OnClosedWindowCommand?.Invoke();
        OnClosed?.Invoke(window);
        if (!IsOpen(DialogViewID) && _waitingQuestions.TryDequeue(out var ask))
            ask();
    }

    private WindowView? Find(string identifier)
    {
        var window = workflow.ViewLocator.Get<WindowView>(identifier);
        if (window is null && Workflow.IsCreated)
            Log.Error($"The scene {Scenes.Active} has no window \"{identifier}\"");
        return window;
    }
}
