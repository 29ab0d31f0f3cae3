using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// For whoever plays by keys or pad, brings the cursor to the main harmless button whenever a window or a page of the town opens, and whenever what it
/// pointed at is gone or of no use after a press. What the hand shows comes before all else. When a window closes the cursor goes back to where it came from.
/// </summary>
internal sealed class CursorHome : Component
{
    /// <summary>Real seconds that a window needs to finish opening.</summary>
    private const float Settling = 0.25f;

    internal required VirtualCursor _cursor;

    /// <summary>Where the cursor was when each open window came up, and the tone of the button that it was on.</summary>
    private readonly Dictionary<WindowView, Origin> _cameFrom = [];

    private WindowView? _window;

    /// <summary>The town's; null elsewhere.</summary>
    private PageScroller? _pages;

    private int _page;

    /// <summary>The town's, which shows a new player what to press; null elsewhere.</summary>
    private TutorialHandView? _hand;

    private Node? _shown;

    /// <summary>What the hand showed as the player opened a window: he has seen it, and is not led there once more.</summary>
    private Node? _passed;

    /// <summary>Where this window's cursor was brought to; null before that.</summary>
    private Vector2? _home;

    private Origin? _return;

    /// <summary>The town has just turned to this page.</summary>
    private bool _isPageNew;

    /// <summary>The button that led out of the town's page is gone: a further press must not land on the gold one, which begins a run.</summary>
    private bool _isAstray;

    /// <summary>What the cursor was on when the window got another size, and with it another layout; it belongs back there.</summary>
    private Selectable? _lost;

    private Selectable? _pointed;

    /// <summary>Where the player has pressed something that was of use, until the cursor leaves.</summary>
    private Vector2? _pressed;

    private Vector2 _size, _mouse;
    private double _due;

    /// <summary>The player has not pointed at anything yet. Until he does, the cursor moves on to each better control that appears.</summary>
    private bool _isNew = true;

    /// <summary>Also before the player has touched anything: whichever key or button is the first then presses what he sees marked.</summary>
    public static bool KeysInUse => Devices.LastUsed != InputDevice.Mouse;

    /// <summary>A key or the pad presses what the game has chosen, not the player.</summary>
    public bool IsUntouched => _isNew && Devices.LastUsed is (InputDevice.Keyboard or InputDevice.Pad);

    /// <summary>A click has hit what came up under the mouse, which has not moved since.</summary>
    public bool IsBlindClick => _isNew && !KeysInUse && Pointer.WentUp;

    /// <summary>What is being pressed may never have been looked at: what it costs is asked about first.</summary>
    public static bool IsHasty => World.First<CursorHome>() is { IsUntouched: true } or { IsBlindClick: true };

    /// <summary>The cursor has come to where the open window begins, or the player has led it elsewhere.</summary>
    public bool HasBegun => !_isNew || _home is not null;

    private bool IsSeeking => _isNew || (!_cursor.IsRoaming && (CanvasInput.Hovered is not { } control || (HasPressedHere && !IsOfUse(control))));

    private bool HasPressedHere => _pressed == _cursor.Position;

    /// <summary>Brings whoever plays by keys or pad to the control that he wants next.</summary>
    public static void LeadTo(Selectable control)
    {
        if (KeysInUse)
            World.First<VirtualCursor>()?.MoveTo(control);
    }

    /// <summary>What the open window was called from is dealt with: at its close the cursor looks for something new, not for the way back.</summary>
    public void ForgetWayBack()
    {
        if (_window is not null)
            _cameFrom.Remove(_window);
    }

    protected override void WhenCreated()
    {
        _mouse = Input.MousePosition;
        _cursor._onPressing += () =>
        {
            if (IsSeeking && !_cursor.IsJumping)
                GoHome();
            var meant = _cursor.IsJumping ? NextSelectable.At(_cursor.Aim) : CanvasInput.Hovered; // a press lands where the cursor is going
            _pressed = meant is not null && IsOfUse(meant) ? _cursor.Aim : null;
        };

        // whoever is quicker than the window means the way from where it begins, which is known once everything in it is in sight
        _cursor._hasBegun = () =>
        {
            FollowWindows();
            if (HasBegun)
                return true;
            if (Clock.RealTime < _due)
                return false;
            GoHome();
            return true;
        };
    }

    protected override void WhenStarted()
    {
        _pages = World.First<HorizontalScrollSnapValidator>()?._scrollSnap;
        _page = _pages?.Page ?? 0;
        _hand = World.First<TutorialHandView>();
    }

    protected override void EachFrame()
    {
        FollowWindows();
        FollowPages();
        FollowHand();
        FollowPlayer();
        if (!KeysInUse || !_cursor.Enabled || _cursor.IsJumping || Clock.RealTime < _due || !IsSeeking)
            return;
        _due = Clock.RealTime + Settling;
        if (!Input.IsBlocked(InputScope.Interface))
            GoHome();
    }

    private void FollowWindows()
    {
        var focused = Workflow.IsCreated ? Workflow.Instance.DIContainer.Get<WindowManager>()?.FocusedWindow : null;
        if (focused == _window)
            return;
        var isBack = _window is { IsOpen: false } && (focused is null || _cameFrom.ContainsKey(focused));
        var from = _window is { IsOpen: false } && _cameFrom.Remove(_window, out var origin) ? origin : null;
        if (!isBack && focused is not null)
        {
            _passed = _shown ?? _passed;
            var isPressed = Pointer.WentUp && CanvasInput.Hovered is not null;
            _cameFrom[focused] = from ?? new(_cursor.Position, ToneOf(CanvasInput.Hovered), isPressed, WasOfUse: HasPressedHere);
        }

        (_window, _due) = (focused, Clock.RealTime + Settling);
        Begin(isBack ? from : null);
    }

    private void FollowPages()
    {
        if (_pages is null || _pages.Page == _page)
            return;
        (_page, _due) = (_pages.Page, Clock.RealTime + Settling);
        Begin(null);
        _isPageNew = true;
        if (!KeysInUse || World.All<FooterMenuButton>().Find(tab => tab.Page == _page) is not { } open)
            return;
        _home = ((Node)open.Object).Corners.Center; // where a page has nothing to begin on, its tab is as good as any
        _cursor.MoveTo(_home.Value);
    }

    private void FollowHand()
    {
        if (_hand?.Shown is var shown && shown == _shown)
            return;
        _shown = shown;
        if (shown is not null && shown != _passed)
            Begin(null);
    }

    private void FollowPlayer()
    {
        if (Screen.Size != _size)
        {
            Begin(null);
            (_lost, _due) = (KeysInUse ? _pointed : null, Clock.RealTime + Settling);
        }
        _pointed = CanvasInput.Hovered;
        var byMouse = Input.MousePosition != _mouse;
        (_size, _mouse) = (Screen.Size, Input.MousePosition);
        if (_cursor.IsRoaming || byMouse || (_home is { } home && _cursor.Aim != home))
            (_isNew, _return) = (false, null);
    }

    private void Begin(Origin? from) => (_home, _return, _isNew, _isPageNew) = (null, from, true, false);

    /// <summary>Stays where it is while nothing better is there.</summary>
    private void GoHome()
    {
        if (_lost is { Object.ActiveInScene: true } lost)
        {
            (_lost, _isNew) = (null, false);
            _cursor.MoveTo(lost);
            return;
        }
        if (Choose() is not { } best || (_home is not null && CanvasInput.Hovered is { } hovered && RankOf(hovered) <= RankOf(best)))
            return;
        _home = VirtualCursor.MiddleOf(best);
        _cursor.MoveTo(best);
    }

    /// <summary>
    /// The best control by rank. Among equals it is the nearest to where the cursor came back from, and else, or if nothing is left there, the first as one
    /// reads.
    /// </summary>
    private Selectable? Choose()
    {
        var controls = CanvasInput.Selectables
            .Where(control => control.Interactable && control.Navigation != Navigation.None)
            .Where(control => _window is null || control.Object.GetAbove<WindowView>() == _window)
            .ToList();
        var isBack = controls.Exists(ComesBackTo);
        _isAstray = _window is null && !isBack && _return is { IsPressed: true };
        var isFirst = _isNew && (_window is not null || _isPageNew);
        var near = isBack || _isAstray ? _return!.Place : isFirst ? new Vector2(0, Screen.Size.Y) : _cursor.Position;
        return controls
            .OrderBy(RankOf)
            .ThenBy(control => Vector2.DistanceSquared(control.Node.Corners.Center, near))
            .FirstOrDefault(control => NextSelectable.IsInFront(control.Node));
    }

    /// <summary>
    /// Green buttons pay and red ones destroy: a second Enter must not land on them, except on the green one that the player has pressed himself before, and
    /// on a page's first offer, which asks back. What lies around the town's page, as its tabs do, comes after all that is on it.
    /// </summary>
    private Rank RankOf(Selectable control)
    {
        if (!control.Interactable)
            return Rank.Grey;
        if (_shown is not null && _shown != _passed && control == _shown.GetBelow<Selectable>(inactiveToo: false).FirstOrDefault())
            return Rank.ShownByHand;
        var tone = ToneOf(control);
        var priority = control is TextField ? Priority.BeforeGold : MarkOf(control).Priority;
        var closes = control.Object.Name == "Close" || control.Object.Get<CloseWindowButton>() is not null;
        var isHarmless = priority is not null || closes || (tone != Tones.Yes && tone != Tones.Danger);
        if ((isHarmless || (tone == Tones.Yes && tone == _return?.Tone)) && ComesBackTo(control))
            return Rank.WayBack;
        if (priority is Priority.New or Priority.BeforeGold)
            return priority == Priority.New ? Rank.New : Rank.BeforeGold;
        if (tone == Tones.Main && !_isAstray)
            return Rank.Gold;
        if (priority == Priority.AfterGold)
            return Rank.AfterGold;
        if (closes || (_isPageNew && tone == Tones.Yes))
            return Rank.CloseOrFirstOffer;
        if (!isHarmless)
            return tone == Tones.Yes ? Rank.Pays : Rank.Destroys;
        var isAround = control is FigureControl || (_window is null && _pages is not null && control.Object.GetAbove<PageScroller>() is null);
        return isAround ? Rank.AroundPage : Rank.Other;
    }

    /// <summary>Not grey, and not marked as what one begins on only at other times.</summary>
    private static bool IsOfUse(Selectable control) => control.Interactable && MarkOf(control) is not (true, null);

    /// <summary>Whether the control is marked, and the first priority of those marks that hold now.</summary>
    private static (bool IsMarked, Priority? Priority) MarkOf(Selectable control)
    {
        (bool IsMarked, Priority? Priority) found = default;
        for (var i = 0; i < control.Object.Components.Count; i++)
            if (control.Object.Components[i] is MainButton mark)
                found = (true, mark.Enabled && !(found.Priority <= mark.Priority) ? mark.Priority : found.Priority);
        return found;
    }

    private bool ComesBackTo(Selectable control) =>
        _return is { } origin && (origin.IsPressed || control is not FigureControl) && (IsOfUse(control) || !origin.WasOfUse)
        && (origin.Tone != Tones.Main || ToneOf(control) == Tones.Main) && control.Node.Corners.Area.Contains(origin.Place);

    /// <summary>What the cursor goes to first.</summary>
    private enum Rank { ShownByHand, WayBack, New, BeforeGold, Gold, AfterGold, CloseOrFirstOffer, Other, AroundPage, Pays, Destroys, Grey }

    private static Tone? ToneOf(Selectable? control) => (control as KeyButton)?.Tone;

    /// <param name="IsPressed">The player has opened the window by a button there; else it came by itself.</param>
    /// <param name="WasOfUse">What is spent since then is nothing to come back to, and neither is what was gold and is no more.</param>
    private sealed record Origin(Vector2 Place, Tone? Tone, bool IsPressed, bool WasOfUse);
}
