namespace Quendal.Characters;

/// <summary>A state that a character is in for a while, as its icon tells.</summary>
internal sealed class BaseCondition
{
    public string Title { get; init; } = "";
    public string Description { get; init; } = "";

    /// <summary>There is one condition for each icon.</summary>
    public int IconID { get; init; }

    public float Duration { get; init; }

    /// <summary>Game time when the character got it.</summary>
    public float Created { get; set; }

    public bool Cleansable { get; init; }

    public int ID => IconID;

    public bool IsAlive => Clock.Time - Created < Duration;

    public float EstimatedTime => Duration - (Clock.Time - Created);

    public float Progress => (Clock.Time - Created) / Duration;
}
