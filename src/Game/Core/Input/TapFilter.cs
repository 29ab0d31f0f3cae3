namespace Quendal.Core;

/// <summary>
/// Beside a window that lets the game run on, a short push leads the cursor from button to button, and only one that is held leads the hero away. Whoever was
/// on his way when the window came walks on.
/// </summary>
internal struct TapFilter
{
    /// <summary>Real seconds that a tap takes at most.</summary>
    private const float Tap = 0.2f;

    private double _idle;
    private bool _walks;

    /// <summary>Call once a frame. Returns where the hero goes.</summary>
    public Vector2 Follow(Vector2 push, bool hasButtonsBeside)
    {
        if (push == default)
            (_walks, _idle) = (false, Clock.RealTime);
        else
            _walks |= !hasButtonsBeside || Clock.RealTime - _idle >= Tap;
        return _walks ? push : default;
    }
}
