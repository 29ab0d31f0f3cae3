using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Tells a way that is meant for the shot from steps that only get the hero out of danger: it is taken after the charge has begun, and held for longer than a
/// step aside needs.
/// </summary>
internal sealed class SteeredAim
{
    private const float Deliberate = 0.6f;

    /// <summary>A key that is pressed together with the charge button may come a little before it.</summary>
    private const float Together = 0.1f;

    /// <summary>Degrees: neighbouring ways of the keys are one.</summary>
    private const float Tremble = 50;

    private Vector3 _first, _way;
    private float _since, _begun;
    private bool _isAiming;

    /// <summary>Where the shot is wanted to go; zero while nothing tells.</summary>
    public Vector3 Way => _way != default && _since > _begun - Together && Clock.Time - _since >= Deliberate ? _way : default;

    /// <summary>Call it each frame.</summary>
    public void Follow(Vector3 steering, bool isAiming)
    {
        if (isAiming && !_isAiming)
            _begun = Clock.Time;
        _isAiming = isAiming;
        if (steering == default || _first == default || Turn.Angle(steering, _first) > Tremble)
            (_first, _since) = (steering, Clock.Time);
        _way = steering;
    }
}
