namespace Quendal.Content;

/// <summary>A piece whose one part to bind to is its text.</summary>
internal class TextNode : Node
{
    public required Label Label { get; init; }
}
