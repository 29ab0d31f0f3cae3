namespace Quendal.Content;

/// <summary>Arranges its node at first, and again whenever the window turns from tall to wide or back, or becomes small.</summary>
internal sealed class ByShape : Component
{
    /// <summary>Where small letters grow by more than that, they need other places.</summary>
    private const float Growth = 1.2f;

    private bool? _held;

    public static bool IsWide => Screen.Size.X > Screen.Size.Y;

    public static bool IsSmall => Screen.LeastLetter > Fonts.Small.Size * Growth;

    /// <summary>Called with true for a wide window.</summary>
    internal required Action<bool> Arrange { get; init; }

    /// <summary>How many times wider than high a wide window is.</summary>
    internal float From { get; init; } = 1;

    /// <summary>Called with true for a small window instead, whatever its shape.</summary>
    internal bool AsksForSmall { get; init; }

    protected override void WhenActive() => EachFrame();

    protected override void EachFrame()
    {
        var holds = AsksForSmall ? IsSmall : Screen.Size.X > Screen.Size.Y * From;
        if (holds == _held)
            return;
        _held = holds;
        Arrange(holds);
    }
}
