namespace Quendal.Content;

/// <summary>A picture in a round frame.</summary>
internal sealed class DiscNode : Node
{
    public required Image Picture { get; init; }
}
