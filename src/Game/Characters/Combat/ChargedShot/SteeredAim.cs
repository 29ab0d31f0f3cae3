namespace Quendal.Characters;

/// <summary>Whoever holds a way while he charges turns the line there. A mere tap is a step out of danger.</summary>
internal sealed class SteeredAim
{
    /// <summary>Seconds of such a step.</summary>
    private const float Step = 0.1f;

    /// <summary>Degrees: neighbouring ways of the keys are one.</summary>
    private const float Tremble = 50;

    /// <summary>Degrees from which on another way asks for another one.</summary>
    private const float Anew = 20;

    private Vector3 _first, _answered;
    private float _meantFrom;

    /// <summary>The way that he holds.</summary>
    public Vector3 Way { get; private set; }

    public bool IsMeant => Way != default && Clock.Time >= _meantFrom;

    /// <summary>Somebody was found on the way that he holds: whoever runs across it later is not meant.</summary>
    public bool IsAnswered => _answered != default && Turn.Angle(Way, _answered) < Anew;

    public void Answer() => _answered = Way;

    /// <summary>Call it each frame.</summary>
    public void Follow(Vector3 steering, bool isAiming)
    {
        if (!isAiming || steering == default || _first == default || Turn.Angle(steering, _first) > Tremble)
            (_first, _meantFrom) = (steering, Clock.Time + Step);
        if (!isAiming || steering == default)
            _answered = default;
        Way = steering;
    }
}
