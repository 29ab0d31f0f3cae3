namespace Quendal.Content;

/// <summary>Arranges its node at first, and again whenever the window turns from tall to wide or back.</summary>
internal sealed class ByShape : Component
{
    private bool? _wasWide;

    public static bool IsWide => Screen.Size.X > Screen.Size.Y;

    /// <summary>Called with true for a wide window.</summary>
    internal required Action<bool> Arrange { get; init; }

    /// <summary>How many times wider than high a wide window is.</summary>
    internal float From { get; init; } = 1;

    protected override void WhenActive() => EachFrame();

    protected override void EachFrame()
    {
        var isWide = Screen.Size.X > Screen.Size.Y * From;
        if (isWide == _wasWide)
            return;
        _wasWide = isWide;
        Arrange(isWide);
    }
}
