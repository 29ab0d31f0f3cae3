namespace Quendal.Characters;

/// <summary>Whoever holds a way while he charges turns the line there, and whoever only taps it means the next one on that side.</summary>
internal sealed class SteeredAim
{
    /// <summary>Degrees beside the way that he holds in which somebody is still meant, by a shot or a blow.</summary>
    public const float Beam = 50;

    /// <summary>Seconds after which a way counts as held: whoever is on his way already means it sooner than whoever may only tap it.</summary>
    private const float Step = 0.1f, Tap = 0.15f;

    /// <summary>Degrees: neighbouring ways of the keys are one.</summary>
    private const float Tremble = 50;

    /// <summary>Degrees from which on another way asks for another one.</summary>
    private const float Anew = 20;

    /// <summary>Seconds for which the way is still meant that he has let go of: nobody lifts two fingers at once.</summary>
    private const float Afterwards = 0.25f;

    private Vector3 _first, _answered;
    private float _meantFrom, _heldUntil, _pressedAt;

    /// <summary>The way that he holds.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>The way that he has just tapped; zero for none.</summary>
    public Vector3 Tapped { get; private set; }

    public bool IsMeant => Way != default && Clock.Time >= _meantFrom;

    /// <summary>Somebody was found on the way that he holds: whoever runs across it later is not meant.</summary>
    public bool IsAnswered => _answered != default && (Way == default ? Clock.Time < _heldUntil : Turn.Angle(Way, _answered) < Anew);

    public void Answer() => _answered = Way;

    /// <summary>True once, when he no longer holds the way on which somebody was found.</summary>
    public bool HasEnded()
    {
        var hasEnded = _answered != default && !IsAnswered;
        if (hasEnded)
            _answered = default;
        return hasEnded;
    }

    /// <summary>Call it each frame.</summary>
    /// <param name="isCharging">The press has become a charge, and its line is seen.</param>
    public void Follow(Vector3 steering, bool isAiming, bool isCharging)
    {
        if (!isAiming || steering == default || _first == default || Turn.Angle(steering, _first) > Tremble)
            (_first, _meantFrom) = (steering, Clock.Time + (isCharging ? Tap : Step));
        if (!isAiming)
            _answered = default;
        if (Way == default)
            _pressedAt = isCharging ? Clock.Time : float.NegativeInfinity;
        Tapped = isAiming && steering == default && Clock.Time - _pressedAt < Tap ? Way : default;
        Way = steering;
        if (Way != default)
            _heldUntil = Clock.Time + Afterwards;
    }
}
