namespace Quendal.Core;

/// <summary>
/// The pointer of the menus, moved by the mouse, by a stick, or from button to button. It replaces the system's pointer, which stays hidden. Switched off it
/// neither moves nor is seen.
/// </summary>
internal sealed class VirtualCursor : Component
{
    /// <summary>Every jump takes this long, however far it goes.</summary>
    private const float JumpTime = 0.1f;

    internal required VirtualMouse _mouse;
    internal required Graphic _graphic;

    /// <summary>Hides the cursor until it moves, and when it has not moved for a while.</summary>
    internal bool _hide;
    internal float _hideDelay = 3;

    /// <summary>Called when the player steers beyond that edge of the window, or in a direction without any further control.</summary>
    internal Action? _onOverflowLeft, _onOverflowRight, _onOverflowTop, _onOverflowBottom;

    /// <summary>Called when a key or a pad presses, before that counts.</summary>
    internal Action? _onPressing;

    /// <summary>Whether it stands where directions are to lead on from. Until then they wait.</summary>
    internal Func<bool>? _hasBegun;

    private Vector2 _lastMouse;
    private double _lastMoved = double.NegativeInfinity;
    private (Vector2 Target, float Speed)? _jump;

    /// <summary>In pixels from the window's lower left corner.</summary>
    public Vector2 Position { get; private set; }

    public bool IsJumping => _jump is not null;

    /// <summary>Where it is, or will be at the end of its jump.</summary>
    public Vector2 Aim => _jump?.Target ?? Position;

    /// <summary>The player leads it freely by the stick, or scrolls the list below it.</summary>
    public bool IsRoaming { get; set; }

    public void ShowCursor() => Enabled = _graphic.Enabled = true;

    public void HideCursor() => Enabled = _graphic.Enabled = false;

    /// <summary>The middle of the control's visible part.</summary>
    public static Vector2 MiddleOf(Selectable control)
    {
        var corners = control.Node.Corners;
        return (Vector2.Clamp(corners.LowerLeft, default, Screen.Size) + Vector2.Clamp(corners.UpperRight, default, Screen.Size)) / 2;
    }

    public void MoveTo(Selectable control) => MoveTo(MiddleOf(control));

    public void MoveTo(Vector2 target) => _jump = (target, Vector2.Distance(_mouse.Position, target) / JumpTime);

    public void Center() => MoveTo(Screen.Size / 2);

    public void CenterOnlyIfOnMainScreen()
    {
        if (Workflow.Instance.DIContainer.Get<WindowManager>() is { FocusedWindow: null })
            Center();
    }

    /// <summary>Calls the overflow action of each edge that the movement crosses.</summary>
    public void Overflow(Vector2 way)
    {
        if (way.Y != 0)
            (way.Y > 0 ? _onOverflowTop : _onOverflowBottom)?.Invoke();
        if (way.X != 0)
            (way.X > 0 ? _onOverflowRight : _onOverflowLeft)?.Invoke();
    }

    protected override void WhenCreated() => Input.MouseVisible = false;

    protected override void WhenDestroyed() => Input.MouseVisible = true;

    protected override void WhenStarted()
    {
        var actions = InputManager.InputActions.GUI;
        (_mouse.Left, _mouse.Pressing) = (actions.PrimaryButton, Land);
        _lastMouse = Input.MousePosition;
        // start at the real mouse's position, if that is inside the window
        var isUsed = _lastMouse != default && new Rect(default, Screen.Size).Contains(_lastMouse);
        Position = _mouse.Position = isUsed ? _lastMouse : Screen.Size / 2;
    }

    protected override void EachFrame()
    {
        if (_mouse.Position != Position)
        {
            _graphic.Enabled = true;
            _lastMoved = Clock.RealTime;
        }
        else if (_hide && Clock.RealTime - _lastMoved > _hideDelay)
            _graphic.Enabled = false;

        Position = _mouse.Position;
    }

    /// <summary>A press counts where the cursor is going, not where it flies by. On a slider it leaves the value to the directions.</summary>
    private void Land()
    {
        _onPressing?.Invoke();
        if (_jump is var (target, _))
            (_mouse.Position, _jump) = (target, null);
        else if (CanvasInput.Hovered is Slider slider)
            _mouse.Position = slider.ValuePoint;
    }

    /// <summary>The real mouse wins over a jump that is under way.</summary>
    protected override void EachFrameLate()
    {
        var place = _mouse.Position;
        if (_jump is var (target, speed))
        {
            var step = speed * Clock.RealDelta;
            var way = target - place;
            // it ends a frame after it arrives: only then has the control there felt the cursor
            if (place == target)
                _jump = null;
            place = way.Length() <= step ? target : place + Vector2.Normalize(way) * step;
        }

        Overflow(place - Vector2.Clamp(place, default, Screen.Size));
        if (Input.MousePosition != _lastMouse || Input.MouseWentDown)
        {
            place = _lastMouse = Input.MousePosition;
            _jump = null;
            ShowCursor();
        }

        _mouse.Position = Vector2.Clamp(place, default, Screen.Size);
        Object.Position = new Vector3(_mouse.Position, 0);

        // keep the cursor in front of everything
        if (Object.Parent is { } canvas && canvas.Children[^1] != Object)
            Object.Index = canvas.Children.Count;
    }
}
