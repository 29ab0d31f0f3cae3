namespace Quendal.Engine;

/// <summary>
/// What a body does, and when. Without conditions it is what the body does by itself, or waits to be played by name. States that carry no effects
/// can be shared by all bodies of a kind.
/// </summary>
public sealed class AnimatorState(string name)
{
    public string Name { get; } = name;

    /// <summary>The name of the clip that shows the state; the state's own name by default.</summary>
    public string Clip { get; init; } = name;

    /// <summary>The switch that keeps the state active. Of several such states, the last in the list wins.</summary>
    public string? While { get; init; }

    /// <summary>The trigger that starts the state.</summary>
    public string? On { get; init; }

    /// <summary>If set, only this trigger ends the state: death, until a revival.</summary>
    public string? Until { get; init; }

    /// <summary>If above 0, the state plays once over the base state and takes that long. With 0 it is a base state itself.</summary>
    public float Seconds { get; init; }

    /// <summary>The name of a number that scales its speed.</summary>
    public string? SpeedBy { get; init; }

    /// <summary>What else happens, from its beginning on.</summary>
    public List<Effect> Effects { get; init; } = [];

    internal bool Knows(string word) => While == word || On == word || Until == word || SpeedBy == word;
}
