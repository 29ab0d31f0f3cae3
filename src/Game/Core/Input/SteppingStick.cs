namespace Quendal.Core;

/// <summary>A stick as four directions, for menus: each push is one, and so is each turn to another side.</summary>
internal sealed class SteppingStick(InputAction action)
{
    /// <summary>The other axis has to be so many times as far out before the push counts as turned: a thumb never pushes quite straight.</summary>
    private const float Turned = 1.5f;

    /// <summary>A stick that is held when the menu comes belongs to the run until it has been let go.</summary>
    private bool _isFresh;

    /// <summary>Where it is pushed; null while it is not.</summary>
    public Vector2? Way { get; private set; }

    /// <summary>Once a frame. True in the frame in which a push begins or turns.</summary>
    public bool Follow(bool isHeard)
    {
        _isFresh = isHeard && (_isFresh || !action.InProgress);
        var before = Way;
        Way = _isFresh && action.IsPressed ? MainWay(action.Vector) : null;
        return Way is not null && Way != before;
    }

    private Vector2 MainWay(Vector2 push)
    {
        var (x, y) = (MathF.Abs(push.X), MathF.Abs(push.Y));
        if (Way is { } way)
            (x, y) = way.X != 0 ? (x * Turned, y) : (x, y * Turned);
        return x > y ? new Vector2(MathF.Sign(push.X), 0) : new Vector2(0, MathF.Sign(push.Y));
    }
}
