namespace Quendal.Content;

/// <summary>The windows that the world page opens to choose a run.</summary>
internal static class WorldWindows
{
    public static Node[] Build() =>
    [
        DifficultyWindow.Build(),
        DungeonsWindow.Build(),
    ];
}
