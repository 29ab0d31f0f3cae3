namespace Quendal.Core;

/// <summary>
/// A window: the views that make it up, opened and closed together under the identifier of this view. With a <see cref="_motion"/> the views are shown
/// once in <see cref="Open"/> and hidden once in <see cref="Close"/>, so they may draw an offer or grant a reward then. With transitions they are
/// shown again, or hidden, only when the transition ends.
/// </summary>
internal sealed class WindowView : BaseView
{
    internal WindowMotion? _motion;
    internal BaseWindowViewTransition? _openTransition;
    internal BaseWindowViewTransition? _closeTransition;

    private int _turn;

    /// <summary>The back action leaves this window open.</summary>
    public bool IgnoreBackButton { get; init; }

    /// <summary>Answers the back action in place of closing the window.</summary>
    public Action? Back { get; set; }

    public List<BaseView> Views { get; init; } = [];

    public bool PausesGame => !Views.OfType<IWindowPauseContext>().Any(view => !view.PauseGameWhenOpen);

    /// <summary>True from opening until closing, transitions aside.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Closes the window that the component stands in; nothing when that is closed already.</summary>
    public static void CloseAround(Component part)
    {
        for (var at = part.Object; at is not null; at = at.Parent)
            if (at.Get<WindowView>() is { } window)
            {
                window.Workflow.DIContainer.Get<WindowManager>()?.Close(window);
                return;
            }
    }

    public void Open()
    {
        var showAgain = UnlessTurned(ShowViews);
        IsOpen = true;
        EndFadingOut();
        ComeToFront();
        ShowViews();
        // a view may close its window as soon as it is shown
        if (!IsOpen)
            return;
        _motion?.Opening.HandleEffect(() => { });
        _openTransition?.HandleEffect(showAgain);
    }

    public void Close()
    {
        IsOpen = false;
        if (_motion is { } motion && IsShowed)
            FadeOut(motion.Closing);
        else if (_closeTransition is { } transition)
            transition.HandleEffect(UnlessTurned(HideViews));
        else
            HideViews();
    }

    public void ShowViews() => Views.ForEach(view => view.Show());

    public void HideViews() => Views.ForEach(view => view.Hide());

    /// <summary>The views come last, because one that hides may open this window again.</summary>
    private void FadeOut(BaseWindowViewTransition closing)
    {
        SetFadingOut(true);
        closing.HandleEffect(UnlessTurned(EndFadingOut));
        HideViews();
    }

    private void EndFadingOut()
    {
        if (!IsFadingOut)
            return;
        SetFadingOut(false);
        SetActive(false);
    }

    private void SetFadingOut(bool isFading)
    {
        IsFadingOut = isFading;
        foreach (var view in Views)
            view.IsFadingOut = isFading && view.Object == Object;
    }

    /// <summary>Moves the window in front of the other windows, but behind whatever the scene lays over all of them.</summary>
    private void ComeToFront()
    {
        if (Object.Parent?.Children.LastOrDefault(sibling => sibling.Get<WindowView>() is not null) is { } last && last != Object)
            Object.Index = last.Index;
    }

    /// <summary>A window opened again while it still closes must not be hidden by the end of the earlier transition, nor the reverse.</summary>
    private Action UnlessTurned(Action action)
    {
        var turn = ++_turn;
        return () =>
        {
            if (turn == _turn)
                action();
        };
    }
}
