using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Whoever holds a way while he charges turns the line towards it. That takes longer than a step out of danger, which leaves the line where it is, and longest
/// once the player relies on it.
/// </summary>
internal sealed class SteeredAim
{
    /// <summary>Seconds of a step aside, and of one beside a line that is settled.</summary>
    private const float Step = 0.5f, LongStep = 0.8f;

    /// <summary>How many degrees the line turns in each second after that.</summary>
    private const float Speed = 360;

    /// <summary>Degrees: neighbouring ways of the keys are one.</summary>
    private const float Tremble = 50;

    private Vector3 _first;
    private float _turnsFrom;

    /// <summary>The way that he holds.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>By how many degrees he has turned the line; 0 while he only steps aside.</summary>
    public float Turned => Way == default ? 0 : Math.Max(0, Clock.Time - _turnsFrom) * Speed;

    /// <summary>Call it each frame. Where he went before he began to charge was not meant for the shot.</summary>
    public void Follow(Vector3 steering, bool isAiming, bool isSettled)
    {
        if (!isAiming || steering == default || _first == default || Turn.Angle(steering, _first) > Tremble)
            (_first, _turnsFrom) = (steering, Clock.Time + (isSettled ? LongStep : Step));
        Way = steering;
    }
}
