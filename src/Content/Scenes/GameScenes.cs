using System.Reflection;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>All scenes of the game. The game's rules refer to them by these names too.</summary>
internal static class GameScenes
{
    public const string Terms = "Terms", Loader = "Loader", MainMenu = "MainMenu", Run = "Run";

    /// <summary>The assemblies that the scenes are made of, in the order in which a start needs them.</summary>
    public static Assembly[] Code => [typeof(Scenes).Assembly, typeof(Workflow).Assembly, typeof(GameScenes).Assembly];

    public static void Define()
    {
        Scenes.Define(Terms, 0, TermsScene.Build);
        Scenes.Define(Loader, 1, LoaderScene.Build);
        Scenes.Define(MainMenu, 2, MainMenuScene.Build);
        Scenes.Define(Run, 4, RunScene.Build);
        Scenes.Define(CutsceneController.CurseScene, 5, CurseScene.Build);
    }
}
