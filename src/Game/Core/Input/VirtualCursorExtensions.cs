namespace Quendal.Core;

/// <summary>Lets the cursor jump from button to button and scroll the list it is at, by pad and keyboard.</summary>
internal sealed class VirtualCursorExtensions : Component
{
    private const int SliderSteps = 10;

    internal required VirtualCursor _cursor;

    /// <summary>Canvas units a second.</summary>
    internal float _scrollVelocity = 2000;

    /// <summary>Called when the cursor leaves for the next control, and for each step of a slider.</summary>
    internal Action? _onSteered;

    private Scroller? _scrolled;

    protected override void EachFrame()
    {
        var actions = InputManager.InputActions.GUI;
        if (_cursor.Enabled && Direction(actions) is { } direction)
            Steer(direction);
        Scroll(actions);
    }

    private static Vector2? Direction(GUIActions actions) =>
        actions.MoveCursorToNextButtonUp.PressedNow ? Vector2.UnitY
        : actions.MoveCursorToNextButtonDown.PressedNow ? -Vector2.UnitY
        : actions.MoveCursorToNextButtonLeft.PressedNow ? -Vector2.UnitX
        : actions.MoveCursorToNextButtonRight.PressedNow ? Vector2.UnitX
        : null;

    /// <summary>On a slider, left and right step its value.</summary>
    private void Steer(Vector2 direction)
    {
        if (direction.X != 0 && CanvasInput.Hovered is Slider { Interactable: true } slider)
            slider.Value += direction.X * (slider.Max - slider.Min) / SliderSteps;
        else if (NextSelectable.From(_cursor.Position, direction) is { } next)
            _cursor.MoveTo(next);
        else
        {
            _cursor.Overflow(direction);
            return;
        }

        _onSteered?.Invoke();
    }

    private void Scroll(GUIActions actions)
    {
        if (!actions.ScrollUp.InProgress && !actions.ScrollDown.InProgress && !actions.ScrollUpDown.InProgress)
        {
            _scrolled.OrNull()?.Velocity = default;
            _scrolled = null;
            return;
        }

        _scrolled = _scrolled.OrNull() ?? Nearest();
        _scrolled?.Velocity = new Vector2(0, _scrollVelocity * (actions.ScrollUp.Value - actions.ScrollUpDown.Value - actions.ScrollDown.Value));
    }

    private Scroller? Nearest() => World.All<Scroller>()
        .Where(list => list.Enabled && list.Vertical && list.Viewport.Rect.Height < list.Content.Rect.Height && NextSelectable.IsInFront((Node)list.Object))
        .MinBy(list => Vector2.DistanceSquared(((Node)list.Object).Corners.Center, _cursor.Position));
}
