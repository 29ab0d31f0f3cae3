namespace Quendal.Characters;

/// <summary>Whoever taps a way while he charges means the next creature on that side. Whoever holds it only walks.</summary>
internal sealed class TappedWay
{
    /// <summary>Seconds after which a press is no longer a tap.</summary>
    private const float Longest = 0.15f;

    private Vector3 _held;
    private float _pressedAt;

    /// <summary>Zero unless he has just let go of it.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>Call it each frame, with where he steers.</summary>
    public void Follow(Vector3 steering, bool isCharging)
    {
        if (_held == default)
            _pressedAt = isCharging ? Clock.Time : float.NegativeInfinity;
        Way = isCharging && steering == default && Clock.Time - _pressedAt < Longest ? _held : default;
        _held = steering;
    }
}
