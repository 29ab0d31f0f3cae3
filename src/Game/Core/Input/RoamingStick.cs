namespace Quendal.Core;

/// <summary>The stick that leads the cursor freely: quickly over empty ground, slowly over controls, and never out of sight.</summary>
internal sealed class RoamingStick(InputAction action, VirtualCursor cursor)
{
    /// <summary>Canvas units a second, and the share of it over a control.</summary>
    private const float Speed = 1400, OverControls = 0.5f;

    /// <summary>The arrow is that large and hangs to the lower right of its tip.</summary>
    private const float Arrow = 50;

    /// <summary>A stick that is held when the menu comes belongs to the run until it has been let go.</summary>
    private bool _isFresh;

    private bool _wasPushed;

    public InputAction Action => action;

    public bool Roams { get; private set; }

    /// <summary>The main way of a push that begins in this frame.</summary>
    public Vector2? Pushed =>
        !_isFresh || !action.PressedNow ? null
        : MathF.Abs(action.Vector.X) > MathF.Abs(action.Vector.Y) ? new Vector2(MathF.Sign(action.Vector.X), 0)
        : new Vector2(0, MathF.Sign(action.Vector.Y));

    /// <summary>A push has just ended.</summary>
    public bool IsLetGo => _wasPushed && !action.IsPressed;

    /// <summary>How hard it pushes the cursor against the lower edge of the picture; negative at the upper edge.</summary>
    public float PullDown { get; private set; }

    /// <summary>Once a frame.</summary>
    public void Follow(bool mayBegin)
    {
        _wasPushed = action.IsPressed;
        _isFresh = cursor.Enabled && (_isFresh || !action.InProgress);
        Roams = _isFresh && action.InProgress && (Roams || (mayBegin && action.IsPressed));
        cursor._mouse.Stick = Roams ? action : null;
        PullDown = 0;
        if (!Roams)
            return;

        cursor._mouse.Speed = Speed * Screen.Unit * (CanvasInput.Hovered is { } control && !NextSelectable.IsGround(control) ? OverControls : 1);
        var (place, arrow) = (cursor._mouse.Position, Arrow * Screen.Unit);
        var seen = Vector2.Clamp(place, new Vector2(0, arrow), Screen.Size - new Vector2(arrow, 0));
        cursor.Overflow(place - seen);
        cursor._mouse.Position = seen;
        PullDown = place.Y != seen.Y ? -action.Vector.Y : 0;
    }
}
