namespace Quendal.Dungeon;

/// <summary>How many creatures the hero has to do with at a time, and how long the next wave waits for him. Without any limits all of a wave come.</summary>
internal sealed record WaveLimits
{
    /// <summary>The share of a wave that may still stand when the next one comes before its time. Unless it is 0, one of three may.</summary>
    public float ShareLeft { get; init; }

    /// <summary>Who stays on one spot for so many seconds is not waited for: the next come as soon as there is room. So no room wins itself.</summary>
    public float Patience { get; init; } = float.PositiveInfinity;

    /// <summary>But each wave has so many seconds for itself: some tasks are won on one spot.</summary>
    public float Alone { get; init; }

    /// <summary>A wave waits, however late it is, while the room would hold more creatures than this. If it finds too little room, some follow.</summary>
    public int MostAtOnce { get; init; } = int.MaxValue;

    /// <summary>So many of a wave come at once. The others follow one by one, each as soon as one of those has fallen.</summary>
    public int MostTogether { get; init; } = int.MaxValue;
}
