using Quendal.Core;

namespace Quendal.Content;

/// <summary>All scenes of the game. Their names stand in its rules too.</summary>
internal static class GameScenes
{
    public const string Terms = "Terms", Loader = "Loader", MainMenu = "MainMenu", Run = "Run";

    /// <param name="newcomersBegin">Where the very first start leads: into the first dungeon, or, for those who try something in the town, there.</param>
    public static void Define(string newcomersBegin = Run)
    {
        GameLayers.Set();
        Scenes.Define(Terms, 0, TermsScene.Build);
        Scenes.Define(Loader, 1, () => LoaderScene.Build(newcomersBegin));
        Scenes.Define(MainMenu, 2, MainMenuScene.Build);
        Scenes.Define(Run, 4, RunScene.Build);
    }
}
