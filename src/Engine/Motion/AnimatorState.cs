namespace Quendal.Engine;

/// <summary>
/// What a body does, and when. Without conditions it is what the body does by itself, or waits to be played by name. States that carry no effects
/// can be shared by all bodies of a kind.
/// </summary>
public sealed class AnimatorState(string name)
{
    public string Name { get; } = name;

    /// <summary>The movement of the body that shows it; its own name unless told otherwise.</summary>
    public string Clip { get; init; } = name;

    /// <summary>Holds as long as this is set. Of several, the last in the list wins.</summary>
    public string? While { get; init; }

    /// <summary>Begins when this is fired.</summary>
    public string? On { get; init; }

    /// <summary>Once begun, nothing but this ends it: death, until a revival.</summary>
    public string? Until { get; init; }

    /// <summary>Plays once over whatever carries the body, and takes that long. 0: it carries the body itself.</summary>
    public float Seconds { get; init; }

    /// <summary>A number that it runs faster or slower by.</summary>
    public string? SpeedBy { get; init; }

    /// <summary>What else happens, from its beginning on.</summary>
    public List<Effect> Effects { get; init; } = [];

    internal bool Knows(string word) => While == word || On == word || Until == word || SpeedBy == word;
}
