namespace Quendal.Core;

/// <summary>Lets the cursor jump from button to button, roam by the stick, and scroll the list it is at, by pad and keyboard.</summary>
internal sealed class VirtualCursorExtensions : Component
{
    private const int SliderSteps = 10;

    private const float RepeatAfter = 0.45f, RepeatEach = 0.12f;

    /// <summary>A stick that is let go sooner makes the cursor jump, too. Held on, it leads the cursor freely.</summary>
    private const float RoamAfter = 0.18f;

    /// <summary>A trigger at rest is not always quite up.</summary>
    private const float TriggerNoise = 0.05f;

    internal required VirtualCursor _cursor;

    /// <summary>Canvas units a second.</summary>
    internal float _scrollVelocity = 2000;

    /// <summary>Called when the cursor leaves for the next control, and for each step of a slider.</summary>
    internal Action? _onSteered;

    private RoamingStick _stick = null!;
    private Scroller? _scrolled;
    private (InputAction Action, Vector2 Way)[] _ways = [];
    private (InputAction? Action, Vector2 Way, Slider? Slider) _held;
    private double _again;

    /// <summary>A direction that came before its window was ready for it.</summary>
    private Vector2? _waiting;

    /// <summary>The last step from one control to the next: the opposite way leads back.</summary>
    private (Selectable? From, Selectable? To, Vector2 Way) _step;

    /// <summary>The stick was pushed last, and not along a slider.</summary>
    private bool IsLedFreely => _held.Action == _stick.Action && _held.Slider is null;

    protected override void WhenCreated()
    {
        var actions = InputManager.InputActions.GUI;
        _stick = new RoamingStick(actions.MoveCursorFree, _cursor);
        _ways =
        [
            (actions.MoveCursorToNextButtonUp, Vector2.UnitY), (actions.MoveCursorToNextButtonDown, -Vector2.UnitY),
            (actions.MoveCursorToNextButtonLeft, -Vector2.UnitX), (actions.MoveCursorToNextButtonRight, Vector2.UnitX),
        ];
        _cursor._onPressing += () =>
        {
            if (_waiting is { } direction)
                Steer(direction);
        };
    }

    protected override void EachFrame()
    {
        var isSteered = _cursor is { Enabled: true, IsSteered: true };
        if (!isSteered)
            _waiting = null;
        if (isSteered && (Direction() ?? _waiting) is { } direction)
            Steer(direction);
        _stick.Follow(isSteered && IsLedFreely && Clock.RealTime >= _again);
        Scroll(InputManager.InputActions.GUI);
        Rest(_stick.Roams || _scrolled is not null);
    }

    /// <summary>The one just pressed; held down it steps on and on, after a first wait.</summary>
    private Vector2? Direction()
    {
        if (Pressed() is var (action, way))
        {
            _held = (action, way, way.X != 0 && CanvasInput.Hovered is Slider { Interactable: true } slider ? slider : null);
            _again = Clock.RealTime + (IsLedFreely ? RoamAfter : RepeatAfter);
            return IsLedFreely ? null : way;
        }

        if (IsLedFreely)
            return _stick.IsLetGo && Clock.RealTime < _again ? _held.Way : null;
        if (_held.Action is not { IsPressed: true } || Clock.RealTime < _again)
            return null;
        _again = Clock.RealTime + RepeatEach;
        return _held.Way;
    }

    private (InputAction Action, Vector2 Way)? Pressed()
    {
        if (Array.Find(_ways, way => way.Action.PressedNow) is { Action: not null } pressed)
            return pressed;
        return _stick.Pushed is { } push ? (_stick.Action, push) : null;
    }

    /// <summary>On a slider and between two arrows, left and right step the value.</summary>
    private void Steer(Vector2 direction)
    {
        _waiting = _cursor._hasBegun?.Invoke() == false ? direction : null;
        if (_waiting is not null)
            return;
        if (_held.Slider is { } slider)
            slider.Value += direction.X * (slider.Max - slider.Min) / SliderSteps;
        else if (direction.X != 0 && CanvasInput.Hovered?.Object.GetAbove<Stepper>() is { } choice)
            _cursor.MoveTo(choice.Step(direction.X));
        else if (Next(direction) is { } next)
            _cursor.MoveTo(next);
        else
        {
            _cursor.Overflow(direction);
            return;
        }

        _onSteered?.Invoke();
    }

    private Selectable? Next(Vector2 way)
    {
        var here = NextSelectable.At(_cursor.Aim);
        var isBack = here is not null && here == _step.To && way == -_step.Way;
        var next = (isBack ? NextSelectable.IfThere(_step.From) : null) ?? NextSelectable.From(_cursor.Aim, way);
        _step = (here, next, way);
        return next;
    }

    private void Scroll(GUIActions actions)
    {
        var amount = actions.ScrollUp.Value - actions.ScrollUpDown.Value - actions.ScrollDown.Value + _stick.PullDown;
        if (MathF.Abs(amount) < TriggerNoise)
        {
            _scrolled.OrNull()?.Velocity = default;
            _scrolled = null;
            return;
        }

        _scrolled = _scrolled.OrNull() ?? Nearest();
        _scrolled?.Velocity = new Vector2(0, _scrollVelocity * amount);
    }

    /// <summary>Whoever has led the cursor or the list below it freely finds the cursor on a control when he lets go.</summary>
    private void Rest(bool roams)
    {
        if (_cursor.IsRoaming && !roams && _cursor.Enabled && NextSelectable.At(_cursor.Position) is { } nearest)
            _cursor.MoveTo(nearest);
        _cursor.IsRoaming = roams;
    }

    private Scroller? Nearest() => World.All<Scroller>()
        .Where(list => list.Enabled && list.Vertical && list.Viewport.Rect.Height < list.Content.Rect.Height && NextSelectable.IsInFront((Node)list.Object))
        .MinBy(list => Vector2.DistanceSquared(((Node)list.Object).Corners.Center, _cursor.Position));
}
