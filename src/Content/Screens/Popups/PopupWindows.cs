namespace Quendal.Content;

/// <summary>The small windows that the town opens by itself.</summary>
internal static class PopupWindows
{
    public static Node[] Build() =>
    [
        LevelUpWindow.Build(),
    ];
}
