namespace Quendal.Content;

/// <summary>Gives its node another place in a wide window.</summary>
internal sealed class ByShape : Component
{
    private (Anchor Anchor, Vector2 Offset) tall;
    private bool? wasWide;

    internal required (Anchor Anchor, Vector2 Offset) Wide { get; init; }

    /// <summary>How many times wider than high such a window is.</summary>
    internal float From { get; init; } = 1;

    protected override void WhenCreated() => tall = (((Node)Object).Anchor, ((Node)Object).Offset);

    protected override void WhenActive() => Arrange();

    protected override void EachFrame() => Arrange();

    private void Arrange()
    {
        var isWide = Screen.Size.X > Screen.Size.Y * From;
        if (isWide == wasWide)
            return;
        wasWide = isWide;
        var (anchor, offset) = isWide ? Wide : tall;
        ((Node)Object).At(anchor, offset.X, offset.Y);
    }
}
