using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// Guards the town's pages: locked ones snap back, the back action leads home, and the pad's Start opens the settings from each. Keys and pad do nothing of
/// that while a window is open or a tutorial holds the player.
/// </summary>
internal sealed class HorizontalScrollSnapValidator : Component, IFocusable
{
    internal required PageScroller _scrollSnap;

    private int _current;

    /// <summary>One for each page; true for those that are locked.</summary>
    public required List<bool> Locks { get; init; }

    /// <summary>Called with the index when the selected page has changed.</summary>
    public Action<int>? OnSelectionPageChnaged { get; set; }

    private static bool CanChange =>
        Scenes.Active == "MainMenu"
        && Workflow.Instance.DIContainer.Get<WindowManager>() is { FocusedWindow: null }
        && Workflow.Instance.DIContainer.Get<TutorialService>() is not { HoldsPlayer: true };

    public void SelectNext() => Turn(1);

    public void SelectPrevious() => Turn(-1);

    /// <summary>A window over the page does not take the focus, but the back action is meant for it.</summary>
    public void LostFocus()
    {
        if (CanChange && _current != _scrollSnap.StartPage)
            _scrollSnap.GoTo(_scrollSnap.StartPage);
        else
            FocusManager.Get<WindowManagerFocusHandler>()?.LostFocus();
    }

    /// <summary>The scroller's page has changed, by hand or by code.</summary>
    public void Selected(int index)
    {
        if (Locks.ElementAtOrDefault(index))
        {
            _scrollSnap.GoTo(_current);
            return;
        }

        _current = index;
        if (index == _scrollSnap.StartPage)
            FocusManager.Leave(this);
        else
            FocusManager.Enter(this);
        OnSelectionPageChnaged?.Invoke(index);
    }

    protected override void WhenStarted() => _current = _scrollSnap.Page;

    protected override void EachFrame()
    {
        var actions = InputManager.InputActions.GUI;
        if (actions.MovePageRight.PressedNow)
            SelectNext();
        else if (actions.MovePageLeft.PressedNow)
            SelectPrevious();
        else if (actions.PlayButton.PressedNow && CanChange && !Input.IsBlocked(InputScope.Interface))
            Workflow.Instance.DIContainer.Get<WindowManager>()!.Open(MainMenuWindows.Settings);
    }

    /// <summary>To the next page that way which is open.</summary>
    private void Turn(int by)
    {
        var page = _current + by;
        while (Locks.ElementAtOrDefault(page))
            page += by;
        if (CanChange && page >= 0 && page < Locks.Count)
            _scrollSnap.GoTo(page);
    }
}
