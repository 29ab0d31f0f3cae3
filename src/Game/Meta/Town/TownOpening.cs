namespace Quendal.Meta;

/// <summary>What one visit adds to the town.</summary>
/// <param name="Word">Somebody introduces it.</param>
/// <param name="Places">The most important one first.</param>
internal sealed record TownOpening(TownTale Word, params TownPlace[] Places)
{
    /// <summary>So many lamps have to burn.</summary>
    public int Lamps { get; init; }
}
