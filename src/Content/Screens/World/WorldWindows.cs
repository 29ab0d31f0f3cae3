namespace Quendal.Content;

/// <summary>The windows that choose a run, and the one in which the town speaks.</summary>
internal static class WorldWindows
{
    public static Node[] Build() =>
    [
        DifficultyWindow.Build(),
        DungeonsWindow.Build(),
        TaleWindow.Build(),
    ];
}
