namespace Quendal.Content;

/// <summary>The small windows of the town; most of them open by themselves.</summary>
internal static class PopupWindows
{
    public static Node[] Build() =>
    [
        SmallPopups.AppUpdate(),
        CloudWindows.Conflict(),
        LevelUpWindow.Build(),
        NewsWindows.News(),
        SmallPopups.RateUs(),
    ];
}
