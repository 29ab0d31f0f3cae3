namespace Quendal.Content;

/// <summary>The settings and every window that they lead to. They stand in the town and in a run alike.</summary>
internal static class SettingsWindows
{
    public static Node[] Build() =>
    [
        CloudWindows.CloudSave(),
        SettingsWindow.Credits(),
        SettingsWindow.Languages(),
        NewsWindows.Redeem(),
        SettingsWindow.Build(),
    ];
}
