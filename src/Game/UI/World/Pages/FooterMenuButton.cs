using Quendal.Core;

namespace Quendal.UI;

/// <summary>The button of one page of the main menu, with a lock that breaks when the page becomes available.</summary>
internal sealed class FooterMenuButton : Component
{
    internal required Button _button;
    internal required Image _icon;
    internal required Image _lock;
    internal Animator? _lockAnimator;
    internal float _lockBreakAnimationLength;
    internal required HorizontalScrollSnapValidator _scrollSnapValidator;
    internal bool _locked;

    private bool _seleted;

    public event Action? OnLockedChanged;

    public int Page { get; init; }

    public Action? OnSelected { get; set; }

    public Action? OnDeselected { get; set; }

    public void HandleLock(bool locked)
    {
        _locked = locked;
        _button.Interactable = !locked;
        _icon.Enabled = !locked;
        _lock.Enabled = locked;
        _scrollSnapValidator.Locks[Page] = locked || !Object.Active; // a page whose button is not there yet
        OnLockedChanged?.Invoke();
    }

    public void HandleChangedPage(int page)
    {
        if (_seleted == (page == Page))
            return;
        _seleted = !_seleted;
        if (_seleted)
            Selected();
        else
            Deselected();
    }

    public void Selected() => OnSelected?.Invoke();

    public void Deselected() => OnDeselected?.Invoke();

    /// <summary>The page opens when the animation is over, or at once while nobody sees the button.</summary>
    public void BreakLock()
    {
        if (!Object.ActiveInScene)
        {
            HandleLock(false);
            return;
        }

        _lockAnimator?.Fire("Unlock");
        this.DelayedAction(_lockBreakAnimationLength, () => HandleLock(false));
    }

    protected override void WhenStarted() => HandleLock(_locked);
}
