namespace Quendal.Content;

/// <summary>An amount of something, with its icon.</summary>
internal sealed class CounterNode : Node
{
    public required Label Value { get; init; }

    public required Image Icon { get; init; }

    /// <summary>The green plus; only where one can get more.</summary>
    public ButtonNode? Plus { get; init; }
}
