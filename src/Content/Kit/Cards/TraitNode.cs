namespace Quendal.Content;

/// <summary>One of a hero's main numbers on a pill.</summary>
internal sealed class TraitNode : Node
{
    public required Image Icon { get; init; }

    public required Label Value { get; init; }

    /// <summary>Green: what the next level adds. Empty for none.</summary>
    public required Label Gain { get; init; }
}
