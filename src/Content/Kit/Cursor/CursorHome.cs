using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// For whoever plays by keys or pad, brings the cursor to the main harmless button whenever a window or the town opens, and whenever what it pointed
/// at is gone. When a window closes the cursor goes back to where it came from.
/// </summary>
internal sealed class CursorHome : Component
{
    /// <summary>Real seconds that a window needs to finish opening.</summary>
    private const float Settling = 0.25f;

    internal required VirtualCursor _cursor;

    /// <summary>Where the cursor was when each open window came up.</summary>
    private readonly Dictionary<WindowView, Vector2> _cameFrom = [];

    private WindowView? _window;
    private Vector2? _return;
    private Vector2 _size;
    private double _due;
    private bool _mustMove = true, _roams;

    public static bool KeysInUse => Devices.LastUsed is InputDevice.Keyboard or InputDevice.Pad;

    protected override void EachFrame()
    {
        FollowWindows();
        if (Screen.Size != _size)
            (_size, _mustMove, _roams) = (Screen.Size, true, false);
        var actions = InputManager.InputActions.GUI;
        if (!KeysInUse || actions.MoveCursorFree.InProgress)
            (_mustMove, _roams) = (false, KeysInUse);
        if (!KeysInUse || !_cursor.Enabled || _cursor.IsJumping || Clock.RealTime < _due)
            return;
        if (!_mustMove && (_roams || CanvasInput.Hovered is not null))
            return;

        _due = Clock.RealTime + Settling;
        if (!Input.IsBlocked(InputScope.Interface) && Choose() is { } home)
        {
            _cursor.MoveTo(home);
            (_mustMove, _return) = (false, null);
        }
    }

    private void FollowWindows()
    {
        var focused = Workflow.IsCreated ? Workflow.Instance.DIContainer.Get<WindowManager>()?.FocusedWindow : null;
        if (focused == _window)
            return;
        var isBack = _window is { IsOpen: false } && (focused is null || _cameFrom.ContainsKey(focused));
        var from = _window is { IsOpen: false } && _cameFrom.Remove(_window, out var place) ? place : _cursor.Position;
        if (!isBack && focused is not null)
            _cameFrom[focused] = from;
        (_window, _return, _mustMove, _roams, _due) = (focused, isBack ? from : null, true, false, Clock.RealTime + Settling);
    }

    /// <summary>The best control by rank, and among equals the nearest.</summary>
    private Selectable? Choose()
    {
        var near = _return ?? _cursor.Position;
        return CanvasInput.Selectables
            .Where(control => control.Interactable && control.Navigation != Navigation.None)
            .Where(control => _window is null || control.Object.GetAbove<WindowView>() == _window)
            .OrderBy(Rank)
            .ThenBy(control => Vector2.DistanceSquared(control.Node.Corners.Center, near))
            .FirstOrDefault(control => NextSelectable.IsInFront(control.Node));
    }

    /// <summary>Green buttons pay and red ones destroy: a second Enter must not land on them.</summary>
    private int Rank(Selectable control)
    {
        var tone = (control as KeyButton)?.Tone;
        var isMarked = control.Object.Get<MainButton>() is { Enabled: true };
        var closes = control.Object.Name == "Close" || control.Object.Get<CloseWindowButton>() is not null;
        var isHarmless = isMarked || closes || (tone != Tones.Yes && tone != Tones.Danger);
        if (isHarmless && _return is { } place && Rect.Between(control.Node.Corners.LowerLeft, control.Node.Corners.UpperRight).Contains(place))
            return 0;
        return isMarked ? 1 : tone == Tones.Main ? 2 : closes ? 3 : isHarmless ? 4 : tone == Tones.Yes ? 5 : 6;
    }
}
