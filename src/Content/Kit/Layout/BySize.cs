namespace Quendal.Content;

/// <summary>Arranges what its node holds at first, and again whenever the node has got another size.</summary>
internal sealed class BySize : Component
{
    private Vector2 _arranged;

    /// <summary>Called with the size.</summary>
    internal required Action<Vector2> Arrange { get; init; }

    protected override void WhenActive() => EachFrame();

    protected override void EachFrame()
    {
        var size = ((Node)Object).Rect.Size;
        if (size == _arranged)
            return;
        _arranged = size;
        Arrange(size);
    }
}
