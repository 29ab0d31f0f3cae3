namespace Quendal.Meta;

/// <summary>Something that is said before the gate.</summary>
/// <param name="Text">A text key.</param>
internal sealed record TownLine(TownVoice Voice, string Text)
{
    /// <summary>So many lamps have to burn, and no more than <see cref="Until"/>.</summary>
    public int From { get; init; }

    public int Until { get; init; } = int.MaxValue;
}
