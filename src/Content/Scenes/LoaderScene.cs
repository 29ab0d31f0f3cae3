using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>Reads the data and the player's progress and makes every service that outlives a scene. A reload of the game comes back here.</summary>
internal static class LoaderScene
{
    public static IEnumerable<SceneObject> Build()
    {
        var next = new LoaderNextSceneHandler { _menuScene = GameScenes.MainMenu, _gameScene = GameScenes.Run };
        var saving = new LoaderOnLoadedHandler { _nextSceneHandler = next };
        var workflow = new Workflow
        {
            _automaticStart = true,
            _mergeAppDIContainer = true,
            _modelsComponents =
            [
                new PrepareWindowManager(),
                new PrepareLocalization(),
                new PrepareQuendalRemoteConfig(),
                new PrepareSaveGameStorage(),
                new PrepareGameDesignDatabase(),
                .. ServiceSteps.All(),
                new PrepareAudioControllers(),
            ],
            _controllersComponents = [new PrepareAllControllers()],
            _viewsComponents = [new PrepareAllViews()],
            _showViewsComponents = [new ShowAllViews(), next],
            OnStart = saving.HandleLoadingStart,
            OnLoaded = saving.HandleLoadingEnd,
        };
        return [SceneParts.Start(workflow), SceneParts.Screens(SceneParts.Splash(), new Node { Name = "Loading", Components = { saving } })];
    }
}
