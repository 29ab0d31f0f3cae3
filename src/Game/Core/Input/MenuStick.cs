namespace Quendal.Core;

/// <summary>
/// The stick in menus. Each push is a direction, and so is each turn to another side. Held on it leads the cursor freely: quickly over empty ground, slowly
/// over controls, and never out of sight.
/// </summary>
internal sealed class MenuStick(InputAction action, VirtualCursor cursor)
{
    /// <summary>The other axis has to be so many times as far out before the push counts as turned: a thumb never pushes quite straight.</summary>
    private const float Turned = 1.5f;

    /// <summary>Canvas units a second, and the share of it over a control.</summary>
    private const float Speed = 1400, OverControls = 0.5f;

    /// <summary>The arrow is that large and hangs to the lower right of its tip.</summary>
    private const float Arrow = 50;

    /// <summary>A stick that is held when the menu comes belongs to the run until it has been let go.</summary>
    private bool _isFresh;

    /// <summary>Where it is pushed; null while it is not.</summary>
    public Vector2? Way { get; private set; }

    /// <summary>It leads the cursor freely, until it is let go.</summary>
    public bool Roams { get; private set; }

    /// <summary>How hard it pushes the cursor against the lower edge of the picture; negative at the upper edge.</summary>
    public float PullDown { get; private set; }

    /// <summary>Once a frame. True in the frame in which a push begins or turns.</summary>
    public bool Follow()
    {
        _isFresh = cursor.Enabled && (_isFresh || !action.InProgress);
        var before = Way;
        Way = _isFresh && action.IsPressed ? MainWay(action.Vector) : null;
        Roams &= _isFresh && action.InProgress;
        Lead();
        return !Roams && Way is not null && Way != before;
    }

    public void Roam() => Roams = true;

    private void Lead()
    {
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

    private Vector2 MainWay(Vector2 push)
    {
        var (x, y) = (MathF.Abs(push.X), MathF.Abs(push.Y));
        if (Way is { } way)
            (x, y) = way.X != 0 ? (x * Turned, y) : (x, y * Turned);
        return x > y ? new Vector2(MathF.Sign(push.X), 0) : new Vector2(0, MathF.Sign(push.Y));
    }
}
