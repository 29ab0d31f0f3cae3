using System.Reflection;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>All scenes of the game. The game's rules refer to them by these names too.</summary>
internal static class GameScenes
{
    public const string Terms = "Terms", Loader = "Loader", MainMenu = "MainMenu", Run = "Run";

    /// <summary>The assemblies that the scenes are made of, in the order in which a start needs them.</summary>
    public static Assembly[] Code => [typeof(Scenes).Assembly, typeof(Workflow).Assembly, typeof(GameScenes).Assembly];

    /// <summary>Begins, on spare processors, what the scenes of the start would otherwise have to wait for.</summary>
    public static void GetAhead()
    {
        HeadStart.Warm(Preferences.Rehearse, () => _ = Typeface.Shipped, InputManager.Rehearse, SoundClip.ReadRecipes, MapLayout.Rehearse);
        Tables.Shipped.Begin();
        TownGate.Scenery.Begin();
        HeadStart.Warm(TownGate.PrepareModels);
        HeadStart.Warm(FindInjectedMembers, PrepareFirstPictures);
    }

    public static void Define()
    {
        Scenes.Define(Terms, 0, TermsScene.Build);
        Scenes.Define(Loader, 1, LoaderScene.Build);
        Scenes.Define(MainMenu, 2, MainMenuScene.Build);
        Scenes.Define(Run, 4, RunScene.Build);
        Scenes.Define(CutsceneController.CurseScene, 5, CurseScene.Build);
    }

    /// <summary>Those that the town and the shop beside it nearly always open with.</summary>
    private static void PrepareFirstPictures()
    {
        foreach (var picture in (Sprite[])[Pictures.MagicChestFull, Pictures.MagicChestEmpty, Pictures.StarterPack, Pictures.DeepPack, Pictures.GuildPack])
            picture.Prepare?.Invoke();
    }

    /// <summary>Those of all that fighters and rooms are made of: otherwise the first of each kind holds up the frame in which it comes.</summary>
    public static void FindMembersOfModules()
    {
        foreach (var type in Code.SelectMany(static assembly => assembly.GetTypes()))
            if (type.IsSubclassOf(typeof(BaseModule)) && !type.ContainsGenericParameters)
                DI.PreloadCache(type);
    }

    private static void FindInjectedMembers()
    {
        foreach (var type in typeof(Workflow).Assembly.GetTypes())
        {
            if (!type.IsSubclassOf(typeof(BaseController)) && !type.IsSubclassOf(typeof(BaseView)) || type.ContainsGenericParameters)
                continue;
            DI.PreloadCache(type);
            MarkedMember<ControllerAttribute>.Of(type);
        }
    }
}
