namespace Quendal.Core;

/// <summary>Lets the cursor jump from button to button and scroll the list it is at, by pad and keyboard.</summary>
internal sealed class VirtualCursorExtensions : Component
{
    private const int SliderSteps = 10;

    private const float RepeatAfter = 0.45f, RepeatEach = 0.12f;

    internal required VirtualCursor _cursor;

    /// <summary>Canvas units a second.</summary>
    internal float _scrollVelocity = 2000;

    /// <summary>Called when the cursor leaves for the next control, and for each step of a slider.</summary>
    internal Action? _onSteered;

    private Scroller? _scrolled;
    private (InputAction Action, Vector2 Way)[] _ways = [];
    private (InputAction? Action, Vector2 Way) _held;
    private double _again;

    protected override void WhenCreated()
    {
        var actions = InputManager.InputActions.GUI;
        _ways =
        [
            (actions.MoveCursorToNextButtonUp, Vector2.UnitY), (actions.MoveCursorToNextButtonDown, -Vector2.UnitY),
            (actions.MoveCursorToNextButtonLeft, -Vector2.UnitX), (actions.MoveCursorToNextButtonRight, Vector2.UnitX),
        ];
    }

    protected override void EachFrame()
    {
        if (_cursor is { Enabled: true, IsSteered: true } && Direction() is { } direction)
            Steer(direction);
        Scroll(InputManager.InputActions.GUI);
    }

    /// <summary>The one just pressed; held down it steps on and on, after a first wait.</summary>
    private Vector2? Direction()
    {
        if (Array.Find(_ways, way => way.Action.PressedNow) is { Action: not null } pressed)
            (_held, _again) = (pressed, Clock.RealTime + RepeatAfter);
        else if (_held.Action is { IsPressed: true } && Clock.RealTime >= _again)
            _again = Clock.RealTime + RepeatEach;
        else
            return null;
        return _held.Way;
    }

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
