using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Whoever holds a way for a moment while he charges means somebody there. A shorter step is one out of danger.</summary>
internal sealed class SteeredAim
{
    /// <summary>Seconds of a step aside.</summary>
    private const float Step = 0.3f;

    /// <summary>Degrees: neighbouring ways of the keys are one.</summary>
    private const float Tremble = 50;

    private Vector3 _first;
    private float _meantFrom;

    /// <summary>The way that he holds.</summary>
    public Vector3 Way { get; private set; }

    public bool IsMeant => Way != default && Clock.Time >= _meantFrom;

    /// <summary>The line has turned there: it does so once for each way that he takes.</summary>
    public void Heed() => _meantFrom = float.PositiveInfinity;

    /// <summary>Call it each frame. Where he went before he began to charge was not meant for the shot.</summary>
    public void Follow(Vector3 steering, bool isAiming)
    {
        if (!isAiming || steering == default || _first == default || Turn.Angle(steering, _first) > Tremble)
            (_first, _meantFrom) = (steering, Clock.Time + Step);
        Way = steering;
    }
}
