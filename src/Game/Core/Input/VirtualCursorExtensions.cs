namespace Quendal.Core;

/// <summary>Lets the cursor jump from button to button, roam by the stick, and scroll the list it is at, by pad and keyboard.</summary>
internal sealed class VirtualCursorExtensions : Component
{
    private const int SliderSteps = 10;

    private const float RepeatAfter = 0.45f, RepeatEach = 0.12f;

    /// <summary>A trigger at rest is not always quite up.</summary>
    private const float TriggerNoise = 0.05f;

    internal required VirtualCursor _cursor;

    /// <summary>Canvas units a second.</summary>
    internal float _scrollVelocity = 2000;

    /// <summary>Called when the cursor leaves for the next control, and for each step of a slider.</summary>
    internal Action? _onSteered;

    private MenuStick _stick = null!;
    private Scroller? _scrolled;
    private (InputAction Action, Vector2 Way)[] _ways = [];

    /// <summary>The push that the cursor follows, the action of its key, null for the stick, and whether it steps a slider or between two arrows.</summary>
    private (InputAction? Key, Vector2 Way, Slider? Slider, bool IsChoice) _held;
    private double _again;

    /// <summary>Directions that have not led the cursor yet: they may come before their window is ready for them, and mean no other.</summary>
    private readonly Queue<(Vector2 Way, WindowView? Window)> _waiting = [];

    /// <summary>The last step from one control to the next: the opposite way leads back.</summary>
    private (Selectable? From, Selectable? To, Vector2 Way) _step;

    private static WindowView? Window => Workflow.IsCreated ? Workflow.Instance.DIContainer.Get<WindowManager>()?.FocusedWindow : null;

    private bool IsHeld => _held.Key is { } key ? key.IsPressed : _stick.Way == _held.Way;

    protected override void WhenCreated()
    {
        var actions = InputManager.InputActions.GUI;
        _stick = new MenuStick(actions.MoveCursorFree, _cursor);
        _ways =
        [
            (actions.MoveCursorToNextButtonUp, Vector2.UnitY), (actions.MoveCursorToNextButtonDown, -Vector2.UnitY),
            (actions.MoveCursorToNextButtonLeft, -Vector2.UnitX), (actions.MoveCursorToNextButtonRight, Vector2.UnitX),
        ];
        _cursor._onPressing += Follow;
    }

    protected override void EachFrame()
    {
        if (Direction() is { } direction)
            _waiting.Enqueue((direction, Window));
        if (_cursor.Enabled)
            Follow();
        else
            _waiting.Clear();
        Scroll(InputManager.InputActions.GUI);
        Rest(_stick.Roams || _scrolled is not null);
    }

    /// <summary>
    /// The one just pushed. Held on, after a first wait, a key steps on and on, and the stick roams unless it steps a value. Where it then leads the hero, the
    /// cursor stays.
    /// </summary>
    private Vector2? Direction()
    {
        var isPushed = _stick.Follow();
        if (Array.Find(_ways, way => way.Action.PressedNow) is { Action: not null } pressed)
            return Begin(pressed.Action, pressed.Way);
        if (isPushed)
            return Begin(null, _stick.Way!.Value);
        if (!IsHeld || Clock.RealTime < _again || InputManager.InputActions.Gameplay.Enabled)
            return null;
        if (_held is { Key: null, Slider: null, IsChoice: false })
        {
            _stick.Roam();
            return null;
        }

        _again = Clock.RealTime + RepeatEach;
        return _held.Way;
    }

    private Vector2 Begin(InputAction? key, Vector2 way)
    {
        var control = way.X != 0 ? CanvasInput.Hovered : null;
        _held = (key, way, control is Slider { Interactable: true } slider ? slider : null, control?.Object.GetAbove<Stepper>() is not null);
        _again = Clock.RealTime + RepeatAfter;
        return way;
    }

    private void Follow()
    {
        while (_waiting.Count > 0 && _cursor._hasBegun?.Invoke() != false)
            if (_waiting.Dequeue() is var (way, window) && window == Window)
                Steer(way);
    }

    /// <summary>On a slider and between two arrows, left and right step the value.</summary>
    private void Steer(Vector2 direction)
    {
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
