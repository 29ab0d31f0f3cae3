namespace Quendal.Content;

/// <summary>A bar with the parts that screens bind to.</summary>
internal sealed class BarNode : Node
{
    /// <summary>Glides to its value.</summary>
    public required ProgressBar Progress { get; init; }

    /// <summary>Shows the value by its share that is filled.</summary>
    public required Image Filling { get; init; }

    /// <summary>Written in the middle; empty at first.</summary>
    public required Label Label { get; init; }
}
