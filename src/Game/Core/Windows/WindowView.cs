namespace Quendal.Core;

/// <summary>A window: the views that make it up, opened and closed together under the identifier of this view.</summary>
internal sealed class WindowView : BaseView
{
    internal BaseWindowViewTransition? _openTransition;
    internal BaseWindowViewTransition? _closeTransition;

    private int _turn;

    /// <summary>The back action leaves this window open.</summary>
    public bool IgnoreBackButton { get; init; }

    public List<BaseView> Views { get; init; } = [];

    public void Open()
    {
        var callback = UnlessTurned(ShowViews);
        ShowViews();
        _openTransition?.HandleEffect(callback);
    }

    public void Close()
    {
        var callback = UnlessTurned(HideViews);
        if (_closeTransition is { } transition)
            transition.HandleEffect(callback);
        else
            callback();
    }

    public void ShowViews() => Views.ForEach(view => view.Show());

    public void HideViews() => Views.ForEach(view => view.Hide());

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
